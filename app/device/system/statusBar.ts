import { DeviceEventEmitter, NativeModules, type TurboModule, TurboModuleRegistry } from 'react-native'
import { os } from './os'

/** Reports the height of an iPhone's status bar at once and whenever it changes, as it does during a call. */
export function watchStatusBar(run: (height: number) => void) {
  const bar = NativeModules.StatusBarManager
  bar?.getHeight?.(({ height }: { height: number }) => run(height))
  bar?.addListener?.('statusBarFrameDidChange')
  DeviceEventEmitter.addListener('statusBarFrameDidChange', ({ frame }) => run(frame.height))
}

interface AndroidStatusBar extends TurboModule {
  getConstants(): { HEIGHT: number }
}

/** False while `StatusBar.currentHeight` would read 0 and keep it: Android knows the height once its window is shown. */
export const hasStatusBarHeight = () =>
  os() !== 'android' || !!TurboModuleRegistry.get<AndroidStatusBar>('StatusBarManager')?.getConstants().HEIGHT
