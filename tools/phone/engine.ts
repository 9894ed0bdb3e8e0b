// The phone's JavaScript engine: a realm of its own, with the timers and the task order that React Native expects.
import vm from 'node:vm'
import type { Task } from './device.ts'
import { createMeter } from './meter.ts'

export type Engine = ReturnType<typeof createEngine>

/** A task of React's scheduler. It may return the rest of its work. */
type Scheduled = (didTimeout: boolean) => Scheduled | null | undefined
type Timer = (...values: unknown[]) => void
type RejectionHandler = (id: number, error: unknown) => void

interface ErrorUtils {
  reportFatalError(error: unknown): void
}

const engines = new Set<{ Promise: PromiseConstructor; fail(error: unknown): void }>()

// An unhandled rejection is an error of the phone whose script created the promise. All others are left to Node.
function unheard(reason: unknown, promise: Promise<unknown>) {
  const owner = [...engines].find(one => promise instanceof one.Promise)
  if (owner) owner.fail(reason)
  else if (process.listenerCount('unhandledRejection') === 1) throw reason
}

// Hermes parses ISO dates, also with a space for the T, and the formats of `toString` and `toUTCString`. Anything else, such
// as 2026/03/05 or a trailing space, gives an invalid date.
const isoDate = /^([+-]\d\d)?\d{4}(-\d\d(-\d\d)?)?([T ]\d\d:\d\d(:\d\d(\.\d+)?)?(Z|[+-]\d\d:\d\d)?)?$/
const ownDate =
  /^[A-Z][a-z]{2},? ([A-Z][a-z]{2} \d\d|\d\d [A-Z][a-z]{2}) \d{4}( \d\d:\d\d:\d\d GMT([+-]\d{4}( \(.+\))?)?)?$/

