import { expect, test } from 'vitest'
import { ok } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'

const groups = 'v1/ApprovalApply/GetApprovalProcessList'
const common = 'v1/ApprovalApply/GetApprovalProcessOftenList'
const edit = 'v1/ApprovalApply/EditApprovalProcessOften'

test('a search narrows the groups but not the common processes; a card opens its form', async () => {
  const app = await openScreen('NewApprovalListPage')
  await app.sees('用车申请')
  await app.search('报销')
  await app.isGone('用车申请')
  expect(['请假申请', '差旅报销'].map(app.shows)).toEqual([true, true])
  await app.type('请输入关键字', '')
  await app.press('用车申请')
  expect(await app.isOn('NewApprovalDetailPage')).toEqual({ processId: 'car' })
  expect(app.sent(groups).map(({ keyWord }) => keyWord)).toEqual(['', '报销', ''])
})

test('common processes are saved in the chosen order, and never as an empty list', async () => {
  const app = await openScreen('NewApprovalListPage')
  await app.sees('用车申请')
  await app.type('请输入关键字', '申请')
  await app.press('自定义常用')
  const dialog = app.within('常用流程自定义')
  const tap = async (...texts: string[]) => {
    for (const text of texts) {
      await dialog.press(text)
      await app.answered()
    }
  }
  await tap('请假申请', '考勤', '补卡申请', '财务', '费用报销', '确定')
  await app.sees('请选择流程')
  await tap('差旅报销', '人事', '外出申请', '确定')
  await app.isGone('常用流程自定义')
  await app.isGone('费用报销')
  expect(app.sent(edit)).toEqual([{ idList: ['travel', 'out'] }])
  expect(app.sent(groups).at(-1)).toEqual({ keyWord: '申请', typeId: '' })
  expect(app.shows('差旅报销')).toBe(true)
})

test.each([
  ['fail', () => new Error('offline')],
  ['are none', () => ok({ list: [] })],
])('the groups show when the common processes %s', async (_how, respond) => {
  const app = await openScreen('NewApprovalListPage', {}, { answers: { [common]: respond } })
  await app.sees('用车申请')
  expect(app.shows('常用流程')).toBe(false)
})

test('without any response the list offers to try again', async () => {
  let isOffline = true
  const app = await openScreen(
    'NewApprovalListPage',
    {},
    { answers: { '*': () => (isOffline ? new Error('offline') : undefined) } },
  )
  await app.sees('点我重试')
  isOffline = false
  await app.press('点我重试')
  await app.sees('用车申请')
})

test('the older list puts the common processes first', async () => {
  const app = await openScreen('NewApprovalListPage_Deprecated')
  await app.sees('常用流程')
  expect(app.texts().filter(text => ['新建审批', '常用流程', '人事'].includes(text))).toEqual([
    '新建审批',
    '常用流程',
    '人事',
  ])
  expect(app.sent(groups)).toEqual([{ typeId: '' }])
})

test('a failed request for the groups is reported after a search, but not at the opening', async () => {
  const app = await openScreen('NewApprovalListPage', {}, { answers: { [groups]: () => new Error('offline') } })
  await app.sees('常用流程')
  await app.until(() => app.sent(groups).length > 0, 'the request for the groups')
  await app.answered()
  expect(app.shows('网络异常')).toBe(false)
  await app.search('报销')
  await app.sees('网络异常')
})
