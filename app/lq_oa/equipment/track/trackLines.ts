import type { LatLng } from '../../../device/geo'
import type { MapLine } from '../../../device/MapView'

/** The steps in one piece of the played line. */
const pieceLength = 100

const lineThrough = (points: LatLng[]): MapLine => ({ points, color: '#E72931', width: 2 })

/**
 * The lines for a track, whole or played up to a point. A map builds a line anew whenever it changes, so the played
 * line is made of pieces that join: finished pieces stay the same objects, and a step rebuilds only the last, short one.
 */
export function trackLines(points: LatLng[]) {
  const from = (piece: number, end: number) => lineThrough(points.slice(piece * pieceLength, end))
  const pieces = Array.from({ length: Math.floor(points.length / pieceLength) }, (_line, piece) =>
    from(piece, (piece + 1) * pieceLength + 1),
  )
  return {
    points,
    whole: [lineThrough(points)],
    /** Through the first `count` points. */
    played(count: number): MapLine[] {
      const finished = Math.floor(Math.max(0, count - 1) / pieceLength)
      return [...pieces.slice(0, finished), from(finished, count)]
    },
  }
}

export type TrackLines = ReturnType<typeof trackLines>
