import { deepEqual } from 'node:assert/strict'
import { openApprovers } from './steps.mjs'

export const name = 'A leave that the second approver sends back is agreed by both in the end'

export async function run(page, user) {
  const [lin, wu] = await openApprovers(page, user)
  await lin.open('请假申请', '同意')
  await lin.send()

  await wu.open('请假申请', '不同意')
  await wu.sees('回退到')
  await wu.sees('林晓岚')
  await wu.type('请输入你的意见', '请先确认交接人')
  await wu.send()

  await lin.open('请假申请', '同意')
  await lin.send()
  await wu.open('请假申请', '同意')
  await wu.send()

  await wu.press('已同意')
  await wu.page.settled()
  await wu.press('人事-请假申请')
  await wu.sees('请先确认交接人')
  const verdicts = [lin, wu].map(({ sent }) => sent('approvaldispose').map(({ operationType }) => operationType))
  deepEqual(verdicts, [
    [1, 1],
    [2, 1],
  ])
}
