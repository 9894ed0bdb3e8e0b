import type { MapSettings } from './geo'
import type { LocationFix } from './location'

/** The sample company's office. */
const office: LocationFix = {
  latitude: 30.2741,
  longitude: 120.1551,
  address: '浙江省杭州市西湖区环城西路88号岚雀大厦',
}

/**
 * The stand-in host can say where the phone is, in `nativeHost.answers.location`: some
 * fields of a fix (the others are the office's), `false` when location fails, or `null` while no fix comes.
 */
const setAnswer = () => window.nativeHost?.answers.location as Partial<LocationFix> | false | null | undefined

/** The browser's last position, while location runs. */
let browserFix: LocationFix | undefined

/**
 * Follows the browser's position if the page's address asks for it with `position=browser`: hardly anybody works on the
 * app within reach of the sample company's punch. Without one (refused, the prompt still open) the office stands in.
 */
function watchBrowser() {
  const { geolocation } = navigator
  if (!geolocation || new URLSearchParams(window.location.search).get('position') !== 'browser') return () => {}
  const id = geolocation.watchPosition(
    ({ coords: { latitude, longitude } }) => {
      // A fix without an address would count as no fix.
      browserFix = { latitude, longitude, address: `当前位置（${latitude.toFixed(5)}, ${longitude.toFixed(5)}）` }
    },
    () => {
      browserFix = undefined
    },
  )
  return () => {
    geolocation.clearWatch(id)
    browserFix = undefined
  }
}

/** Where the stand-in phone is: where the host says, else where the browser says, else at the office; undefined when it doesn't know. */
export function standInFix(): LocationFix | undefined {
  const answer = setAnswer()
  if (answer === undefined) return browserFix ?? office
  return answer === false || answer === null ? undefined : { ...office, ...answer }
}

/** Reports the stand-in's position, and again whenever it is changed. */
export function watchLocation(
  _settings: MapSettings,
  onFix: (fix: LocationFix) => void,
  onError?: (error: unknown) => void,
): () => void {
  let reported: string | undefined
  const stopBrowser = watchBrowser()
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
    stopBrowser()
    window.nativeHost?.calls.push({ name: 'stopLocation', args: [] })
  }
}
