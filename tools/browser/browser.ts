// The browser for screenshots and journeys. Nothing has to be installed by hand: a Chromium on PATH is used, else the one in
// node_modules.
import { execFile } from 'node:child_process'
import { createReadStream, createWriteStream, existsSync, statSync } from 'node:fs'
import { chmod, mkdir, mkdtemp, readFile, rename, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { pipeline } from 'node:stream/promises'
import { fileURLToPath } from 'node:url'
import { promisify } from 'node:util'
import { createBrotliDecompress } from 'node:zlib'
import type { LaunchOptions } from '@playwright/test'

const run = promisify(execFile)
const starts = (program: string, env: NodeJS.ProcessEnv) =>
  run(program, ['--version'], { env, timeout: 20000 }).then(
    () => '',
    error => error.stderr || error.message,
  )

export async function launchOptions(): Promise<LaunchOptions> {
  const pack = await unpacked()
  // The same fonts on every machine, so that pictures taken here and there can be compared.
  const env: NodeJS.ProcessEnv = pack ? { ...process.env, FONTCONFIG_FILE: join(pack, 'fonts.conf') } : process.env
  for (const executablePath of ['chromium', 'chromium-browser', 'google-chrome'].flatMap(onPath)) {
    if (!(await starts(executablePath, env))) return { executablePath, env }
  }
  // The package's browser is for Linux on x64 only. Elsewhere the usual place of an installed Chrome is tried.
  if (!pack) return { channel: 'chrome' }
  const executablePath = join(pack, 'chromium')
  if (!(await starts(executablePath, env))) return { executablePath, env }
  // A bare machine lacks libnss3 and libnspr4. The packed ones are used only then: a system's own fit it better.
  env.LD_LIBRARY_PATH = [join(pack, 'lib'), process.env.LD_LIBRARY_PATH].filter(Boolean).join(':')
  const fault = await starts(executablePath, env)
  if (fault) throw new Error(`The browser does not start on this machine: ${fault}`)
  return { executablePath, env }
}

const onPath = (name: string) =>
  String(process.env.PATH ?? '')
    .split(':')
    .map(folder => join(folder, name))
    .filter(existsSync)
    .slice(0, 1)

/** Unpacks browser, libraries and fonts once, and returns their folder. Another process may be doing the same. */
async function unpacked() {
  if (process.platform !== 'linux' || process.arch !== 'x64') return undefined
  const source = new URL('../../', import.meta.resolve('@sparticuz/chromium'))
  const { version } = JSON.parse(await readFile(new URL('package.json', source), 'utf8'))
  const cache = fileURLToPath(new URL('../../node_modules/.cache/', import.meta.url))
  // Without write access to node_modules the copy goes into the temporary folder.
  const places = [cache, join(tmpdir(), `lanque-oa-${process.getuid?.()}`)].map(place =>
    join(place, `browser-${version}`),
  )
  // Anybody can write to the temporary folder, so only this user's own copy is trusted there.
  const there = places.find((place, i) => existsSync(place) && (i === 0 || statSync(place).uid === process.getuid?.()))
  if (there) return there
  const [place, draft] = await draftOf(places[0]).catch(() => draftOf(places[1]))
  try {
    const unpack = (name: string, mode?: number) =>
      pipeline(
        createReadStream(new URL(`bin/${name}.br`, source)),
        createBrotliDecompress(),
        createWriteStream(join(draft, name), { mode }),
      )
    const unpackTar = async (name: string) => {
      await unpack(name)
      await run('tar', ['-x', '--no-same-owner', '-f', join(draft, name), '-C', draft])
      await rm(join(draft, name))
    }
    await Promise.all([unpack('chromium', 0o755), unpackTar('al2023.tar'), unpackTar('fonts.tar')])
    await writeFile(join(draft, 'fonts.conf'), fontsConf)
    await chmod(draft, 0o755)
    // Renaming makes the complete folder appear at once. If another process was faster, its copy is used.
    await rename(draft, place).catch(error => {
      if (!existsSync(place)) throw error
    })
  } finally {
    await rm(draft, { recursive: true, force: true })
  }
  return place
}

async function draftOf(place: string) {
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
