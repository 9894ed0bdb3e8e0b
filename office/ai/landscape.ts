import { crc32, deflateSync } from 'node:zlib'

const width = 480
const height = 540

/** Sky, sun, and three ranges of hills from far to near. */
const palettes = [
  ['ffe3c2', 'ff8a5c', 'c9a7c7', '8a7bb0', '4a4e84'],
  ['d9f0ff', 'fff3b0', 'a5d6c0', '5fae92', '2d7466'],
  ['f4f1ea', 'd9534f', 'c8c8c4', '8b8f90', '3d4347'],
  ['2b2d5c', 'f6e7b4', '4b4f8f', '353a73', '1c1f47'],
  ['fde2e4', 'ffffff', 'f2a7b3', 'd9748f', '8f4a6b'],
]

function chunk(type: string, data: Uint8Array) {
  const bytes = Buffer.alloc(data.length + 12)
  bytes.writeUInt32BE(data.length)
  bytes.write(type, 4)
  bytes.set(data, 8)
  bytes.writeUInt32BE(crc32(bytes.subarray(4, -4)), data.length + 8)
  return bytes
}

/** A PNG of hills under a sun, another one for each number: a real image file, which an album can take. */
export function landscape(number: number): Uint8Array {
  const ridge = (range: number, x: number) => 170 + range * 85 + 40 * Math.sin(x / (45 + range * 20) + number * range)
  const colorAt = (x: number, y: number) => {
    const range = [3, 2, 1].find(range => y > ridge(range, x))
    return range ? range + 1 : Number(Math.hypot(x - 100 - ((number * 97) % 280), y - 130) < 55)
  }
  // Each row of a PNG starts with its filter type; 0 is none.
  const rows = new Uint8Array((width + 1) * height).map((_, i) =>
    i % (width + 1) ? colorAt(i % (width + 1), Math.floor(i / (width + 1))) : 0,
  )
  // After width and height: 8 bits a pixel, colours from a palette.
  const head = Buffer.from([0, 0, 0, 0, 0, 0, 0, 0, 8, 3, 0, 0, 0])
  head.writeUInt32BE(width)
  head.writeUInt32BE(height, 4)
  return Buffer.concat([
    Buffer.from('89504e470d0a1a0a', 'hex'),
    chunk('IHDR', head),
    chunk('PLTE', Buffer.from(palettes[number % palettes.length].join(''), 'hex')),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', new Uint8Array()),
  ])
}
