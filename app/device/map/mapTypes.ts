import type { ReactElement, Ref } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import type { LatLng, MapSettings } from './geo'

/** The zoom runs from 3 (a continent) over 15 (a district) to 20. */
export interface Camera extends LatLng {
  zoom: number
}

export interface MapMarker extends LatLng {
  /** Unique on its map. */
  key: string
  /**
   * Stands on the place with the middle of its lower edge. Phones show a snapshot of it: it takes no presses itself, and
   * an image in it calls `redraw` when it has loaded, and needs a `fadeDuration` of 0 to be whole by then.
   */
  view(redraw: () => void): ReactElement
  /** Any text that changes when the view looks different (selected, offline): phones then take a new snapshot. */
  look?: string
  onPress?(): void
}

export interface MapLine {
  /** The line is built again only for another list: a changed line needs a new one. */
  points: readonly LatLng[]
  color: string
  width: number
}

export interface MapHandle {
  /** Moves the camera over `duration` ms. May be called as soon as the map is mounted. */
  moveCamera(target: LatLng, zoom: number, duration?: number): void
  /** Takes new snapshots of all marker views. On iOS, where that would hide them all for a while, it does nothing. */
  redrawMarkers(): void
}

export interface MapProps {
  ref?: Ref<MapHandle>
  settings: MapSettings
  /** The map fills its parent unless this gives it a size. */
  style?: StyleProp<ViewStyle>
  /** Where the camera starts. */
  initialCamera?: Camera
  markers?: readonly MapMarker[]
  lines?: readonly MapLine[]
  /** Shows the user's location dot, and the button that moves the camera there. */
  showsUser?: boolean
  /** Called while the camera moves and when it comes to rest, after gestures as after `moveCamera`. */
  onCameraMove?(camera: Camera): void
  onCameraIdle?(camera: Camera): void
}

/** What `MapView` hands to the platform's map: only valid places. */
export type MapCanvasProps = MapProps & Required<Pick<MapProps, 'initialCamera' | 'markers' | 'lines'>>
