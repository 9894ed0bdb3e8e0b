import { expect, test, vi } from 'vitest'
import { ok } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'

const savePath = 'v1/Demand/HandOverAccept'
const detailPath = 'v1/Demand/DemandPlanDetails'
const plan = { id: 'row', demandPlanId: 'develop3', planName: '列表页' }
const days = { acceptTime: '2027-03-05', handOverTime: '2027-03-04' }

test('an empty acceptance is checked in order; its result and its people are optional', async () => {
  const callback = vi.fn()
  const app = await openScreen('Ev_AddDeliveryAcceptance', { dataDic: plan, callback })
  async function isStopped(toast: string) {
    await app.press('保存')
    await app.sees(toast)
  }
  await isStopped('请选择验收日期')
  await app.pickDate('验收日期：', days.acceptTime)
  await app.sees(days.acceptTime)
  await isStopped('请选择实际交付日期')
  await app.pickDate('实际交付日期：', days.handOverTime)
  await app.sees(days.handOverTime)
  await isStopped('请选择提前/延期日期')
  expect(app.shows('延期天数:')).toBe(true)
  await app.press('提前')
  await isStopped('请输入提前天数')
  await app.press('延期')
  await isStopped('请输入延期天数')
  await app.type('延期天数', '0')
  await app.type('延期天数', '0x')
  await app.sees('请输入数字')
  await app.press('保存')
  await app.until(() => callback.mock.calls.length === 1, 'the callback')
  expect(app.stack()).toEqual([])
  expect(app.sent(savePath)).toEqual([
    { demandPlanId: 'develop3', ...days, handOverDelayed: 2, handOverDelayedDays: '0', acceptStatus: '', userIds: [] },
  ])
})

test.each([
  ['延期', 2, '3'],
  ['正常', 0, 0],
])('a stored early acceptance is changed to %s, also after a lost save', async (choice, handOverDelayed, sent) => {
  const dataDic = {
    ...plan,
    acceptTime: `${days.acceptTime} 00:00:00`,
    handOverTime: `${days.handOverTime} 00:00:00`,
    handOverDelayedName: { value: 1 },
    handOverDelayedDays: 3,
    acceptStatusName: { value: 0 },
    testAcceptUserList: [{ id: 'u5', name: '王雨桐' }],
  }
  const responses = [new Error('offline')]
  const app = await openScreen(
    'Ev_AddDeliveryAcceptance',
    { dataDic },
    { answers: { [savePath]: () => responses.shift() } },
  )
  await app.press(choice)
  await app.isGone('提前天数:')
  await app.press('保存')
  await app.sees('网络异常')
  await app.press('保存')
  await app.sees('保存成功')
  const choices = { handOverDelayed, handOverDelayedDays: sent, acceptStatus: 0, userIds: ['u5'] }
  const body = { demandPlanId: 'develop3', ...days, ...choices }
  expect(app.sent(savePath)).toEqual([body, body])
})

test('the view loads the plan of its stage and shows what is missing as empty', async () => {
  const itemDic = { id: 'test3', planStageName: { value: 4 } }
  const answers = { [detailPath]: () => ok({ planName: '功能测试', acceptTime: '2027-03-05 00:00:00' }) }
  const app = await openScreen('Ev_deliveryAcceptance', { id: 'test3', itemDic }, { answers })
  await app.sees('功能测试')
  expect(app.sent(detailPath)).toEqual([{ id: 'test3', PlanStage: 4 }])
  expect(app.texts().join(' ')).toBe(
    '交付验收 需求名称: 功能测试 验收 验收日期: 2027-03-05 验收结果: 验收人员: 交付 实际交付日期: 提前/延期日期: 提前/延期天数: 0天',
  )
})
