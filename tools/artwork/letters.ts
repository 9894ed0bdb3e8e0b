// Words as outlines, so that a picture carries Chinese on a machine without any Chinese font.
// words('审批中', { x: 40, y: 48, size: 18 }) is a piece of SVG.
import fs from 'node:fs'
import { createRequire } from 'node:module'
import path from 'node:path'
import * as fontkit from 'fontkit'

const folder = path.dirname(createRequire(import.meta.url).resolve('@fontsource-variable/noto-sans-sc/package.json'))
const faces = [
  ...fs
    .readFileSync(path.join(folder, 'index.css'), 'utf8')
    .matchAll(/url\(\.\/(files\/[^)]+)\)[^}]*?unicode-range:\s*([^;]+);/g),
].map(([, file, ranges]) => ({
  file,
  ranges: ranges.split(',').map(range =>
    range
      .trim()
      .slice(2)
      .split('-')
      .map(hex => Number.parseInt(hex, 16)),
  ),
}))

const fonts = new Map<string, fontkit.Font>()
const glyphs = new Map<string, { width: number; outline: string }>()

interface Lettering {
  x: number
  y: number
  size: number
  weight?: number
  align?: 'start' | 'middle' | 'end'
  ink?: string
  gap?: number
}

function fontOf(file: string, weight: number) {
  const font =
    fonts.get(file + weight) ??
    (fontkit.create(fs.readFileSync(path.join(folder, file))) as fontkit.Font).getVariation({ wght: weight })
  fonts.set(file + weight, font)
  return font
}

function glyph(letter: string, weight: number) {
  const key = letter + weight
  const known = glyphs.get(key)
  if (known) return known
  const code = letter.codePointAt(0) ?? 0
  const face = faces.find(({ ranges }) => ranges.some(([from, to = from]) => code >= from && code <= to))
  if (!face) throw new Error(`No font has the letter "${letter}"`)
  const { advanceWidth, path: outline } = fontOf(face.file, weight).glyphForCodePoint(code)
  const made = { width: advanceWidth / 1000, outline: outline.toSVG() }
  glyphs.set(key, made)
  return made
}

export function words(text: string, { x, y, size, weight = 700, align = 'middle', ink = '#333', gap = 0 }: Lettering) {
  const letters = [...text].map(letter => glyph(letter, weight))
  const width = letters.reduce((sum, letter) => sum + letter.width * size + gap, -gap)
  let left = x - width * { start: 0, middle: 0.5, end: 1 }[align]
  const outlines = letters.map(letter => {
    const place = `translate(${left} ${y}) scale(${size / 1000} ${-size / 1000})`
    left += letter.width * size + gap
    return `<path transform="${place}" d="${letter.outline}"/>`
  })
  return `<g fill="${ink}">${outlines.join('')}</g>`
}
