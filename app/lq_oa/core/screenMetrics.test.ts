import { Dimensions } from 'react-native'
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

test.each([
  [375, 812, 44],
  [320, 693, 44],
  [414, 736, 20],
  [320, 568, 20],
])('an iPhone of %i x %i has a status bar of %i', async (width, height, bar) => {
  vi.resetModules()
  vi.spyOn(Dimensions, 'get').mockReturnValue({ width, height, scale: 3, fontScale: 1 })
  const { screenMetrics } = await import('./screenMetrics')
  expect([screenMetrics.statusBarHeight, screenMetrics.addIpxBottomHeight() > 0]).toEqual([bar, bar === 44])
})
