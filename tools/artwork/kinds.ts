// The few kinds of picture that the app has. A picture is { w, h, body }: its size in points and its SVG.
// The line icons are Tabler's, the many-coloured ones Fluent's; what is alike in the app is drawn by one kind here.
import { createRequire } from 'node:module'
import { words } from './letters.ts'

export interface Picture {
  w: number
  h: number
  body: string
}

/** A colour, alone or with its opacity. */
export type Stop = string | [colour: string, opacity: number]
type Ink = keyof typeof inks
type Hue = keyof typeof hues
type Direction = keyof typeof turns
type IconSet = { icons: Partial<Record<string, { body: string }>> }

const require = createRequire(import.meta.url)
const tabler: IconSet = require('@iconify-json/tabler/icons.json')
const fluent: IconSet = require('@iconify-json/fluent-color/icons.json')

export const inks = {
  blue: '#4692F6',
  ink: '#333333',
  grey: '#8E97A3',
  pale: '#BCC4CE',
  white: '#FFFFFF',
  amber: '#F59A23',
  orange: '#FF7D00',
  red: '#F4463D',
  green: '#2AC151',
  violet: '#6F6DF5',
  teal: '#12C7AE',
}

/** The gradients of tiles, markers and buttons, from top to bottom. */
const hues = {
  blue: ['#6DB0FF', '#3D86F2'],
  violet: ['#9896FF', '#6866FD'],
  orange: ['#FFA35C', '#FF700B'],
  teal: ['#3EE0C8', '#00BFA5'],
  amber: ['#FFC34D', '#FF9500'],
  red: ['#FF8B80', '#F0443B'],
  green: ['#66DC8C', '#1FB54A'],
  pink: ['#FF9EC0', '#F0598F'],
  grey: ['#B9C3D0', '#8794A6'],
  cyan: ['#63D3F5', '#1FA5DD'],
}

/** An ink's name, or a colour as it is. */
const colourOf = (ink: string) => (ink in inks ? inks[ink as Ink] : ink)

let ids = 0

/** A gradient as `[definition, fill]`. It runs downwards, or along the given line. */
export function blend(colours: Stop[], [x1, y1, x2, y2] = [0, 0, 0, 1]) {
  const id = `g${++ids}`
  const stops = colours.map((colour, at) => {
    const [ink, opacity = 1] = [colour].flat()
    return `<stop offset="${at / (colours.length - 1)}" stop-color="${ink}" stop-opacity="${opacity}"/>`
  })
  const line = `x1="${x1}" y1="${y1}" x2="${x2}" y2="${y2}"`
  return [`<linearGradient id="${id}" ${line}>${stops.join('')}</linearGradient>`, `url(#${id})`]
}

export const picture = (w: number, h: number, ...body: string[]): Picture => ({ w, h, body: body.join('') })

/** One icon as a piece of SVG. `weight` is its lines' thickness in the icon's own grid of 24. */
export function icon(name: string, x: number, y: number, size: number, ink = 'blue', weight = 1.75) {
  const known = tabler.icons[name]
  if (!known) throw new Error(`No icon is called ${name}: see node_modules/@iconify-json/tabler/icons.json`)
  const body = known.body.replaceAll('stroke-width="2"', `stroke-width="${weight}"`)
  return `<g transform="translate(${x} ${y}) scale(${size / 24})" color="${colourOf(ink)}">${body}</g>`
}

export function colourIcon(name: string, x: number, y: number, size: number) {
  const found = [48, 32, 28, 24, 20, 16].map(grid => [grid, fluent.icons[`${name}-${grid}`]] as const)
  const [grid, known] = found.find(([, icon]) => icon) ?? []
  if (!grid || !known)
    throw new Error(`No icon is called ${name}: see node_modules/@iconify-json/fluent-color/icons.json`)
  const own = `c${++ids}`
  const body = known.body.replaceAll('id="', `id="${own}`).replaceAll('url(#', `url(#${own}`)
  return `<g transform="translate(${x} ${y}) scale(${size / grid})">${body}</g>`
}

// Icons

/** Small and large ones have lines of about the same thickness on the screen. */
export const line = (name: string, ink = 'blue', size = 24) =>
  picture(size, size, icon(name, 0, 0, size, ink, Math.min(2, Math.max(1.4, 38 / size))))
export const solid = (name: string, ink = 'blue', size = 24) => line(`${name}-filled`, ink, size)
export const colour = (name: string, size = 40) => picture(size, size, colourIcon(name, 0, 0, size))

/** A white sign on a coloured square: kinds of leave, of attendance, of records. */
export function tile(name: string, hue: Hue, size = 36) {
  const [ground, fill] = blend(hues[hue])
  const edge = size * 0.6
  return picture(
    size,
    size,
    ground,
    `<rect width="${size}" height="${size}" rx="${size * 0.28}" fill="${fill}"/>`,
    icon(name, (size - edge) / 2, (size - edge) / 2, edge, 'white', 2),
  )
}

