import { expect, test } from 'vitest'
import { openScreen } from '../../../../test/app'
import { emit } from '../../core/events'
import type { RouteName } from '../../core/navigation/routes'

const applyInfo = 'v1/ApprovalApply/GetApplyInfo'

test.each<[RouteName, string, number[], string, boolean]>([
  ['MyApplyPage', 'GetApprovalApplyList', [11, 0, 1, 2, 3], '审批中', false],
  ['WaitingMeApprovalPage', 'GetApprovalList', [11, 6, 1, 2], '待我审批', true],
  ['CopyForMePage', 'GetApprovalCopyToList', [0, 1, 2], '审批中', true],
  ['CompletedApprovalPage', 'GetApprovalList', [1, 2], '同意', true],
])('%s asks for the first page of every tab', async (route, path, states, shown, closesHostPage) => {
  const app = await openScreen(route, {}, { os: 'ios' })
  const sent = () => app.sent(`v1/ApprovalApply/${path}`)
  await app.until(() => sent().length >= states.length, 'all lists')
  const pager = { pageIndex: 0, pageSize: 10, sortField: '', sortOrder: 1 }
  expect(sent()).toEqual(states.map(status => ({ status, userIds: [], typeId: '', pager })))
  const chosen = [...document.querySelectorAll('[role="tab"][aria-selected="true"]')]
  expect(chosen.map(tab => tab.textContent)).toContain(shown)
  expect(app.host.calls.some(({ args: [page] }) => (page as { name?: string })?.name === 'closeActivity')).toBe(
    closesHostPage,
  )
})

test('a search filters the shown list only, and a decision elsewhere reloads each list with its own', async () => {
  const app = await openScreen('WaitingMeApprovalPage')
  const sent = () => app.sent('v1/ApprovalApply/GetApprovalList').map(({ status, keyWord }) => [status, keyWord])
  await app.sees('人事-请假申请')
  const field = document.querySelector('input') as HTMLInputElement
  const submit = () => field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }))

  await app.type('请输入关键字', '请假')
  expect(sent()).toHaveLength(4)
  submit()
  await app.isGone('人事-外出申请')
  await app.press('全部')
  await app.sees('人事-外出申请')
  expect(field.value).toBe('')
  expect(sent().slice(4)).toEqual([
    [6, '请假'],
    [11, undefined],
  ])

  emit('refresh_approval_list')
  await app.until(() => sent().length === 10, 'all lists again')
  expect(sent().slice(6)).toEqual([
    [11, undefined],
    [6, '请假'],
    [1, undefined],
    [2, undefined],
  ])
})

test('a row opens its own application for its box, also when the record lacks most fields', async () => {
  const list = [
    { id: 7, applyUser: null, approvalStatus: 4, contentList: [null, { key: '事由' }, { key: '金额', value: '9' }] },
    { id: 8, contentList: 'x' },
    { id: 9, typeName: null, processName: null, controlName: null, createTime: null, contentList: null },
  ]
  const app = await openScreen(
    'WaitingMeApprovalPage',
    {},
    {
      answers: { 'v1/ApprovalApply/GetApprovalList': () => ({ status: 1, message: '', data: { list } }) },
    },
  )
  await app.sees('已删除')
  for (const words of ['无', '由提交', '事由：']) expect(app.texts()).toContain(words)
  expect(app.texts().join()).not.toMatch(/null|undefined/)
  await app.press('已删除')
  await app.until(() => app.sent(applyInfo).length > 0, 'the application')
  expect(app.sent(applyInfo)).toEqual([{ id: '7' }])
})

test('an application comes back from the recycle bin once, and stays there when that is refused', async () => {
  let isRefused = true
  const app = await openScreen(
    'ArchivePage',
    {},
    {
      answers: {
        'v1/ApprovalApply/RestoreApply': () =>
          isRefused ? { status: 0, message: '流程已停用', data: null } : undefined,
      },
    },
  )
  const restored = () => app.sent('v1/ApprovalApply/RestoreApply')
  await app.press('回收站')
  await app.press('还原')
  await app.sees('流程已停用')
  const { id } = restored()[0]
  const rows = () => app.texts().filter(text => text === '还原').length
  const before = rows()

  isRefused = false
  const asked = app.sent('v1/ApprovalApply/GetRecycledList').length
  await Promise.all([app.press('还原'), app.press('还原')])
  await app.until(() => rows() === before - 1, 'the row to go')
  expect(restored()).toEqual([{ id }, { id }])
  expect(app.sent('v1/ApprovalApply/GetRecycledList')).toHaveLength(asked + 1)
  expect(app.sent(applyInfo)).toEqual([])
})

test('a second application can be restored before the response for the first', async () => {
  const list = [1, 2].map(id => ({ id, applyUser: `申请人${id}` }))
  const answers = {
    'v1/ApprovalApply/GetRecycledList': () => ({ status: 1, message: '', data: { list } }),
    'v1/ApprovalApply/RestoreApply': () => new Promise<undefined>(() => {}),
  }
  const app = await openScreen('ArchivePage', {}, { answers })
  await app.press('回收站')
  for (const button of ['还原', '还原', '还原#2']) await app.press(button)
  expect(app.sent('v1/ApprovalApply/RestoreApply')).toEqual([{ id: '1' }, { id: '2' }])
})
