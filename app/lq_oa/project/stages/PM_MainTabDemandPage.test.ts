import { expect, test, vi } from 'vitest'
import { openScreen } from '../../../../test/app'

test('new planned dates are sent with the stage and a reason', async () => {
  const callback = vi.fn()
  const days = { startTime: '2024-03-02', endTime: '2024-03-09' }
  const itemDic = { id: 'test2', planName: '兼容性测试', planStageName: { value: 4 }, ...days }
  const app = await openScreen('PM_MainTabDemandPage', { itemDic, callback })
  await app.sees('测试计划时间')
  await app.sees('任务名称')
  await app.press('确定')
  await app.sees('请填写变更原因')
  await app.type('请输入变更的原因', '缺少样机')
  await app.press('确定')
  await app.sees('时间变更成功')
  expect(app.sent('v1/Demand/EditPlan')).toEqual([{ planStage: 4, id: 'test2', ...days, why: '缺少样机' }])
  expect([app.stack(), callback.mock.calls.length]).toEqual([[], 1])
})
