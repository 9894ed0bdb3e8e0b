import { afterEach, expect, test, vi } from 'vitest'
import { timeLimit } from './timeLimit'

afterEach(() => void vi.useRealTimers())

test('the time in which the phone had suspended the app does not count', () => {
  vi.useFakeTimers()
  const run = vi.fn()
  timeLimit(15_000, run)
  vi.setSystemTime(Date.now() + 60_000)
  vi.advanceTimersByTime(15_000)
  expect(run).not.toHaveBeenCalled()
  vi.advanceTimersByTime(15_000)
  expect(run).toHaveBeenCalledOnce()
})
