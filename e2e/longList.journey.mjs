import { deepEqual, equal, notEqual } from 'node:assert/strict'
import { signIn } from './steps.mjs'

export const name =
  'A long list goes on page by page, asks again for one that got lost, and shows what was found from the top'

export async function run(page, user) {
  await signIn(user)
  const pages = []
  await page.route('**/v1/Message/GetMessageList', route => {
    const { pageIndex } = route.request().postDataJSON()
    pages.push(pageIndex)
    return pages.length === 2 ? route.abort() : route.continue()
  })
  await user.press('消息')
  await user.sees('您有一条待审批的申请')
  const first = async () => (await user.texts()).find(text => /^\d\d月\d\d日/.test(text))
  const newest = await first()
  await page.mouse.move(180, 400)
  const scrollUntil = async isThere => {
    for (const end = Date.now() + 30000; Date.now() < end && !(await isThere()); ) {
      await page.mouse.wheel(0, 400)
      await page.waitForTimeout(50)
    }
  }
  await scrollUntil(async () => (await user.texts()).includes('点击重新加载'))
  await user.press('点击重新加载')
  await scrollUntil(() => pages.length === 4)
  deepEqual(pages, [0, 1, 1, 2])
  notEqual(await first(), newest)
  await user.press('搜索')
  await user.type('请输入关键字', '审批')
  await page.keyboard.press('Enter')
  await page.settled()
  equal(await first(), newest)
  // The browser tells of the lost request.
  page.errors.splice(0, Infinity, ...page.errors.filter(error => !error.includes('ERR_FAILED')))
}
