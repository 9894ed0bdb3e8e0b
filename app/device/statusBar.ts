import { DeviceEventEmitter, NativeModules } from 'react-native'

/** Reports the height of an iPhone's status bar at once and whenever it changes, as it does during a call. */
export function watchStatusBar(run: (height: number) => void) {
  const bar = NativeModules.StatusBarManager
  bar?.getHeight?.(({ height }: { height: number }) => run(height))
  bar?.addListener?.('statusBarFrameDidChange')
  DeviceEventEmitter.addListener('statusBarFrameDidChange', ({ frame }) => run(frame.height))
}
