// The larger pictures: the app's icon, its robot, backgrounds, banners, empty and error pictures, codes, the sound wave.
// They share one motif, a lark over misty hills, which is what the app's name says.
import qrcode from 'qrcode-generator'
import { blend, colourIcon, icon, inks, picture } from './kinds.ts'
import { words } from './letters.ts'

/** Where a lark or the sun stands, and how large it is. */
type Spot = [x: number, y: number, size: number]

interface Landscape {
  sky: string[]
  ranges: string[]
  bird?: Spot
  birdInk?: string
  sun?: Spot
  horizon?: number
  seed?: number
}

/** The lark, in a field of 100 by 100. */
export const lark = (x: number, y: number, size: number, ink = '#fff', eye = '#3D86F2') => `
  <g transform="translate(${x} ${y}) scale(${size / 100})">
    <path fill="${ink}" opacity=".6" d="M63 50C70 36 69 18 60 3C48 15 42 32 46 52Z"/>
    <path fill="${ink}" d="M58 55C53 36 38 19 15 12C17 35 29 55 46 64Z"/>
    <path fill="${ink}" d="M4 65C22 70 42 66 54 55C58 47 62 42 67 38C63 35 59 31 56 26C64 27 73 30 79 35C82 37 84 39 86 42L97 46.5L86 49C84 65 68 80 47 80C34 80 22 79 9 77L19 71.5Z"/>
    <circle cx="76" cy="43.5" r="2.6" fill="${eye}"/>
  </g>`

/** Three ranges of hills, the nearest last; mist lies between them. Another `seed` gives other hills. */
export function hills(w: number, top: number, h: number, colours = ['#D6E8FF', '#B4D5FF', '#8CBDFF'], seed = 0) {
  const bottom = top + h
  return colours
    .map((colour, range) => {
      const [ground, fill] = blend([colour, [colour, 0.2]])
      const base = top + (h * range) / 4.5
      // Turns of the ridge, peaks and valleys by turns: narrow above, wide below
      const turns = Array.from({ length: 9 }, (_, at) => ({
        x: (w * (at - 0.7 + 0.35 * Math.sin(at * 5.3 + range * 2.1 + seed))) / 6,
        y: base + h * (at % 2 ? 0.3 : 0.1 * (1 + Math.sin(at * 1.9 + range * 2.6 + seed))),
        reach: at % 2 ? 0.55 : 0.16,
      }))
      const ridge = turns.slice(1).map(({ x, y, reach }, at) => {
        const from = turns[at]
        const points = [from.x + (x - from.x) * from.reach, from.y, x - (x - from.x) * reach, y, x, y]
        return `C${points.map(point => point.toFixed(1)).join(' ')}`
      })
      return `${ground}<path d="M${turns[0].x} ${turns[0].y}${ridge.join('')}V${bottom}H${turns[0].x}Z" fill="${fill}"/>`
    })
    .join('')
}

export function sign(size = 100) {
  const [ground, fill] = blend(['#72B8FF', '#3A7DF0'], [0, 0, 0.6, 1])
  return picture(
    size,
    size,
    `<clipPath id="sign"><rect width="100" height="100" rx="22"/></clipPath>${ground}`,
    `<g transform="scale(${size / 100})" clip-path="url(#sign)"><rect width="100" height="100" fill="${fill}"/>`,
    hills(190, 58, 52, ['#8FC4FF', '#BCDCFF', '#EEF6FF'], 3.2),
    lark(14, 6, 70),
    '</g>',
  )
}

