/*
 * Keeps one Leaflet map per mounted canvas in step with React props. The map is made once and kept
 * twice: in a ref, for camera moves that come before the next render, and in state, whose change
 * lets lines and markers mount. Leaflet draws the lines, while markers are React buttons rendered
 * through a portal into an element that Leaflet positions. Camera moves come in through the handle
 * on `ref`, and reports go out through the newest props.
 */
import 'leaflet/dist/leaflet.css'
import L from 'leaflet'
import { type CSSProperties, memo, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react'
import { createPortal } from 'react-dom'
import { StyleSheet, Text, View } from 'react-native'
import type { LatLng, MapSettings } from './geo'
import { standInFix } from './location.web'
import type { MapCanvasProps, MapLine, MapMarker } from './mapTypes'

const toLeaflet = ({ latitude, longitude }: LatLng) => L.latLng(latitude, longitude)

/** Without a tile server: blocks and streets that move with the camera. */
class Grid extends L.GridLayer {
  override createTile() {
    const tile = document.createElement('div')
    const streets = (width: number, color: string) =>
      ['to right', 'to bottom'].map(way => `linear-gradient(${way}, ${color} ${width}px, transparent ${width}px)`)
    tile.style.backgroundColor = '#e9eee8'
    tile.style.backgroundImage = [...streets(7, '#fbf3d5'), ...streets(3, '#fff')].join()
    // The sizes pair up with the four gradients in order. CSS paints the first background on top,
    // so the 7px streets at each 256px cover the 3px ones that repeat every 64px.
    tile.style.backgroundSize = '256px 256px, 256px 256px, 64px 64px, 64px 64px'
    return tile
  }
}

/**
 * Tiles are fetched up to zoom 18 and stretched beyond it: at zoom 20 each is drawn at four times
 * its width.
 */
const background = ({ tiles }: MapSettings) =>
  tiles ? L.tileLayer(tiles, { maxZoom: 20, maxNativeZoom: 18 }) : new Grid({ maxZoom: 20 })

/** Leaflet in place of the map SDK. Screens use `MapView`. The stand-in host records each camera move. */
export function MapCanvas(props: MapCanvasProps) {
  const { ref, style, markers, lines, showsUser } = props
  const box = useRef<HTMLDivElement>(null)
  const current = useRef<L.Map>(undefined)
  const [map, setMap] = useState<L.Map>()
  // The map's listeners are attached once, so they read the callbacks of the last render from
  // here.
  const latest = useRef(props)
  latest.current = props

  // A layout effect, so that the map exists when the screen's own effects move the camera.
  useLayoutEffect(() => {
    if (!box.current) return
    const { initialCamera, settings } = latest.current
    const created = L.map(box.current, {
      center: toLeaflet(initialCamera),
      zoom: initialCamera.zoom,
      minZoom: 3,
      layers: [background(settings)],
      renderer: new L.SVG(),
      zoomControl: false,
      attributionControl: false,
      // An animated zoom ignores the moves that come during it, and its timer outlives a removed map.
      zoomAnimation: false,
      fadeAnimation: false,
    })
    const camera = () => {
      const { lat, lng } = created.getCenter()
      return { latitude: lat, longitude: lng, zoom: created.getZoom() }
    }
    // `L.map` has already set the first view by now, so setting it isn't reported.
    created.on('move', () => latest.current.onCameraMove?.(camera()))
    created.on('moveend', () => latest.current.onCameraIdle?.(camera()))
    // A screen that lies under another one has no size, and keeps its camera for later.
    const resizing = new ResizeObserver(([{ contentRect }]) => contentRect.height && created.invalidateSize())
    resizing.observe(box.current)
    current.current = created
    setMap(created)
    return () => {
      resizing.disconnect()
      current.current = undefined
      // The listeners go first, so that nothing fired during the removal reaches an unmounted
      // screen.
      created.off('move moveend').remove()
    }
  }, [])

  useImperativeHandle(
    ref,
    () => ({
      moveCamera(target, zoom, duration = 0) {
        window.nativeHost?.calls.push({ name: 'moveCamera', args: [target, zoom, duration] })
        // Without a duration the camera jumps, and its events fire before this returns. After
        // unmounting the ref is empty, and nothing moves.
        current.current?.setView(toLeaflet(target), zoom, duration ? { duration: duration / 1000 } : { animate: false })
      },
      // Markers are live views here, not snapshots.
      redrawMarkers() {},
    }),
    [],
  )

  // Asked anew at each render, without a subscription. When there is no fix, the dot and the
  // button are both left out.
  const user = showsUser ? standInFix() : undefined
  return (
    <View style={[style ?? styles.fill, styles.frame]} testID="map">
      <div ref={box} style={{ position: 'absolute', inset: 0, zIndex: 0, font: 'inherit' }} />
      {map && lines.map((line, index) => <Line key={index} map={map} {...line} />)}
      {map && markers.map(marker => <Marker key={marker.key} map={map} marker={marker} />)}
      {map && user && (
        <>
          <Marker map={map} marker={{ ...user, key: 'user', view: () => <div style={userDot} /> }} testID="map-user" />
          <button type="button" aria-label="我的位置" style={userButton} onClick={() => map.panTo(toLeaflet(user))}>
            <Text>◎</Text>
          </button>
        </>
      )}
    </View>
  )
}

const Line = memo(({ map, points, color, width }: MapLine & { map: L.Map }) => {
  useEffect(() => {
    const line = L.polyline(points.map(toLeaflet), { color, weight: width, interactive: false }).addTo(map)
    line.getElement()?.setAttribute('data-testid', 'map-line')
    line.getElement()?.setAttribute('data-points', String(points.length))
    return () => void line.remove()
  }, [map, points, color, width])
  return null
})

function Marker({ map, marker, testID = 'map-marker' }: { map: L.Map; marker: MapMarker; testID?: string }) {
  const { latitude, longitude, view, onPress } = marker
  // Made once per mounted marker, so the coordinates here are the first ones; the second effect
  // below follows later changes. An icon without size or class gets no box from Leaflet, which
  // leaves the looks to the button.
  const [{ element, pin }] = useState(() => {
    const element = document.createElement('div')
    const icon = L.divIcon({ html: element, className: '', iconSize: [0, 0] })
    return { element, pin: L.marker([latitude, longitude], { icon, keyboard: false }) }
  })
  useLayoutEffect(() => {
    pin.addTo(map)
    return () => void pin.remove()
  }, [map, pin])
  useLayoutEffect(() => void pin.setLatLng([latitude, longitude]), [pin, latitude, longitude])
  return createPortal(
    <button type="button" data-testid={testID} style={markerBox} onClick={() => onPress?.()}>
      {view(() => {})}
    </button>,
    element,
  )
}

/**
 * The percentages are of the button's own size: one of 40 by 50 moves 20 left and 50 up, which
 * puts the middle of its lower edge on the place.
 */
const markerBox: CSSProperties = {
  all: 'unset',
  position: 'absolute',
  display: 'flex',
  width: 'max-content',
  transform: 'translate(-50%, -100%)',
}
/**
 * With its borders the dot is 20 high, and the negative margin leaves its button a height of 10.
 * The button is moved up by those 10, so the dot's centre, not its lower edge, lies on the place.
 */
const userDot: CSSProperties = {
  width: 14,
  height: 14,
  marginBottom: -10,
  border: '3px solid #fff',
  borderRadius: '50%',
  background: '#4692f6',
  boxShadow: '0 0 0 10px #4692f633',
}
const userButton: CSSProperties = {
  position: 'absolute',
  top: 10,
  right: 10,
  width: 34,
  height: 34,
  border: 0,
  borderRadius: 4,
  background: '#fff',
  boxShadow: '0 1px 3px #0004',
}
const styles = StyleSheet.create({ fill: { flex: 1 }, frame: { overflow: 'hidden' } })
