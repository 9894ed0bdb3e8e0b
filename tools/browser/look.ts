// Takes pictures of screens at phone size, each opened with its sample (test/samples/) in a company of its own.
import { createHash } from 'node:crypto'
import { mkdir, writeFile } from 'node:fs/promises'
import { dirname, resolve } from 'node:path'
import { parseArgs } from 'node:util'
import { chromium } from '@playwright/test'
import { samples, samplesOf } from '../../test/samples/index.ts'
import { launchOptions } from './browser.ts'
import { contactSheet, type Picture, picturesPerSheet } from './contactSheet.ts'
import { openPreview } from './preview.ts'
import { createUser, phone, type Start, type User } from './user.ts'

const usage = `npm run look -- <RouteName or feature folder>... [params as JSON] [options]

  npm run look -- NoticeDetail         one picture, and the texts on it
  npm run look -- account --width 320  all screens of a folder, also on contact sheets
  npm run look -- ArchivePage --press 筛选 --type "请输入关键字=请假"

--all                every screen that has a sample
--as <account>       signed in as this one, "none" for signed out (default: the sample's, else "staff")
--press 文字          presses a text, or the label of an image; "删除#2" is the second one of that name
--type "占位符=文字"   fills a field, found by its placeholder or the text before it
--full               the whole length of a scrolling screen
--texts              prints the texts of several screens too
--width 375, --wait 500 (milliseconds more before the picture), --out file.png (for one screen)

Presses and inputs happen in the order given.`

/**
 * `values` groups repeated options by name, so the order between a press and an input survives
 * only in `tokens`. Width and wait arrive as text and become numbers later.
 */
const { values, positionals, tokens } = parseArgs({
  allowPositionals: true,
  tokens: true,
  options: {
    all: { type: 'boolean' },
    as: { type: 'string' },
    width: { type: 'string', default: String(phone.width) },
    full: { type: 'boolean' },
    texts: { type: 'boolean' },
    press: { type: 'string', multiple: true },
    type: { type: 'string', multiple: true },
    wait: { type: 'string', default: '0' },
    out: { type: 'string' },
  },
})

/**
 * The wider type lets any route be looked up and makes the result possibly undefined.
 */
const sampleOf: Partial<Record<string, Start>> = samples
/**
 * The JSON may stand anywhere among the names, since only its leading brace marks it.
 */
const json = positionals.find(word => word.startsWith('{'))
const params: object | undefined = json && JSON.parse(json)
const names = positionals.filter(word => word !== json)
/**
 * The set drops duplicates: a folder named together with one of its own screens still gives one
 * picture of that screen.
 */
const routes = values.all ? Object.keys(samples) : [...new Set(names.flatMap(routesOf))]
const width = Number(values.width)
const isSingle = routes.length === 1
// `!(width > 0)` also catches NaN, which a width such as "abc" becomes. One `--out` file can't
// hold several screens.
if (!routes.length || !(width > 0) || (values.out && !isSingle)) {
  console.error(usage)
  process.exit(1)
}
/**
 * With `--width 320 --full` this is "-320-full", so such a run leaves the pictures of a default
 * run alone.
 */
const suffix = `${width === phone.width ? '' : `-${width}`}${values.full ? '-full' : ''}`

const preview = await openPreview('development')
/**
 * The `finally` below doesn't cover a browser that fails to start, so the preview is closed here
 * before the error goes on.
 */
const browser = await launchOptions()
  .then(options => chromium.launch(options))
  .catch(error => preview.close().then(() => Promise.reject(error)))
try {
  const pictures: Picture[] = []
  // Three at a time, from one queue: a screen spends much of its time waiting.
  const queue = routes.entries()
  const work = async () => {
    // All three workers draw from the same iterator, so no route is taken twice. Storing by index
    // keeps the order of `routes`, whichever screen finishes first.
    for (const [index, route] of queue) pictures[index] = await takePicture(route)
  }
  await Promise.all([work(), work(), work()])
  if (!isSingle) await saveSheets(pictures)
} finally {
  await Promise.all([browser.close(), preview.close()])
}

