import { NativeModules } from 'react-native'

/** The native module of `react-native-device-info`. Evaluating the library itself would take 3 % of the app's start. */
const deviceInfo = (): { buildNumber: string; appVersion: string; getUniqueIdSync(): string } =>
  NativeModules.RNDeviceInfo

let uniqueId: string | undefined

export const buildNumber = () => deviceInfo().buildNumber
export const versionName = () => deviceInfo().appVersion

export function deviceId() {
  uniqueId ??= deviceInfo().getUniqueIdSync()
  return uniqueId
}
