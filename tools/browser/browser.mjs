// A real browser for looking at the app and for its journeys. Nothing has to be installed by hand: a Chromium on PATH is
// taken, else the one that comes with the packages.
//
//   const browser = await openBrowser();
//   const page = await openPage(browser, { query: { route: 'LoginPage', as: 'none' } });
//   ... page.errors holds what went wrong in the page so far
//   await browser.close();
import { execFile } from 'node:child_process'
import { createReadStream, createWriteStream, existsSync, statSync } from 'node:fs'
import { chmod, mkdir, mkdtemp, readFile, rename, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { pipeline } from 'node:stream/promises'
import { fileURLToPath } from 'node:url'
import { promisify } from 'node:util'
import { createBrotliDecompress } from 'node:zlib'
import { chromium } from 'playwright-core'

const run = promisify(execFile)
const starts = (program, env) =>
  run(program, ['--version'], { env, timeout: 20000 }).then(
    () => '',
    error => error.stderr || error.message,
  )

export async function openBrowser() {
  const pack = await unpacked()
  // The same letters on every machine, so that pictures taken here and there can be compared.
  const env = pack ? { ...process.env, FONTCONFIG_FILE: join(pack, 'fonts.conf') } : process.env
  for (const executablePath of ['chromium', 'chromium-browser', 'google-chrome'].flatMap(onPath)) {
    if (!(await starts(executablePath, env))) return chromium.launch({ executablePath, env })
  }
  // The package's browser is for Linux on x64 only. Elsewhere the usual place of an installed Chrome is tried.
  if (!pack) return chromium.launch({ channel: 'chrome' })
  const executablePath = join(pack, 'chromium')
  if (!(await starts(executablePath, env))) return chromium.launch({ executablePath, env })
  // A bare machine lacks libnss3 and libnspr4. They come along too, but are used only here: other systems' own fit better.
  env.LD_LIBRARY_PATH = [join(pack, 'lib'), process.env.LD_LIBRARY_PATH].filter(Boolean).join(':')
  const fault = await starts(executablePath, env)
  if (fault) throw new Error(`The browser does not start on this machine: ${fault}`)
  return chromium.launch({ executablePath, env })
}

/** A page as a phone shows it. `query` are the values for the preview's address, `address` another one than the preview's. */
export async function openPage(browser, { width = 375, height = 667, scale = 2, address, query } = {}) {
  const context = await browser.newContext({
    viewport: { width, height },
    deviceScaleFactor: scale,
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
  })
  // The preview's news of changed files would start the page anew, in the middle of what is done there.
  await context.routeWebSocket(/\?token=/, () => {})
  const page = await context.newPage()
  page.errors = []
  page.on('pageerror', error => page.errors.push(error.stack || String(error)))
  page.on('console', message => {
    if (message.type() === 'error') page.errors.push(message.text())
  })
  const waiting = new Set()
  page.on('request', request => waiting.add(request))
  for (const end of ['requestfinished', 'requestfailed']) page.on(end, request => waiting.delete(request))
  /** Waits until nothing is under way and the picture has stood still for a moment. */
  page.settled = async () => {
    let before
    for (let still = 0, end = Date.now() + 10000; still < 3 && Date.now() < end; ) {
      const now = await page.evaluate(() => document.body.innerHTML)
      still = !waiting.size && now === before ? still + 1 : 0
      before = now
      await page.waitForTimeout(80)
    }
  }
  const start = new URL(address ?? `http://localhost:${process.env.PORT || 5173}/`)
  for (const [name, value] of Object.entries(query ?? {})) start.searchParams.set(name, value)
  await page.goto(start.href)
  return page
}

const onPath = name =>
  (process.env.PATH ?? '')
    .split(':')
    .map(folder => join(folder, name))
    .filter(existsSync)
    .slice(0, 1)

/** Unpacks browser, libraries and letters once, and gives their folder. Another process may be doing the same now. */
async function unpacked() {
  if (process.platform !== 'linux' || process.arch !== 'x64') return undefined
  const source = new URL('../../', import.meta.resolve('@sparticuz/chromium'))
  const { version } = JSON.parse(await readFile(new URL('package.json', source), 'utf8'))
  const cache = fileURLToPath(new URL('../../node_modules/.cache/', import.meta.url))
  // Who may not write beside the packages keeps a copy of their own.
  const places = [cache, join(tmpdir(), `lanque-oa-${process.getuid()}`)].map(place =>
    join(place, `browser-${version}`),
  )
  // In a folder that everybody may write, only one's own browser is trusted.
  const there = places.find((place, i) => existsSync(place) && (i === 0 || statSync(place).uid === process.getuid()))
  if (there) return there
  const [place, draft] = await draftOf(places[0]).catch(() => draftOf(places[1]))
  try {
    const unpack = (name, mode) =>
      pipeline(
        createReadStream(new URL(`bin/${name}.br`, source)),
        createBrotliDecompress(),
        createWriteStream(join(draft, name), { mode }),
      )
    const unpackTar = async name => {
      await unpack(name)
      await run('tar', ['-x', '--no-same-owner', '-f', join(draft, name), '-C', draft])
      await rm(join(draft, name))
    }
    await Promise.all([unpack('chromium', 0o755), unpackTar('al2023.tar'), unpackTar('fonts.tar')])
    await writeFile(join(draft, 'fonts.conf'), fontsConf)
    await chmod(draft, 0o755)
    // The folder appears in one step and complete. Whoever comes second finds it there and drops the own copy.
    await rename(draft, place).catch(error => {
      if (!existsSync(place)) throw error
    })
  } finally {
    await rm(draft, { recursive: true, force: true })
  }
  return place
}

async function draftOf(place) {
  await mkdir(join(place, '..'), { recursive: true })
  return [place, await mkdtemp(`${place}-`)]
}

const fontsConf = `<?xml version="1.0"?>
<!DOCTYPE fontconfig SYSTEM "fonts.dtd">
<fontconfig>
  <dir prefix="relative">fonts</dir>
  <dir>/usr/share/fonts</dir>
  <match><edit name="family" mode="append" binding="weak"><string>Open Sans</string></edit></match>
  <cachedir prefix="xdg">fontconfig</cachedir>
</fontconfig>
`
