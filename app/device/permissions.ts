import { checkMultiple, PERMISSIONS, type Permission, RESULTS, requestMultiple } from 'react-native-permissions'
import type { Os } from './os'

const { ANDROID, IOS } = PERMISSIONS
type Wanted = { [O in Os]?: Permission[] }

/** What the app asks for, by phone system, one of several being enough; a system without such a permission is left out. */
const permissions = {
  camera: { android: [ANDROID.CAMERA], ios: [IOS.CAMERA] },
  photos: {
    // Since Android 13 photos are shared apart from other files, since 14 also only some of them.
    android: [ANDROID.READ_EXTERNAL_STORAGE, ANDROID.READ_MEDIA_IMAGES, ANDROID.READ_MEDIA_VISUAL_USER_SELECTED],
    ios: [IOS.PHOTO_LIBRARY],
  },
  fineLocation: { android: [ANDROID.ACCESS_FINE_LOCATION] },
  coarseLocation: { android: [ANDROID.ACCESS_COARSE_LOCATION] },
  alwaysLocation: { ios: [IOS.LOCATION_ALWAYS] },
  location: { android: [ANDROID.ACCESS_FINE_LOCATION], ios: [IOS.LOCATION_WHEN_IN_USE] },
  microphone: { android: [ANDROID.RECORD_AUDIO], ios: [IOS.MICROPHONE] },
} satisfies Record<string, Wanted>

export type PermissionKind = keyof typeof permissions

const named = (kind: PermissionKind, os: Os) => (permissions[kind] as Wanted)[os]

/** Somebody who shares only some of their photos shares enough to choose one. */
const hasYes = (answers: object) =>
  Object.values(answers).some(answer => answer === RESULTS.GRANTED || answer === RESULTS.LIMITED)

/** Whether the permission is granted; undefined where the system has no such permission. */
export async function isGranted(kind: PermissionKind, os: Os): Promise<boolean | undefined> {
  const wanted = named(kind, os)
  return wanted && hasYes(await checkMultiple(wanted))
}

export async function askFor(kind: PermissionKind, os: Os): Promise<boolean> {
  const wanted = named(kind, os)
  if (!wanted) return false
  // Some releases of Android 12 ignore a request for the exact position alone. The rough one is no answer to it.
  const isExact = wanted.includes(ANDROID.ACCESS_FINE_LOCATION)
  const answers = await requestMultiple(isExact ? [...wanted, ANDROID.ACCESS_COARSE_LOCATION] : wanted)
  return hasYes(wanted.map(permission => answers[permission]))
}
