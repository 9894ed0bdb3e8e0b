import { mkdtemp, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build, type Plugin, parseSync, preview } from 'vite'

/**
 * Builds the app as it is now and serves it on a free port, with an office of its own. Later changes to the files don't reach
 * it, and it shares no folder with another run. In development mode React also logs its warnings.
 */
export async function openPreview(mode: 'production' | 'development') {
  process.env.NODE_ENV = mode
  const outDir = await mkdtemp(join(tmpdir(), 'lanque-preview-'))
  const remove = () => rm(outDir, { recursive: true, force: true })
  try {
    await build({
      mode,
      logLevel: 'error',
      plugins: [brokenFilesThrow],
      build: { outDir, minify: false, reportCompressedSize: false, rolldownOptions: { shimMissingExports: true } },
    })
    const server = await preview({ logLevel: 'error', build: { outDir }, preview: { port: 0, host: 'localhost' } })
    const [address] = server.resolvedUrls?.local ?? []
    return { address, close: () => server.close().then(remove) }
  } catch (error) {
    await remove()
    throw error
  }
}

const missing = '\0missing:'

function throwing(message: string) {
  console.warn(message)
  return `throw new Error(${JSON.stringify(message)})\nexport {}`
}

/** A half-written file throws when it is loaded instead of failing the build, so screens that don't need it still open. */
const brokenFilesThrow: Plugin = {
  name: 'broken-files-throw',
  resolveId: {
    order: 'post',
    filter: { id: /^\.\.?\// },
    handler: (id, importer) => `${missing}${encodeURIComponent(`${importer} imports ${id}, which is not there`)}.js`,
  },
  load: {
    filter: { id: new RegExp(`^${missing}`) },
    handler: id => throwing(decodeURIComponent(id.slice(missing.length, -'.js'.length))),
  },
  transform: {
    order: 'pre',
    filter: { id: { include: /\.tsx?$/, exclude: /node_modules/ } },
    handler(code, id) {
      const [error] = parseSync(id, code).errors
      return error && throwing(`${id}: ${error.message}`)
    },
  },
}
