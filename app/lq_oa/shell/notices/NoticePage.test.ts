import { expect, test } from 'vitest'
import { openScreen } from '../../../../test/app'
import { emit } from '../../core/events'

const path = 'v1/Notices/GetNoticeList'

test('notices of one category stay until a refresh, which brings all back and says so', async () => {
  const app = await openScreen('NoticePage', {}, { home: true })
  const asked = () => app.sent(path)
  await app.until(() => asked().length === 2, 'the list and the workbench below')
  await app.sees('年度体检预约开始')
  await app.press('筛选')
  // Below two notices of that name.
  await app.press('人事任免#3')
  await app.sees('已选择分类："人事任免"')
  await app.isGone('节假日值班安排')
  expect(asked().at(-1)).toEqual({ sortOrder: 1, categoryId: 'c2', pageIndex: 0, pageSize: 10 })

  // Without the tip they stay as they are.
  await app.press('关闭提示')
  await app.isGone('已选择分类')
  expect(app.shows('节假日值班安排')).toBe(false)
  await app.press('筛选')
  await app.press('人事任免#5')
  await app.sees('已选择分类')

  const categories = app.sent('v1/Notices/GetCategoryNameList').length
  emit('change_company')
  await app.sees('节假日值班安排')
  expect(app.shows('已选择分类')).toBe(false)
  expect(asked().at(-1)).toEqual({ sortOrder: 1, pageIndex: 0, pageSize: 10 })
  expect(app.sent('v1/Notices/GetCategoryNameList')).toHaveLength(categories + 1)
})

test('the menu opens empty when the service has no categories and says "null"', async () => {
  const answers = { 'v1/Notices/GetCategoryNameList': () => ({ status: 1, message: '', data: 'null' }) }
  const app = await openScreen('NoticePage', {}, { answers })
  await app.sees('吴承宇任研发部技术总监')
  await app.press('筛选')
  await app.until(() => !!document.querySelector('[aria-modal]'), 'the menu')
  expect(app.shows('吴承宇任研发部技术总监')).toBe(true)
})

test('a retry loads the notices and their categories, and a failed refresh keeps them', async () => {
  let isLost = true
  const app = await openScreen('NoticePage', {}, { answers: { '*': () => (isLost ? new Error() : undefined) } })
  await app.sees('点我重试')
  isLost = false
  await app.press('点我重试')
  await app.sees('节假日值班安排')
  isLost = true
  await app.press('筛选')
  await app.press('人事任免#3')
  await app.sees('点我重试')
  isLost = false
  await app.press('点我重试')
  await app.sees('吴承宇任研发部技术总监')
  expect(app.shows('节假日值班安排')).toBe(false)
  isLost = true
  const before = app.sent(path).length
  await app.pullDown()
  await app.until(() => app.sent(path).length > before, 'the refresh')
  await app.sees('点我重试')
  isLost = false
  await app.press('点我重试')
  await app.sees('节假日值班安排')
  isLost = true
  await app.pullDown()
  await app.until(() => app.sent(path).length === before + 3, 'the refresh')
  await app.answered()
  expect(['节假日值班安排', '点我重试'].filter(app.shows)).toEqual(['节假日值班安排'])
})

test('a personal account has none of the notices of the company', async () => {
  const app = await openScreen('NoticePage', {}, { as: 'personal' })
  await app.sees('当前数据为空哦')
  expect(app.shows('节假日值班安排')).toBe(false)
})

test('a notice shows its HTML in a sandboxed frame, and opens its files', async () => {
  const app = await openScreen('NoticePage')
  await app.press('节假日值班安排')
  await app.sees('值班安排.png')
  expect(app.sent('v1/Notices/GetNotice')).toEqual([{ noticeId: 'n1' }])
  const frame = document.querySelector('iframe')
  expect(frame?.srcdoc).toContain('法定节假日期间实行轮流值班')
  expect(frame?.getAttribute('sandbox')).toBe('allow-scripts')
  for (const [button, viewer] of [
    ['打开', 'ImageShow'],
    ['打开#2', 'WebViewPage'],
  ]) {
    await app.press(button)
    await app.until(() => app.route().name === viewer, viewer)
    await app.back()
    await app.sees('附件')
  }
})
