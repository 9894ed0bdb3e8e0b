/** A place in degrees, in the coordinates of Chinese maps (GCJ-02). */
export interface LatLng {
  latitude: number
  longitude: number
}

/** What a build sets for the map and for location. */
export interface MapSettings {
  /** The app's keys at the map service. Without one the SDK takes the key that is built into the host. */
  androidKey: string
  iosKey: string
  /** Browsers only: the address of map tiles, with {z}, {x} and {y}. Without it the map is a plain grid. */
  tiles: string
}

/** A record's place as the service sends it, in numbers or texts; undefined when it names no place on earth. */
export function placeOf(record: { latitude?: unknown; longitude?: unknown } | null | undefined): LatLng | undefined {
  const latitude = Number.parseFloat(String(record?.latitude))
  const longitude = Number.parseFloat(String(record?.longitude))
  return Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180 ? { latitude, longitude } : undefined
}