/** Nothing there, no network, done ...: one many-coloured icon on a hill in the mist. */
export function scene(name: string, size = 150, { icon: edge = 62, sky = '#EAF3FF' } = {}) {
  const [ground, fill] = blend([sky, [sky, 0.35]])
  return picture(
    size,
    size,
    `<g transform="translate(${size / 2} ${size / 2}) scale(${size / 128}) translate(-75 -75)">${ground}`,
    `<circle cx="75" cy="72" r="56" fill="${fill}"/>`,
    `<clipPath id="sky"><circle cx="75" cy="72" r="56"/></clipPath>`,
    `<g clip-path="url(#sky)">${hills(260, 76, 60, ['#D9E8FD', '#C4DCFB'], 4)}</g>`,
    `<ellipse cx="75" cy="${76 + edge / 2}" rx="${edge * 0.48}" ry="4.5" fill="#5B8FD6" opacity=".22"/>`,
    `<g fill="#A9CCFA"><circle cx="26" cy="44" r="3"/><circle cx="127" cy="86" r="4"/><circle cx="40" cy="24" r="2.2"/></g>`,
    lark(96, 22, 22, '#8FBCF8', '#fff'),
    colourIcon(name, 75 - edge / 2, 72 - edge / 2, edge),
    '</g>',
  )
}

/** The background of a card with a title and a line of text at its left. */
export function card(name: string, [from, to]: string[], w = 168, h = 84) {
  const [ground, fill] = blend([from, to], [0, 0, 1, 1])
  return picture(
    w,
    h,
    `${ground}<clipPath id="card"><rect width="${w}" height="${h}" rx="8"/></clipPath><g clip-path="url(#card)">`,
    `<rect width="${w}" height="${h}" fill="${fill}"/><circle cx="${w - h * 0.3}" cy="${h * 0.76}" r="${h * 0.48}" fill="#fff" opacity=".45"/>`,
    colourIcon(name, w - h * 0.6, h * 0.42, h * 0.46),
    '</g>',
  )
}

/** An entry of the assistant's menu, which writes the label below it. */
export const entry = (name: string, ground: string, w = 65, h = 52) =>
  picture(
    w,
    h,
    `<rect x="4" width="${w - 8}" height="${h}" rx="12" fill="${ground}"/>`,
    colourIcon(name, w / 2 - 15, h / 2 - 15, 30),
  )

/** A banner: hills, a lark, a many-coloured icon at the right, words at the left. */
export function banner(
  name: string,
  colours: string[],
  [title, text, action]: string[] = [],
  w = 343,
  h = 120,
  seed = 0,
) {
  const [ground, fill] = blend(colours, [0, 0, 1, 0.6])
  return picture(
    w,
    h,
    `${ground}<clipPath id="banner"><rect width="${w}" height="${h}" rx="10"/></clipPath><g clip-path="url(#banner)">`,
    `<rect width="${w}" height="${h}" fill="${fill}"/>`,
    hills(w, h * 0.5, h * 0.62, ['#FFFFFF30', '#FFFFFF38', '#FFFFFF40'], seed),
    `<circle cx="${w - 66}" cy="${h / 2}" r="${h * 0.37}" fill="#fff" opacity=".92"/>`,
    colourIcon(name, w - 66 - h * 0.22, h / 2 - h * 0.22, h * 0.44),
    lark(w - 142, h * 0.12, 30, '#fff', colours[0]),
    title ? words(title, { x: 20, y: h * 0.38, size: 19, ink: '#fff', align: 'start' }) : '',
    text ? words(text, { x: 20, y: h * 0.56, size: 12, weight: 400, ink: '#fff', align: 'start' }) : '',
    action
      ? `<rect x="20" y="${h * 0.68}" width="76" height="25" rx="12.5" fill="#fff"/>${words(action, { x: 58, y: h * 0.68 + 17, size: 12, ink: colours[0] })}`
      : '',
    '</g>',
  )
}

/**
 * The background at the top of a page: sky, hills, a lark, and mist that runs out into the white page. `horizon` says how
 * far down the hills begin; a page that writes over the lower part sets it high.
 */
export function landscape(
  w: number,
  h: number,
  { sky, ranges, bird, birdInk = '#fff', sun, horizon = 0.46, seed = 0 }: Landscape,
) {
  const [ground, fill] = blend(sky)
  const [mist, veil] = blend([['#fff', 0], ['#fff', 0.8], '#fff'])
  const top = h * (horizon + 0.16)
  return picture(
    w,
    h,
    `${ground}<rect width="${w}" height="${h}" fill="${fill}"/>`,
    sun ? `<circle cx="${sun[0]}" cy="${sun[1]}" r="${sun[2]}" fill="#fff" opacity=".55"/>` : '',
    hills(w, h * horizon, h * Math.min(0.6, horizon + 0.14), ranges, seed),
    `${mist}<rect y="${top}" width="${w}" height="${h - top + 1}" fill="${veil}"/>`,
    bird ? lark(...bird, birdInk, sky[0]) : '',
  )
}

