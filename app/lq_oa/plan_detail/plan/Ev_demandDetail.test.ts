/*
 * Covers the plan detail from its request to the screens behind it: the title and rows of each
 * stage, the schedule, the action menu and reloading. Most tests go through `openPlan`, which
 * answers the detail request with a small plan and waits until its name is shown. The stage of the
 * list row and that of the loaded plan are set apart, because the screen uses them for different
 * things.
 */
import { expect, test } from 'vitest'
import { ok, refuse } from '../../../../office/protocol'
import { type App, openScreen } from '../../../../test/app'
import type { ParamsOf } from '../../core/navigation/routes'
import type { DemandPlan, DemandPlanDetail } from '../../demand/shared/records'
import { iconStatusOf } from '../../project/shared/stages'

const path = 'v1/Demand/DemandPlanDetails'
/**
 * Without a stage the field is left out altogether, as in a row that does not name one.
 */
const rowOf = (id: string, stage?: number): DemandPlan => ({ id, ...(stage && { planStageName: { value: stage } }) })

/**
 * The fields of `plan` come last in the answer, so a test can replace the defaults, including the
 * ids.
 */
async function openPlan(plan: Partial<DemandPlanDetail>, itemDic = rowOf('p1', 1), hideSubTask?: boolean) {
  const answers = { [path]: () => ok({ id: 'p1', demandPlanId: 'stage1', planName: '改版', ...plan }) }
  const app = await openScreen('Ev_demandDetail', { id: 'p1', itemDic, hideSubTask }, { answers })
  await app.sees('改版')
  return app
}

/** The rows follow the actual period's label and text. */
const rowsOn = (app: App) => app.texts().slice(app.texts().indexOf('实际时间:') + 2)

// The last case has no stage: the title falls back to the task wording and just the two rows
// common to all stages remain.
test.each([
  [1, false, '需求详情', '需求内容 评审 下发跟进 交付结果 关联任务'],
  [2, true, '任务详情', '任务内容 评审 交付结果 其他优化建议'],
  [3, false, '任务详情', '任务内容 子任务 代码审核 测试反馈 交付验收'],
  [3, true, '任务详情', '任务内容 代码审核 测试反馈 交付验收'],
  [4, false, '任务详情', '任务内容 测试反馈 交付验收'],
  [5, false, '需求详情', '需求内容 关联任务'],
  [undefined, false, '任务详情', ''],
])('stage %s (sub task: %s) has its title and rows', async (stage, hideSubTask, title, rows) => {
  const app = await openPlan({ planStage: stage, buttonList: [] }, rowOf('p1', stage), hideSubTask)
  expect(app.texts()[0]).toBe(title)
  expect(rowsOn(app).join(' ')).toBe(`${rows} 记录 来源`.trim())
  // `toEqual` treats an undefined `PlanStage` as absent, so this also holds for the case without a
  // stage.
  expect(app.sent(path)).toEqual([{ id: 'p1', PlanStage: stage }])
  // An empty `buttonList` grants nothing, so the header has no menu button.
  expect(app.shows('更多')).toBe(false)
})

test.each([
  [1, '交付结果', true, false, 'Ev_AddPostResult'],
  [2, '交付结果', false, false, 'Ev_PostResultDetail'],
  [3, '交付验收', true, false, 'Ev_AddDeliveryAcceptance'],
  [4, '交付验收', false, false, 'Ev_deliveryAcceptance'],
  [3, '代码审核', false, false, 'Ev_CodeReviewList'],
  [3, '代码审核', false, true, 'Ev_CodeReviewSub'],
] as const)(
  'stage %s, %s, project principal %s, sub task %s: %s',
  async (stage, row, isProjectPrincipal, isSub, route) => {
    const app = await openPlan({ isProjectPrincipal }, rowOf('p1', stage), isSub)
    await app.press(row)
    // The id `stage1` is found in the loaded plan and not in the list row, which shows that the
    // screen was given the loaded one.
    expect(await app.isOn(route)).toMatchObject({ dataDic: { demandPlanId: 'stage1' }, callback: expect.any(Function) })
  },
)

test('a plan that names its stage only in planStageName has its title word and its content', async () => {
  const app = await openPlan({ planStageName: { value: 5 } }, { ...rowOf('p1', 5), planNo: 'X12' })
  await app.sees('需求详情 | X12')
  await app.press('需求内容')
  // The loaded plan has no `planStage` here, so the 5 must have come from its `planStageName`.
  expect(await app.isOn('Ev_DemandContent')).toEqual({ id: 'p1', planStage: 5 })
})

test('a demand that a message opens by its id alone has its number in the title', async () => {
  const app = await openScreen('Ev_demandDetail', { id: 'demand5' } as ParamsOf<'Ev_demandDetail'>)
  await app.sees('需求详情 | DEMAND5')
})

// The number alone is ambiguous: 5 is closed, in development or paused, and 4 is "待开发" with icon 2
// or "已上线" with icon 4. The name has to settle it, and the number may arrive as a string.
test.each([
  [{ value: 7, name: '已关闭' }, 5],
  [{ value: 5, name: '已关闭' }, 5],
  [{ value: 3, name: '待排期' }, 1],
  [{ value: 4, name: '待开发' }, 2],
  [{ value: 5, name: '开发中' }, 3],
  [{ value: '4', name: '已上线' }, 4],
  [{ value: '5', name: '暂停' }, 5],
])('the icon of %o is that of the status %i, whether the pool or a stage has numbered it', (status, icon) => {
  expect(iconStatusOf(status)).toBe(icon)
})

