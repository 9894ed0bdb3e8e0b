import { expect, onTestFinished, test } from 'vitest'
import { ok, refuse } from '../../../../office/protocol'
import { type App, openScreen, type Start } from '../../../../test/app'

const scheduling = 'v1/Demand/DemandPlanScheduling'
const start = 'v1/Demand/StartPlan'
const report = 'v1/Demand/StartProgress'
const lookup = 'v1/Approval/ProcessByApprovalType'
const planned = { startTime: '2027-03-02 00:00:00', endTime: '2027-03-10 00:00:00' }
const saved = () => ok(null, '已保存')

type Route = 'PM_DemandSchedulingPage' | 'PM_StarDemandPage' | 'PM_UpdateDemandProgressPage'

/** The form above another screen; `told` collects the calls of its callback and of the event for the lists. */
async function openForm(route: Route, stage: number | undefined, fields: object, answers?: Start['answers']) {
  const itemDic = { id: 'p1', planName: '审批改版', productId: 'product1', planStageName: { value: stage }, ...fields }
  const app = await openScreen(
    'OverallTaskPage',
    { id: 'demand4' },
    { answers: { [scheduling]: saved, [start]: saved, [report]: saved, ...answers } },
  )
  const told: string[] = []
  const { listen } = await import('../../core/events')
  onTestFinished(listen('refresh_demandMain_list', () => told.push('lists')).remove)
  app.push(route, { itemDic, callback: () => told.push('opener') })
  await app.sees('审批改版')
  return { ...app, told, itemDic }
}

async function isRefused(app: App, toast: string) {
  await app.press('确定')
  await app.sees(toast)
}

async function finish(app: App) {
  await app.press('完成')
  await app.pickDate('请选择时间', '2027-03-09')
  await app.sees('2027-03-09')
  await app.press('确定')
  await app.answered()
}

test('scheduling needs both days in order, then runs the callback and reloads the lists', async () => {
  const app = await openForm('PM_DemandSchedulingPage', 2, {})
  expect(app.shows('设计排期') && app.shows('任务名称')).toBe(true)
  await isRefused(app, '请选择开始时间')
  await app.pickDate('计划开始', '2027-03-05')
  await isRefused(app, '请选择结束时间')
  await app.pickDate('计划结束', '2027-03-04')
  await isRefused(app, '结束时间不能早于开始时间')
  await app.pickDate('计划结束', '2027-03-05')
  await app.press('确定')
  await app.isOn('OverallTaskPage')
  expect(app.sent(scheduling)).toEqual([{ id: 'p1', planStage: 2, startTime: '2027-03-05', endTime: '2027-03-05' }])
  expect(app.told).toEqual(['opener', 'lists'])
})

test('the first new start moves the end, and a finish is sent only at 100', async () => {
  const app = await openForm('PM_StarDemandPage', 3, { ...planned, progress: 50 })
  expect(app.shows('0%')).toBe(true)
  await app.pickDate('实际开始', '2027-03-05')
  await app.pickDate('实际开始', '2027-03-06')
  await app.until(() => app.value('计划完成时间') === '2027-03-13', 'the same planned end in both rows')
  await app.press('完成')
  await isRefused(app, '请选择实际完成时间')
  await app.pickDate('开发实际完成时间', '2027-03-05')
  await isRefused(app, '实际完成时间不能早于开始时间')
  await app.press('前后端对接中')
  await app.type('请输入备注内容', '等接口')
  await app.press('确定')
  await app.isOn('OverallTaskPage')
  expect(app.sent(start)).toEqual([
    {
      id: 'p1',
      planStage: 3,
      actualStartTime: '2027-03-06',
      endTime: '2027-03-13',
      progress: 80,
      productId: 'product1',
      progressNote: '等接口',
    },
  ])
})

test('a report shows the finish that it will send, even one before the reported start', async () => {
  const fields = { ...planned, progress: 30, actualStartTime: '2027-03-05 09:00:00' }
  const app = await openForm('PM_UpdateDemandProgressPage', 4, fields)
  expect([app.shows('30%'), app.value('计划完成时间')]).toEqual([true, '2027-03-10'])
  await app.press('完成')
  await isRefused(app, '请选择实际完成时间')
  await app.pickDate('实际完成时间', '2027-03-04')
  await app.sees('2027-03-04')
  await app.press('系统测试')
  await app.isGone('2027-03-04')
  await app.press('完成')
  await app.sees('2027-03-04')
  await app.press('确定')
  await app.isOn('OverallTaskPage')
  expect(app.sent(report)).toEqual([
    { id: 'p1', planStage: 4, progress: 100, progressNote: '', actualEndTime: '2027-03-04' },
  ])
  expect(app.sent(lookup)).toEqual([])
})

test('a lost report of a plan without a stage says so and keeps the input', async () => {
  const app = await openForm('PM_UpdateDemandProgressPage', undefined, {}, { [report]: () => new Error('offline') })
  await app.sees('上报进度')
  await app.press('(50%)')
  await app.type('请输入备注内容', '过半')
  await isRefused(app, '网络异常')
  expect([app.shows('50%'), app.value('请输入备注内容'), app.told]).toEqual([true, '过半', []])
})

test.each<[Route, string[], string[]]>([
  ['PM_StarDemandPage', [], ['opener']],
  ['PM_UpdateDemandProgressPage', ['OverallTaskPage', 'PM_UpdateDemandProgressPage'], ['opener', 'lists']],
])(
  '%s: a finished go-live opens the acceptance form, and is saved once even if the request for its process fails',
  async (route, below, told) => {
    const failures = [new Error('offline'), refuse('流程维护中')]
    const app = await openForm(route, 5, planned, { [lookup]: () => failures.shift() })
    await finish(app)
    await app.sees('网络异常')
    await isRefused(app, '流程维护中')
    await app.press('确定')
    expect(await app.isOn('NewApprovalDetailPage')).toMatchObject({
      processId: 'golive',
      type: 'add',
      itemDic: app.itemDic,
    })
    expect(app.stack()).toEqual([...below, 'NewApprovalDetailPage'])
    expect([...app.sent(start), ...app.sent(report)]).toHaveLength(1)
    expect(app.sent(lookup)).toEqual(Array(3).fill({ approvalType: 1 }))
    expect(app.told).toEqual(told)
    expect(app.shows('已保存')).toBe(false)

    // Nobody comes back to a page that would file a second application.
    await app.press('确定')
    await app.isOn('ProjectManagementMainListPage')
    expect(app.stack()).toEqual([...below.slice(0, 1), 'ProjectManagementMainListPage'])
  },
)

test('without an acceptance process a go-live ends like any other save', async () => {
  const app = await openForm('PM_StarDemandPage', 5, planned, { [lookup]: () => ok(null) })
  await finish(app)
  await app.isOn('OverallTaskPage')
  await app.sees('已保存')
  expect(app.told).toEqual(['opener', 'lists'])
})

test('after that request failed, changed input is saved again, and leaving still reloads the lists', async () => {
  const app = await openForm('PM_UpdateDemandProgressPage', 5, planned, { [lookup]: () => refuse('流程维护中') })
  await finish(app)
  await app.type('请输入备注内容', '已发布')
  await app.press('确定')
  await app.answered()
  expect(app.sent(report).map(({ progressNote }) => progressNote)).toEqual(['', '已发布'])
  await app.press('返回')
  await app.until(() => app.told.length > 0, 'the lists to hear of it')
  expect(app.told).toEqual(['opener', 'lists'])
})
