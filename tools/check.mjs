// All checks of the project: `npm test`. Each prints its own words when it has ended; one that fails, fails all.
import { spawn } from 'node:child_process'

// The checks of one round run side by side. Screens, phones and journeys each fill all processors by themselves: together
// they are hardly faster, and a page that gets no turn looks like an app that doesn't answer.
const rounds = [
  { 'format and lint': 'biome check --error-on-warnings .', types: 'tsc -p .', screens: 'vitest run --reporter=dot' },
  { phones: 'node tools/phone/check.mjs' },
  { journeys: 'playwright test' },
]

const { FORCE_COLOR, ...env } = process.env
const run = ([name, command]) =>
  new Promise(done => {
    const started = Date.now()
    const words = []
    const child = spawn(command, { shell: true, env: { ...env, NO_COLOR: '1' } })
    child.stdout.on('data', piece => words.push(piece))
    child.stderr.on('data', piece => words.push(piece))
    // A check that the system has killed has no code at all.
    child.on('close', code => {
      const isGood = code === 0
      const seconds = ((Date.now() - started) / 1000).toFixed(0)
      console.log(`\n${isGood ? '✓' : '✗'} ${name} (${seconds} s)\n${Buffer.concat(words).toString().trim()}`)
      done({ name, isGood })
    })
  })

const ended = []
for (const checks of rounds) ended.push(...(await Promise.all(Object.entries(checks).map(run))))
const failed = ended.filter(check => !check.isGood)
console.log(failed.length ? `\n✗ ${failed.map(check => check.name).join(', ')}` : '\n✓ all checks')
process.exitCode = failed.length ? 1 : 0
