// A phone in plain Node: runs a built bundle and lets a test read the screen, press and type as a user does.
//
//   const phone = startPhone(await buildBundle('android'), { platform: 'android', props: { baseUrl } })
//   await phone.waitFor('欢迎登录岚雀OA')
//   await phone.type('请输入手机号', '13800000001')
//   await phone.press('登录')
//   phone.errors, phone.missing ... say what went wrong
//   phone.stop()
//
// It doesn't draw, and native animations end at once.
import { readFileSync } from 'node:fs'
import { setTimeout as pause } from 'node:timers/promises'
import vm from 'node:vm'
import type { Callback, Device, NativeModule, NativeModules, Platform, Task } from './device.ts'
import { createEngine, type Engine } from './engine.ts'
import { mediaGlobals } from './media.ts'
import { absent, host, libraries, reactNative } from './modules.ts'
import type { NativeTypes } from './nativeTypes.ts'
import { createScreen } from './screen.ts'

/** As wide as most Android phones, with the system's font size set to twice the usual. */
const window = { width: 360, height: 667, scale: 2, fontScale: 2 }
const insets = { top: 24, left: 0, right: 0, bottom: 0 }
/** A bundle is compiled once for all its starts, because a phone gets it compiled. */
const scripts = new Map<string, vm.Script>()

export type Phone = ReturnType<typeof startPhone>
/** By module id. */
export type UsedModules = Map<number, { ms: number; length: number }>

export interface PhoneOptions extends Partial<Pick<Device, 'storage' | 'secrets' | 'files'>> {
  platform: Platform
  name?: string
  props?: object
  modules?: Record<string, NativeModule | null>
  used?: UsedModules
  isDebug?: boolean
  types?: NativeTypes
}

/** What the script registers for the native side to call. */
interface Callable {
  RCTDeviceEventEmitter?(): { emit(event: string, ...values: unknown[]): void }
  AppRegistry?(): { runApplication(name: string, parameters: object): void }
}

/** An error of the script's realm, which is no `instanceof Error` here. */
type Thrown = { message?: string; stack?: string; componentStack?: string } | undefined

const isFunction = (value: unknown): value is (...values: unknown[]) => unknown => typeof value === 'function'
const isPromise = (value: unknown): value is PromiseLike<unknown> => isFunction((value as PromiseLike<unknown>)?.then)

/**
 * `props` are the host's start properties. `storage` and `secrets` are what the device keeps: pass those of a stopped phone
 * to the next to restart it. `modules` replaces methods of native modules by name (`{ MapModule: { startLocalService:
 * answer => answer(false) } }`); null in place of a module removes it. `used` collects the modules that the app
 * evaluates: each one's length and its milliseconds, those of its imports included. `files` are the phone's files, bytes by
 * path; the document picker chooses from /downloads. `isDebug` goes with a debug bundle, in which every `console.error`
 * counts as an error. With `types` calls and props are checked as native code checks them.
 */
