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
