import { beforeEach, expect, test, vi } from 'vitest'
import { push } from '../../core/navigation/navigation'
import type { DemandPlan } from '../../demand/shared/records'
import { type CardKind, cardActions, grantedActions } from './planActions'

vi.mock('../../core/navigation/navigation', () => ({ push: vi.fn() }))
beforeEach(() => void vi.mocked(push).mockClear())

const plan = (stage: number | undefined, status: number | undefined, more?: object): DemandPlan => ({
  id: 'p1',
  planName: '列表',
  productId: 'product1',
  planStageName: { value: stage },
  demandPlanStatusName: { value: status },
  ...more,
})
const callback = () => {}
const unassigned = { planCount: 2, assignStatusName: { value: 0 } }

test.each<[DemandPlan, CardKind, string, string]>([
  [plan(3, 1), 'plan', '删除 编辑 开发排期', '指派 子任务'],
  [plan(3, 1), 'subTask', '删除 编辑 开发排期', '指派'],
  [plan(5, 2), 'plan', '关闭 变更时间 启动上线', '指派'],
  [plan(4, 3), 'plan', '指派 子任务 上报测试进度', ''],
  [plan(4, 3), 'subTask', '指派 上报测试进度', ''],
  [plan(1, 3), 'plan', '指派 上报需求进度', ''],
  [plan(undefined, 3), 'plan', '指派 上报进度', ''],
  [plan(1, 4, unassigned), 'plan', '关联任务(2) 指派工单', ''],
  [plan(5, 4, unassigned), 'plan', '关联任务(2)', ''],
  [plan(1, 4), 'plan', '关联任务(0)', ''],
  [plan(2, 4, unassigned), 'plan', '', ''],
  [plan(1, 5), 'plan', '', ''],
  [plan(1, undefined), 'plan', '', ''],
])('card %#: the bar and the menu follow status and stage', (itemDic, kind, bar, menu) => {
  const offered = Object.values(cardActions({ itemDic }, kind))
  expect(offered.map(actions => actions.map(({ text }) => text).join(' '))).toEqual([bar, menu])
})

test.each<[DemandPlan, CardKind, string, unknown[] | undefined]>([
  [plan(3, 1), 'plan', '编辑', ['Ev_EditDemandContent', { id: 'p1', planStage: 3, productId: 'product1' }]],
  [plan(3, 2), 'plan', '关闭', ['CloseDemandPage', { itemDic: plan(3, 2), callback: expect.any(Function) }]],
  [plan(3, 3), 'plan', '指派', ['TaskPersonAssign', { demandPlanId: 'p1', demandName: '列表' }]],
  [plan(3, 3), 'subTask', '指派', ['TaskPersonAssign', { demandPlanId: 'p1', demandName: '列表' }]],
  [plan(1, 4, unassigned), 'plan', '关联任务(2)', ['OverallTaskPage', { id: 'p1' }]],
  [plan(1, 4), 'plan', '关联任务(0)', undefined],
])('button %# opens its screen', (itemDic, kind, label, opened) => {
  const [button] = cardActions({ itemDic }, kind).bar.filter(({ text }) => text === label)
  button.run()
  expect(vi.mocked(push).mock.lastCall).toEqual(opened)
})

test("the detail's menu keeps the service's order and names, and skips values that it doesn't know", () => {
  const itemDic = plan(2, 3)
  const buttonList = [22, 6, 9, 14, 24, 19, 30, 10].map(value => ({ value, name: `按钮${value}` }))
  const dataDic = { id: 'p1', demandPlanId: 'd7', planName: '新名称', buttonList }
  const entries = grantedActions({ itemDic, dataDic, callback })
  expect(entries.map(({ text }) => text)).toEqual(['按钮22', '按钮9', '按钮14', '按钮19', '按钮30', '按钮10'])
  for (const { run } of entries) run()
  expect(vi.mocked(push).mock.calls).toEqual([
    ['PM_UpdateDemandProgressPage', { itemDic, callback }],
    ['TaskPersonAssign', { demandPlanId: 'd7', demandName: '新名称', callback }],
    ['PM_DemandSchedulingPage', { itemDic, callback }],
    ['PM_StarDemandPage', { itemDic, callback }],
    ['Ev_subTask', { dataDic, itemDic }],
    ['Ev_addNewReviewPage', { dataDic }],
  ])
})
