// All checks of the project side by side: `npm test`. Each prints its own words when it has ended; one that fails, fails all.
import { spawn } from 'node:child_process'

const checks = {
  'format and lint': 'biome check --error-on-warnings .',
  types: 'tsc -p .',
  screens: 'vitest run --reporter=dot',
  phones: 'node tools/phone/check.mjs',
  journeys: 'node e2e/run.mjs',
}

const started = Date.now()
const run = ([name, command]) =>
  new Promise(done => {
    const words = []
    const child = spawn(command, { shell: true, env: { ...process.env, FORCE_COLOR: '0' } })
    child.stdout.on('data', piece => words.push(piece))
    child.stderr.on('data', piece => words.push(piece))
    child.on('close', code => {
      const seconds = ((Date.now() - started) / 1000).toFixed(0)
      console.log(`\n${code ? '✗' : '✓'} ${name} (${seconds} s)\n${Buffer.concat(words).toString().trim()}`)
      done({ name, code })
    })
  })

const failed = (await Promise.all(Object.entries(checks).map(run))).filter(check => check.code)
console.log(failed.length ? `\n✗ ${failed.map(check => check.name).join(', ')}` : '\n✓ all checks')
process.exit(failed.length ? 1 : 0)
