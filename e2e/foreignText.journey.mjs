import { deepEqual, equal, ok } from 'node:assert/strict'
import { openBlock } from './steps.mjs'

export const name =
  'A text by other people runs no script, sends no form and leads nowhere; its links open outside, its tables move sideways'

export async function run(page) {
  const context = page.context()
  const stolen = []
  const opened = []
  context.on('page', other => opened.push(other))
  // Only what the browser lets out comes by here.
  await context.route('**/stolen*', route => {
    stolen.push(route.request().url())
    return route.fulfill({ body: '' })
  })
  await context.route('https://www.lanque.example/**', route => route.fulfill({ body: 'outside' }))
  await openBlock(page, 'HTML正文')
  const address = page.url()

  const frame = page.frameLocator('iframe[title="正文"]')
  for (const bait of ['点击领奖', '再次领奖', '重新登录']) await frame.getByText(bait).click()
  // Long enough for what would come by itself.
  await page.waitForTimeout(1000)
  deepEqual(stolen, [])
  equal(opened.length, 0)
  equal(page.url(), address)

  const [outside] = await Promise.all([page.waitForEvent('popup'), frame.getByText('使用帮助').click()])
  await outside.waitForURL('https://www.lanque.example/help')
  await frame.getByText('使用帮助').waitFor()

  const last = frame.getByText('分机')
  const isOut = async () => (await last.boundingBox()).x > page.viewportSize().width
  ok(await isOut())
  await page.mouse.move(100, (await last.boundingBox()).y)
  await page.mouse.wheel(900, 0)
  for (let tries = 0; tries < 40 && (await isOut()); tries++) await page.waitForTimeout(50)
  ok(!(await isOut()), 'The end of the table stays out of sight')

  // The browser tells of everything that it stopped.
  const others = page.errors.filter(error => !/Content Security Policy|sandboxed|none\.png|404/.test(error))
  page.errors.splice(0, Infinity, ...others)
}
