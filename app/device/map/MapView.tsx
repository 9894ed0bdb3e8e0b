/*
 * Prepares the screens' data for the platform's canvas: it drops invalid places, merges close
 * markers if asked to, and guards camera moves. Clusters depend on the zoom state, which is set
 * when the camera rests; that renders the canvas again with newly merged markers. A press on a
 * disc closes the circle, since it moves the camera, whose next rest splits the disc.
 */
import { useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { clusterPlaces } from './clusters'
import { type LatLng, placeOf } from './geo'
import { MapCanvas } from './MapCanvas'
import type { Camera, MapHandle, MapMarker, MapProps } from './mapTypes'

export type { Camera, MapHandle, MapLine, MapMarker } from './mapTypes'

export interface MapViewProps extends MapProps {
  /** Markers that lie close merge into a disc with their number; a press on it zooms in until it falls apart. */
  clustered?: boolean
}

const wholeCountry: Camera = { latitude: 34.3, longitude: 108.9, zoom: 4 }

const isPlace = (place: LatLng) => !!placeOf(place)

/**
 * Keyed weakly, so an entry can go when its list does. A list that is changed in place keeps its
 * old result.
 */
const checkedPoints = new WeakMap<readonly LatLng[], LatLng[]>()

/** Cached by list, so that a re-render doesn't build an unchanged line again. */
function validPoints(points: readonly LatLng[]) {
  // Points without a place vanish, and the others come out as plain numbers even if they were
  // texts.
  const valid = checkedPoints.get(points) ?? points.flatMap(point => placeOf(point) ?? [])
  checkedPoints.set(points, valid)
  return valid
}

/** The app's map. Markers, points of lines and camera targets without valid coordinates are skipped. */
export function MapView({
  ref,
  clustered,
  initialCamera = wholeCountry,
  markers = [],
  lines = [],
  onCameraIdle,
  ...rest
}: MapViewProps) {
  const canvas = useRef<MapHandle>(null)
  // Follows the camera's rests, not its moves, so that markers aren't merged anew during a
  // gesture.
  const [zoom, setZoom] = useState(initialCamera.zoom)
  useImperativeHandle(
    ref,
    () => ({
      moveCamera(target, toZoom, duration) {
        const place = placeOf(target)
        if (place) canvas.current?.moveCamera(place, toZoom, duration)
      },
      redrawMarkers: () => canvas.current?.redrawMarkers(),
    }),
    [],
  )

  const merge = (all: MapMarker[]): MapMarker[] => {
    const { singles, clusters } = clusterPlaces(all, zoom)
    // What remains in `place` is the cluster's latitude and longitude, which serve both as the
    // disc's position and as the target of its press.
    const discs = clusters.map(({ id, count, expansionZoom, ...place }) => ({
      ...place,
      key: `cluster ${id}`,
      look: String(count),
      view: () => (
        <View style={styles.disc}>
          <Text allowFontScaling={false} style={styles.count}>
            {count}
          </Text>
        </View>
      ),
      onPress: () => canvas.current?.moveCamera(place, expansionZoom, 300),
    }))
    return [...singles, ...discs]
  }
  const placed = markers.filter(isPlace)

  return (
    <MapCanvas
      {...rest}
      ref={canvas}
      initialCamera={initialCamera}
      markers={clustered ? merge(placed) : placed}
      lines={lines
        .map(line => ({ ...line, points: validPoints(line.points) }))
        .filter(({ points }) => points.length > 1)}
      onCameraIdle={camera => {
        // Without clustering the zoom changes nothing here, so a render at each rest is spared.
        if (clustered) setZoom(camera.zoom)
        onCameraIdle?.(camera)
      }}
    />
  )
}

const styles = StyleSheet.create({
  disc: {
    minWidth: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    borderWidth: 3,
    borderColor: '#c7defc',
    backgroundColor: '#4692f6',
  },
  count: { fontSize: 14, fontWeight: 'bold', color: '#fff' },
})
