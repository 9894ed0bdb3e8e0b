import { mkdir, mkdtemp, rm } from 'node:fs/promises'
import { resolve } from 'node:path'
import { build, createServer, preview } from 'vite'

/** The running preview, else one started for the caller alone: `close` ends only that. */
export async function openPreview() {
  const running = `http://localhost:${process.env.PORT || 5173}/`
  const page = await fetch(running).then(
    answer => answer.text(),
    () => '',
  )
  if (page.includes('<title>岚雀OA</title>')) return { address: running, close: async () => {} }
  // Others change files at this moment. They show the next time.
  const server = await createServer({ logLevel: 'error', server: { ...anyPort, hmr: false, watch: null } })
  await server.listen()
  return { address: server.resolvedUrls.local[0], close: () => server.close() }
}

/** The app as it is at this moment, built whole and served with an office of its own. Later changes don't reach it. */
export async function openBuiltPreview() {
  await mkdir('build', { recursive: true })
  const outDir = resolve(await mkdtemp('build/preview-'))
  const close = async server => {
    await server?.close()
    await rm(outDir, { recursive: true, force: true })
  }
  try {
    await build({ logLevel: 'error', build: { outDir } })
    const server = await preview({ logLevel: 'error', build: { outDir }, preview: anyPort })
    return { address: server.resolvedUrls.local[0], close: () => close(server) }
  } catch (error) {
    await close()
    throw error
  }
}

const anyPort = { port: 0, host: 'localhost' }
