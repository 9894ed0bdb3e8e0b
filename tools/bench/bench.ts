// npm run bench: what the app's start and its heaviest screens cost on a phone, each beside its yardstick and its aim.
// `npm run bench -- list chat` measures only those, `npm run bench -- why` says what the two starts evaluate.
import { fork } from 'node:child_process'
import { once } from 'node:events'
import { join } from 'node:path'
import { buildBundle, moduleIdsOf, root } from '../phone/build.ts'
import type { Platform } from '../phone/device.ts'
import type { Setup } from './measure.ts'
import { serveOffice } from './office.ts'

const folder = join(root, 'build/bench')

async function build(platform: Platform) {
  const [app, floor, tabs, empty] = await Promise.all(
    [undefined, 'tools/bench/floor.tsx', 'tools/bench/tabs.tsx', 'tools/bench/empty.tsx'].map(entry =>
      buildBundle(platform, { entry, minify: true, folder }),
    ),
  )
  return { app, floor, tabs, empty, moduleIds: moduleIdsOf(app) }
}

const [android, ios, office] = await Promise.all([build('android'), build('ios'), serveOffice()])

// The phones get a process of their own. It interprets their code, as Hermes does, and has no threads in the background,
// so that its processor time is the script's alone. Garbage is collected between the measurements.
const engineFlags = ['--no-opt', '--no-sparkplug', '--no-flush-bytecode', '--single-threaded', '--random-seed=1']
const phones = fork(join(root, 'tools/bench/runner.ts'), process.argv.slice(2), {
  execArgv: ['--import=tsx', '--expose-gc', '--min-semi-space-size=64', '--max-semi-space-size=64', ...engineFlags],
  serialization: 'advanced',
})
phones.send({ bundles: { android, ios }, baseUrl: office.baseUrl } satisfies Setup)
const [code] = await once(phones, 'exit')
office.close()
process.exitCode = code ?? 1
