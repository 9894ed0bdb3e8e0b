// The process in which the bench's phones run. bench.ts starts it and sends it the bundles.
import { once } from 'node:events'
import type { Figure, Setup } from './measure.ts'
import { answer, chat, form, list, track, upload } from './screens.ts'
import { size, start, why } from './start.ts'

const all: Record<string, (setup: Setup) => Promise<Figure[]>> = {
  start,
  size,
  list,
  form,
  chat,
  answer,
  track,
  upload,
}

function rowOf({ name, unit, value, yardstick, ratio, aim }: Figure) {
  if (!(value > 0)) throw new Error(`Nothing was measured for "${name}"`)
  const amount = (number?: number) => (number === undefined ? '' : `${number.toPrecision(3)} ${unit}`)
  const verdict = aim && `${aim} ${ratio ? '×' : unit} ${(ratio ?? value) <= aim ? 'met' : 'MISSED'}`
  return line(name, amount(value), amount(yardstick), ratio ? `${ratio.toFixed(2)} ×` : '', verdict || '')
}
const line = (name: string, value: string, yardstick: string, ratio: string, aim: string) =>
  `${name.padEnd(48)}${value.padStart(10)}${yardstick.padStart(11)}${ratio.padStart(9)}   ${aim}`

const [setup] = (await once(process, 'message')) as [Setup]
const wanted = process.argv.length > 2 ? process.argv.slice(2) : Object.keys(all)
if (wanted.includes('why')) await why(setup)
else {
  const unknown = wanted.find(name => !(name in all))
  if (unknown) throw new Error(`"${unknown}" is none of ${Object.keys(all).join(', ')}, why`)
  console.log("Times are the processor time of the phone's script.\n")
  console.log(line('', 'measured', 'yardstick', 'ratio', 'aim'))
  for (const name of wanted) for (const figure of await all[name](setup)) console.log(rowOf(figure))
}
// Connections that are kept alive would hold the process.
process.exit()
