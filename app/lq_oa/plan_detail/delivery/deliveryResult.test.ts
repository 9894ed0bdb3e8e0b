import { expect, test, vi } from 'vitest'
import { openScreen } from '../../../../test/app'

const path = 'v1/Demand/v1/DemandHandOver'

test('a result needs both days, survives a lost save, and is what others then read', async () => {
  const callback = vi.fn()
  const responses = [new Error('offline')]
  const params = { dataDic: { id: 'row', demandPlanId: 'design3' }, callback }
  const app = await openScreen('Ev_AddPostResult', params, { answers: { [path]: () => responses.shift() } })
  await app.press('保存')
  await app.sees('请选择原型下发日期')
  await app.pickDate('原型下发日期', '2027-03-05')
  await app.sees('2027-03-05')
  await app.press('保存')
  await app.sees('请选择实际交付日期')
  await app.pickDate('实际交付日期', '2027-03-01')
  await app.press('提前')
  await app.press('保存')
  await app.sees('网络异常')
  await app.press('保存')
  await app.sees('保存成功')
  const body = { demandPlanId: 'design3', rpIssueTime: '2027-03-05', handOverTime: '2027-03-01', handOverDelayed: 1 }
  expect(app.sent(path)).toEqual([body, body])
  expect([app.stack(), callback.mock.calls]).toEqual([[], [[]]])

  app.push('Ev_PostResultDetail', { id: 'design3', itemDic: { id: 'design3', planStageName: { value: 2 } } })
  await app.sees('审批列表视觉稿')
  expect(['原型下发日期:', '实际交付日期:', '提前/延期日期:'].map(app.value)).toEqual([
    '2027-03-05',
    '2027-03-01',
    '提前',
  ])
  expect(app.sent('v1/Demand/DemandPlanDetails')).toEqual([{ id: 'design3', PlanStage: 2 }])
})

test.each([
  [{ value: 2, name: '延期' }, 2],
  [JSON.parse('{ "value": "2" }'), 2],
  [undefined, 0],
])('a recorded result is saved unchanged, as days (%o)', async (handOverDelayedName, handOverDelayed) => {
  const days = { rpIssueTime: '2026-03-05 00:00:00', handOverTime: '2026-03-09T23:30:00' }
  const dataDic = { id: 'demand5', demandPlanId: 'demand5', ...days, handOverDelayedName }
  const app = await openScreen('Ev_AddPostResult', { dataDic })
  await app.press('保存')
  await app.sees('保存成功')
  expect(app.sent(path)).toEqual([
    { demandPlanId: 'demand5', rpIssueTime: '2026-03-05', handOverTime: '2026-03-09', handOverDelayed },
  ])
})
