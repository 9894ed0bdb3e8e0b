import Supercluster from 'supercluster'
import type { LatLng } from './geo'

/** Several places that lie too close to be told apart. */
export interface Cluster extends LatLng {
  id: number
  count: number
  /** The zoom at which it falls apart. */
  expansionZoom: number
}

/** Merges the places that lie within about 40 points of each other at a zoom. From zoom 19 on all stand alone. */
export function clusterPlaces<Place extends LatLng>(places: readonly Place[], zoom: number) {
  const index = new Supercluster<{ at: number }>({ radius: 40, extent: 256, maxZoom: 18 }).load(
    places.map(({ latitude, longitude }, at) => ({
      type: 'Feature',
      properties: { at },
      geometry: { type: 'Point', coordinates: [longitude, latitude] },
    })),
  )
  const alone = new Set<number>()
  const clusters: Cluster[] = []
  // A phone's camera may rest a hair short of the zoom that it was sent to.
  const level = Math.floor(zoom + 0.01)
  for (const { properties, geometry } of index.getClusters([-180, -90, 180, 90], level)) {
    if ('cluster_id' in properties) {
      const [longitude, latitude] = geometry.coordinates
      const { cluster_id: id, point_count: count } = properties
      clusters.push({ id, count, latitude, longitude, expansionZoom: index.getClusterExpansionZoom(id) })
    } else alone.add(properties.at)
  }
  return { singles: places.filter((_place, at) => alone.has(at)), clusters }
}
