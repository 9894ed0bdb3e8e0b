// npm run phone: builds the bundles for Android and iOS and uses each as on a new phone: the sign-in page opens, signing in
// leads home, and so does the next start. Anything that goes wrong on the way is printed and fails the run.
// Then every screen is opened with its sample, once more in a debug bundle. `npm run phone -- crm` builds and opens only
// that feature's screens.
import { execFile } from 'node:child_process'
import { readdirSync } from 'node:fs'
import { mkdir, mkdtemp, readdir, readFile, rm, stat } from 'node:fs/promises'
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { basename, join } from 'node:path'
import { promisify } from 'node:util'
import { isRoute, type RouteName } from '../../app/lq_oa/core/navigation/routes.ts'
import { accounts } from '../../office/accounts.ts'
import { answerOverHttp } from '../../office/http.ts'
import { features, type ReadySample, samplesOf } from '../../test/samples/index.ts'
import { type BuildOptions, buildBundle, type ModuleIds, moduleId, moduleIdsOf, root } from './build.ts'
import { type Platform, platforms } from './device.ts'
import { type Phone, type PhoneOptions, startPhone, type UsedModules } from './host.ts'
import { nativeTypes } from './nativeTypes.ts'
import { firstStart, messageOf, openRoutes, signIn, type Traffic } from './routes.ts'

type Settings = typeof import('../../app/lq_oa/core/settings.ts')
type Screens = typeof import('../../app/lq_oa/screens.ts')
type Enums = typeof import('../../app/lq_oa/core/api/enums.ts')
type InlineMarkdown = typeof import('../../app/lq_oa/components/text/inlineMarkdown.ts')

const began = performance.now()
const faults: string[] = []
const tell = (where: string, what: string) => faults.push(`${where}: ${what}`)

