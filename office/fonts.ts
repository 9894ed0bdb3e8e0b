import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'

const read = (file: string) =>
  readFileSync(
    join(dirname(createRequire(import.meta.url).resolve('@fontsource-variable/noto-sans-sc/index.css')), file),
  )

/** The font comes in about a hundred slices, each for some ranges of characters. */
function covers(face: string, codes: number[]) {
  return [...face.matchAll(/U\+(\w+)(?:-(\w+))?/g)].some(([, from, to = from]) =>
    codes.some(code => code >= Number.parseInt(from, 16) && code <= Number.parseInt(to, 16)),
  )
}

/**
 * Embeds the slices of the app's font that an HTML page or an SVG image needs. The machine may have no Chinese font, and
 * an image may not load one.
 */
export function withChineseFont(markup: string) {
  if (!/\p{Script=Han}/u.test(markup)) return markup
  const codes = [...new Set(markup)].map(character => character.codePointAt(0) ?? 0)
  const faces = (String(read('index.css')).match(/@font-face {[^}]+}/g) ?? [])
    .filter(face => covers(face, codes))
    .map(face => face.replace(/\.\/files\/[^)]+/, file => `data:font/woff2;base64,${read(file).toString('base64')}`))
  const style = `<style>${faces.join('')}svg,body{font-family:'Noto Sans SC Variable',sans-serif!important}</style>`
  return markup.replace(/<(svg|body)\b[^>]*>/, tag => tag + style)
}
