/*
 * Exercises the project lists and the cards in them: choosing stage and product, filtering,
 * deleting, scheduling and opening details. Most checks compare the bodies sent to a path with
 * what the screen shows afterwards. Replaced answers read a flag or fixed rows at the time of the
 * request, so a test can let a load succeed and refuse the next one. Some tests write to the
 * shared cache directly, to start from a state that another screen would leave.
 */
import { expect, test } from 'vitest'
import { ok, refuse } from '../../../../office/protocol'
import { type App, openScreen, type Start } from '../../../../test/app'
import { navigate } from '../../core/navigation/navigation'

const list = 'v1/Demand/ProjectDemandPlanList'
const del = 'v1/Demand/DelPlan'
/**
 * Pages count from 0. Expected bodies spread this, so a change of filter must also start again at
 * the first page.
 */
const firstPage = { pageIndex: 0, pageSize: 10 }

async function lastBody(app: App) {
  // Without this wait the last body could still be that of the load before.
  await app.answered()
  return app.sent(list).at(-1)
}

async function openList(start?: Start) {
  const app = await openScreen('ProjectManagementMainListPage', {}, start)
  // Waits for the request to go out before waiting for answers, so that the helper can't return
  // ahead of the first load.
  await app.until(() => app.sent(list).length > 0, 'the first page')
  await app.answered()
  return app
}

test('stage and product decide rows, counters and the new button, and are remembered', async () => {
  const app = await openList()
  // No product was chosen yet, so the body has no productId.
  expect(app.sent(list)).toEqual([{ ...firstPage, planStage: 1 }])
  expect(app.shows('待规划 2') && app.shows('新增需求')).toBe(true)

  await app.choose('需求', '上线')
  await app.sees('已上线 1')
  expect(app.shows('待验收 1') && app.shows('新增需求')).toBe(true)
  await app.choose('上线', '开发')
  await app.choose('全部产品', '岚雀OA')
  const body = { ...firstPage, planStage: 3, productId: 'product1' }
  expect(await lastBody(app)).toEqual(body)
  // Rows and counters must be requested equally often and with equal bodies.
  expect(app.sent('v1/Demand/ProjectDemanPlanListCount')).toEqual(app.sent(list))

  await app.press('返回')
  await app.isGone('新增任务')
  const before = app.sent(list).length
  app.push('ProjectManagementMainListPage')
  await app.sees('审批消息推送')
  // Exactly one request, already with the remembered choices: they have to be restored before the
  // first load, or a body with stage 1 would come first.
  expect(app.sent(list).slice(before)).toEqual([body])
  await app.press('新增任务')
  expect(await app.isOn('AddParentTask')).toEqual({ planStage: 3 })
})

test("counters that fail to load stay within a stage, but never show under another stage's labels", async () => {
  let isRefused = false
  const answers = { 'v1/Demand/ProjectDemanPlanListCount': () => (isRefused ? refuse('统计失败') : undefined) }
  const app = await openList({ answers })
  // The opening load has already brought real counters, so the refusal meets values that can be
  // kept.
  isRefused = true
  await app.pullDown()
  await app.sees('统计失败')
  expect(app.shows('待规划 2')).toBe(true)
  await app.choose('需求', '上线')
  await app.answered()
  // The old stage had 2 in this position. Keeping the number would put it under a status it
  // doesn't belong to, so the counter starts at 0.
  expect(app.shows('待排期 0')).toBe(true)
})

test('the filter offers the statuses of the stage; "搜索" stores a copy and "重置" removes it', async () => {
  const app = await openList()
  // Counts just the keys of the filter, because the stored product and stage must survive a reset.
  const storedKeys = () => Object.keys(localStorage).filter(key => key.includes('demand-'))
  await app.choose('需求', '上线')
  await app.press('筛选')
  await app.choose('状态#2', '验收中')
  await app.press('搜索')
  // "验收中" is the third status of this stage and is therefore sent as 3.
  expect(await lastBody(app)).toEqual({ ...firstPage, planStage: 5, demandPlanStatus: 3 })
  await app.until(() => storedKeys().length === 7, 'the stored copy')
  const { storage } = await import('../../core/session/storage')
  // Loading hands its result to a callback, which the promise turns into something to await. The
  // word is stored in an array.
  expect(await new Promise(resolve => storage.load('demand-statusName', resolve))).toEqual(['验收中'])

  await app.press('筛选')
  await app.press('重置')
  // The reset loads at once without the status but leaves the stage at 5.
  expect(await lastBody(app)).toEqual({ ...firstPage, planStage: 5 })
  await app.until(() => !storedKeys().length, 'the stored copy to go')
})

