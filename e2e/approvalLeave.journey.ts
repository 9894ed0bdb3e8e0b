import { expect, test } from './journey.ts'
import { openApprovers } from './steps.ts'

test('A leave that the second approver sends back is agreed by both in the end', async ({ newUser }) => {
  const [lin, wu] = await openApprovers(newUser)
  await lin.decide('请假申请', '同意')
  await lin.send()

  await wu.decide('请假申请', '不同意')
  await wu.sees('回退到')
  await wu.sees('林晓岚')
  await wu.type('请输入你的意见', '请先确认交接人')
  await wu.send()

  await lin.decide('请假申请', '同意')
  await lin.send()
  await wu.decide('请假申请', '同意')
  await wu.send()

  await wu.press('已同意')
  await wu.settled()
  await wu.press('人事-请假申请')
  await wu.sees('请先确认交接人')
  const verdicts = [lin, wu].map(({ sent }) => sent('approvaldispose').map(({ operationType }) => operationType))
  expect(verdicts).toEqual([
    [1, 1],
    [2, 1],
  ])
})
