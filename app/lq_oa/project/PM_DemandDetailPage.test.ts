/*
 * Opens the detail of a plan once as its person in charge and once as somebody else, and compares
 * the links on the screen and the body of the request.
 */
import { expect, test } from 'vitest'
import { demandStore } from '../../../office/demand/store'
import { openScreen } from '../../../test/app'

const details = 'v1/Demand/DemandPlanDetails'

test('the person in charge edits from the detail, which then loads again', async () => {
  const app = await openScreen('PM_DemandDetailPage', {
    id: 'test3',
    itemDic: { id: 'test3', planStageName: { value: 4 } },
  })
  await app.sees('测试需求进度：')
  expect(app.sent(details)).toEqual([{ id: 'test3', PlanStage: 4 }])
  expect(['集成测试', '30%', '查看全部', '变更'].filter(app.shows)).toHaveLength(4)

  await app.press('编辑')
  const { callback, ...params } = await app.isOn('DemandDetailEditPage')
  expect(params).toMatchObject({ id: 'test3', dataDic: { planName: '审批功能测试' } })
  await app.back()
  // The name is changed directly in the store, so it can reach the screen only if the callback
  // makes the detail load again.
  Object.assign(demandStore(app.office.company).plan('test3') ?? {}, { planName: '审批回归测试' })
  callback?.()
  await app.sees('审批回归测试')
})

test("somebody else's plan has no links", async () => {
  const app = await openScreen('PM_DemandDetailPage', { id: 'demand10' })
  await app.sees('门户订单查询')
  expect(app.sent(details)).toEqual([{ id: 'demand10' }])
  expect(['编辑', '查看全部', '变更'].filter(app.shows)).toEqual([])
})