export function startPhone(
  file: string,
  {
    platform,
    name = 'ri-re',
    props = {},
    modules = {},
    storage = new Map(),
    secrets = new Map(),
    files = new Map(),
    used,
    isDebug = false,
    types,
  }: PhoneOptions,
) {
  const script = scripts.get(file) ?? new vm.Script(readFileSync(file, 'utf8'), { filename: file })
  scripts.set(file, script)
  const errors: string[] = []
  const log: string[] = []
  const calls: Device['calls'] = []
  const dialogs: Device['dialogs'] = []
  const ends: Task[] = []
  const waiting = new Set<Task>()
  const noted = new Set()

  function note(error: unknown) {
    if (noted.has(error)) return
    if (typeof error === 'object') noted.add(error)
    const { stack, componentStack } = (error as Thrown) ?? {}
    errors.push([stack ?? String(error), componentStack].filter(Boolean).join('\n'))
  }
  const engine = createEngine(note)
  const { context, meter, make, now, later, settled } = engine
  const callable: Callable = {}
  const emit = (event: string, ...values: unknown[]) =>
    later(() => callable.RCTDeviceEventEmitter?.().emit(event, ...values.map(make)))
  const changed = () => {
    for (const check of waiting) check()
  }
  const native = meter.native
  const screen = createScreen({ platform, window, insets, now, native, later, emit, changed, note, types })
  const texts = () =>
    [
      ...screen.texts(),
      ...dialogs.flatMap(({ title, message, buttons }) => [title, message, ...buttons.map(({ text }) => text)]),
    ].flatMap(text => text || [])

  const viewEvent = (view: string, name: string, event = {}) =>
    void later(() => screen.viewEvent(view, name, make(event)))
  const device: Device = {
    ...{ platform, file, window, insets, storage, secrets, files, calls, dialogs, later, emit, viewEvent },
    album: [],
    clipboard: '',
    opened: [],
    reports: [],
    cancel: engine.cancel,
    soon: engine.soon,
    measures: screen.renderer,
    atEnd: run => ends.push(run),
  }
  const { ask, missing } = linkModules(device, engine, modules, (module, name, given) => {
    const fault = types?.callFault(module, name, given)
    if (fault) note(`${module}.${name}: ${fault}`)
  })
  Object.assign(context, mediaGlobals(ask, make), {
    nativeFabricUIManager: direct(screen.renderer, make),
    __turboModuleProxy: ask,
    __nativeComponentRegistry__hasComponent: () => true,
    nativeModuleProxy: new Proxy({}, { get: (_all, module) => ask(module) ?? undefined }),
    RN$registerCallableModule: (module: string, get: Task) => void Object.assign(callable, { [module]: get }),
    // React Native passes every console.error on to this. In a release bundle only fatal ones, React's own and failed renders
    // count as errors.
    RN$handleException: (error: Thrown, isFatal: boolean) => {
      if (isDebug || isFatal || error?.componentStack || /React/.test(error?.message ?? '')) note(error)
      return true
    },
    nativeLoggingHook: (line: string, level: number) =>
      void log.push(`${['trace', 'info', 'warn', 'error'][level]}: ${line}`),
  })

  if (used) watchModules(context, used)

  now(() => script.runInContext(context))
  now(() => {
    if (!callable.AppRegistry) throw new Error(`${file} holds no app`)
    callable.AppRegistry().runApplication(name, make({ rootTag: 1, initialProps: props, fabric: true }))
  })

  return {
    /** The texts on the screen, in drawing order. */
    texts,
    /** Whether a view without a text, such as an image button, has this label. */
    hasLabel: screen.hasLabel,
    /** Uncaught errors, and those of screens that failed to render. */
    errors,
    /** Native modules that the app asked for and no phone has. */
    missing,
    /** The app's calls to its own host modules: `{module, name, args}`. */
    calls,
    /** The lines that the app logged. */
    log,
    /** What the crash-report client sent. */
    reports: device.reports,
    storage,
    secrets,
    /** The images that were saved into the photo album, as bytes. */
    album: device.album,
    /** Sends an event of the topmost native view with this name: `viewEvent('RCTVideo', 'VideoLoad', { duration: 60 })`. */
    async viewEvent(view: string, name: string, event?: object) {
      viewEvent(view, name, event)
      await settled()
    },
    /** Sends an event of the host. */
    emit,
    /** The milliseconds of processor time that the script has taken so far. */
    scriptTime: meter.read,
    /** Waits for a text (or a pattern) on the screen, and returns the `scriptTime` at which it came up. */
    waitFor(text: string | RegExp, ms = 10000) {
      return new Promise<number>((done, failed) => {
        const end = (finish: Task) => {
          waiting.delete(check)
          clearTimeout(clock)
          finish()
        }
        const check = () => {
          if (texts().some(shown => (typeof text === 'string' ? shown === text : text.test(shown))))
            end(() => done(meter.read()))
        }
        const late = () =>
          `"${text}" didn't appear within ${ms} ms. The screen shows: ${texts().join(' | ') || 'nothing'}`
        const clock = setTimeout(() => end(() => failed(new Error(late()))), ms)
        waiting.add(check)
        check()
      })
    },
    /** Presses what holds this text or label. */
    async press(label: string) {
      const dialog = dialogs.at(-1)
      if (dialog) {
        const button = dialog.buttons.find(({ text }) => text === label)
        if (!button) throw new Error(`The dialog "${dialog.title || dialog.message}" lies over "${label}"`)
        dialogs.pop()
        button.press()
      } else {
        // A tap that follows another one at once doesn't count if that has changed the screen.
        await pause(500)
        screen.press(label)
      }
      await settled()
    },
    /** A double tap, whose second tap meets what the first one has brought up. */
    async doubleTap(label: string, inItsPlace: string) {
      await this.press(label)
      screen.press(inItsPlace)
      await settled()
    },
    /** Types into the field with this placeholder, label or text. */
    async type(label: string, text: string) {
      screen.type(label, text)
      await settled()
    },
    /** Types a letter into each field of the screen. */
    async typeEverywhere() {
      for (const press of screen.keys()) {
        press()
        await settled()
      }
    },
    /** Scrolls the list in front to its end, as far as it's loaded. */
    async scrollToEnd() {
      screen.scrollToEnd()
      await settled()
    },
    /** Evaluates modules by their ids, whether a screen needs them or not, and returns what they export. */
    async evaluate<Exports extends unknown[]>(ids: Iterable<number>) {
      const modules = [...ids].map(id => now(() => context.__r(id)))
      await settled()
      return modules as Exports
    },
    /** Runs code in the app's realm. */
    async run(code: string) {
      now(() => vm.runInContext(code, context))
      await settled()
    },
    stop() {
      engine.stop()
      for (const end of ends) end()
    },
  }
}

