import { expect, test } from './journey.ts'

test('The last of more notice categories than the screen holds can be chosen', async ({ user }) => {
  const { page } = user
  const data = Array.from({ length: 30 }, (_, i) => ({ id: i + 1, categoryName: `第${i + 1}类` }))
  await page.route('**/v1/Notices/GetCategoryNameList', route => route.fulfill({ json: { status: 1, data } }))
  await user.open({ route: 'NoticePage' })
  await user.sees('节假日值班安排')
  await user.press('筛选')
  await user.press('第30类')
  await user.sees('已选择分类："第30类"')
  await user.sees('当前数据为空哦')
  expect(user.sent('v1/Notices/GetNoticeList').at(-1).categoryId).toBe(30)
})
