// The streets are those of the preview's plain map, which draws one along each edge of a tile of zoom level 19.
const tiles = 2 ** 19
const radians = Math.PI / 180

/** The crossing at the company's gate. */
const gate = {
  x: Math.round(((120.1551 + 180) / 360) * tiles),
  y: Math.round(((1 - Math.asinh(Math.tan(30.2741 * radians)) / Math.PI) / 2) * tiles),
}

const placeAt = (x: number, y: number) => ({
  longitude: Number(((x / tiles) * 360 - 180).toFixed(6)),
  latitude: Number((Math.atan(Math.sinh(Math.PI * (1 - (2 * y) / tiles))) / radians).toFixed(6)),
})

const directions: Record<string, [x: number, y: number]> = { 东: [1, 0], 西: [-1, 0], 南: [0, 1], 北: [0, -1] }

/** A walk from the gate, such as "东3北2" (in blocks), with two fixes a block and a stop at each turn. */
export function walk(way: string) {
  let { x, y } = gate
  const tracks = [placeAt(x, y)]
  const stopPoints = [...tracks]
  for (const [, direction, blocks] of way.matchAll(/(\D)(\d+)/g)) {
    for (let step = 0; step < Number(blocks) * 2; step++) {
      x += directions[direction][0] / 2
      y += directions[direction][1] / 2
      tracks.push(placeAt(x, y))
    }
    stopPoints.push(placeAt(x, y))
  }
  return { stopPoints, tracks }
}
