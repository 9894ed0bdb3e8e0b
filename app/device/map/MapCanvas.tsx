import { MapView as AMap, type CameraEvent, type MapViewRef, Polyline } from 'expo-gaode-map'
import { requireNativeViewManager } from 'expo-modules-core'
import {
  type ComponentType,
  memo,
  type ReactNode,
  useEffect,
  useId,
  useImperativeHandle,
  useReducer,
  useRef,
  useState,
} from 'react'
import { type NativeSyntheticEvent, StyleSheet, Text, View } from 'react-native'
import { os } from '../system/os'
import type { LatLng, MapSettings } from './geo'
import { startMapSdk } from './location'
import type { Camera, MapCanvasProps, MapLine, MapMarker } from './mapTypes'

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

const increase = (count: number) => count + 1

/** The map SDK's own view. Screens use `MapView`. */
export function MapCanvas(props: MapCanvasProps) {
  const { ref, settings, style, markers, lines, showsUser = false, onCameraMove, onCameraIdle } = props
  const [isAvailable] = useState(() => canStart(settings))
  const map = useRef<MapViewRef>(null)
  const id = useId()
  const [snapshots, redraw] = useReducer(increase, 0)
  const [start] = useState(() => {
    const { zoom, ...target } = props.initialCamera
    return { target, zoom }
  })
  // Android's map returns to its initial camera when it has loaded, so the last move is repeated then. It isn't held
  // back until then, because on iOS `onLoad` can come late or never.
  const loading = useRef<{ lastMove?(): void } | undefined>({})

  useImperativeHandle(
    ref,
    () => ({
      moveCamera(target, zoom, duration = 0) {
        // A move fails only while the map mounts or unmounts.
        const move = () => void map.current?.moveCamera({ target, zoom }, duration).catch(console.log)
        if (loading.current) loading.current.lastMove = move
        move()
      },
      redrawMarkers: () => os() === 'android' && redraw(),
    }),
    [],
  )

  const reportTo =
    (listener?: (camera: Camera) => void) =>
    ({ nativeEvent }: NativeSyntheticEvent<CameraEvent>) => {
      const { target, zoom } = nativeEvent.cameraPosition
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
        compassEnabled={false}
        scaleControlsEnabled={false}
        onLoad={() => {
          loading.current?.lastMove?.()
          loading.current = undefined
        }}
        onCameraMove={onCameraMove && reportTo(onCameraMove)}
        onCameraIdle={reportTo(onCameraIdle)}
      >
        {lines.map((line, index) => (
          <Line key={index} {...line} />
        ))}
        {markers.map(marker => (
          <Pin key={marker.key} id={`${id} ${marker.key}`} snapshots={snapshots} marker={marker} />
        ))}
      </AMap>
    </View>
  )
}

interface NativeMarkerProps {
  position: LatLng
  /** Android puts this point of the view on the place. */
  anchor: { x: number; y: number }
  /** iOS puts the view's middle there, moved by this. */
  centerOffset: { x: number; y: number }
  contentWidth: number
  contentHeight: number
  /** The SDK takes a new snapshot when this changes. */
  cacheKey: string
  onMarkerPress?(): void
  children: ReactNode
}

/**
 * The native view behind the SDK's `Marker`. That component passes latitude and longitude as two props, and a marker
 * that moves could show up at the new latitude with the old longitude.
 */
let NativeMarker: ComponentType<NativeMarkerProps> | undefined

interface PinProps {
  id: string
  marker: MapMarker
  /** Changes to request a new snapshot. */
  snapshots: number
}

function Pin({ id, marker, snapshots }: PinProps) {
  const { latitude, longitude, view, look = '', onPress } = marker
  const [size, setSize] = useState({ width: 0, height: 0 })
  const [images, redraw] = useReducer(increase, 0)
  const wanted = [look, snapshots, images].join()
  const [drawn, setDrawn] = useState(wanted)
  // Android takes the new snapshot before it changes what is inside the marker, if both come at once.
  useEffect(() => setDrawn(wanted), [wanted])
  NativeMarker ??= requireNativeViewManager<NativeMarkerProps>('MarkerView')
  return (
    <NativeMarker
      position={{ latitude, longitude }}
      anchor={{ x: 0.5, y: 1 }}
      centerOffset={{ x: 0, y: -size.height / 2 }}
      contentWidth={size.width}
      contentHeight={size.height}
      cacheKey={`${id} ${drawn}`}
      onMarkerPress={onPress && (() => onPress())}
    >
      <View
        collapsable={false}
        style={styles.marker}
        onLayout={({ nativeEvent: { layout } }) =>
          setSize({ width: Math.ceil(layout.width), height: Math.ceil(layout.height) })
        }
      >
        {view(redraw)}
      </View>
    </NativeMarker>
  )
}

const Line = memo(({ points, color, width }: MapLine) => (
  <Polyline points={[...points]} strokeColor={color} strokeWidth={width} />
))

const styles = StyleSheet.create({
  fill: { flex: 1 },
  marker: { alignSelf: 'flex-start', alignItems: 'flex-start', flexShrink: 0 },
  unavailable: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#eee' },
  note: { color: '#999' },
})
