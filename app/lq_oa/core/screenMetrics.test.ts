import { expect, test, vi } from 'vitest'
import { createNativeHost } from '../../../preview/nativeHost'
import * as statusBar from '../../device/system/statusBar'

test("an iPhone's status bar is guessed at first, then followed as the system tells it", async () => {
  window.nativeHost = createNativeHost('ios', () => {})
  const watch = vi.spyOn(statusBar, 'watchStatusBar')
  const { screenMetrics } = await import('./screenMetrics')
  expect(screenMetrics.getStatusBarHeight()).toBe(20)
  const [tell] = watch.mock.calls[0]
  tell(40)
  expect(screenMetrics.getStatusBarHeight()).toBe(40)
  expect(screenMetrics.statusBarHeight).toBe(20)
})
