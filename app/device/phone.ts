/*
 * Reads the app's build and version and the device's id from the native side, without a promise.
 */
import DeviceInfo from 'react-native-device-info'

export const buildNumber = () => DeviceInfo.getBuildNumber()
export const versionName = () => DeviceInfo.getVersion()
export const deviceId = () => DeviceInfo.getUniqueIdSync()