/** White hills and a lark without a sky, to lie on a background of any colour; the hills run out at the lower edge. */
export function mist(w: number, h: number, bird: Spot, seed = 0) {
  const [fade, veil] = blend([
    ['#fff', 1],
    ['#fff', 1],
    ['#fff', 0],
  ])
  return picture(
    w,
    h,
    `${fade}<mask id="mist"><rect width="${w}" height="${h}" fill="${veil}"/></mask>`,
    `<g mask="url(#mist)">${hills(w, h * 0.3, h * 0.9, ['#FFFFFF66'], seed)}</g>`,
    lark(...bird, '#FFFFFFD0', '#fff'),
  )
}

/** The assistant: a friendly robot with the lark's crest. In a field of 40 by 50, its head in the upper 36. */
function robotHead() {
  const [shell, white] = blend(['#FFFFFF', '#DCE9FB'])
  const [visor, dark] = blend(['#3A5C9A', '#23406F'])
  return `${shell}${visor}
    <path d="M20 8C19 4 21 1.5 25 1C24.5 4.5 23 6.5 21 8Z" fill="#FFB02E"/>
    <rect x="2.5" y="16" width="5" height="11" rx="2.5" fill="#3D86F2"/><rect x="32.5" y="16" width="5" height="11" rx="2.5" fill="#3D86F2"/>
    <rect x="5" y="7.5" width="30" height="26" rx="11" fill="${white}"/>
    <rect x="9" y="13" width="22" height="14" rx="7" fill="${dark}"/>
    <circle cx="15.5" cy="19.5" r="2.2" fill="#7DF0FF"/><circle cx="24.5" cy="19.5" r="2.2" fill="#7DF0FF"/>
    <path d="M17.5 23.2Q20 25 22.5 23.2" stroke="#7DF0FF" stroke-width="1.2" fill="none" stroke-linecap="round"/>`
}

export function robot() {
  const [shell, white] = blend(['#F4F8FF', '#C6DBF8'])
  return picture(
    40,
    50,
    `${shell}<ellipse cx="20" cy="48" rx="11" ry="1.7" fill="#5B8FD6" opacity=".25"/>`,
    `<path d="M10 41C5.5 39 4 35.5 4.5 32" stroke="#8DB8F5" stroke-width="3" fill="none" stroke-linecap="round"/>`,
    `<path d="M30 41C34.5 39 36 35.5 35.5 32" stroke="#8DB8F5" stroke-width="3" fill="none" stroke-linecap="round"/>`,
    `<path d="M10 37Q10 34 13 34H27Q30 34 30 37V40Q30 47 20 47T10 40Z" fill="${white}"/>`,
    `<circle cx="20" cy="40" r="2.6" fill="#3D86F2"/>`,
    robotHead(),
  )
}

export function robotAvatar(size = 35) {
  const [ground, fill] = blend(['#8CC4FF', '#4A8EF5'])
  return picture(
    size,
    size,
    `${ground}<rect width="${size}" height="${size}" rx="4" fill="${fill}"/>`,
    `<g transform="translate(${size * 0.1} ${size * 0.1}) scale(${(size * 0.8) / 40})"><g transform="translate(0 2)">${robotHead()}</g></g>`,
  )
}

/** The round button that a punch is pressed on; its words are written over it. */
export function punchButton(size = 150) {
  const [ground, fill] = blend(['#6CB2FF', '#3A7DF0'], [0.2, 0, 0.8, 1])
  const circle = (r: number, paint: string, opacity: number) =>
    `<circle cx="${size / 2}" cy="${size / 2}" r="${size * r}" fill="${paint}" opacity="${opacity}"/>`
  return picture(size, size, ground, circle(0.5, '#4692F6', 0.12), circle(0.455, '#4692F6', 0.2), circle(0.41, fill, 1))
}

