// Builds script packages for phones. Builds that are started side by side share one Metro, and all of them its cache.
//
//   const [android, ios] = await Promise.all(['android', 'ios'].map(platform => buildPackage(platform)))
import { mkdir, writeFile } from 'node:fs/promises'
import { dirname, join, parse, relative, resolve } from 'node:path'
import { fileURLToPath } from 'node:url'
import { loadConfig, type ReadOnlyGraph, runMetro } from 'metro'
import type MetroServer from 'metro/private/Server'
import type { Platform } from './device.ts'

export const root = resolve(dirname(fileURLToPath(import.meta.url)), '../..')
const appEntry = 'app/lq_oa/index.ts'

/** The number of each file in a package, by its path. */
export type Parts = Map<string, number>

export interface BuildOptions {
  entry?: string
  minify?: boolean
  /** With React's development build, which tells more faults. */
  isDebug?: boolean
  folder?: string
  maxWorkers?: number
  leftOut?: string[]
}

const parts = new Map<string, Parts>()

/** The app's own files in a package and what they import, each with its number there. */
export const partsOf = (file: string): Parts => parts.get(file) ?? new Map()

/** The number of a file of app/lq_oa, for `phone.evaluate`. */
export function partNamed(parts: Parts, path: string) {
  const part = parts.get(join('app/lq_oa', path))
  if (part === undefined) throw new Error(`${path} isn't in the package`)
  return part
}

let metro: ReturnType<typeof startMetro> | undefined
let users = 0

async function startMetro({ maxWorkers, leftOut = [] }: BuildOptions) {
  // Its workers start the way this process did: after `node -e` each would run that text again, and so on without end.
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
export async function buildPackage(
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
      own.flatMap(part => [
        part.path,
        ...[...part.dependencies.values()].flatMap(need => ('absolutePath' in need ? need.absolutePath : [])),
      ]),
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
