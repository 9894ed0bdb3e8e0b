import { expect, test, vi } from 'vitest'
import { openScreen, startApp } from '../../../../test/app'

const ok = (data: unknown) => ({ status: 1, message: '', data })

const saving = 'v1/utils/SetCommonDictCode'

const functions = (n: number) => Array.from({ length: n }, (_, i) => ({ id: `${i}`, moduleName: `功能${i}` }))
/** Opens the settings for a layout with `chosen` of 14 functions. The first two functions are in two groups. */
const withChosen = (chosen: unknown) =>
  openScreen('WorkbenchSettingsPage', undefined, {
    answers: {
      'v1/utils/GetCommonDictCode': () => ok({ dictValue: JSON.stringify({ commonFunctionsView: chosen }) }),
      'User/GetCurrentUserModuleTreeV2': () =>
        ok([{ children: functions(14) }, { children: functions(2) }, { children: null }]),
    },
  })

const saved = (app: Awaited<ReturnType<typeof startApp>>) => JSON.parse(app.sent(saving).at(-1)?.value ?? '{}')
const marks = () =>
  [...document.querySelectorAll('[role=checkbox]')].map(box => box.getAttribute('aria-checked') === 'true')

test('the workbench shows the saved layout', async () => {
  const app = await startApp({ as: 'staff' })
  await app.sees('需求池')
  app.push('WorkbenchSettingsPage')
  await app.press('背景色3')
  await app.press('布局')
  await app.press('上移快捷发布')
  await app.press('上移快捷发布')
  await app.press('快捷操作')
  vi.useFakeTimers({ toFake: ['Date'] })
  // Quick taps follow a row up. The second tap of a double tap falls on the row that has come down.
  await app.doubleTap('上移提需求', '上移提需求')
  await app.secondTap('上移发起审批')
  vi.useRealTimers()
  // Every edit shows at once in the preview.
  expect(app.texts().filter(text => ['待办事项', '提需求', '提bug'].includes(text))).toEqual([
    '提需求',
    '待办事项',
    '提需求',
    '提bug',
  ])
  await app.press('提交')
  await app.sees('保存成功')
  await app.isGone('工作台设置')

  const [{ value, ...entry }] = app.sent(saving)
  expect(entry).toEqual({ dictType: 90, tag: 'lq_oa_app_user_workbenches' })
  const layout = JSON.parse(value)
  expect(Object.keys(layout)).toEqual(['themeColor', 'themeContainer', 'commonFunctionsView', 'quickActions'])
  expect(layout.themeColor).toBe('#F0B58B')
  expect(layout.commonFunctionsView).toHaveLength(8)
  const order = ['填写日报', '提需求', '发起审批', '提bug', '待办事项', '常用功能']
  await app.until(
    () => String(app.texts().filter(text => order.includes(text))) === '填写日报,提需求,发起审批,待办事项,常用功能',
    'the new order',
  )
})

test('a layout that was not saved is dropped', async () => {
  const app = await startApp({ as: 'staff' })
  await app.sees('需求池')
  app.push('WorkbenchSettingsPage')
  await app.press('背景色3')
  await app.press('返回')
  await app.isGone('工作台设置')
  app.push('WorkbenchSettingsPage')
  await app.press('提交')
  await app.sees('保存成功')
  expect(saved(app).themeColor).toBe('#E0E3FF')
})

test('4 to 12 common functions can be selected, each once even if it is in several groups', async () => {
  const app = await withChosen(functions(4))
  await app.press('常用功能#2')
  await app.sees('功能13')
  await app.press('功能1#2')
  await app.sees('至少选择4个')
  for (let i = 4; i < 12; i++) await app.press(`功能${i}`)
  await app.press('功能13')
  await app.sees('最多选择12个')
  expect(marks()).toEqual([...Array(12).fill(true), false, false, true, true])

  // This deselects its other row, too. A new selection comes last.
  await app.press('功能0#3')
  await app.press('功能13')
  expect(marks()).toEqual([false, ...Array(11).fill(true), false, true, false, true])
  await app.press('提交')
  await app.until(() => app.sent(saving).length === 1, 'the layout to be saved')
  expect(saved(app).commonFunctionsView.map(({ id }: { id: string }) => Number(id))).toEqual([
    1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 13,
  ])
})

test('a user without a selection starts with a single function', async () => {
  const app = await withChosen('')
  await app.press('常用功能#2')
  await app.press('功能5')
  await app.press('预览')
  await app.sees('设置常用功能（限 4 ~ 12 个内）')
  // Its first two matches are in the previews.
  await app.press('功能5#3')
  await app.sees('至少选择4个')
  await app.press('提交')
  await app.until(() => app.sent(saving).length === 1, 'the layout to be saved')
  expect(saved(app).commonFunctionsView).toEqual([functions(6)[5]])
})

test.each<[string, () => { status: number; message: string; data: null } | Error]>([
  ['网络异常', () => new Error('offline')],
  ['保存失败', () => ({ status: 0, message: '保存失败', data: null })],
])('a save that fails says "%s" and keeps every edit', async (message, answer) => {
  let isDown = true
  const app = await openScreen('WorkbenchSettingsPage', undefined, {
    answers: { [saving]: () => (isDown ? answer() : undefined) },
  })
  await app.press('背景色2')
  await app.press('提交')
  await app.sees(message)
  isDown = false
  await app.press('提交')
  await app.isGone('工作台设置')
  expect(saved(app).themeColor).toBe('#70ACF7')
})

test('a layout that failed to load is not overwritten', async () => {
  let isDown = true
  const app = await openScreen('WorkbenchSettingsPage', undefined, {
    answers: { 'v1/utils/GetCommonDictCode': () => (isDown ? new Error('offline') : undefined) },
  })
  await app.sees('点我重试')
  expect(app.shows('提交')).toBe(false)
  isDown = false
  await app.press('点我重试')
  await app.press('提交')
  await app.isGone('工作台设置')
  expect(saved(app).commonFunctionsView).toHaveLength(8)
})
