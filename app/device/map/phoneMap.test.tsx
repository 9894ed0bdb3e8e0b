/*
 * Runs the phone's map, location and permission code against mocked native modules and checks what
 * those modules are told. The mocks are shared by all tests: their calls are cleared before each
 * one, while their behaviour stays. The mocked map hands its load callback to the test, and the
 * mocked marker records its props, from which the last test reads when a marker gets a new
 * snapshot.
 */
import { act, cleanup, render } from '@testing-library/react'
import { createRef, type ReactElement, type ReactNode, type Ref, useImperativeHandle } from 'react'
import { type LayoutChangeEvent, Text } from 'react-native'
import { requestMultiple } from 'react-native-permissions'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createNativeHost } from '../../../preview/nativeHost'
import { askFor } from '../system/permissions.ts'
import { clusterPlaces } from './clusters'
import { MapCanvas } from './MapCanvas.tsx'
import type { MapHandle } from './MapView'

// Tests the phone's files, not the `.web` ones, with mocks for the native libraries.

const sdk = vi.hoisted(() => ({
  setPrivacyConfig: vi.fn(),
  initSDK: vi.fn(),
  setLocatingWithReGeocode: vi.fn(),
  setDesiredAccuracy: vi.fn(),
  setDistanceFilter: vi.fn(),
  addLocationListener: vi.fn(() => ({ remove() {} })),
  start: vi.fn(),
  stop: vi.fn(),
}))
interface MarkerProps {
  cacheKey: string
  children: ReactElement<{ onLayout(event: LayoutChangeEvent): void }>
}
/**
 * Hoisted, because `vi.mock` factories are moved above the file's other code and couldn't use an
 * ordinary constant. It renders its children, and its recorded calls hold the props of every
 * render.
 */
const Marker = vi.hoisted(() => vi.fn(({ children }: MarkerProps) => children))
vi.mock('expo-modules-core', () => ({ requireNativeViewManager: () => Marker }))
const map = vi.hoisted(() => ({ moveCamera: vi.fn(async () => {}), load() {} }))
vi.mock('expo-gaode-map', () => ({
  ExpoGaodeMapModule: sdk,
  LocationAccuracy: { Best: 1 },
  MapView({ ref, onLoad, children }: { ref: Ref<object>; onLoad(): void; children: ReactNode }) {
    useImperativeHandle(ref, () => map, [])
    // Lets a test decide when the map has loaded, by calling `map.load()`.
    map.load = onLoad
    return children
  },
  Polyline: () => null,
}))
vi.mock('./location', () => import('./location.ts'))
vi.mock('react-native-permissions', () => ({
  PERMISSIONS: { ANDROID: { ACCESS_FINE_LOCATION: 'exact', ACCESS_COARSE_LOCATION: 'rough' }, IOS: {} },
  RESULTS: { GRANTED: 'granted', LIMITED: 'limited' },
  requestMultiple: vi.fn(),
}))

const usePhone = (os: 'android' | 'ios') => {
  window.nativeHost = createNativeHost(os, () => {})
}
beforeEach(() => void vi.clearAllMocks())
afterEach(cleanup)

test.each([
  ['android', 'a', 'i', { androidKey: 'a' }],
  ['ios', 'a', 'i', { iosKey: 'i' }],
  ['android', '', 'i', {}],
  ['ios', '', '', {}],
] as const)('%s, set up with the keys "%s" and "%s", starts the SDK with %j', async (os, androidKey, iosKey, sent) => {
  usePhone(os)
  // The SDK is started once.
  vi.resetModules()
  // Imported after the reset, so that each row gets a module that hasn't started the SDK yet. A
  // static import would skip `initSDK` from the second row on.
  const { watchLocation } = await import('./location.ts')
  watchLocation({ androidKey, iosKey, tiles: '' }, () => {})
  // Strict, because `toEqual` would accept a key that is passed as undefined. In the third row
  // only the other system's key is set, and nothing may be sent.
  expect(sdk.initSDK.mock.calls).toStrictEqual([[sent]])
  // 1 is the mocked `Best`, and -1 is the filter that lets every fix through.
  expect([sdk.setDesiredAccuracy.mock.calls, sdk.setDistanceFilter.mock.calls]).toEqual([[[1]], [[-1]]])
})

