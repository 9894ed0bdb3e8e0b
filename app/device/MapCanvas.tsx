/*
 * Shows a Gaode map with markers and lines, and a short notice in its place when the SDK can't
 * start. Markers, lines and listeners come in as props on every render, while the camera is driven
 * through the handle in `ref`. Camera events travel the other way, reduced to latitude, longitude
 * and zoom. A move asked for before the map has loaded is kept in `loading` and run by `onLoad`.
 */
import { MapView as AMap, type CameraEvent, type MapViewRef, Marker, Polyline } from 'expo-gaode-map'
import { memo, useId, useImperativeHandle, useRef, useState } from 'react'
import { type NativeSyntheticEvent, StyleSheet, Text, View } from 'react-native'
import type { MapSettings } from './geo'
import { startMapSdk } from './location'
import type { Camera, MapCanvasProps, MapLine } from './mapTypes'

/** The SDK refuses to start without a key. The rest of the screen is still of use then. */
function canStart(settings: MapSettings) {
  try {
    startMapSdk(settings)
    return true
  } catch (error) {
    console.log('The map SDK did not start', error)
    return false
  }
}

/** The map SDK's own view. Screens use `MapView`. */
export function MapCanvas(props: MapCanvasProps) {
  const { ref, settings, style, markers, lines, showsUser = false, onCameraMove, onCameraIdle } = props
  // The initializer runs on the first render only, so later changes of `settings` don't start the
  // SDK again.
  const [isAvailable] = useState(() => canStart(settings))
  const map = useRef<MapViewRef>(null)
  const id = useId()
  const [snapshots, setSnapshots] = useState(0)
  // Taken once: a new `initialCamera` on a later render has no effect, and the map moves through
  // `moveCamera` instead.
  const [start] = useState(() => {
    const { zoom, ...target } = props.initialCamera
    return { target, zoom }
  })
  // The SDK drops camera moves until its map has loaded, so the last one waits for that.
  const loading = useRef<{ lastMove?(): void } | undefined>({})

  // The empty dependency list is enough because the handle reads only refs and a state setter,
  // which stay the same between renders.
  useImperativeHandle(
    ref,
    () => ({
      moveCamera(target, zoom, duration = 0) {
        // A move fails only when the map is going away.
        const move = () => void map.current?.moveCamera({ target, zoom }, duration).catch(console.log)
        // Each early move replaces the one before: of three moves before loading, only the third
        // runs.
        if (loading.current) loading.current.lastMove = move
        else move()
      },
      // The count is the last part of each marker's `cacheKey`, so raising it changes all the keys
      // at once.
      redrawMarkers: () => setSnapshots(count => count + 1),
    }),
    [],
  )

  const reportTo =
    (listener?: (camera: Camera) => void) =>
    ({ nativeEvent }: NativeSyntheticEvent<CameraEvent>) => {
      const { target, zoom } = nativeEvent.cameraPosition
      // An event without a target or zoom is dropped. Zoom is compared with undefined, so a zoom
      // of 0 still counts.
      if (target && zoom !== undefined) listener?.({ latitude: target.latitude, longitude: target.longitude, zoom })
    }

  if (!isAvailable)
    return (
      <View style={[style ?? styles.fill, styles.unavailable]}>
        <Text style={styles.note}>地图不可用</Text>
      </View>
    )
  return (
    <View style={style ?? styles.fill}>
      <AMap
        ref={map}
        initialCameraPosition={start}
        myLocationEnabled={showsUser}
        myLocationButtonEnabled={showsUser}
        zoomControlsEnabled={false}
        onLoad={() => {
          loading.current?.lastMove?.()
          // From here on `moveCamera` finds nothing to wait for and moves at once.
          loading.current = undefined
        }}
        onCameraMove={onCameraMove && reportTo(onCameraMove)}
        onCameraIdle={reportTo(onCameraIdle)}
      >
        {lines.map((line, index) => (
          <Line key={index} {...line} />
        ))}
        {markers.map(({ key, latitude, longitude, view, look = '', onPress }) => (
          <Marker
            key={key}
            position={{ latitude, longitude }}
            cacheKey={`${id} ${key} ${look} ${snapshots}`}
            onMarkerPress={onPress && (() => onPress())}
          >
            {view}
          </Marker>
        ))}
      </AMap>
    </View>
  )
}

/**
 * Skips rendering while points, color and width are the same by identity, so a caller must pass a
 * new array to change a line.
 */
const Line = memo(({ points, color, width }: MapLine) => (
  <Polyline points={[...points]} strokeColor={color} strokeWidth={width} />
))

const styles = StyleSheet.create({
  fill: { flex: 1 },
  unavailable: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#eee' },
  note: { color: '#999' },
})
