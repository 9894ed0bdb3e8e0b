import { afterAll, afterEach, beforeEach, vi } from 'vitest'

const originals = { fetch, XMLHttpRequest, setTimeout }

/** jsdom has no layout: the page gets the size of a phone, and a ResizeObserver that never reports. */
Object.assign(window, { innerWidth: 375, innerHeight: 667 })
Object.defineProperties(document.documentElement, {
  clientWidth: { value: 375, configurable: true },
  clientHeight: { value: 667, configurable: true },
})
window.ResizeObserver = class {
  observe() {}
  unobserve() {}
  disconnect() {}
}
HTMLElement.prototype.scrollTo = function scrollTo(this: HTMLElement, ...to: unknown[]) {
  const place = to[0] as { top?: number; left?: number }
  if (place?.top !== undefined) this.scrollTop = place.top
} as typeof HTMLElement.prototype.scrollTo

/** jsdom plays no media either: a player only keeps whether it is paused. */
function setPaused(player: HTMLMediaElement, value: boolean) {
  Object.defineProperty(player, 'paused', { value, configurable: true })
}
HTMLMediaElement.prototype.play = async function play(this: HTMLMediaElement) {
  setPaused(this, false)
}
HTMLMediaElement.prototype.pause = function pause(this: HTMLMediaElement) {
  setPaused(this, true)
}

// React records a stack for every element that it creates. The runner's hundred frames would double what that costs.
Error.stackTraceLimit = 12

// Modules write to the log while they load, before any test begins.
console.log = () => {}
const { warn } = console

// The app's log is hidden. A console.error, such as React's warnings, fails the test.
let errors: unknown[][] = []
beforeEach(() => {
  errors = []
  vi.spyOn(console, 'log').mockImplementation(() => {})
  vi.spyOn(console, 'debug').mockImplementation(() => {})
  // React Navigation warns of functions in params, which this app's screens use as callbacks.
  vi.spyOn(console, 'warn').mockImplementation((...args) => {
    if (!String(args[0]).startsWith('Non-serializable values')) warn(...args)
  })
  vi.spyOn(console, 'error').mockImplementation((...args) => void errors.push(args))
})
afterEach(() => {
  if (errors.length) throw new Error(`console.error: ${errors.map(args => args.map(String).join(' ')).join('\n')}`)
})

// The home's tab animation ends a moment after the app is unmounted, and still needs the page. Timers that run longer are
// cleared.
const { setTimeout: start } = globalThis
const timers: ReturnType<typeof start>[] = []
globalThis.setTimeout = Object.assign((...args: Parameters<typeof start>) => {
  const timer = start(...args)
  timers.push(timer)
  return timer
}, start)
afterAll(async () => {
  await new Promise(next => start(next, 50))
  // The runner breaks off an import that is still running, and the next file would get that failure.
  await vi.dynamicImportSettled()
  for (const timer of timers) clearTimeout(timer)
  await leaveCleanPage()
})

/** A file that has just ignored a tap would go on doing so in the next one, so its listeners for clicks end with it. */
const { addEventListener } = window
const clickListeners: EventListenerOrEventListenerObject[] = []
window.addEventListener = (type: string, heard: EventListenerOrEventListenerObject, options?: boolean | object) => {
  if (type === 'click') clickListeners.push(heard)
  addEventListener.call(window, type, heard, options)
}

/**
 * The files of one worker share jsdom and the libraries, whose loading and warming up would cost more than the tests.
 * The app's own modules, the mocks and the page start anew with each file.
 */
async function leaveCleanPage() {
  const { DeviceEventEmitter } = await import('react-native')
  vi.useRealTimers()
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
  vi.resetModules()
  ;(globalThis as { __vitest_mocker__?: { reset(): void } }).__vitest_mocker__?.reset()
  Object.assign(globalThis, originals)
  Reflect.deleteProperty(globalThis, 'IS_REACT_ACT_ENVIRONMENT')
  Reflect.deleteProperty(window, 'nativeHost')
  Reflect.deleteProperty(navigator, 'clipboard')
  DeviceEventEmitter.removeAllListeners()
  localStorage.clear()
  document.body.replaceChildren()
  for (const heard of clickListeners) window.removeEventListener('click', heard, true)
  window.addEventListener = addEventListener
}

/** For tests that cause errors on purpose: returns the errors so far, which then don't fail the test. */
export const takeErrors = () => errors.splice(0)
