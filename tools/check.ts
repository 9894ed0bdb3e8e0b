// All checks of the project: `npm test`. Each prints its output when it has ended. If one fails, the run fails.
// `npm test -- crm` checks one folder of app/lq_oa: format, lint and screen tests, on two processors, and all types: a
// feature breaks by what it imports, and breaks those that import it.
import { spawn } from 'node:child_process'
import { existsSync, readdirSync } from 'node:fs'

/** Command lines by name. */
type Round = Record<string, string>

const types: Round = { types: 'tsc -p .', 'types on a phone': 'tsc -p app' }

// The checks of one round run side by side. Screens, phones and journeys each fill all processors by themselves: together
// they are hardly faster, and a page without processor time looks like an app that hangs.
const everything: Round[] = [
  {
    'format and lint': 'biome check --error-on-warnings .',
    ...types,
    screens: 'vitest run --reporter=dot',
  },
  { phones: 'tsx tools/phone/check.ts' },
  { journeys: 'playwright test' },
]

/** A feature's folder, and the files elsewhere whose names start with its name. */
function pathsOf(folder: string) {
  const feature = folder.split('/')[0]
  const plain = (name: string) => name.replace(/[_-]/g, '').toLowerCase()
  const others = readdirSync('app/lq_oa').filter(other => plain(other).length > plain(feature).length)
  const isOwn = (name: string) =>
    plain(name).startsWith(plain(feature)) && !others.some(other => plain(name).startsWith(plain(other)))
  const elsewhere = ['office', 'test/samples', 'e2e'].flatMap(place =>
    readdirSync(place)
      .filter(isOwn)
      .map(name => `${place}/${name}`),
  )
  return [`app/lq_oa/${folder}`, ...elsewhere]
}

function checksOf(folders: string[]): Round {
  const unknown = folders.find(folder => !/^[\w/]+$/.test(folder) || !existsSync(`app/lq_oa/${folder}`))
  if (unknown) {
    console.error(`"${unknown}" is no folder of app/lq_oa`)
    process.exit(1)
  }
  const paths = [...new Set(folders.flatMap(pathsOf))].map(path => (path.includes('.') ? path : `${path}/`))
  const tests = [...paths, ...['all', ...folders].map(folder => `test/routes/${folder.split('/')[0]}.test`)]
  return {
    'format and lint': `biome check --error-on-warnings ${paths.join(' ')}`,
    ...types,
    screens: `vitest run --reporter=dot --maxWorkers=2 ${tests.join(' ')}`,
  }
}

const { FORCE_COLOR, ...env } = process.env
const run = ([name, command]: [string, string]) =>
  new Promise<{ name: string; isGood: boolean }>(done => {
    const started = Date.now()
    const words: Buffer[] = []
    const child = spawn(command, { shell: true, env: { ...env, NO_COLOR: '1' } })
    child.stdout.on('data', piece => words.push(piece))
    child.stderr.on('data', piece => words.push(piece))
    // A check that the system has killed has no exit code.
    child.on('close', code => {
      const output = Buffer.concat(words).toString().trim()
      const isGood = code === 0
      const seconds = ((Date.now() - started) / 1000).toFixed(0)
      console.log(`\n${isGood ? '✓' : '✗'} ${name} (${seconds} s)\n${output}`)
      done({ name, isGood })
    })
  })

const folders = process.argv.slice(2).map(folder => folder.replace(/^app\/lq_oa\/|\/$/g, ''))
const ended = []
for (const checks of folders.length ? [checksOf(folders)] : everything)
  ended.push(...(await Promise.all(Object.entries(checks).map(run))))
const failed = ended.filter(check => !check.isGood)
console.log(
  failed.length
    ? `\n✗ ${failed.map(check => check.name).join(', ')}`
    : `\n✓ all checks${folders.length ? ` of ${folders.join(', ')}` : ''}`,
)
process.exitCode = failed.length ? 1 : 0