/** Feature folders are written in lower case. Any other name is a route, with a sample or without. */
function routesOf(name: string) {
  if (name in samples || /[A-Z]/.test(name)) return [name]
  const found = Object.keys(samplesOf(name))
  if (!found.length) throw new Error(`"${name}" is no feature with samples in test/samples/`)
  return found
}

async function takePicture(route: string): Promise<Picture> {
  const user = await createUser(browser, {
    address: preview.address,
    company: route,
    width,
    scale: isSingle ? 2 : 1,
    timeout: 10_000,
  })
  const sample = sampleOf[route]
  const errors: string[] = []
  try {
    // Later properties win: params and account from the command line replace the sample's. Params
    // are replaced whole, not merged.
    await user.open({ ...sample, route, params: params ?? sample?.params, as: values.as ?? sample?.as })
    await runSteps(user)
  } catch (error) {
    // The error is kept instead of thrown, so the picture still shows where the steps stopped and
    // the other screens go on.
    errors.push(String(error))
  }
  await user.page.waitForTimeout(Number(values.wait))
  if (values.full) await stretch(user)
  const image = await user.page.screenshot()
  const lines = [await save(values.out ?? `build/look/${route}${suffix}.png`, image)]
  if (!sample && !params) lines.push('  (no sample: opened without params)')
  if (isSingle || values.texts) lines.push(...(await user.texts()))
  errors.push(...new Set(user.errors()))
  console.log([...lines, ...errors.map(error => `  ✗ ${error.split('\n').slice(0, 6).join('\n    ')}`)].join('\n'))
  if (errors.length) process.exitCode = 1
  await user.page.context().close()
  return { label: route, image, hasErrors: errors.length > 0 }
}

async function runSteps(user: User) {
  for (const token of tokens) {
    if (token.kind !== 'option' || !token.value) continue
    // Only the first "=" separates: "a=b=c" gives the field "a" and the text "b=c". A press uses
    // the whole value, so its text may contain "=".
    const [field, text = ''] = token.value.split(/=(.*)/s)
    if (token.name === 'press') await user.press(token.value)
    else if (token.name === 'type') await user.type(field, text)
    else continue
    await user.settled()
  }
}

/** A list scrolls inside the screen, so all of it shows only on a taller phone, where it may load more rows. */
async function stretch({ page, settled }: User) {
  for (let round = 0, height = phone.height; round < 4 && height <= 6000; round++) {
    const hidden = await page.evaluate(() =>
      Math.max(
        0,
        ...[...document.querySelectorAll('*')]
          .filter(element => /auto|scroll/.test(getComputedStyle(element).overflowY) && element.checkVisibility())
          .map(element => element.scrollHeight - element.clientHeight),
      ),
    )
    if (!hidden) return
    height += hidden
    await page.setViewportSize({ width, height })
    await settled()
  }
}

/** Sheets are named after the screens on them, so that a run with other screens doesn't overwrite them. */
async function saveSheets(pictures: Picture[]) {
  // The hash covers the routes in their order, so the same screens named in another order get
  // another file name.
  const hash = createHash('sha1').update(routes.join()).digest('hex').slice(0, 6)
  const name = values.all ? 'all' : names.length === 1 ? names[0] : `${names[0]}-${hash}`
  console.log('\nContact sheets:')
  // Twelve pictures at five per sheet make sheets of 5, 5 and 2, numbered from 1 in the file
  // names.
  for (let sheet = 0; sheet * picturesPerSheet < pictures.length; sheet++) {
    const row = pictures.slice(sheet * picturesPerSheet, (sheet + 1) * picturesPerSheet)
    const path = await save(
      `build/look/sheets/${name}${suffix}-${sheet + 1}.png`,
      await contactSheet(browser, row, width),
    )
    console.log(`${path}  ${row.map(({ label }) => label).join(' ')}`)
  }
}

/**
 * Creates missing folders, replaces an existing file and returns the absolute path for printing.
 */
async function save(path: string, image: Buffer) {
  await mkdir(dirname(path), { recursive: true })
  await writeFile(path, image)
  return resolve(path)
}