/** A white sign on a coloured disc: states and round buttons. `ground`, the background, is an ink, or a hue for a gradient. */
export function disc(
  name: string,
  ground: string,
  size = 20,
  { sign = 0.62, ink = 'white', weight = 2.6, gradient = false } = {},
) {
  const [definition, fill] = gradient ? blend(hues[ground as Hue]) : ['', colourOf(ground)]
  const [half, edge] = [size / 2, size * sign]
  return picture(
    size,
    size,
    definition,
    `<circle cx="${half}" cy="${half}" r="${half * 0.96}" fill="${fill}"/>`,
    icon(name, half - edge / 2, half - edge / 2, edge, ink, weight),
  )
}

/** `room` is the empty space around it, for buttons whose picture is as large as their touch area. */
export function button(name: string, hue: Hue, size: number, room = 0) {
  const { body } = disc(name, hue, size - 2 * room, { sign: 0.5, weight: 2, gradient: true })
  return picture(size, size, `<g transform="translate(${room} ${room})">${body}</g>`)
}

/** A blank badge for a short word or a number, which the screen writes over it. */
export const badge = (hue: Hue, size = 44) => {
  const [ground, fill] = blend(hues[hue])
  return picture(size, size, ground, `<circle cx="${size / 2}" cy="${size / 2}" r="${size / 2}" fill="${fill}"/>`)
}

export const rosette = (ink: string, size = 20) =>
  picture(size, size, icon('rosette-filled', -size * 0.13, -size * 0.13, size * 1.26, ink))

// Arrows: they fill their picture, because screens give them an exact size

const turns = { right: 0, down: 90, left: 180, up: 270 }

export function chevron(direction: Direction, ink = 'grey', length = 13, depth = 7, weight = 1.6) {
  const flat = direction === 'up' || direction === 'down'
  const [w, h] = flat ? [length, depth] : [depth, length]
  const [a, b] = [depth / 2 - weight * 0.7, length / 2 - weight * 0.7]
  const turn = `translate(${w / 2} ${h / 2}) rotate(${turns[direction]})`
  return picture(w, h, `<path transform="${turn}" d="M${-a} ${-b}L${a} 0L${-a} ${b}" ${pen(ink, weight)}/>`)
}

const pen = (ink: string, weight: number) =>
  `fill="none" stroke="${colourOf(ink)}" stroke-width="${weight}" stroke-linecap="round" stroke-linejoin="round"`

/** A choice in its two states, both of the same outline: `round` for one of several, `square` for any number of them. */
export function choice(shape: 'round' | 'square', mark?: string | null, ink: Ink = mark ? 'blue' : 'pale', size = 18) {
  const [edge, r] = [size - 2, shape === 'round' ? (size - 2) / 2 : size * 0.26]
  const box = (paint: string) => `<rect x="1" y="1" width="${edge}" height="${edge}" rx="${r}" ${paint}/>`
  if (!mark) return picture(size, size, box(pen(ink, 1.4)))
  if (mark === 'dot')
    return picture(
      size,
      size,
      box(pen(ink, 1.4)),
      `<circle cx="${size / 2}" cy="${size / 2}" r="${size * 0.24}" fill="${inks[ink]}"/>`,
    )
  return picture(
    size,
    size,
    box(`fill="${inks[ink]}" stroke="${inks[ink]}" stroke-width="1.4"`),
    icon(mark, size * 0.18, size * 0.18, size * 0.64, 'white', 2.8),
  )
}

/** Fifteen seconds back or on: an open ring with an arrow, whose middle is free for the number. */
export function jump(direction: 'left' | 'right', size = 30) {
  const turn = direction === 'right' ? `transform="translate(${size} 0) scale(-1 1)"` : ''
  return picture(
    size,
    size,
    `<circle cx="15" cy="15" r="14.5" fill="#5F6B7C"/>`,
    `<path ${turn} d="M15 4.5A10.5 10.5 0 1 1 5.2 11.3M18 1.8L15 4.5L18 7.2" ${pen('white', 1.5)}/>`,
  )
}

export const tick = (w = 15, h = 10) =>
  picture(w, h, `<path d="M1.2 ${h * 0.52}L${w * 0.36} ${h - 1.2}L${w - 1.2} 1.2" ${pen('blue', 1.9)}/>`)

export const cross = (size = 11) =>
  picture(size, size, `<path d="M1 1L${size - 1} ${size - 1}M${size - 1} 1L1 ${size - 1}" ${pen('grey', 1.5)}/>`)

export const dottedLine = (w = 2, h = 40) =>
  picture(w, h, `<path d="M${w / 2} 1V${h}" ${pen('pale', 1.4)} stroke-dasharray="0.1 4"/>`)

