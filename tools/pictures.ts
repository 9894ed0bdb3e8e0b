// Draws every picture of the app from the table in artwork/, and writes the list of them that the app imports on phones.
// Run it after changing the table: npm run pictures. build/pictures-*.png show all of them with their names and sizes.
import fs from 'node:fs'
import { fileURLToPath } from 'node:url'
import sharp, { type OverlayOptions } from 'sharp'
import type { Picture } from './artwork/kinds.ts'
import { words } from './artwork/letters.ts'
import { pictures } from './artwork/table.ts'

const here = (path: string) => fileURLToPath(new URL(`../${path}`, import.meta.url))
const folder = here('app/lq_oa/assets/images/')
const density = 3
const mostBytes = 3_000_000

const names = Object.keys(pictures).sort((a, b) => (a.toLowerCase() < b.toLowerCase() ? -1 : 1))
const isMoving = (name: string) => Array.isArray(pictures[name])
const file = (name: string) => `${name}.${isMoving(name) ? 'gif' : 'png'}`

const svg = ({ w, h, body }: Picture, scale: number) =>
  Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${w * scale}" height="${h * scale}" viewBox="0 0 ${w} ${h}">${body}</svg>`,
  )

async function draw(name: string) {
  const picture = pictures[name]
  if (!Array.isArray(picture)) {
    // 256 colours are enough for an icon and make it small, but draw stripes into a wide sky
    const small = picture.w < 150 ? { palette: true, quality: 92, effort: 10 } : { compressionLevel: 9 }
    return sharp(svg(picture, density)).png(small).toBuffer()
  }
  const frames = await Promise.all(picture.map(frame => sharp(svg(frame, 2)).png().toBuffer()))
  return sharp(frames, { join: { animated: true } })
    .gif({ loop: 0, delay: frames.map(() => 70), colours: 16 })
    .toBuffer()
}

fs.mkdirSync(folder, { recursive: true })
const drawn = new Map<string, Buffer>()
for (const name of names) drawn.set(name, await draw(name))

const bytes = [...drawn.values()].reduce((sum, { length }) => sum + length, 0)
if (bytes > mostBytes) throw new Error(`The pictures take ${bytes} bytes, more than ${mostBytes}`)

for (const [name, content] of drawn) fs.writeFileSync(folder + file(name), content)
for (const old of fs.readdirSync(folder)) {
  if (/\.(png|gif)$/.test(old) && !names.some(name => file(name) === old)) fs.rmSync(folder + old)
}

fs.writeFileSync(
  here('app/lq_oa/core/images.ts'),
  `// The app's own images by name. Written by tools/pictures.ts: change its table, not this file.
import type { ImageSourcePropType } from 'react-native'

const pictures = {
${names.map(name => `  ${name}: () => require('../assets/images/${file(name)}'),`).join('\n')}
}

export const images: Record<keyof typeof pictures, () => ImageSourcePropType> = pictures
`,
)

// Sheets to look at: each picture at twice its size where it fits, white ones on a dark background
const [columns, rows, width, height] = [10, 9, 150, 130]
const pages = Math.ceil(names.length / (columns * rows))
fs.mkdirSync(here('build'), { recursive: true })
for (let page = 0; page < pages; page++) {
  const cells: string[] = []
  const layers: OverlayOptions[] = []
  for (const [at, name] of names.slice(page * columns * rows, (page + 1) * columns * rows).entries()) {
    const [x, y] = [(at % columns) * width, Math.floor(at / columns) * height]
    const { w, h } = [pictures[name]].flat()[0]
    const scale = Math.min(2, (width - 16) / w, (height - 48) / h)
    const input = await sharp(drawn.get(name))
      .resize({ width: Math.ceil(w * scale), height: Math.ceil(h * scale), fit: 'fill' })
      .png()
      .toBuffer()
    const onWhite = await sharp(input).flatten({ background: '#fff' }).png().toBuffer()
    const isPale = (await sharp(onWhite).stats()).channels.every(({ min }) => min > 200)
    const middle = x + width / 2
    cells.push(
      `<rect x="${x + 2}" y="${y + 2}" width="${width - 4}" height="${height - 36}" fill="${isPale ? '#5B6B80' : '#fff'}"/>`,
      words(name, { x: middle, y: y + height - 20, size: Math.min(13, 230 / name.length), weight: 500 }),
      words(`${w} × ${h}`, { x: middle, y: y + height - 6, size: 10, weight: 400, ink: '#8E97A3' }),
    )
    layers.push({
      input,
      left: Math.round(middle - (w * scale) / 2),
      top: Math.round(y + (height - 32 - h * scale) / 2),
    })
  }
  await sharp({ create: { width: columns * width, height: rows * height, channels: 3, background: '#EEF1F5' } })
    .composite([{ input: svg({ w: columns * width, h: rows * height, body: cells.join('') }, 1) }, ...layers])
    .png()
    .toFile(here(`build/pictures-${page + 1}.png`))
}
console.log(`${names.length} pictures, ${Math.round(bytes / 1000)} kB, ${pages} sheets in build/`)
