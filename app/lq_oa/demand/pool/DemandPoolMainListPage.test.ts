import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { demandStore } from '../../../../office/demand/store'
import { ok, refuse } from '../../../../office/protocol'
import { type App, openScreen } from '../../../../test/app'

const list = 'v1/Demand/DemandPlanList'
const counters = 'v1/Demand/DemanPlanListCount'
const firstPage = { pageIndex: 0, pageSize: 10 }
const day = (fromToday = 0) => dayjs().add(fromToday, 'day').format('YYYY-MM-DD')
const cache = async () => (await import('../../core/globalCache')).GlobalCache

async function lastBody(app: App) {
  await app.answered()
  return app.sent(list).at(-1)
}

async function openPool() {
  const app = await openScreen('DemandPoolMainListPage', { moduleName: '需求池' })
  await app.sees('审批抄送人分组')
  await app.answered()
  return app
}

test('the pool lists and counts its plans, pages, and reloads on the event', async () => {
  const app = await openPool()
  expect(app.shows('待规划 2') && app.shows('研发中 1')).toBe(true)
  expect(app.shows('工作台支持深色模式')).toBe(false)
  await app.scrollToEnd()
  await app.answered()
  expect(app.sent(list)).toEqual([firstPage, { pageIndex: 1, pageSize: 10 }])
  expect(app.sent(counters)).toEqual([firstPage])

  demandStore(app.office.company).addPlan({ planName: '新来的需求' }, app.office.company.people[0])
  const { emit } = await import('../../core/events')
  emit('refresh_demandMain_list')
  await app.sees('待规划 3')
  await app.press('新来的需求')
  await app.isOn('DemandDetailPage')
})

test('choosing a product also sends a keyword that was typed but not searched', async () => {
  const app = await openPool()
  await app.type('请输入关键字', '门户')
  await app.choose('全部需求', '客户门户')
  expect(await lastBody(app)).toEqual({ ...firstPage, keyWord: '门户', productId: 'product2' })
  expect(app.sent(counters)).toEqual(app.sent(list))
  expect(app.sent(list)).toHaveLength(2)

  // Deleting the text keeps the focus; "清除" gives it up.
  const box = document.querySelector('input')
  box?.focus()
  await app.type('请输入关键字', '')
  expect(await lastBody(app)).toEqual({ ...firstPage, productId: 'product2' })
  expect(document.activeElement).toBe(box)
  await app.type('请输入关键字', '门户')
  await app.press('清除')
  expect(document.activeElement).not.toBe(box)
  await app.choose('客户门户', '全部需求')
  expect(await lastBody(app)).toEqual(firstPage)
})

test('the filter is sent at "搜索", shown again, and emptied by "重置"', async () => {
  const app = await openPool()
  await app.choose('全部需求', '岚雀OA')
  await app.press('筛选')
  await app.answered()
  await app.pickDate('时间范围', '2027-03-01', '2027-03-09')
  await app.sees('03月-01日 - 03月-09日')
  await app.type('请输入申请标题', '审批')
  app.willPickPeople('郑文博', '陈思远')
  await app.press('来源人')
  await app.sees('郑文博')
  app.willPickPeople('王雨桐')
  await app.press('负责人')
  await app.sees('负责人 王雨桐')
  await app.choose('状态', '待规划')
  await app.choose('版本', 'V2.3.0')
  await app.choose('模块', '考勤')
  await app.press('搜索')
  expect(await lastBody(app)).toEqual({
    ...firstPage,
    productId: 'product1',
    startTime: '2027-03-01',
    endTime: '2027-03-09',
    approvalName: '审批',
    submitUserId: 'u9',
    userId: 'u5',
    demandPlanStatus: 8,
    versionId: 'version2',
    moduleId: 'module2',
  })
  await app.sees('当前数据为空哦')

  await app.press('筛选')
  await app.sees('2027-03-01 - 2027-03-09')
  await app.sees('版本 V2.3.0')
  await app.press('重置')
  expect(await lastBody(app)).toEqual({ ...firstPage, productId: 'product1' })
})

