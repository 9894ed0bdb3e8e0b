import { LocationAccuracy, ExpoGaodeMapModule as sdk } from 'expo-gaode-map'
import { os } from '../system/os'
import type { LatLng, MapSettings } from './geo'

export interface LocationFix extends LatLng {
  /** Empty when the address of the place could not be looked up. */
  address: string
}

/** A distance filter that lets every fix through, also while the phone doesn't move. */
const noFilter = -1

let isReady = false
let watchers = 0

/** Must run before any map or location. Only signed-in users get here, and they have accepted the privacy policy. */
export function startMapSdk({ androidKey, iosKey }: MapSettings) {
  if (isReady) return
  sdk.setPrivacyConfig({ hasShow: true, hasContainsPrivacy: true, hasAgree: true })
  // Only this system's key is passed: the SDK refuses an empty one, and the other's would hide that it is missing.
  const own = os() === 'ios' ? iosKey && { iosKey } : androidKey && { androidKey }
  sdk.initSDK(own || {})
  isReady = true
}

const toFix = ({ latitude, longitude, address }: LatLng & { address?: string }): LocationFix => ({
  latitude,
  longitude,
  address: address ?? '',
})

/**
 * Reports the phone's position with its address every few seconds, until the returned function is called. `onError` is
 * called when location can't start. The caller asks for the permission.
 */
export function watchLocation(
  settings: MapSettings,
  onFix: (fix: LocationFix) => void,
  onError?: (error: unknown) => void,
): () => void {
  let subscription: { remove(): void } | undefined
  try {
    startMapSdk(settings)
    sdk.setLocatingWithReGeocode(true)
    // iOS starts with 100 m, which is a punch outside the gate, and is silent until the phone has moved by 10 m, so that
    // a fix whose address is missing would stay the last.
    sdk.setDesiredAccuracy(LocationAccuracy.Best)
    sdk.setDistanceFilter(noFilter)
    subscription = sdk.addLocationListener(fix => onFix(toFix(fix)))
    if (watchers === 0) sdk.start()
    watchers++
  } catch (error) {
    subscription?.remove()
    subscription = undefined
    onError?.(error)
  }
  return () => {
    if (!subscription) return
    subscription.remove()
    subscription = undefined
    // The phone has one location client for all screens.
    if (--watchers === 0) sdk.stop()
  }
}
