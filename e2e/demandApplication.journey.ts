import { test } from './journey.ts'
import { approver } from './steps.ts'

test('A demand application is filed and agreed, and its work order gets a plan', async ({ newUser }) => {
  test.slow()
  const [lin, wu, li] = await Promise.all([
    newUser({ route: 'NewApprovalListPage' }),
    newUser({ as: 'lead', route: 'MyApplyPage' }).then(approver),
    newUser({ as: 'manager', route: 'MyApplyPage' }).then(approver),
  ])
  await lin.press('需求申请')
  await lin.type('请输入标题', '会议室扫码签到')
  await lin.type('请输入需求内容', '扫门口的二维码即可签到')
  await lin.press('期望交付时间')
  await lin.sees('选择时间')
  await lin.press('确定')
  await lin.settled()
  await lin.press('确定')
  await lin.sees('提交成功')

  for (const user of [wu, li]) {
    await user.open({ as: user === wu ? 'lead' : 'manager', route: 'WaitingMeApprovalPage' })
    await user.press('会议室扫码签到')
    await user.sees('扫门口的二维码即可签到')
    await user.press('同意')
    await user.sees('审批处理')
    // The second approver finds the first one's assignment filled in.
    if (user === wu) {
      await user.press('请选择人员')
      await user.press('林晓岚')
      await user.press('选好了')
      await user.press('计划完成时间')
      await user.sees('取消')
      await user.press('确定')
      await user.settled()
    }
    await user.send()
  }

  await lin.open({ route: 'WorkOrderManagementPage' })
  await lin.sees('会议室扫码签到')
  await lin.press('处理')
  await lin.sees('扫门口的二维码即可签到')
  await lin.press('新增')
  await lin.type('请输入', '签到二维码')
  for (const wheel of ['所属产品', '优先级']) {
    await lin.press(wheel)
    await lin.sees('取消')
    await lin.press('确定#2')
    await lin.settled()
  }
  await lin.press('确定')
  await lin.sees('待规划')
  await lin.sees('签到二维码')
})
