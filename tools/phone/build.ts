// Builds JavaScript bundles for phones. Builds that run at the same time share one Metro; all of them share its cache.
//
//   const [android, ios] = await Promise.all(['android', 'ios'].map(platform => buildBundle(platform)))
import { mkdir, writeFile } from 'node:fs/promises'
import { dirname, join, parse, relative, resolve } from 'node:path'
import { fileURLToPath } from 'node:url'
import { loadConfig, type ReadOnlyGraph, runMetro } from 'metro'
import type MetroServer from 'metro/private/Server'
import type { Platform } from './device.ts'

export const root = resolve(dirname(fileURLToPath(import.meta.url)), '../..')
const appEntry = 'app/lq_oa/index.ts'

/** Metro's module ids in a bundle, by the module's path. */
export type ModuleIds = Map<string, number>

export interface BuildOptions {
  entry?: string
  minify?: boolean
  /** With React's development build, which reports more mistakes. */
  isDebug?: boolean
  folder?: string
  maxWorkers?: number
  leftOut?: string[]
}

const moduleIds = new Map<string, ModuleIds>()

/** The modules of the app in a bundle and those that they import. */
export const moduleIdsOf = (file: string): ModuleIds => moduleIds.get(file) ?? new Map()

/** The id of a file of app/lq_oa, for `phone.evaluate`. */
export function moduleId(ids: ModuleIds, path: string) {
  const id = ids.get(join('app/lq_oa', path))
  if (id === undefined) throw new Error(`${path} isn't in the bundle`)
  return id
}

let metro: ReturnType<typeof startMetro> | undefined
let users = 0

async function startMetro({ maxWorkers, leftOut = [] }: BuildOptions) {
  // Metro's workers inherit these flags. After `node -e` each would run the same code again and start workers of its own.
  process.execArgv = []
  const config = await loadConfig({ cwd: root, config: join(root, 'metro.config.cjs') })
  const ids = new Map<string, number>()
  const idOf = (path: string) => ids.get(path) ?? ids.set(path, ids.size).size - 1
  const graphs = new Map<string, ReadOnlyGraph>()
  const serializer = {
    ...config.serializer,
    createModuleIdFactory: () => idOf,
    experimentalSerializerHook: (graph: ReadOnlyGraph) =>
      graphs.set(`${graph.transformOptions.platform} ${[...graph.entryPoints]}`, graph),
  }
  const resolver: typeof config.resolver = {
    ...config.resolver,
    resolveRequest: (context, name, platform) =>
      context.originModulePath === join(root, 'app/lq_oa/screens.ts') &&
      leftOut.some(feature => name === `./${feature}/routes`)
        ? { type: 'empty' }
        : (config.resolver.resolveRequest ?? context.resolveRequest)(context, name, platform),
  }
  const server = await runMetro(
    { ...config, maxWorkers: maxWorkers ?? config.maxWorkers, resolver, serializer, reporter: { update() {} } },
    { watch: false, waitForBundler: true },
  )
  return { server, idOf, graphs }
}

/** Returns the path of the built file. `leftOut` names features whose screens stay out; the first build sets it for all. */
export async function buildBundle(
  platform: Platform,
  {
    entry = appEntry,
    minify = false,
    isDebug = false,
    folder = join(root, 'build/phone'),
    ...options
  }: BuildOptions = {},
) {
  users++
  metro ??= startMetro(options)
  const running = metro
  try {
    const { server, idOf, graphs } = await running
    const Server = server.constructor as typeof MetroServer
    const { code } = await server.build({
      ...Server.DEFAULT_BUNDLE_OPTIONS,
      entryFile: entry,
      platform,
      minify,
      dev: isDebug,
    })
    const name = entry === appEntry ? 'app' : parse(entry).name
    const file = join(folder, `${name}.${platform}${minify ? '.min' : ''}${isDebug ? '.debug' : ''}.js`)
    await mkdir(dirname(file), { recursive: true })
    await writeFile(file, code)
    const graph = graphs.get(`${platform} ${join(root, entry)}`)
    if (!graph) throw new Error(`Metro has no graph of ${entry}`)
    const own = [...graph.dependencies.values()].filter(({ path }) => path.startsWith(join(root, 'app')))
    const used = new Set(
      own.flatMap(({ path, dependencies }) => [
        path,
        ...[...dependencies.values()].flatMap(need => ('absolutePath' in need ? need.absolutePath : [])),
      ]),
    )
    moduleIds.set(file, new Map([...used].map(path => [relative(root, path), idOf(path)])))
    return file
  } finally {
    users--
    if (users === 0) {
      metro = undefined
      await (await running).server.end()
    }
  }
}
