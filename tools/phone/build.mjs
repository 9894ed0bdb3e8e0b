// Builds script packages for phones. Builds that are started side by side share one Metro, and all of them its cache.
//
//   const [android, ios] = await Promise.all(['android', 'ios'].map(platform => buildPackage(platform)))
import { mkdir, writeFile } from 'node:fs/promises'
import { basename, dirname, join, relative, resolve } from 'node:path'
import { fileURLToPath } from 'node:url'
import { loadConfig, runMetro } from 'metro'

export const root = resolve(dirname(fileURLToPath(import.meta.url)), '../..')
const appEntry = 'app/lq_oa/index.ts'
const parts = new Map()

/** The app's own files in a package and what they import, each with its number there. */
export const partsOf = file => parts.get(file)

let metro
let users = 0

async function startMetro({ maxWorkers, leftOut = [] }) {
  // Its workers start the way this process did: after `node -e` each would run that text again, and so on without end.
  process.execArgv = []
  const config = await loadConfig({ cwd: root, config: join(root, 'metro.config.cjs') })
  const ids = new Map()
  const idOf = path => ids.get(path) ?? ids.set(path, ids.size).get(path)
  const graphs = new Map()
  const serializer = {
    ...config.serializer,
    createModuleIdFactory: () => idOf,
    experimentalSerializerHook: graph =>
      graphs.set(`${graph.transformOptions.platform} ${[...graph.entryPoints]}`, graph),
  }
  const resolver = {
    ...config.resolver,
    resolveRequest: (context, name, platform) =>
      context.originModulePath === join(root, 'app/lq_oa/screens.ts') &&
      leftOut.some(feature => name === `./${feature}/routes`)
        ? { type: 'empty' }
        : config.resolver.resolveRequest(context, name, platform),
  }
  const server = await runMetro(
    { ...config, maxWorkers: maxWorkers ?? config.maxWorkers, resolver, serializer, reporter: { update() {} } },
    { watch: false, waitForBundler: true },
  )
  return { server, idOf, graphs }
}

/** Returns the path of the built file. `leftOut` names features whose screens stay out; the first build sets it for all. */
export async function buildPackage(
  platform,
  { entry = appEntry, minify = false, folder = join(root, 'build/phone'), ...options } = {},
) {
  users++
  metro ??= startMetro(options)
  const running = metro
  try {
    const { server, idOf, graphs } = await running
    const { code } = await server.build({
      entryFile: entry,
      platform,
      minify,
      dev: false,
      bundleType: 'bundle',
      customResolverOptions: {},
      customTransformOptions: {},
      excludeSource: false,
      inlineSourceMap: false,
      lazy: false,
      modulesOnly: false,
      runModule: true,
      shallow: false,
      sourceMapUrl: null,
      sourceUrl: null,
      unstable_transformProfile: 'default',
    })
    const name = entry === appEntry ? 'app' : basename(dirname(entry))
    const file = join(folder, `${name}.${platform}${minify ? '.min' : ''}.js`)
    await mkdir(dirname(file), { recursive: true })
    await writeFile(file, code)
    const { dependencies } = graphs.get(`${platform} ${join(root, entry)}`)
    const own = [...dependencies.values()].filter(({ path }) => path.startsWith(join(root, 'app')))
    const used = new Set(
      own.flatMap(part => [part.path, ...[...part.dependencies.values()].map(({ absolutePath }) => absolutePath)]),
    )
    parts.set(file, new Map([...used].map(path => [relative(root, path), idOf(path)])))
    return file
  } finally {
    users--
    if (users === 0) {
      metro = undefined
      await (await running).server.end()
    }
  }
}
