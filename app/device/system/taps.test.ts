import { beforeEach, expect, test, vi } from 'vitest'

let now = 0
vi.spyOn(performance, 'now').mockImplementation(() => now)

let taps: typeof import('./taps.ts')
beforeEach(async () => {
  vi.resetModules()
  taps = await import('./taps.ts')
})

/** True if a tap at this time counts. */
function tap(at: number, action = () => {}) {
  now = at
  const run = vi.fn(action)
  taps.onTap(run)(undefined)
  return run.mock.calls.length > 0
}
const change = () => taps.ignoreTaps()
const changeAt = (at: number) => {
  now = at
  change()
}

test('the second tap of a double tap counts only if the first one has changed nothing', () => {
  expect(tap(1000)).toBe(true)
  expect(tap(1150, change)).toBe(true)
  expect([1300, 1450, 1540].map(at => tap(at))).toEqual([false, false, false])
  expect(tap(1550)).toBe(true)
  expect(tap(1700)).toBe(true)
})

test('a row counts as soon as its screen has come up after the slide of a drawer', () => {
  tap(1000, change)
  changeAt(1300)
  changeAt(1320)
  expect(tap(1420)).toBe(true)
})

test('taps that have waited while a screen was built do not count, later ones do', () => {
  tap(1000)
  changeAt(2500)
  expect(tap(2510)).toBe(false)
  expect(tap(2610)).toBe(true)
})

/** Taps on a screen that loads until `end`. */
const waitWithTaps = (end: number, ...times: number[]) => {
  for (const at of times) tap(at, taps.tapInVain)
  now = end
  taps.loadingEnded()
}

test('who taps while a screen loads taps once more when it has loaded, and that does not count', () => {
  waitWithTaps(4000, 1000, 2000, 3900)
  expect([4200, 4950].map(at => tap(at))).toEqual([false, false])
  expect(tap(5000)).toBe(true)
  waitWithTaps(7000, 6000, 6300, 6600, 6900)
  expect(tap(7200)).toBe(false)
})

test('who taps on between two waits is still impatient after the second one', () => {
  waitWithTaps(4000, 3000)
  expect(tap(4900)).toBe(false)
  waitWithTaps(6000)
  expect(tap(6200)).toBe(false)
  expect(tap(7000)).toBe(true)
})

test('who leaves a screen while it loads can press the next row at once', () => {
  tap(1000, taps.tapInVain)
  taps.stopWaiting()
  waitWithTaps(1500)
  expect(tap(1700)).toBe(true)
})

test('a tap counts at once after a wait without taps, with a double tap, or with a tap long ago or elsewhere', () => {
  tap(1000)
  waitWithTaps(1500, 1200)
  expect(tap(1700)).toBe(true)
  waitWithTaps(9000, 3000)
  expect(tap(9200)).toBe(true)
  waitWithTaps(11000, 10000, 10500)
  tap(12000)
  waitWithTaps(12300)
  expect(tap(12400)).toBe(true)
})