/** `note` gets every uncaught error of the script. */
export function createEngine(note: (error: unknown) => void) {
  const context = vm.createContext({})
  // Values from outside are rebuilt inside, because an array or error of another realm fails `instanceof`.
  const make: <Value>(value: Value) => Value = vm.runInContext(
    `globalThis.global = globalThis
    // Hermes has none of these.
    for (const name of ['WebAssembly', 'SharedArrayBuffer', 'Atomics']) delete globalThis[name]
    for (const name of ['DisplayNames', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter']) delete Intl[name]
    for (const name of ['Iterator', 'structuredClone', 'TextDecoder', 'crypto']) delete globalThis[name]
    delete Array.prototype.toSorted
    delete Array.fromAsync
    delete Object.groupBy
    delete Map.groupBy
    delete Promise.withResolvers
    {
      const iterators = Object.getPrototypeOf(Object.getPrototypeOf([].values()))
      for (const name of Object.getOwnPropertyNames(iterators)) if (name !== 'constructor') delete iterators[name]
      const isRead = text => ${isoDate}.test(text) || ${ownDate}.test(text)
      const readable = value => (typeof value === 'string' && !isRead(value) ? NaN : value)
      const { parse } = Date
      Date.parse = text => parse(readable(text))
      Date = Date.prototype.constructor = new Proxy(Date, {
        construct: (Real, values, kind) => Reflect.construct(Real, values.length === 1 ? values.map(readable) : values, kind),
      })
    }
    ;(function make(value) {
      if (typeof value !== 'object' || value === null) return value
      if (Array.isArray(value)) return Array.from(value, make)
      const made = value.stack ? Object.assign(new Error(value.message), { stack: value.stack }) : {}
      for (const key of Object.keys(value)) made[key] = make(value[key])
      return made
    })`,
    context,
  )
  const timers = new Map<number, () => void>()
  const meter = createMeter()
  let lastTimer = 0
  let tasks = 0
  let isOn = true
  let hearRejection: RejectionHandler = () => {}

  function fail(error: unknown) {
    note(error)
    try {
      context.ErrorUtils?.reportFatalError(error)
    } catch (second) {
      note(second)
    }
  }
  function now<Result>(run: () => Result) {
    if (!isOn) return
    try {
      return meter.script(run)
    } catch (error) {
      fail(error)
    }
  }
  function keep(end: () => void) {
    timers.set(++lastTimer, end)
    return lastTimer
  }
  function cancel(id: number) {
    timers.get(id)?.()
    timers.delete(id)
  }
  function after(run: Timer, ms?: number, ...values: unknown[]) {
    const handle = setTimeout(() => {
      timers.delete(id)
      now(() => run(...values))
    }, ms)
    const id = keep(() => clearTimeout(handle))
    return id
  }
  function every(run: Timer, ms?: number, ...values: unknown[]) {
    const handle = setInterval(() => now(() => run(...values)), ms)
    return keep(() => clearInterval(handle))
  }
  function later(run: Task) {
    tasks++
    const handle = setImmediate(() => {
      tasks--
      timers.delete(id)
      now(run)
    })
    const id = keep(() => {
      tasks--
      clearImmediate(handle)
    })
    return id
  }

  // React Native installs this object. What it reports to the app's own handler is noted, too.
  let reports: ErrorUtils | undefined
  Object.defineProperty(context, 'ErrorUtils', {
    get: () => reports,
    set(given: ErrorUtils) {
      const { reportFatalError } = given
      given.reportFatalError = error => {
        note(error)
        reportFatalError(error)
      }
      reports = given
    },
  })

  Object.assign(context, {
    RN$Bridgeless: true,
    HermesInternal: {
      hasPromise: () => true,
      getRuntimeProperties: () => ({}),
      enablePromiseRejectionTracker: ({ onUnhandled }: { onUnhandled: RejectionHandler }) => {
        hearRejection = onUnhandled
      },
    },
    nativePerformanceNow: () => performance.now(),
    setTimeout: after,
    setInterval: every,
    clearTimeout: cancel,
    clearInterval: cancel,
    requestAnimationFrame: (run: (time: number) => void) => after(() => run(performance.now()), 16),
    cancelAnimationFrame: cancel,
    nativeRuntimeScheduler: {
      unstable_scheduleCallback(_priority: number, run: Scheduled) {
        const task = { run }
        const work = () => {
          const rest = task.run?.(false)
          if (typeof rest !== 'function') return
          task.run = rest
          later(work)
        }
        later(work)
        return task
      },
      unstable_cancelCallback: (task: { run: Scheduled | null }) => {
        task.run = null
      },
      unstable_shouldYield: () => false,
      unstable_requestPaint() {},
      unstable_now: () => performance.now(),
      unstable_getCurrentPriorityLevel: () => 3,
      unstable_ImmediatePriority: 1,
      unstable_UserBlockingPriority: 2,
      unstable_NormalPriority: 3,
      unstable_LowPriority: 4,
      unstable_IdlePriority: 5,
    },
  })
  const self = {
    Promise: vm.runInContext('Promise', context) as PromiseConstructor,
    // The app gets it only if it has enabled the rejection tracker.
    fail(error: unknown) {
      note(error)
      now(() => hearRejection(1, error))
    },
  }
  if (engines.size === 0) process.on('unhandledRejection', unheard)
  engines.add(self)

  return {
    context,
    meter,
    promise: (run: (done: (value: unknown) => void, failed: (error: unknown) => void) => void) => new self.Promise(run),
    /** Copies a value into the script's realm. */
    make,
    /** Runs a function at once; `later` runs it as the next task. What it throws is an error of the script. */
    now,
    later,
    cancel,
    soon: (run: Task) => queueMicrotask(() => now(run)),
    /** Waits until no task is left. Timers may still run. */
    async settled() {
      do await new Promise(setImmediate)
      while (isOn && tasks > 0)
    },
    stop() {
      isOn = false
      engines.delete(self)
      if (engines.size === 0) process.off('unhandledRejection', unheard)
      for (const end of timers.values()) end()
      timers.clear()
    },
  }
}