// The rough position is granted in both rows, so the second one shows that it isn't enough by
// itself.
test.each([
  ['granted', true],
  ['blocked', false],
])('the exact position is asked for together with the rough one: %s', async (exact, isAllowed) => {
  vi.mocked(requestMultiple).mockResolvedValue({ exact, rough: 'granted' } as never)
  expect(await askFor('location', 'android')).toBe(isAllowed)
  expect(requestMultiple).toHaveBeenCalledWith(['exact', 'rough'])
})

const settings = { androidKey: '', iosKey: '', tiles: '' }
const camera = { latitude: 30, longitude: 120, zoom: 15 }

test('a camera move waits for no map, and is made again when the map has loaded', () => {
  const ref = createRef<MapHandle>()
  render(<MapCanvas ref={ref} settings={settings} initialCamera={camera} markers={[]} lines={[]} />)
  const move = () => ref.current?.moveCamera({ latitude: 31, longitude: 121 }, 17, 300)
  move()
  expect(map.moveCamera.mock.calls).toEqual([[{ target: { latitude: 31, longitude: 121 }, zoom: 17 }, 300]])
  // Loading repeats the early move, which makes two calls, and the move after it adds the third.
  map.load()
  move()
  expect(map.moveCamera).toHaveBeenCalledTimes(3)
})

test('a cluster falls apart also when the camera rests a hair short of its zoom', () => {
  const places = [camera, { latitude: 30.0005, longitude: 120 }]
  const [{ expansionZoom }] = clusterPlaces(places, 15).clusters
  // The two places part at zoom 17, where they are about 54 points from each other. The camera
  // rests at 16.9999, which `clusterPlaces` raises by 0.01 before rounding down, so it still
  // counts as 17. At 16 they would be 27 apart and merge.
  expect(clusterPlaces(places, expansionZoom - 0.0001).singles).toEqual(places)
})

test.each(['android', 'ios'] as const)('markers on %s stand on their places, and are drawn again if changed', os => {
  usePhone(os)
  const ref = createRef<MapHandle>()
  const loaded: Record<string, () => void> = {}
  const canvas = (look: string) => {
    const markers = ['gate', 'yard'].map(key => ({
      key,
      latitude: 30,
      longitude: 120,
      look: key === 'gate' ? look : '',
      // Keeps each marker's `redraw`, so that the test can act as an image that has finished
      // loading.
      view(redraw: () => void) {
        loaded[key] = redraw
        return <Text>{key}</Text>
      },
    }))
    return <MapCanvas ref={ref} settings={settings} initialCamera={camera} markers={markers} lines={[]} />
  }
  /** The markers as they were last handed to the SDK. */
  const pins = () =>
    ['gate', 'yard'].map(key => {
      const calls = vi.mocked(Marker as unknown as (props: MarkerProps) => void).mock.calls.map(([props]) => props)
      // The calls of all renders pile up, so the last one for a marker counts. The cache key holds
      // more than the marker's own key, hence `includes`.
      return calls.findLast(({ cacheKey }) => cacheKey.includes(key)) as MarkerProps
    })
  const { rerender } = render(canvas(''))
  let keys = pins().map(({ cacheKey }) => cacheKey)
  // Compares with the keys of the previous call and then replaces them, so each call tells what
  // changed since the one before. Leaving one out would shift the later results.
  const drawnAgain = () => {
    const before = keys
    keys = pins().map(({ cacheKey }) => cacheKey)
    return keys.map((key, i) => key !== before[i])
  }

  const { onLayout } = (pins()[0].children as ReactElement<{ onLayout(event: LayoutChangeEvent): void }>).props
  // Nothing is laid out in the test's DOM, so the height is handed in. Half of 39.5 is 19.75, and
  // the offset is expected as a whole -20.
  act(() => onLayout({ nativeEvent: { layout: { height: 39.5 } } } as LayoutChangeEvent))
  expect(pins()[0]).toMatchObject({ anchor: { x: 0.5, y: 1 }, centerOffset: { x: 0, y: -20 } })
  // Learning its height moves a marker but must not cost a new snapshot.
  expect(drawnAgain()).toEqual([false, false])
  rerender(canvas('selected'))
  expect(drawnAgain()).toEqual([true, false])
  act(() => loaded.yard())
  expect(drawnAgain()).toEqual([false, true])
  act(() => ref.current?.redrawMarkers())
  // On iOS `redrawMarkers` does nothing, so there both keys stay.
  expect(drawnAgain()).toEqual([os === 'android', os === 'android'])
})
