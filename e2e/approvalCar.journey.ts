import { expect, test } from './journey.ts'
import { openApprovers } from './steps.ts'

test('A car that was chosen outlives a broken connection and reaches the next approver', async ({ newUser }) => {
  const [lin, wu] = await openApprovers(newUser)
  await lin.decide('用车申请', '同意')
  await lin.press('选择车辆')
  await lin.press('浙A·K7718')
  await lin.type('请输入你的意见', '注意安全')
  await lin.page.context().setOffline(true)
  await lin.press('确定')
  await lin.sees('网络异常')
  await lin.page.context().setOffline(false)
  await lin.send()
  const [lost, sent] = lin.sent('approvaldispose')
  expect(sent).toEqual(lost)

  await wu.decide('用车申请', '同意')
  await wu.sees('浙A·K7718')
  await wu.send()
  expect(wu.sent('approvaldispose')[0].operating).toBe(sent.operating)

  await wu.press('已同意')
  await wu.settled()
  await wu.press('行政-用车申请')
  await wu.sees('派遣车辆')
  lin.allowErrors(/ERR_INTERNET_DISCONNECTED/)
})