test('a stored shortcut means today; the back button keeps the filter, a tap beside the panel empties it without a request', async () => {
  const app = await openPool()
  const filter = Object.assign(await cache(), {
    demand_dateType: 0,
    demand_startDate: day(-3),
    demand_endDate: day(-3),
  })
  await app.press('筛选')
  await app.press('版本')
  await app.sees('空数据')
  expect(filter.demand_startDate > day(-3)).toBe(true)
  await app.press('本月')
  await app.type('请输入申请标题', '审批')
  await app.back()
  await app.isGone('重置')
  expect(filter).toMatchObject({ demand_dateType: 0, demand_startDate: day(), demand_endDate: day(), demand_title: '' })

  await app.press('筛选')
  await app.pressBeside()
  await app.isGone('重置')
  expect(filter).toMatchObject({ demand_dateType: '', demand_startDate: '' })
  expect(app.sent(list)).toHaveLength(1)
})

test.each([
  ['a word of the pool', '已完成', 4, { demandPlanStatus: 6 }],
  ['a word that the pool lacks', '设计中', 3, {}],
  ['a word restored without its code', '已完成', '', {}],
])('a status that project management left: %s', async (_what, word, code, sent) => {
  const app = await openPool()
  Object.assign(await cache(), { demand_statusName: [word], demand_statusId: code })
  await app.pullDown()
  await app.until(() => app.sent(list).length === 2, 'the refresh')
  expect(await lastBody(app)).toEqual({ ...firstPage, ...sent })
})

const tip = '您提报的需求申请工单还未处理'

test.each([
  ['{"demandUserList":[{"title":"陈思远"},{"title":"孙可欣"}]}', `${tip}\n工单负责人：陈思远,孙可欣`, undefined],
  ['{"planTime":"2027-01-01"}', `${tip}\n工单负责人：`, undefined],
  ['{"demandUserList":', tip, refuse('没有权限')],
])('an application without plans, with the operating text %s', async (operating, text, response) => {
  const params = { approvalId: 'a1', operating }
  const app = await openScreen('DemandPoolMainListPage', params, { answers: { [list]: () => response } })
  await app.sees(tip)
  expect(app.texts()).toContain(text)
  expect(app.sent(list)).toEqual([{ ...firstPage, approvalId: 'a1' }])
  await app.press('确定')
  await app.isGone(tip)
  expect(app.shows('需求列表') && app.shows('当前数据为空哦')).toBe(true)
})

test('a filter from another list does not make an application look unhandled; without it the tip is true', async () => {
  const app = await openScreen('AboutMePage')
  Object.assign(await cache(), { demand_statusName: ['已完成'], demand_statusId: 4 })
  app.push('DemandPoolMainListPage', { approvalId: 'a1' })
  await app.sees('当前数据为空哦')
  await app.answered()
  expect(app.shows(tip)).toBe(false)
  await app.press('筛选')
  await app.press('重置')
  await app.sees(tip)
})

test('a first page that fails to load shows neither the empty view nor the tip for an unhandled application', async () => {
  const app = await openScreen(
    'DemandPoolMainListPage',
    { approvalId: 'a1' },
    { answers: { [list]: () => new Error() } },
  )
  await app.sees('网络异常')
  await app.answered()
  expect(['当前数据为空哦', tip, '点我重试'].filter(app.shows)).toEqual([])
})

test('a card shows each phase with its dates and delays, development only once it is scheduled', async () => {
  const plan = {
    progress: 100,
    startTime: '2026-03-01 00:00:00',
    endTime: '2026-03-05',
    actualStartTime: '2026-03-03',
    change: 2,
    overdueDays: 0,
    developProgress: 99,
    developEndTime: '2026-04-09',
    actualDevelopEndTime: '2026-04-10',
    developOverdueDays: 1,
  }
  const rows = [
    { ...plan, id: 1, planName: '甲', demandPlanStatusName: { value: 7, name: '已关闭' } },
    { ...plan, id: 2, planName: '乙', demandPlanStatusName: { value: 8, name: '待规划' } },
  ]
  const app = await openScreen('DemandPoolMainListPage', {}, { answers: { [list]: () => ok({ list: rows }) } })
  await app.sees('乙')
  const demand = [
    '需求进度:',
    '计划:',
    '03月01日 一 03月05日',
    '实际:',
    '03月03日 一 至当前',
    '变更2次',
    '推迟2天',
    '开发进度:',
  ]
  const development = ['99 %', '计划:', ' 一 04月09日', '实际:', ' 一 ', '逾期1天']
  expect(app.within('甲').texts()).toEqual(['甲', '已关闭', '负责人: ', ...demand, ...development])
  expect(app.within('乙').texts()).toEqual(['乙', '待规划', '负责人: ', ...demand, '一'])
})
