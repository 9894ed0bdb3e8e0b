import type { User } from '../tools/browser/user.ts'
import { expect, test } from './journey.ts'

/** Opens a row's wheel and confirms what is selected there: the first entry, or today. */
async function takeFirst(user: User, row: string, confirm = '确定') {
  await user.press(row)
  await user.sees('取消')
  await user.press(confirm)
  await user.settled()
}

test('An own demand is drafted, edited and submitted to the pool', async ({ newUser }) => {
  const user = await newUser({ route: 'MyDemandListPage' })
  await user.press('新增需求')
  await user.type('请输入', '打卡提醒')
  for (const row of ['需求类型', '所属产品', '所属模块', '优先级']) await takeFirst(user, row)
  await user.type('请输入内容', '上班前十分钟提醒打卡')
  await user.press('保存草稿')
  await user.sees('草稿已保存')
  await user.press('返回')

  await user.sees('打卡提醒')
  await user.press('编辑')
  await user.sees('岚雀OA')
  await user.type('请输入', '上下班打卡提醒')
  for (const day of ['计划开始', '计划结束']) await takeFirst(user, day)
  await user.press('提交')
  await user.sees('提交成功')
  expect(user.sent('v1/Demand/EditMeDemandPlan')).toMatchObject([{ planStatus: 2, moduleId: 'module1' }])

  await user.open({ route: 'DemandPoolMainListPage' })
  await user.press('上下班打卡提醒')
  await user.sees('上班前十分钟提醒打卡')
})

test('A plan passes through the states of the pool', async ({ newUser }) => {
  test.slow()
  const user = await newUser({ route: 'DemandPoolMainListPage' })
  const planName = '审批抄送人分组'
  let itemDic = await poolRow()

  /** No screen links to these, so each is opened by its route, with the plan's row from the pool. */
  async function act(route: string, fillIn: () => Promise<void>, state: string) {
    await user.open({ route, params: { itemDic } })
    await fillIn()
    await user.press('确定')
    await user.sees('成功')
    itemDic = await poolRow()
    expect(itemDic.demandPlanStatusName.name).toBe(state)
  }
  async function poolRow() {
    const response = user.page.waitForResponse(/\/DemandPlanList$/)
    await user.open({ route: 'DemandPoolMainListPage' })
    const { data } = await (await response).json()
    return data.list.find((row: { planName: string }) => row.planName === planName)
  }
  async function pickDays() {
    for (const day of ['计划开始', '计划结束']) await takeFirst(user, day)
  }
  async function finish() {
    await user.type('0', '100')
    await takeFirst(user, '实际完成时间')
  }
  async function staff() {
    await pickDays()
    await user.press('开发人员')
    await user.press('陈思远')
    await user.press('选好了')
    await takeFirst(user, '所属版本', '确定#2')
  }
  const giveReason = () => user.type('请输入变更的原因', '等待客户确认')

  await act('DemandSchedulingPage', pickDays, '待开始')
  await act('MainTabDemandPage', giveReason, '待开始')
  await act('StarDemandPage', () => user.type('0', '40'), '需求中')
  await act('UpdateDemandProgressPage', finish, '待排期')
  await act('DevelopmentSchedulingPage', staff, '待开发')
  await act('StarDevelopPage', () => user.type('请输入', '开工'), '开发中')
  await act('UpdateDevelopProgressPage', finish, '已完成')

  await user.open({ route: 'MainTabDevelopPage', params: { itemDic } })
  await user.press('变更记录')
  await user.sees('开发进度更新为 100%')
  await user.sees('等待客户确认')
})
