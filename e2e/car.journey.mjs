import { deepEqual, equal } from 'node:assert/strict'
import { openApprovers } from './steps.mjs'

export const name = 'A car that was chosen outlives a broken connection and reaches the next approver'

export async function run(page, user) {
  const [lin, wu] = await openApprovers(page, user)
  await lin.open('用车申请', '同意')
  await lin.press('选择车辆')
  await lin.press('粤A·K7718')
  await lin.type('请输入你的意见', '注意安全')
  await page.context().setOffline(true)
  await lin.press('确定')
  await lin.sees('网络异常')
  await page.context().setOffline(false)
  await lin.send()
  const [lost, sent] = lin.sent('approvaldispose')
  deepEqual(sent, lost)

  await wu.open('用车申请', '同意')
  await wu.sees('粤A·K7718')
  await wu.send()
  equal(wu.sent('approvaldispose')[0].operating, sent.operating)

  await wu.press('已同意')
  await wu.page.settled()
  await wu.press('行政-用车申请')
  await wu.sees('派遣车辆')
  page.errors.splice(0, Infinity, ...page.errors.filter(error => !/ERR_INTERNET_DISCONNECTED/.test(error)))
}