test("a status that was chosen in the pool is sent by this list's own code, or not at all", async () => {
  const app = await openList()
  const { GlobalCache } = await import('../../core/globalCache')
  // The word decides, not the cached code: "待规划" has code 8 in the pool and 1 here. "已关闭" has no
  // counterpart in this list, so the field is left out instead of sending 7.
  for (const [word, poolCode, code] of [
    ['待规划', 8, 1],
    ['已关闭', 7, undefined],
  ]) {
    Object.assign(GlobalCache, { demand_statusName: [word], demand_statusId: poolCode })
    await app.pullDown()
    expect((await lastBody(app)).demandPlanStatus).toBe(code)
  }
})

test('a plan is deleted only after a confirmation, and stays if the service refuses', async () => {
  // The refusal is switched off later in the same test, so one card goes through cancel, refusal
  // and success.
  let isRefused = true
  const app = await openList({ answers: { [del]: () => (isRefused ? refuse('已有任务') : undefined) } })
  const remove = async (choice: string) => {
    await app.within('审批抄送人分组').press('删除')
    await app.within('是否确认删除').press(choice)
    await app.answered()
  }
  await remove('取消')
  expect(app.sent(del)).toEqual([])
  await remove('确定')
  // After a refusal the card must still be there, since nothing was deleted.
  expect(app.shows('已有任务') && app.shows('审批抄送人分组')).toBe(true)
  isRefused = false
  await remove('确定')
  // The counter falls from 2 to 1, which shows that the counters are loaded again along with the
  // rows.
  await app.sees('待规划 1')
  expect(app.shows('审批抄送人分组')).toBe(false)
  // Two requests for three questions: the cancelled one sent nothing.
  expect(app.sent(del)).toEqual([{ id: 'demand1' }, { id: 'demand1' }])
})

test('the question about a deletion goes when a notice opens the list for an application', async () => {
  const app = await openList()
  await app.within('审批抄送人分组').press('删除')
  await app.sees('是否确认删除')
  // The list is already open, so this reaches the same screen with new parameters. The question
  // has to close without being taken as a yes.
  navigate('ProjectManagementMainListPage', { approvalId: 'a1' })
  await app.isGone('是否确认删除')
  expect(app.sent(del)).toEqual([])
})

test('a card shows its schedule, and buttons only to a person in charge who is known', async () => {
  const waiting = { demandPlanStatusName: { value: 1, name: '待规划' }, planStageName: { value: 1 } }
  // The values differ so that each badge can be told apart. The planned start is 1 March and the
  // actual one 3 March, which agrees with "推迟2天", while 3 is the number of days overdue. Without
  // an actual end the line reads "至当前" with a dash for the days.
  const schedule = { startTime: '2020-03-01 00:00:00', endTime: '2020-03-05', workingHours: 5, change: 2, overdue: 3 }
  // The signed-in user is u1. Row 4 names that id among several, and row 5 holds "u11", which
  // contains "u1" as text, so ids must be compared whole. Row 3 has nobody in charge.
  const rows = [
    { id: 1, planName: '我的', userId: 'u1', ...waiting, ...schedule, actualStartTime: '2020-03-03' },
    { id: 2, planName: '别人的', userId: 'u5', ...waiting },
    { id: 3, planName: '没人管的', ...waiting },
    { id: 4, planName: '两个人的', userId: 'u5,u1', ...waiting },
    { id: 5, planName: '别的两个人的', userId: 'u5,u11', ...waiting },
  ]
  const app = await openList({ answers: { [list]: () => ok({ list: rows }) } })
  expect(app.within('我的').texts()).toEqual(
    expect.arrayContaining(['03月01日 一 03月05日(5天)', '03月03日 一 至当前(-天)', '变更2次', '推迟2天', '逾期3天']),
  )
  expect(rows.map(({ planName }) => app.within(planName).shows('需求排期'))).toEqual([true, false, false, true, false])

  const { GlobalCache } = await import('../../core/globalCache')
  // Without a known user, the row that has no userId must not count as a match of two missing
  // values.
  GlobalCache.userInfo = undefined
  await app.pullDown()
  await app.isGone('需求排期')
})

