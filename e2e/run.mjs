// A few journeys through the app in a real browser: `npm run e2e`, or `npm run e2e -- sign` for those with "sign" in their
// file's name. A journey is a file `*.journey.mjs` that exports its `name` and `run(page, user)`; what `user` can do stands
// in tools/browser/user.mjs. Each has a phone and an office of its own. One that fails leaves a picture in build/e2e/.
import { mkdir, readdir } from 'node:fs/promises'
import { availableParallelism } from 'node:os'
import { openBrowser, openPage } from '../tools/browser/browser.mjs'
import { openBuiltPreview } from '../tools/browser/preview.mjs'
import { userOf } from '../tools/browser/user.mjs'

const files = (await readdir(import.meta.dirname)).filter(
  file => file.endsWith('.journey.mjs') && file.includes(process.argv[2] ?? ''),
)
if (!files.length) throw new Error('No such journey')

// A journey keeps two processors busy. With more at once, a toast is gone before its page gets a turn to be read.
const lanes = Math.min(files.length, Math.ceil(availableParallelism() / 2), 4)
const preview = await openBuiltPreview()
try {
  await Promise.all(Array.from({ length: lanes }, lane))
} finally {
  await preview.close()
}

async function lane() {
  const browser = await openBrowser()
  try {
    while (files.length) {
      await go(browser, files.shift())
      await Promise.all(browser.contexts().map(context => context.close()))
    }
  } finally {
    await browser.close()
  }
}

async function go(browser, file) {
  const { name, run } = await import(`./${file}`)
  const started = Date.now()
  const page = await openPage(browser, { address: preview.address, query: { company: file.split('.')[0] } })
  const user = userOf(page)
  try {
    await run(page, user)
    if (page.errors.length) throw new Error('Errors in the page')
    console.log(`✓ ${name} (${Date.now() - started} ms)`)
  } catch (error) {
    process.exitCode = 1
    const picture = `build/e2e/${file.replace('.journey.mjs', '.png')}`
    await mkdir('build/e2e', { recursive: true })
    await page.screenshot({ path: picture })
    const lines = [error.stack, ...page.errors, `On the screen (${picture}):`, ...(await user.texts())]
    console.error([`✗ ${name}`, ...lines.join('\n').split('\n')].join('\n    '))
  }
}
