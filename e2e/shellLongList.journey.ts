import { expect, test } from './journey.ts'

test('A long list goes on page by page, asks again for one that got lost, and shows what was found from the top', async ({
  user,
}) => {
  const { page } = user
  const pages: number[] = []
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
  const scrollUntil = async (isThere: () => boolean | Promise<boolean>) => {
    for (const end = Date.now() + 30000; Date.now() < end && !(await isThere()); ) {
      await page.mouse.wheel(0, 400)
      await page.waitForTimeout(50)
    }
  }
  await scrollUntil(async () => (await user.texts()).includes('点击重新加载'))
  await user.press('点击重新加载')
  await scrollUntil(() => pages.length === 4)
  expect(pages).toEqual([0, 1, 1, 2])
  expect(await first()).not.toBe(newest)
  await user.press('搜索')
  await user.type('请输入关键字', '审批')
  await page.keyboard.press('Enter')
  await user.settled()
  expect(await first()).toBe(newest)
  // The browser logs the failed request.
  user.allowErrors(/ERR_FAILED/)
})
