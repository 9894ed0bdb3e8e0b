import { expect, test } from './journey.ts'
import { openApprovers } from './steps.ts'

test('An expense claim goes to the approver who was picked, back, and refused to its applicant', async ({
  newUser,
}) => {
  const [lin, wu] = await openApprovers(newUser)
  await lin.decide('费用报销', '同意')
  await lin.press('审批人')
  await lin.page.getByLabel('吴承宇').check()
  await lin.press('选好了')
  await lin.send()

  await wu.decide('费用报销', '不同意')
  await wu.sees('林晓岚')
  await wu.send()

  await lin.decide('费用报销', '不同意')
  await lin.sees('何静怡')
  await lin.type('请输入你的意见', '缺少发票')
  await lin.send()

  await lin.press('不同意')
  await lin.press('财务-费用报销')
  await lin.sees('缺少发票')
  const ids = [lin, wu].flatMap(({ sent }) => sent('approvaldispose').map(({ id }) => id))
  expect(new Set(ids).size, 'all decisions concern the same claim').toBe(1)
})
