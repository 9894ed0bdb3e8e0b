import type { Page } from '@playwright/test'
import { phone } from '../tools/browser/user.ts'
import { expect, test } from './journey.ts'

test('A text by other people runs no script, sends no form and leads nowhere; its links open outside, its tables move sideways', async ({
  visitor,
}) => {
  const { page } = visitor
  const context = page.context()
  const stolen: string[] = []
  const opened: Page[] = []
  context.on('page', other => opened.push(other))
  // Only requests that the browser allows get here.
  await context.route('**/stolen*', route => {
    stolen.push(route.request().url())
    return route.fulfill({ body: '' })
  })
  await context.route('https://www.lanque.example/**', route => route.fulfill({ body: 'outside' }))
  await visitor.open({ route: 'Blocks', params: { only: 'HTML正文' } })
  const address = page.url()

  const frame = page.frameLocator('iframe[title="正文"]')
  const baits = ['点击领奖', '再次领奖', '重新登录', '中奖名单'].map(text => frame.getByText(text))
  for (const bait of [...baits, frame.getByLabel('奖品')]) await bait.click()
  // Without `force` Playwright asks the form for its `closest`, which is a field.
  await frame.getByText('领奖地址').click({ force: true })
  // Long enough for requests that need no press.
  await page.waitForTimeout(1000)
  expect(stolen).toEqual([])
  expect(opened.length).toBe(0)
  expect(page.url()).toBe(address)

  const [outside] = await Promise.all([page.waitForEvent('popup'), frame.getByText('使用帮助').click()])
  await outside.waitForURL('https://www.lanque.example/help')
  await frame.getByText('使用帮助').waitFor()

  const last = frame.getByText('分机')
  const corner = () => last.boundingBox().then(box => box ?? Promise.reject(new Error('The table is not shown')))
  const isOut = async () => (await corner()).x > phone.width
  expect(await isOut()).toBe(true)
  await page.mouse.move(100, (await corner()).y)
  await page.mouse.wheel(900, 0)
  await expect.poll(isOut, 'The end of the table comes into sight').toBe(false)

  // The browser logs everything that it blocked.
  visitor.allowErrors(/Content Security Policy|sandboxed|none\.png|404/)
})
