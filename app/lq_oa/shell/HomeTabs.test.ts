import { expect, test, vi } from 'vitest'
import { startApp } from '../../../test/app'

// The phone's rule. A browser tells double clicks apart by itself, also on the tab bar.
vi.mock('../../device/system/taps', () => import('../../device/system/taps.ts'))

test('the second tap of a double tap on a dialog opens no tab', async () => {
  const app = await startApp({ as: 'staff' })
  await app.sees('待办事项')
  let now = performance.now()
  vi.spyOn(performance, 'now').mockImplementation(() => now)
  /** Presses this long after the last press. */
  const press = (words: string, ms: number) => {
    now += ms
    return app.press(words)
  }
  // The tab bar handles presses only a moment after it has rendered.
  await vi.waitUntil(async () => {
    await press('消息', 1000)
    return app.shows('全部已读')
  }, 10_000)
  await press('全部已读', 1000)
  await press('取消', 1000)
  await press('汇报', 200)
  await app.answered()
  expect(app.shows('全部已读')).toBe(true)
  await press('汇报', 200)
  await app.isGone('全部已读')
})
