import { check, PERMISSIONS, RESULTS, request } from 'react-native-permissions'

/** What the app asks for, by phone system; a system that has no such permission is left out. */
const permissions = {
  camera: { android: PERMISSIONS.ANDROID.CAMERA, ios: PERMISSIONS.IOS.CAMERA },
  photos: { android: PERMISSIONS.ANDROID.READ_EXTERNAL_STORAGE, ios: PERMISSIONS.IOS.PHOTO_LIBRARY },
  fineLocation: { android: PERMISSIONS.ANDROID.ACCESS_FINE_LOCATION },
  coarseLocation: { android: PERMISSIONS.ANDROID.ACCESS_COARSE_LOCATION },
  alwaysLocation: { ios: PERMISSIONS.IOS.LOCATION_ALWAYS },
  location: { android: PERMISSIONS.ANDROID.ACCESS_FINE_LOCATION, ios: PERMISSIONS.IOS.LOCATION_WHEN_IN_USE },
  microphone: { android: PERMISSIONS.ANDROID.RECORD_AUDIO, ios: PERMISSIONS.IOS.MICROPHONE },
} as const

export type PermissionKind = keyof typeof permissions

const named = (kind: PermissionKind, os: 'android' | 'ios') =>
  (permissions[kind] as { android?: Parameters<typeof check>[0]; ios?: Parameters<typeof check>[0] })[os]

/** Somebody who shares only some of their photos shares enough to choose one. */
const isYes = (answer: string) => answer === RESULTS.GRANTED || answer === RESULTS.LIMITED

/** Whether the permission is granted; undefined where the system has no such permission. */
export async function isGranted(kind: PermissionKind, os: 'android' | 'ios'): Promise<boolean | undefined> {
  const permission = named(kind, os)
  return permission && isYes(await check(permission))
}

export async function askFor(kind: PermissionKind, os: 'android' | 'ios'): Promise<boolean> {
  const permission = named(kind, os)
  return !!permission && isYes(await request(permission))
}