/** A release ships bytecode, so Hermes must be able to compile the bundle. */
async function compile(file: string) {
  const folders: Record<string, string> = { linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin' }
  const folder = folders[process.platform]
  await promisify(execFile)(join(root, 'node_modules/hermes-compiler/hermesc', folder, 'hermesc'), [
    '-O0',
    '-w',
    '-emit-binary',
    '-out',
    `${file}.hbc`,
    file,
  ])
}

/** The host's guide has to list every native library, because whoever builds the host links by it. */
async function hostGuide() {
  const text = await readFile(join(root, 'docs/host.md'), 'utf8').catch(() => '')
  const { dependencies } = JSON.parse(await readFile(join(root, 'package.json'), 'utf8'))
  // Expo's modules keep their podspec in ios/ and are found by their own config file.
  const isNative = (library: string) =>
    readdirSync(join(root, 'node_modules', library)).some(
      file => file.endsWith('.podspec') || file === 'expo-module.config.json',
    )
  const unnamed = Object.keys(dependencies).filter(
    library => library !== 'react-native' && isNative(library) && !text.includes(`\`${library}\``),
  )
  if (unnamed.length) tell('docs/host.md', `doesn't name what the host has to link: ${unnamed.join(', ')}`)
}

/** Libraries that every screen needs. All others are evaluated only when something in them is used. */
const basis =
  /^node_modules\/(@babel\/runtime|metro-runtime|@react-navigation\/[\w-]+|react|react-native|react-native-(keychain|safe-area-context|screens)|@react-native-async-storage\/async-storage)\//

/** To keep the start quick, a module that the first screen doesn't need must not be evaluated before it. */
const isNeededFirst = (path: string) =>
  path.startsWith('app/')
    ? !(isRoute(basename(path, '.tsx')) || /lq_oa\/\w+\/routes\.ts$/.test(path)) ||
      /(LoginPage\.tsx|ReadInitRoutePage\.tsx|account\/routes\.ts)$/.test(path)
    : basis.test(path)

/** Uncaught errors have to reach the app, which logs and reports them and goes on. */
async function loseErrors(phone: Phone, { settings }: Settings) {
  Object.assign(settings, { productionService: '/office', crashAddress: `https://${'0'.repeat(32)}@reports.example/1` })
  const known = phone.errors.length
  for (const way of [
    'setTimeout(() => { throw new Error("lost in a timer") }, 0)',
    'Promise.reject(new Error("lost in a promise"))',
  ])
    await phone.run(way)
  const isReported = (place: string) => phone.reports.some(report => report.includes(`lost in a ${place}`))
  const places = ['timer', 'promise']
  for (let tries = 0; tries < 100 && !places.every(isReported); tries++) await new Promise(done => setTimeout(done, 50))
  phone.errors.splice(known)
  for (const place of places) {
    if (!phone.log.some(line => line.includes(`error----->Error: lost in a ${place}`)))
      throw new Error(`The app doesn't hear of an error in a ${place} that nobody caught`)
    if (!isReported(place)) throw new Error(`An error in a ${place} that nobody caught isn't reported`)
  }
}

/**
 * An input in a dialog is rendered in the overlay, apart from the screen whose state holds its text. The second tap of a double
 * tap must not close the dialog that the first one has opened.
 */
async function typeInDialog(phone: Phone) {
  await phone.press('验证码登录')
  await phone.type('请输入手机号', accounts.staff.phone)
  await phone.doubleTap('获取验证码', '取消')
  await phone.type('请输入图片中的数字', '1')
  await phone.press('取消')
  await phone.press('密码登录')
}

type Journey = (phone: Phone) => Promise<void>

/** Starts the bundle anew for each journey, and reports what went wrong on the way. */
const runner =
  (name: string, file: string, options: PhoneOptions) =>
  async (journey: Journey, stores: Partial<PhoneOptions> = {}) => {
    const phone = startPhone(file, { ...options, ...stores, types: nativeTypes(options.platform) })
    try {
      await journey(phone)
    } catch (error) {
      tell(name, messageOf(error))
    }
    phone.stop()
    for (const error of phone.errors) tell(name, error)
    for (const module of phone.missing)
      tell(
        name,
        `asks for the native module ${module}, which no phone has (a stand-in belongs into tools/phone/modules.ts)`,
      )
  }

/** Opens every screen with its sample, signed in as the sample wants it. */
async function openSamples(run: ReturnType<typeof runner>, name: string, platform: Platform, moduleIds: ModuleIds) {
  for (const as of new Set(samples.map(([, sample]) => sample.as ?? 'staff')))
    await run(async phone => {
      await firstStart(phone, platform)
      if (as !== 'none') await signIn(phone, accounts[as])
      const own = samples.filter(([, sample]) => (sample.as ?? 'staff') === as)
      const report = (route: RouteName, fault: string) => tell(`${name}, ${route}`, fault)
      await openRoutes(phone, own, { moduleIds, isSignedIn: as !== 'none', traffic: traffic[name], report })
    })
}

/** React's development build reports more mistakes: rows without a key, a state that is set during a render ... */
async function openDebug(baseUrl: string) {
  const file = await buildBundle('android', { ...build, isDebug: true })
  const run = runner('debug', file, { platform: 'android', props: { baseUrl }, isDebug: true })
  await openSamples(run, 'debug', 'android', moduleIdsOf(file))
}

async function use(platform: Platform, baseUrl: string) {
  const file = await buildBundle(platform, build)
  const built = performance.now()
  const compiled = compile(file).catch(error => tell(platform, error.stderr || error.message))
  const moduleIds = moduleIdsOf(file)
  for (const path of await readdir(join(root, 'app/lq_oa'), { recursive: true })) {
    const isScreen = path.endsWith('.tsx') && isRoute(basename(path, '.tsx'))
    if (isScreen && !build.leftOut?.includes(path.split(/[\\/]/)[0]) && !moduleIds.has(join('app/lq_oa', path)))
      tell(platform, `${path} is a screen that its feature's routes.ts doesn't list`)
  }

  const kept = { storage: new Map(), secrets: new Map() }
  const used: UsedModules = new Map()
  const run = runner(platform, file, { platform, props: { baseUrl }, used })
  await run(async phone => {
    await phone.waitFor('欢迎登录岚雀OA')
    for (const [path, id] of moduleIds)
      if (used.has(id) && !isNeededFirst(path))
        tell(
          platform,
          `${path} is evaluated before the first screen stands. Use it inside a function, or run that function by afterFirstScreen`,
        )
    await firstStart(phone, platform)
    await typeInDialog(phone)
    await signIn(phone, accounts.staff)
    await phone.waitFor('工作台')
    const [{ enumData }] = await phone.evaluate<[Enums]>([moduleId(moduleIds, 'core/api/enums.ts')])
    if (!enumData)
      throw new Error('Whoever imports enumData keeps its first value: babel.config.cjs should see to that')
  }, kept)
  await run(async phone => {
    await phone.waitFor('工作台')
    // Every module has to evaluate on a phone without an error.
    const files = await phone.evaluate<({ default?: unknown } | undefined)[]>(moduleIds.values())
    const [settings, { findScreen }] = await phone.evaluate<[Settings, Screens]>(
      ['core/settings.ts', 'screens.ts'].map(path => moduleId(moduleIds, path)),
    )
    // Only phones use the tables in the features' routes.ts.
    for (const [index, path] of [...moduleIds.keys()].entries()) {
      const route = basename(path, '.tsx')
      if (isRoute(route) && findScreen(route) !== files[index]?.default)
        tell(platform, `the route ${route} opens another screen than ${path}`)
    }
    // Not every feature has Markdown.
    const markdown = moduleIds.get(join('app/lq_oa', 'components/text/inlineMarkdown.ts'))
    if (markdown !== undefined) {
      const [{ inlineTokens }] = await phone.evaluate<[InlineMarkdown]>([markdown])
      if (inlineTokens('`设置`的**保存**', {}).at(-1)?.type !== 'strong')
        tell(
          platform,
          'Bold text behind code keeps its stars: babel.config.cjs should leave the patterns of marked alone',
        )
    }
    await loseErrors(phone, settings)
  }, kept)
  await openSamples(run, platform, platform, moduleIds)
  await compiled
  const seconds = (ms: number) => `${(ms / 1000).toFixed(1)} s`
  console.log(
    `${platform}: built in ${seconds(built - began)}, ${((await stat(file)).size / 1e6).toFixed(1)} MB, ${samples.length} screens opened`,
  )
}

const wanted = process.argv.slice(2)
const unknown = wanted.find(feature => !features.includes(feature))
if (unknown) throw new Error(`"${unknown}" is none of ${features.join(', ')}`)
const samples = (wanted.length ? wanted : features).flatMap(
  feature => Object.entries(samplesOf(feature)) as [RouteName, ReadySample][],
)

// Several of these may run at once: each has its own folder and leaves processors to the others.
const build: BuildOptions = {}
if (wanted.length) {
  await mkdir(join(root, 'build/phone'), { recursive: true })
  build.folder = await mkdtemp(join(root, 'build/phone/run-'))
  build.maxWorkers = 2
  build.leftOut = features.filter(feature => ![...wanted, 'components', 'account', 'shell'].includes(feature))
}

const traffic: Record<string, Traffic> = Object.fromEntries(
  [...platforms, 'debug'].map(name => [name, { sent: 0, pending: 0 }]),
)
function count(request: IncomingMessage, response: ServerResponse) {
  const counts = traffic[/^\/office~(\w+)/.exec(request.url ?? '')?.[1] ?? '']
  if (!counts) return
  counts.sent++
  counts.pending++
  response.once('close', () => counts.pending--)
}
const office = createServer((request, response) =>
  answerOverHttp(request, response, () => response.writeHead(404).end()),
)
  .on('request', count)
  .listen(0, '127.0.0.1')
await new Promise(done => office.once('listening', done))
const address = `http://127.0.0.1:${(office.address() as AddressInfo).port}`
await Promise.all([
  hostGuide(),
  openDebug(`${address}/office~debug/`).catch(error => tell('debug', messageOf(error))),
  ...platforms.map(platform =>
    use(platform, `${address}/office~${platform}/`).catch(error => tell(platform, messageOf(error))),
  ),
])
office.close()
office.closeAllConnections()
if (build.folder && !faults.length) await rm(build.folder, { recursive: true })

for (const fault of faults) console.error(`\n✗ ${fault}`)
console.log(
  faults.length
    ? `\n${faults.length} faults\n`
    : `Both phones work (${((performance.now() - began) / 1000).toFixed(1)} s)`,
)
process.exitCode = faults.length ? 1 : 0
