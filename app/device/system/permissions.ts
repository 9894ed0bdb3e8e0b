import { checkMultiple, PERMISSIONS, type Permission, RESULTS, requestMultiple } from 'react-native-permissions'
import type { Os } from './os'

const { ANDROID, IOS } = PERMISSIONS
type Wanted = { [O in Os]?: Permission[] }

/** The system permissions behind each kind, one of which is enough. A system without such a permission is left out. */
const permissions = {
  camera: { android: [ANDROID.CAMERA], ios: [IOS.CAMERA] },
  photos: {
    // Android 13 has a permission for images alone, Android 14 another for selected photos.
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

/** Access to selected photos (`LIMITED`) is enough to choose one. */
const isAnyGranted = (answers: object) =>
  Object.values(answers).some(answer => answer === RESULTS.GRANTED || answer === RESULTS.LIMITED)

/** Whether the permission is granted; undefined where the system has no such permission. */
export async function isGranted(kind: PermissionKind, os: Os): Promise<boolean | undefined> {
  const wanted = named(kind, os)
  return wanted && isAnyGranted(await checkMultiple(wanted))
}

export async function askFor(kind: PermissionKind, os: Os): Promise<boolean> {
  const wanted = named(kind, os)
  if (!wanted) return false
  // Some releases of Android 12 ignore a request for the exact position alone, so the approximate one is requested with
  // it. Being granted only that isn't enough.
  const isExact = wanted.includes(ANDROID.ACCESS_FINE_LOCATION)
  const answers = await requestMultiple(isExact ? [...wanted, ANDROID.ACCESS_COARSE_LOCATION] : wanted)
  return isAnyGranted(wanted.map(permission => answers[permission]))
}
