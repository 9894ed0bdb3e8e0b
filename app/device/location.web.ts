import type { MapSettings } from './geo'
import type { LocationFix } from './location'

/** The sample company's office. */
const office: LocationFix = {
  latitude: 30.2741,
  longitude: 120.1551,
  address: '浙江省杭州市西湖区环城西路88号岚雀大厦',
}

/**
 * A computer knows no address, so the stand-in host says where the phone is, in `nativeHost.answers.location`: some
 * fields of a fix (the others are the office's), `false` when location fails, or `null` while no fix comes.
 */
const setAnswer = () => window.nativeHost?.answers.location as Partial<LocationFix> | false | null | undefined

/** Where the stand-in phone is; undefined when it doesn't know. */
export function standInFix(): LocationFix | undefined {
  const answer = setAnswer()
  return answer === false || answer === null ? undefined : { ...office, ...answer }
}

/** Reports the stand-in's position, and again whenever it is changed. */
export function watchLocation(
  _settings: MapSettings,
  onFix: (fix: LocationFix) => void,
  onError?: (error: unknown) => void,
): () => void {
  let reported: string | undefined
  const timer = setInterval(() => {
    const fix = standInFix()
    const state = JSON.stringify(fix ?? setAnswer())
    if (state === reported) return
    reported = state
    if (fix) onFix(fix)
    else if (setAnswer() === false) onError?.(new Error('Location is not available'))
  }, 50)
  window.nativeHost?.calls.push({ name: 'startLocation', args: [] })
  return () => {
    clearInterval(timer)
    window.nativeHost?.calls.push({ name: 'stopLocation', args: [] })
  }
}

export async function currentLocation(_settings: MapSettings): Promise<LocationFix> {
  const fix = standInFix()
  if (!fix) throw new Error('Location is not available')
  return fix
}
