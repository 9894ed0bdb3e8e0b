/*
 * Checks what the map shows and reports when it is used as screens use it: rendered with props,
 * pressed, and moved through its handle. The `map` helper reads back the drawn markers and lines
 * and the recorded moves. A table at the end checks the parsing of places by itself.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { createRef } from 'react'
import { Text } from 'react-native'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createNativeHost } from '../../../preview/nativeHost'
import { map } from '../../../test/device'
import { placeOf } from './geo'
import { type MapHandle, MapView } from './MapView'

const settings = { androidKey: '', iosKey: '', tiles: '' }
const camera = { latitude: 30, longitude: 120, zoom: 15 }
const marker = (key: string, latitude: number, onPress?: () => void) => ({
  key,
  latitude,
  longitude: 120,
  view: () => <Text>{key}</Text>,
  onPress,
})

beforeEach(() => {
  // A new host for each test, so that the moves recorded in one aren't counted in another.
  window.nativeHost = createNativeHost('android', () => {})
})
afterEach(cleanup)

test('markers and lines follow their props, and places without coordinates are skipped', () => {
  const onPress = vi.fn()
  const markers = [marker('gate', 30, onPress), marker('lost', Number.NaN), marker('yard', 30.1)]
  const { rerender } = render(
    <MapView settings={settings} markers={markers} lines={[{ points: markers, color: 'red', width: 2 }]} />,
  )
  // The marker at NaN is missing from both: two markers are left, and the line keeps two of its
  // three points.
  expect([map.markers(), map.lines()]).toEqual([['gate', 'yard'], [2]])
  fireEvent.click(screen.getByText('gate'))
  expect(onPress).toHaveBeenCalledOnce()
  rerender(<MapView settings={settings} markers={markers.slice(2)} />)
  expect([map.markers(), map.lines()]).toEqual([['yard'], []])
})

test('close markers merge, fall apart when their disc is pressed, and merge again from further away', () => {
  const ref = createRef<MapHandle>()
  // At zoom 15 a degree of latitude is about 26900 points here. Gate and door are 13 apart, within
  // the radius of 40, and the yard is 2690 away. At zoom 5 the yard is under 3 points away, so all
  // three merge.
  const markers = [marker('gate', 30), marker('door', 30.0005), marker('yard', 30.1)]
  render(<MapView ref={ref} settings={settings} initialCamera={camera} markers={markers} clustered />)
  expect(map.markers()).toEqual(['yard', '2'])
  fireEvent.click(screen.getByText('2'))
  expect(map.markers().sort()).toEqual(['door', 'gate', 'yard'])
  // Needs `act`, because the rest after the move sets the zoom state from which the clusters are
  // computed.
  act(() => ref.current?.moveCamera(camera, 5))
  expect(map.markers()).toEqual(['3'])
})

test('every camera move ends in a rest, also one to the place where the camera is', async () => {
  const ref = createRef<MapHandle>()
  const onCameraIdle = vi.fn()
  render(<MapView ref={ref} settings={settings} onCameraIdle={onCameraIdle} />)
  // The three moves change the zoom, then nothing, then only the latitude. Each must add exactly
  // one report.
  for (const [at, latitude] of [30, 30, 30.001].entries()) {
    ref.current?.moveCamera({ latitude, longitude: 120 }, 17, 300)
    await vi.waitFor(() => expect(onCameraIdle).toHaveBeenCalledTimes(at + 1))
    expect(onCameraIdle).toHaveBeenLastCalledWith({
      latitude: expect.closeTo(latitude, 4),
      longitude: expect.closeTo(120, 4),
      zoom: 17,
    })
  }
  // A target without a valid latitude is dropped before it reaches the canvas, so the host still
  // has the three moves from the loop.
  ref.current?.moveCamera({ latitude: Number.NaN, longitude: 120 }, 17)
  expect(map.moves()).toHaveLength(3)
})

// Texts are parsed, while empty and null values become NaN and fail the range check. So does a
// swapped pair, as a latitude of 120 is over 90.
test.each([
  [
    { latitude: '30.5', longitude: 120 },
    { latitude: 30.5, longitude: 120 },
  ],
  [{ latitude: '', longitude: 120 }, undefined],
  [{ latitude: 30, longitude: null }, undefined],
  [{ latitude: 120, longitude: 30 }, undefined],
  [null, undefined],
])('the place of %j is %j', (record, place) => expect(placeOf(record)).toEqual(place))
