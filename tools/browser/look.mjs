// Takes a picture of a screen at phone size and says what stands on it:
//
//   npm run look -- LeaveDetailPage '{"approvalId":"12"}' --press 同意 --type "请输入意见=好" --out build/look/agreed.png
//
// --as <account>      signed in as this one, "none" for signed out (default: the first organisation account)
// --press 文字         presses a text, or the label of a picture; "删除#2" is the second one of that name
// --type "占位符=文字"  fills a field, found by its placeholder or the text before it
// --full              the whole length of a scrolling screen
// --width 375, --wait 500 (milliseconds more before the picture), --out file.png
//
// Presses and inputs happen in the order given. A running preview is used when there is one.
import { mkdir } from 'node:fs/promises'
import { dirname } from 'node:path'
import { parseArgs } from 'node:util'
import { openBrowser, openPage } from './browser.mjs'
import { openPreview } from './preview.mjs'
import { userOf } from './user.mjs'

const { values, positionals, tokens } = parseArgs({
  allowPositionals: true,
  tokens: true,
  options: {
    as: { type: 'string', default: '' },
    width: { type: 'string', default: '375' },
    full: { type: 'boolean' },
    press: { type: 'string', multiple: true },
    type: { type: 'string', multiple: true },
    wait: { type: 'string', default: '0' },
    out: { type: 'string' },
  },
})
const [route, params = '{}'] = positionals
if (!route || !isJson(params)) {
  console.error('Which screen? npm run look -- <RouteName> [params as JSON] [--as account] [--press text] ...')
  process.exit(1)
}
const out = values.out ?? `build/look/${route}.png`

const [preview, browser] = await Promise.all([openPreview(), openBrowser()])
try {
  const page = await openPage(browser, {
    width: Number(values.width),
    address: preview.address,
    query: { route, params, as: values.as },
  })
  const user = userOf(page, 5000)
  try {
    await firstScreen(page)
    await page.settled()
    for (const { name, value } of tokens) {
      if (name === 'press') await user.press(value)
      else if (name === 'type') await user.type(...value.split(/=(.*)/s))
      else continue
      await page.settled()
    }
  } catch (error) {
    console.error(`${error.message}\n`)
    process.exitCode = 1
  }
  await page.waitForTimeout(Number(values.wait))
  if (values.full) await stretch(page)
  await mkdir(dirname(out), { recursive: true })
  await page.screenshot({ path: out })
  console.log([out, ...(await user.texts())].join('\n'))
  if (page.errors.length) {
    console.error(['', 'Errors in the page:', ...page.errors].join('\n'))
    process.exitCode = 1
  }
} finally {
  await Promise.all([browser.close(), preview.close()])
}

function isJson(text) {
  try {
    return !!JSON.parse(text)
  } catch {
    return false
  }
}

/** A preview that restarts at this moment, because somebody changed its settings, loses a page's files: then once more. */
async function firstScreen(page) {
  const isLost = error => /dynamically imported module|Outdated Optimize Dep/.test(error)
  let tries = 3
  // Twenty seconds, or four once there are errors.
  for (let patience = 400; patience > 0; patience -= page.errors.length ? 5 : 1) {
    if (await page.evaluate(() => window.ready === true)) return
    await page.waitForTimeout(50)
    if (!page.errors.some(isLost) || !--tries) continue
    await page.waitForTimeout(1000)
    page.errors.length = 0
    await page.reload()
  }
  throw new Error('The first screen did not come up')
}

/** A screen scrolls within itself, so the whole of it shows only on a longer phone. New rows may come with the length. */
async function stretch(page) {
  for (let round = 0; round < 4; round++) {
    const hidden = await page.evaluate(() =>
      Math.max(
        0,
        ...[...document.querySelectorAll('*')]
          .filter(element => /auto|scroll/.test(getComputedStyle(element).overflowY) && element.checkVisibility())
          .map(element => element.scrollHeight - element.clientHeight),
      ),
    )
    const { width, height } = page.viewportSize()
    if (!hidden || height > 6000) return
    await page.setViewportSize({ width, height: height + hidden })
    await page.settled()
  }
}
