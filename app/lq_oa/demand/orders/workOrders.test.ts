import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { applicationsOf } from '../../../../office/applications'
import { sampleFile } from '../../../../office/files'
import { ok, refuse } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'

const list = 'v1/Demand/DemandOrderList'
const add = 'v1/Demand/AddDemandPlan'
const samePeriod = 'v1/Demand/CheckDemandPlanTime'
const unfiltered = { pageIndex: 0, pageSize: 10, showDemandList: true, OrderType: 2 }
const daysAgo = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD 00:00:00')

const mine = {
  id: 1,
  title: '某工单',
  orderType: 1,
  userNameIdList: [{ id: 'u1', name: '林晓岚' }],
  orderStatusName: { value: 1 },
  finishedName: { value: 0 },
  createTime: daysAgo(1),
}
const submitted = { userNameIdList: [], submitUserId: 'u1' }
const plans = ['甲', '乙', '丙'].map(name => ({ name }))

test('a card has the buttons that the user may use, and shows a late handling and the first plans', async () => {
  const cases: [object, string[]][] = [
    [{}, ['处理时间：未处理', '需求计划：', '无', '改派', '处理']],
    [{ createTime: daysAgo(3) }, ['超48小时', '需求计划：', '无', '改派', '处理']],
    [
      { createTime: daysAgo(3), orderStatusName: { value: 2 }, processingTime: '昨天', demandNameIdList: plans },
      ['处理时间：昨天', '需求计划：', '1. 甲', '2. 乙', '...共3条', '改派', '查看'],
    ],
    [{ finishedName: { value: 1 } }, ['无', '查看']],
    [{ ...submitted, orderType: '1' }, ['无', '查看']],
    [{ ...submitted, orderType: 2 }, ['无', '改派', '处理']],
  ]
  const rows = cases.map(([change], id) => ({ ...mine, id, title: `工单${id}`, ...change }))
  const app = await openScreen('WorkOrderManagementPage', {}, { answers: { [list]: () => ok({ list: rows }) } })
  await app.sees('工单5')
  for (const [id, [, end]] of cases.entries()) expect(app.within(`工单${id}`).texts().slice(-end.length)).toEqual(end)
  await app.within('工单5').press('改派')
  await app.isOn('ReassignmentPage_Task')
})

test('the filter is sent, and emptied when the list closes', async () => {
  const app = await openScreen('WorkOrderManagementPage')
  await app.press('筛选')
  await app.press('负责人')
  await app.sees('负责人 陈思远')
  app.willPickPeople('郑文博')
  await app.press('提报人')
  await app.choose('状态', '已处理')
  await app.pickDate('处理时间', '2027-01-02', '2027-01-03')
  await app.sees('01月-02日 - 01月-03日')
  await app.pickDate('指派时间', '2027-02-04', '2027-02-05')
  await app.sees('02月-04日 - 02月-05日')
  await app.press('搜索')
  await app.sees('当前数据为空哦')
  expect(app.sent(list).at(-1)).toEqual({
    ...unfiltered,
    userId: 'u4',
    submitUserId: 'u9',
    orderStatus: 2,
    processingStartTime: '2027-01-02',
    processingEndTime: '2027-01-03',
    startTime: '2027-02-04',
    endTime: '2027-02-05',
  })

  await app.press('返回')
  await app.isGone('工单管理')
  app.push('WorkOrderManagementPage')
  await app.sees('外勤轨迹支持导出')
  expect(app.sent(list).at(-1)).toEqual(unfiltered)
})

test('an agreed demand application raises a work order of the assigned people, with its files', async () => {
  const app = await openScreen('WorkOrderManagementPage')
  const applications = applicationsOf(app.office.company)
  const fileList = [{ id: sampleFile(app.office.company, '周报样表.png'), name: '周报样表.png' }]
  const content = [{ controlType: 60, value: { title: '周报导出', fileList } }]
  const application = applications.file({ processId: 'demand', me: app.office.company.people[3], content })
  application.operating = JSON.stringify({ userIdList: ['u1'] })
  applications.settle(application, true)
  await app.search('周报')
  await app.within('周报导出').sees('负责人：林晓岚')
  await app.within('周报导出').press('处理')
  await app.sees('1个附件')
  await app.sees('周报样表.png')
})

