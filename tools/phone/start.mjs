// node start.mjs <package> <platform> <text> [why]: prints the milliseconds from the start of the package until the text
// stands on the screen, with `why` the parts that the app evaluated in that time. The first start of a package leaves it
// compiled for the next, as it comes onto a phone.
import { readFile, writeFile } from 'node:fs/promises'
import { startPhone } from './host.mjs'

const [file, platform, text, why] = process.argv.slice(2)
const compiled = await readFile(`${file}.compiled`).catch(() => undefined)
// Node loads its own network code at the first request.
await fetch('data:,')
const used = why && new Map()
const phone = startPhone(file, { platform, compiled, props: { baseUrl: 'http://127.0.0.1:9/' }, used })
await phone.waitFor(text, 20000)
console.log(why ? JSON.stringify([...used]) : phone.age())
if (!compiled) await writeFile(`${file}.compiled`, phone.compile())
phone.stop()