// The stages are 3 and 1, and the bar must follow 3. The actual start on March 4 is three days
// after the planned March 1, hence "推迟3天", while the four overdue days come straight from
// `overdueDays`.
test('the schedule shows the later stage, the badges and an open period', async () => {
  const app = await openPlan({
    planStageName: { value: 3 },
    planStage: 1,
    userName: '欧阳晓岚',
    progress: 60,
    change: 2,
    overdueDays: 4,
    startTime: '2026-03-01 00:00:00',
    endTime: '2026-03-09 00:00:00',
    actualStartTime: '2026-03-04 23:10:00',
  })
  const periods = ['2026-03-01 至 2026-03-09', '2026-03-04 至 当前']
  expect(app.texts()).toEqual(
    expect.arrayContaining(['晓岚', '编码完成', '变更2次', '推迟3天', '逾期4天', '60%', ...periods]),
  )
  // A plan that has not started shows a dash in place of a period.
  expect((await openPlan({})).value('实际时间:')).toBe('-')
})

test("the menu keeps the service's order, and its screens start from the loaded plan, not the older row", async () => {
  const itemDic = { ...rowOf('p1', 3), progress: 0, endTime: '2026-01-01' }
  const loaded = { progress: 80, startTime: '2026-03-01', endTime: '2026-03-09' }
  const buttonList = [
    { value: 22, name: '汇报' },
    { value: 24, name: '未知' },
    { value: 9, name: '换人' },
  ]
  const app = await openPlan({ ...loaded, buttonList }, itemDic)
  await app.press('更多')
  await app.sees('汇报')
  // The value 24 has no known action and is dropped, while 22 stays ahead of 9 as the service sent
  // them.
  expect(app.within('汇报').texts()).toEqual(['汇报', '换人'])
  await app.press('汇报')
  const { itemDic: handed, callback } = await app.isOn('PM_UpdateDemandProgressPage')
  // `toBe` checks identity: the menu writes the loaded values into the opener's own row, so its
  // progress goes from 0 to 80 instead of a copy being handed on.
  expect(handed).toBe(itemDic)
  expect(itemDic).toMatchObject(loaded)
  callback?.()
  await app.answered()
  // The first request opened the detail and the second came from the callback.
  expect(app.sent(path)).toHaveLength(2)
})

test.each([
  ['from a related plan, whose row is only a name', { id: 'p1', itemDic: { id: 'p1' } }],
  ['by a message that names only its id', { id: 'p1' } as ParamsOf<'Ev_demandDetail'>],
])('a plan opened %s is acted on as it was loaded', async (_how, params) => {
  const plan = { planName: '改版', planStage: 5, productId: 'product1', actualStartTime: '2026-03-04 09:00:00' }
  // The first load says stage 1 and later ones say 5. The menu is opened once on stage 1 and
  // closed again, so the row may already hold the old stage when the reloaded plan arrives.
  const formerStages = [1]
  const answers = {
    [path]: () =>
      ok({ ...plan, planStage: formerStages.shift() ?? 5, progress: 80, buttonList: [{ value: 22, name: '汇报' }] }),
    'v1/Demand/StartProgress': () => ok(null),
  }
  const app = await openScreen('Ev_demandDetail', params, { answers })
  await app.press('更多')
  await app.pressBeside()
  await app.isGone('汇报')
  await app.pullDown()
  await app.answered()
  await app.press('更多')
  await app.press('汇报')
  await app.sees('上报上线进度')
  await app.press('完成')
  await app.pickDate('实际完成时间', '2026-03-05')
  await app.sees('2026-03-05')
  await app.press('确定')
  expect(await app.isOn('NewApprovalDetailPage')).toMatchObject({ itemDic: plan })
  // Stage 5 must win over the 1 from the first opening, and finishing the plan sends 100 although
  // 80 was loaded.
  expect(app.sent('v1/Demand/StartProgress')).toMatchObject([{ id: 'p1', planStage: 5, progress: 100 }])
})

test('a pull and a saved content reload the plan; a reload that fails keeps it', async () => {
  // In order: the harness's plan for the first load, a lost request for the first event, a refusal
  // for the pull, and a renamed plan for the second event.
  const responses = [undefined, new Error('offline'), refuse('无权查看'), ok({ planName: '新的名字' })]
  const answers = { [path]: () => responses.shift() }
  const app = await openScreen('Ev_demandDetail', { id: 'demand3', itemDic: rowOf('demand3', 1) }, { answers })
  await app.sees('更多')
  const { emit } = await import('../../core/events')
  emit('refresh_demand_detail', null)
  await app.answered()
  await app.pullDown()
  await app.sees('无权查看')
  expect([app.shows('请假余额提醒'), app.shows('点我重试')]).toEqual([true, false])
  emit('refresh_demand_detail', null)
  await app.sees('新的名字')
  // The last answer has no `buttonList`, so the menu button goes away with the old plan.
  expect(app.shows('更多')).toBe(false)
})