test('a reassignment needs somebody, keeps its choice when refused, and reloads the list', async () => {
  const send = 'v1/Demand/DemandOrderSend'
  const responses = [refuse('工单已被改派'), new Error()]
  const app = await openScreen('WorkOrderManagementPage', {}, { answers: { [send]: () => responses.shift() } })
  await app.within('外勤轨迹支持导出').press('改派')
  await app.press('确定')
  await app.sees('请选择改派人')
  app.willPickPeople('孙可欣', '陈思远')
  await app.press('改派给')
  await app.sees('孙可欣,陈思远')
  for (const toast of ['工单已被改派', '网络异常']) {
    await app.press('确定')
    await app.sees(toast)
  }
  await app.press('确定')
  await app.within('外勤轨迹支持导出').sees('负责人：孙可欣,陈思远')
  expect(app.sent(send)).toEqual(Array(3).fill({ id: 'order1', userId: ['u7', 'u4'] }))
  expect(app.shows('改派成功')).toBe(false)
})

test('a plan is checked in order, added under the order, and shown there and in the list of orders', async () => {
  const app = await openScreen('WorkOrderManagementPage')
  await app.within('外勤轨迹支持导出').press('处理')
  await app.press('新增')
  const refused = async (toast: string) => {
    await app.press('确定')
    await app.sees(toast)
  }
  await refused('请输入需求名称')
  await app.type('请输入', '轨迹导出为表格')
  await refused('请选择所属产品')
  await app.choose('所属产品', '设备云平台')
  await app.pickDate('计划开始', '2027-03-05')
  await app.sees('2027-03-05')
  await app.pickDate('计划结束', '2027-03-04')
  await app.sees('2027-03-04')
  await refused('结束时间不能早于开始时间')
  await app.pickDate('计划开始', '2027-03-04')
  await app.isGone('2027-03-05')
  await refused('请选择优先级')
  await app.choose('优先级', '2')
  await app.press('确定')
  await app.isOn('WorkOrderDetailPage')
  await app.sees('待开始')
  expect(app.sent('v1/Demand/DemandOrderDetails')[0]).toEqual({
    id: 'order1',
    demandPlanSortType: 1,
    demandPlanStatus: 0,
  })
  const dates = { startTime: '2027-03-04', endTime: '2027-03-04' }
  const plan = { demandOrderId: 'order1', planName: '轨迹导出为表格', productId: 'product3', priority: 2, planStage: 1 }
  expect(app.sent(add)).toEqual([[{ ...dates, ...plan }]])
  await app.press('返回')
  await app.within('外勤轨迹支持导出').sees('1. 轨迹导出为表格')
})

test('the plans of one period never show under the heading of another', async () => {
  const busy = ok([{ realName: '某人', startTime: '2027-03-01 00:00:00', planName: '已有的需求', priority: 1 }])
  const responses = [busy, refuse('查询失败'), new TypeError('Network request failed'), busy]
  const app = await openScreen(
    'AddDemandPlanPage',
    { id: 'order1' },
    { answers: { [samePeriod]: () => responses.shift() } },
  )
  await app.pickDate('计划开始', '2027-03-02')
  await app.sees('2027-03-02')
  await app.pickDate('计划结束', '2027-03-04')
  await app.sees('已有的需求')
  expect(['2027-03-02 至 2027-03-04 已有', '2027-03-01', '用户', '某人'].map(app.shows)).toEqual([
    true,
    true,
    false,
    false,
  ])
  await app.pickDate('计划结束', '2027-03-09')
  await app.sees('查询失败')
  expect(app.shows('已有的需求')).toBe(false)
  await app.pickDate('计划结束', '2027-03-09')
  await app.sees('网络异常')
  await app.pickDate('计划结束', '2027-03-09')
  await app.sees('2027-03-02 至 2027-03-09 已有')
  expect(app.sent(samePeriod).map(({ endTime }) => endTime)).toEqual(['2027-03-04', ...Array(3).fill('2027-03-09')])
})

test("somebody else's order names the list row's people and offers no new plan", async () => {
  const app = await openScreen('WorkOrderDetailPage', {
    id: 'order3',
    itemDic: { id: 'order3', userName: '列表里的人' },
  })
  await app.sees('门户订单查询')
  expect(app.value('指派负责人：')).toBe('列表里的人')
  expect(['新增', '需求背景:', '个附件'].filter(app.shows)).toEqual([])
})
