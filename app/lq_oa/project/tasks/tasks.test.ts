import { expect, onTestFinished, test, vi } from 'vitest'
import { ok } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'

async function heardEvents() {
  const { listen } = await import('../../core/events')
  const heard: string[] = []
  for (const event of ['refresh_workOrder_list', 'refresh_demandMain_list'] as const)
    onTestFinished(listen(event, () => heard.push(event)).remove)
  return heard
}
const bothEvents = ['refresh_workOrder_list', 'refresh_demandMain_list']

test('sub tasks are added one after another with all but the name kept', async () => {
  const callback = vi.fn()
  const itemDic = { id: 'develop3', planStageName: { value: 3 }, productId: 'product1', parentPlanId: 'demand5' }
  const app = await openScreen('AddSubTask', { itemDic, callback })
  const heard = await heardEvents()
  await app.press('保存')
  await app.sees('请输入需求名称')
  await app.type('请输入', '骨架屏')
  await app.choose('优先级', '2')
  await app.pickDate('计划时间', '2027-03-05', '2027-03-04')
  await app.press('保存')
  await app.sees('结束时间不能早于开始时间')
  await app.pickDate('计划时间', '2027-03-05', '2027-03-05')
  app.willPickPeople('陈思远', '吴承宇')
  await app.press('负责人')
  await app.sees('当前选项只能选择一人')
  await app.press('保存并继续新增')
  await app.sees('新增成功')
  await app.answered()
  expect([app.value('请输入'), heard, callback.mock.calls]).toEqual(['', [], []])

  await app.type('请输入', '下拉刷新')
  await app.press('保存')
  await app.answered()
  const kept = {
    planStage: 3,
    productId: 'product1',
    parentDemandId: 'demand5',
    parentPlanId: 'develop3',
    userId: 'u4',
    priority: 2,
    startTime: '2027-03-05',
    endTime: '2027-03-05',
  }
  expect(app.sent('v1/Demand/AddSubTaskDemandPlans')).toEqual([
    [{ ...kept, planName: '骨架屏' }],
    [{ ...kept, planName: '下拉刷新' }],
  ])
  expect([app.stack(), heard, callback.mock.calls]).toEqual([[], bothEvents, [[]]])
})

test('a task is added to the picked demand, also if two have the same name', async () => {
  const demands = [
    { id: 'demand4', planName: '改版', productId: 'product1' },
    { id: 'demand10', planName: '改版', productId: 'product2' },
  ]
  const path = 'v1/Demand/MainDemandPlanList'
  const app = await openScreen('AddParentTask', { planStage: 4 }, { answers: { [path]: () => ok(demands) } })
  await app.type('请输入', '回归')
  await app.press('保存')
  await app.until(() => app.texts().filter(text => text === '请选择相关需求').length === 2, 'the toast')
  await app.answered()
  await app.press('相关需求')
  await app.press('改版#2')
  await app.press('确定')
  await app.isGone('取消')
  // Opened again and confirmed, the wheel keeps the choice.
  await app.press('相关需求')
  await app.press('确定')
  await app.isGone('取消')
  await app.press('保存')
  await app.sees('新增成功')
  expect(app.sent(path)).toEqual([{ planStage: 4 }])
  expect(app.sent('v1/Demand/AddMainTaskDemandPlans')).toEqual([
    [{ planStage: 4, planName: '回归', productId: 'product2', parentPlanId: 'demand10', userId: 'u1' }],
  ])
})

test('a plan is assigned to another person; if the service refuses an empty one, the remark is kept', async () => {
  const app = await openScreen('TaskPersonAssign', { demandPlanId: 'develop3', demandName: '审批列表页开发' })
  const heard = await heardEvents()
  await app.sees('林晓岚')
  await app.type('请输入', '休假')
  app.willPickPeople()
  await app.press('负责人')
  await app.isGone('林晓岚')
  await app.press('保存')
  await app.answered()
  app.willPickPeople('陈思远')
  await app.press('负责人')
  await app.sees('陈思远')
  await app.press('保存')
  await app.sees('指派成功')
  const body = { planName: '审批列表页开发', demandPlanId: 'develop3', why: '休假' }
  expect(app.sent('v1/Demand/ChangeDemandUser')).toEqual([
    { ...body, userId: '' },
    { ...body, userId: 'u4' },
  ])
  expect(heard).toEqual(bothEvents)
})

test("a demand's leads need a test lead and a day, and are sent in the order of their roles", async () => {
  const callback = vi.fn()
  const itemDic = { id: 'demand4', productId: 'product1', productName: '岚雀OA' }
  const app = await openScreen('AssignPersonPage', { itemDic, callback })
  await app.press('确定')
  await app.sees('请选择测试负责人')
  for (const [row, id] of [
    ['测试负责人', 'u7'],
    ['开发负责人', 'u4'],
  ]) {
    app.willPickPeople({ id, name: `同事${id}` })
    await app.press(row)
    await app.sees(`同事${id}`)
  }
  await app.press('确定')
  await app.sees('请选择计划完成时间')
  await app.pickDate('计划完成时间', '2027-03-05')
  await app.choose('版本号', 'V2.3.0')
  await app.isGone('所属版本')
  await app.press('确定')
  await app.sees('指派成功')
  expect(app.sent('v1/Demand/AllVersionList')).toEqual([{ id: 'product1' }])
  expect(app.sent('v1/Demand/PlanAssign')).toEqual([
    {
      id: 'demand4',
      userList: [
        { userType: 3, userId: 'u4', realName: '同事u4' },
        { userType: 4, userId: 'u7', realName: '同事u7' },
      ],
      planFinishTime: '2027-03-05',
      versionId: 'version2',
    },
  ])
  expect(callback).toHaveBeenCalledOnce()
})
