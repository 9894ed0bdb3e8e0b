import { deepEqual } from 'node:assert/strict'
import { signIn } from './steps.mjs'

export const name = 'A long list goes on page by page, and asks again for one that got lost'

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
  await page.mouse.move(180, 400)
  const scrollUntil = async isThere => {
    for (let turn = 0; turn < 100 && !(await isThere()); turn++) {
      await page.mouse.wheel(0, 400)
      await page.waitForTimeout(50)
    }
  }
  await scrollUntil(async () => (await user.texts()).includes('点击重新加载'))
  await user.press('点击重新加载')
  await scrollUntil(() => pages.length === 4)
  deepEqual(pages, [0, 1, 1, 2])
  // The browser tells of the lost request.
  page.errors.splice(0, Infinity, ...page.errors.filter(error => !error.includes('ERR_FAILED')))
}