test("a demand's tasks are listed in their stage's tab, where only a sub task can be deleted", async () => {
  const app = await openScreen('OverallTaskPage', { id: 'demand5' })
  await app.press('开发(4)')
  await app.sees('列表空状态')
  // Four tasks are in the tab but one schedule button is expected, because just one of them is a
  // sub task. Texts with "待" are left out, since they are statuses and not buttons.
  expect(app.texts().filter(text => /排期$/.test(text) && !text.includes('待'))).toEqual(['开发排期'])
  await app.press('删除')
  await app.within('是否确认删除').press('确定')
  await app.isGone('列表空状态')
  expect(app.sent(del)).toEqual([{ id: 'sub1' }])
  await app.press('列表筛选组件')
  // The detail of a sub task is told to hide its own list of sub tasks.
  expect(await app.isOn('Ev_demandDetail')).toMatchObject({ id: 'sub2', hideSubTask: true })
})

test('a demand without tasks has plain labels over empty tabs', async () => {
  const app = await openScreen('OverallTaskPage', { id: 'demand4' })
  await app.sees('总任务')
  await app.answered()
  // The labels carry no "(0)" when the demand has no tasks at all.
  expect(app.texts()).toEqual(expect.arrayContaining(['设计', '开发', '测试', '当前数据为空哦']))
})

test('a time changed in the detail shows on the card and in the form of "启动"', async () => {
  const app = await openList()
  await app.press('审批单批量处理')
  await app.press('更多')
  await app.press('变更时间')
  await app.pickDate('计划结束', '2031-03-05')
  await app.sees('2031-03-05')
  await app.type('请输入变更的原因', '缺少样机')
  await app.press('确定')
  await app.isOn('Ev_demandDetail')
  await app.press('返回')
  // The new date is checked in two places: on the card after the return, and in the form that the
  // card opens.
  const card = app.within('审批单批量处理')
  await card.sees('03月05日')
  await app.answered()
  await card.press('启动需求')
  await app.isOn('PM_StarDemandPage')
  await app.sees('2031-03-05')
})

/**
 * The route names the parent task, whose sub tasks are then listed.
 */
const subTasks = { dataDic: { id: 'develop3', demandPlanId: 'develop3' } }

test.each([
  ['Ev_subTask', subTasks, '列表空状态'],
  ['PM_WorkOrderDetailPage', { id: 'order4' }, '审批消息推送'],
  ['OverallTaskPage', { id: 'demand5' }, '列表空状态'],
] as const)('%s shows what was scheduled in the detail of one of its plans', async (route, params, name) => {
  const app = await openScreen(route, params)
  // The task is under development, which is the second tab, so the tab has to be opened first.
  if (route === 'OverallTaskPage') await app.press('开发(4)')
  await app.press(name)
  await app.press('更多')
  await app.press('开发排期')
  await app.pickDate('计划开始', '2031-03-04')
  await app.sees('2031-03-04')
  await app.pickDate('计划结束', '2031-03-05')
  // Each date is awaited before the next step, so the form is saved with both.
  await app.sees('2031-03-05')
  await app.press('确定')
  await app.isOn('Ev_demandDetail')
  await app.press('返回')
  await app.sees('03月04日 一 03月05日')
})

test.each([
  ['ProjectManagementMainListPage', {}, '审批抄送人分组', '需求排期', list],
  ['Ev_subTask', subTasks, '列表空状态', '开发排期', 'v1/Demand/SubTaskDemandPlanDetails'],
  ['PM_WorkOrderDetailPage', { id: 'order4' }, '审批消息推送', '开发排期', 'v1/Demand/TaskDemandOrderDetails'],
] as const)('%s loads once more after an action on one of its cards', async (route, params, name, action, path) => {
  const app = await openScreen(route, params)
  await app.within(name).sees(action)
  await app.answered()
  // Counted after the opening loads are answered, so they can't be mistaken for the reload.
  const before = app.sent(path).length
  await app.within(name).press(action)
  await app.pickDate('计划开始', '2031-03-04')
  await app.sees('2031-03-04')
  await app.pickDate('计划结束', '2031-03-05')
  await app.sees('2031-03-05')
  await app.press('确定')
  await app.isOn(route)
  await app.sees('03月04日 一 03月05日')
  await app.answered()
  // An action can announce its change by more than one event. A page that reacted twice would give
  // 2 here, and one that missed the change would give 0.
  expect(app.sent(path).length - before).toBe(1)
})