/** Metro defines each module by a call of `__d`. */
function watchModules(context: vm.Context, used: UsedModules) {
  type Define = (make: Callback, id: number, dependencies: number[]) => void
  let define: Define | undefined
  const note =
    (make: Callback, id: number): Callback =>
    (...given) => {
      const began = performance.now()
      make(...given)
      used.set(id, { ms: performance.now() - began, length: make.toString().length })
    }
  Object.defineProperty(context, '__d', {
    get: () => define,
    set(given: Define) {
      define = (make, id, dependencies) => given(note(make, id), id, dependencies)
    },
  })
}

/** The native modules as the script sees them. */
function linkModules(
  device: Device,
  { promise, make, later, meter }: Engine,
  changes: NonNullable<PhoneOptions['modules']>,
  check: (module: string, name: string, given: unknown[]) => void,
) {
  const own = host[device.platform]
  const brought = reactNative(device)
  const tables: NativeModules = Object.assign(
    {},
    brought.common,
    brought[device.platform],
    ...Object.values(libraries(device)),
  )
  // The app looks for modules of the other system, too, and does without them.
  const elsewhere = [brought, host].flatMap(({ android, ios }) => [...Object.keys(android), ...Object.keys(ios)])
  const missing = new Set<string>()
  const linked = new Map<string, NativeModule | null>()

  const callback = (value: unknown) =>
    isFunction(value) ? (...values: unknown[]) => later(() => value(...values.map(make))) : value
  function operation(module: string, name: string, run: (...values: unknown[]) => unknown) {
    return (...given: unknown[]) => {
      if (own[module]) device.calls.push({ module, name, args: given.filter(value => typeof value !== 'function') })
      else check(module, name, given)
      const answer = meter.native(() => run(...given.map(callback)))
      if (!isPromise(answer)) return make(answer)
      return promise((done, failed) => {
        answer.then(
          value => later(() => done(make(value))),
          error => later(() => failed(make(error))),
        )
      })
    }
  }
  function link(module: string) {
    const table = { ...(own[module] ?? tables[module]), ...changes[module] }
    if (table.isDirect) return lenient(direct(table, make))
    const constants = Object.fromEntries(Object.entries(table).filter(([, value]) => typeof value !== 'function'))
    const made: NativeModule = {
      ...make(constants),
      getConstants: () => make(constants),
      addListener() {},
      removeListeners() {},
    }
    for (const [name, run] of Object.entries(table)) {
      if (isFunction(run)) made[name] = operation(module, name, run)
    }
    return own[module] ? made : lenient(made, name => operation(module, name, () => {}))
  }
  function ask(module: string | symbol) {
    if (typeof module !== 'string' || changes[module] === null) return null
    if (!linked.has(module)) {
      const isThere = module in own || module in tables || module in changes
      if (!isThere && !absent.includes(module) && !elsewhere.includes(module)) missing.add(module)
      linked.set(module, isThere ? link(module) : null)
    }
    return linked.get(module) ?? null
  }
  return { ask, missing }
}

/** Synchronous methods. An error that they throw is rebuilt as one of the script's realm. */
function direct(table: NativeModule, make: Engine['make']) {
  const guarded: NativeModule = {}
  for (const [name, run] of Object.entries(table)) {
    guarded[name] = !isFunction(run)
      ? run
      : (...given: unknown[]) => {
          try {
            return run(...given)
          } catch (error) {
            throw make(error)
          }
        }
  }
  return guarded
}

/** Methods that the table lacks do nothing. */
const lenient = (
  table: NativeModule,
  idle = (_name: string): NativeModule[string] =>
    () => {},
) =>
  new Proxy(table, {
    get: (known, key) =>
      Reflect.get(known, key) ?? (typeof key === 'string' && !/^(then$|_)/.test(key) ? idle(key) : undefined),
  })
