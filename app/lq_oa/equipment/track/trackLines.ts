import type { LatLng } from '../../../device/map/geo'
import type { MapLine } from '../../../device/map/MapView'

/** The steps in a piece of the played line. Ten short pieces become a long one, so that a long track has few. */
const pieceLengths = [1000, 100]

const lineThrough = (points: LatLng[]): MapLine => ({ points, color: '#E72931', width: 2 })

/**
 * The lines for a track, whole or played up to a point. A map builds a line anew whenever it changes, so the played
 * line is made of pieces that join: finished pieces stay the same objects, and a step rebuilds only the last, short one.
 */
export function trackLines(points: LatLng[]) {
  const finished = new Map<string, MapLine>()
  function piece(start: number, length: number) {
    const key = `${start}+${length}`
    const line = finished.get(key) ?? lineThrough(points.slice(start, start + length + 1))
    finished.set(key, line)
    return line
  }
  return {
    points,
    whole: [lineThrough(points)],
    /** Through the first `count` points. */
    played(count: number): MapLine[] {
      const lines: MapLine[] = []
      let start = 0
      for (const length of pieceLengths)
        for (; start + length < count; start += length) lines.push(piece(start, length))
      return [...lines, lineThrough(points.slice(start, count))]
    },
  }
}

export type TrackLines = ReturnType<typeof trackLines>