/** The line that runs over the camera picture while a code is looked for. */
export function scanLine(w = 350, h = 20) {
  const [glow, soft] = blend([
    ['#4692F6', 0],
    ['#4692F6', 0.42],
  ])
  const [ray, bright] = blend([['#7CC0FF', 0], '#7CC0FF', '#E4F2FF', '#7CC0FF', ['#7CC0FF', 0]], [0, 0, 1, 0])
  const shape = `M0 ${h - 2}Q${w / 2} ${-h * 0.8} ${w} ${h - 2}Z`
  return picture(
    w,
    h,
    `${glow}${ray}<path d="${shape}" fill="${soft}"/><rect y="${h - 3}" width="${w}" height="2.4" rx="1.2" fill="${bright}"/>`,
  )
}

/** The audio player's picture: a record with a note. */
export function record(size = 150) {
  const [ground, fill] = blend(['#7DB9FF', '#5B7BF6'], [0, 0, 1, 1])
  const grooves = [62, 54, 46].map(
    r => `<circle cx="75" cy="75" r="${r}" fill="none" stroke="#fff" stroke-opacity=".2"/>`,
  )
  return picture(
    size,
    size,
    ground,
    `<circle cx="75" cy="75" r="72" fill="${fill}"/>${grooves.join('')}`,
    `<circle cx="75" cy="75" r="35" fill="#fff"/>${icon('music', 53, 53, 44, '#4C7DF5', 2)}`,
  )
}

/** Where a photo would be: hills under a sun, in the middle, so that it also serves in a round frame. */
export const placeholder = (w = 180, h = 158) =>
  picture(
    w,
    h,
    `<rect width="${w}" height="${h}" fill="#EDF1F6"/><g transform="translate(${w / 2 - 34} ${h / 2 - 26})" fill="#C3CDD9">`,
    `<circle cx="18" cy="12" r="7"/><path d="M4 52Q-2 52 2 47L21 24Q25 20 29 24L38 35L45 27Q49 23 53 27L67 45Q70 52 64 52Z"/></g>`,
  )

/** The mark in the corner of the chosen tab. */
export const corner = (size = 16) =>
  picture(
    size,
    size,
    `<path d="M${size} 0V${size}H0Z" fill="${inks.blue}"/>${icon('check', size * 0.44, size * 0.44, size * 0.52, 'white', 3.4)}`,
  )

export const bar = (ink: string, w = 100, h = 6) =>
  picture(w, h, `<rect width="${w}" height="${h}" rx="${h / 2}" fill="${ink}"/>`)

/** A code that a phone's camera reads as this address. */
export function code(address: string, size = 100) {
  const qr = qrcode(0, 'M')
  qr.addData(address)
  qr.make()
  const count = qr.getModuleCount()
  const cell = size / (count + 4)
  const dark = []
  for (let row = 0; row < count; row++) {
    for (let column = 0; column < count; column++) {
      if (qr.isDark(row, column)) dark.push(`M${column + 2} ${row + 2}h1v1h-1z`)
    }
  }
  return picture(
    size,
    size,
    `<rect width="${size}" height="${size}" fill="#fff"/><path transform="scale(${cell})" d="${dark.join('')}" fill="#1F2A3A"/>`,
  )
}

/** The wave that moves while the phone listens; `time` runs from 0 to 1 and starts over without a jump. */
export function wave(time: number, w = 192, h = 70) {
  const bars = 24
  const step = w / bars
  const body = Array.from({ length: bars }, (_, at) => {
    const middle = 1 - Math.abs(at - (bars - 1) / 2) / (bars / 2)
    const swing =
      0.5 + 0.3 * Math.sin(2 * Math.PI * (time * 2 + at / 6)) + 0.2 * Math.sin(2 * Math.PI * (at / 3.7 - time))
    const height = 5 + (h - 9) * swing * (0.25 + 0.75 * middle)
    const ink = at % 4 === 1 ? '#7FB6FA' : inks.blue
    return `<rect x="${at * step + step / 2 - 2}" y="${(h - height) / 2}" width="4" height="${height}" rx="2" fill="${ink}"/>`
  })
  return picture(w, h, ...body)
}