/** A small filled triangle beside a choice or a tree's branch. */
export function caret(direction: Direction, ink: Ink = 'grey', length = 10, depth = 6) {
  const flat = direction === 'up' || direction === 'down'
  const [w, h] = flat ? [length, depth] : [depth, length]
  const [a, b] = [depth / 2 - 0.8, length / 2 - 0.9]
  const soft = `fill="${inks[ink]}" stroke="${inks[ink]}" stroke-width="1.4" stroke-linejoin="round"`
  const turn = `translate(${w / 2} ${h / 2}) rotate(${turns[direction]})`
  return picture(w, h, `<path transform="${turn}" d="M${-a} ${-b}L${a} 0L${-a} ${b}Z" ${soft}/>`)
}

/** The tip of a menu's white card: it covers the card's hairline border where they meet. */
export function pointer(direction: 'up' | 'down', w = 14, h = 8) {
  const turn = direction === 'down' ? `transform="translate(0 ${h}) scale(1 -1)"` : ''
  const edge = `M0.5 ${h}L${w / 2 - 1} 1.2Q${w / 2} 0.2 ${w / 2 + 1} 1.2L${w - 0.5} ${h}`
  return picture(
    w,
    h,
    `<g ${turn}><path d="${edge}Z" fill="#fff"/><path d="${edge}" fill="none" stroke="#E1E4E8" stroke-width=".6"/></g>`,
  )
}

/** A long thin arrow between two people or two dates. */
export function longArrow(direction: 'left' | 'right', ink = 'blue', w = 70, h = 8) {
  const turn = direction === 'left' ? `transform="translate(${w} 0) scale(-1 1)"` : ''
  return picture(
    w,
    h,
    `<path ${turn} d="M1 ${h / 2}H${w - 1}M${w - 5} 1L${w - 1} ${h / 2}L${w - 5} ${h - 1}" ${pen(ink, 1.2)}/>`,
  )
}

// Marks

/** A round stamp as an office presses it: ring, slanted word, worn a little. */
export function stamp(text: string, ink: Ink, size = 78) {
  const [half, colour] = [size / 2, inks[ink]]
  const [letter, stars] = [text.length > 2 ? size * 0.225 : size * 0.27, [-1, 1]]
  const ring = (r: number, weight: number) =>
    `<circle r="${r}" fill="none" stroke="${colour}" stroke-width="${weight}"/>`
  return picture(
    size,
    size,
    `<g transform="translate(${half} ${half}) rotate(-18)" opacity=".78">`,
    ring(half - 2, 2.2),
    ring(half - 6, 0.8),
    words(text, { x: 0, y: letter * 0.37, size: letter, weight: 800, ink: colour, gap: 1 }),
    ...stars.map(side => icon('star-filled', -size * 0.07, side * size * 0.29 - size * 0.07, size * 0.14, ink)),
    ...stars.map(
      side => `<path d="M${-size * 0.26} ${side * size * 0.185}H${size * 0.26}" stroke="${colour}" stroke-width=".9"/>`,
    ),
    '</g>',
  )
}

/** A small framed stamp for the corner of a row. */
export function seal(text: string, ink: Ink, w = 58, h = 40) {
  const colour = inks[ink]
  return picture(
    w,
    h,
    `<g transform="translate(${w / 2} ${h / 2}) rotate(-16)" opacity=".75">`,
    `<rect x="-24" y="-10.5" width="48" height="21" rx="3.5" fill="none" stroke="${colour}" stroke-width="1.6"/>`,
    words(text, { x: 0, y: 4.9, size: 13, weight: 800, ink: colour, gap: 0.8 }),
    '</g>',
  )
}

/** A map marker whose point stands on the place. */
export function marker(text: string, hue: Hue, w = 30, h = 38) {
  const [ground, fill] = blend(hues[hue])
  const drop = 'M15 37C11.5 31.5 2 24.5 2 14.5a13 13 0 0 1 26 0C28 24.5 18.5 31.5 15 37Z'
  return picture(
    w,
    h,
    ground,
    `<path d="${drop}" fill="${fill}" stroke="#fff" stroke-width="1.5"/>`,
    `<circle cx="15" cy="14.5" r="9" fill="#fff"/>`,
    words(text, { x: 15, y: 18.4, size: 11, ink: hues[hue][1] }),
  )
}

/** A person's head on a disc, where a photo is missing or still loading. */
export function head(ground: string, ink: string, size = 44) {
  const id = `h${++ids}`
  return picture(
    size,
    size,
    `<clipPath id="${id}"><circle cx="22" cy="22" r="21.5"/></clipPath><g transform="scale(${size / 44})" clip-path="url(#${id})">`,
    `<rect width="44" height="44" fill="${ground}"/>`,
    `<circle cx="22" cy="17.5" r="7.5" fill="${ink}"/><path d="M6 45c0-10 7-16 16-16s16 6 16 16Z" fill="${ink}"/></g>`,
  )
}
