import { expect, test } from './journey.ts'

test('A work order is handed on, gets a plan from its new lead, and the plan is found in the pool', async ({
  newUser,
}) => {
  const lin = await newUser({ route: 'WorkOrderManagementPage' })
  await lin.type('请输入关键字', '外勤')
  await lin.page.keyboard.press('Enter')
  await lin.settled()
  await lin.sees('超48小时')
  await lin.press('改派')
  await lin.press('请选择')
  await lin.press('吴承宇')
  await lin.press('选好了')
  await lin.press('确定')
  await lin.sees('负责人：吴承宇')

  const wu = await newUser({ as: 'lead', route: 'WorkOrderManagementPage' })
  await wu.press('处理')
  await wu.sees('请先评估工作量。')
  await wu.press('新增')
  await wu.type('请输入', '轨迹导出为表格')
  for (const wheel of ['所属产品', '优先级']) {
    await wu.press(wheel)
    await wu.sees('取消')
    await wu.press('确定#2')
    await wu.settled()
  }
  await wu.press('确定')
  await wu.sees('待规划')

  await lin.open({ route: 'DemandPoolMainListPage' })
  await lin.press('筛选')
  await lin.type('请输入申请标题', '外勤')
  await lin.press('搜索')
  await lin.settled()
  expect(await lin.texts()).not.toContain('审批抄送人分组')
  await lin.press('轨迹导出为表格')
  await lin.sees('外勤轨迹支持导出')
})
