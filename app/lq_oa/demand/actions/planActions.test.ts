import dayjs from 'dayjs'
import { expect, test, vi } from 'vitest'
import { type Answer, ok, refuse } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'
import { sliderValue, slideTo } from '../../../../test/device'
import { navigate } from '../../core/navigation/navigation'

const day = (fromToday: number) => dayjs().add(fromToday, 'day').format('YYYY-MM-DD')
const plan = {
  id: 'demand2',
  planName: '批量处理',
  productId: 'product1',
  progress: 60,
  startTime: `${day(0)} 00:00:00`,
  endTime: `${day(9)} 00:00:00`,
  developProgress: 20,
  developStartTime: day(20),
  developEndTime: day(30),
}
const { id, productId } = plan
const records = 'v1/Demand/DemandRecordList'
const why = '等待确认'
const started = { progress: 0, productId, progressNote: why }

test.each([
  ['DemandSchedulingPage', 'DemandPlanScheduling', '', { startTime: day(0), endTime: day(9) }],
  ['StarDemandPage', 'StartPlan', '请输入', { actualStartTime: day(0), endTime: day(9), ...started }],
  ['StarDevelopPage', 'StartDevelop', '请输入', { actualStartTime: day(20), endTime: day(30), ...started }],
  ['UpdateDemandProgressPage', 'StartProgress', '请输入', { progress: 60, progressNote: why }],
  ['UpdateDevelopProgressPage', 'StartDevelopProgress', '请输入', { progress: 20, progressNote: why }],
  ['MainTabDemandPage', 'EditPlan', '请输入变更的原因', { startTime: day(0), endTime: day(9), why }],
  ['MainTabDevelopPage', 'SchedulingDevelopTime', '请输入变更的原因', { startTime: day(20), endTime: day(30), why }],
  ['CloseDemandPage', 'ClosePlan', '请输入关闭的原因', { why }],
] as const)('%s starts from its own phase, sends %s, closes and then calls back', async (route, name, field, body) => {
  const path = `v1/Demand/${name}`
  const callback = vi.fn(() => app.stack())
  const app = await openScreen(route, { itemDic: plan, callback }, { answers: { [path]: () => ok(null, '已办妥') } })
  await app.sees('批量处理')
  if (field) await app.type(field, why)
  await app.press('确定')
  await app.sees('已办妥')
  expect(app.sent(path)).toEqual([{ id, ...body }])
  expect(callback.mock.results.map(({ value }) => value)).toEqual([[]])
})

test('only the first new start moves the end, and a finish is kept but sent only at 100', async () => {
  const path = 'v1/Demand/StartPlan'
  const replies = [refuse('还不能启动'), new TypeError('Network request failed')]
  const app = await openScreen('StarDemandPage', { itemDic: plan }, { answers: { [path]: () => replies.shift() } })
  await app.pickDate('实际开始', day(3))
  await app.sees(day(12))
  await app.pickDate('实际开始', day(-3))
  await app.type('0', '150')
  await app.pickDate('实际完成时间', day(-1))
  await app.sees(day(-1))
  expect(sliderValue()).toBe(100)
  slideTo(99)
  await app.isGone('实际完成时间')
  await app.press('确定')
  await app.sees('还不能启动')
  slideTo(100)
  await app.sees(day(-1))
  await app.press('确定')
  await app.sees('网络异常')
  await app.press('确定')
  await app.sees('启动成功')
  const sent = { id, productId, actualStartTime: day(-3), endTime: day(12), progressNote: '' }
  const done = { ...sent, progress: 100, actualEndTime: day(-1) }
  expect(app.sent(path)).toEqual([{ ...sent, progress: 99 }, done, done])
})

test('development is scheduled from empty days, with its developers and a version of the product', async () => {
  const app = await openScreen('DevelopmentSchedulingPage', { itemDic: { ...plan, id: 'demand4' } })
  await app.answered()
  await app.press('确定')
  await app.sees('请选择开始时间')
  await app.pickDate('计划开始', day(1))
  await app.pickDate('计划结束', day(2))
  app.willPickPeople('陈思远', '吴承宇')
  await app.press('开发人员')
  await app.sees('陈思远,吴承宇')
  await app.choose('所属版本', 'V2.3.0')
  await app.press('确定')
  await app.sees('排期成功')
  expect(app.sent('v1/Demand/DemandVersionList')).toEqual([{ id: 'product1' }])
  expect(app.sent('v1/Demand/SchedulingDevelop')).toEqual([
    { id: 'demand4', startTime: day(1), endTime: day(2), versionId: 'version2', userId: ['u4', 'u8'] },
  ])
})

test('a product without versions says so', async () => {
  const app = await openScreen('DevelopmentSchedulingPage', { itemDic: { ...plan, productId: 'product3' } })
  await app.sees('数据为空')
  await app.press('所属版本')
  await app.sees('空数据')
})

test('the change records load at once, can be retried, and each response replaces them', async () => {
  let reply: Answer | Error = new TypeError('Network request failed')
  const app = await openScreen('MainTabDemandPage', { itemDic: plan }, { answers: { [records]: () => reply } })
  await app.type('请输入变更的原因', why)
  await app.answered()
  expect(app.sent(records)).toEqual([{ id, order: 1 }])
  await app.press('变更记录')
  reply = ok([{ instructions: '延期<br/>两天' }, { instructions: '创建' }])
  await app.press('点我重试')
  await app.sees('延期<br/>两天')
  await app.sees('创建')
  reply = refuse('无权查看')
  await app.pullDown()
  await app.sees('当前数据为空哦')
  await app.press('变更时间')
  await app.sees('需求计划时间')
  expect(app.value('请输入变更的原因')).toBe(why)
})

test('a time change that is opened for another plan keeps nothing of the first', async () => {
  const app = await openScreen('MainTabDemandPage', { itemDic: plan })
  await app.type('请输入变更的原因', why)
  navigate('MainTabDemandPage', { itemDic: { id: 'demand1', planName: '抄送人分组' } })
  await app.sees('抄送人分组')
  await app.answered()
  expect([app.value('请输入变更的原因'), app.shows(day(9))]).toEqual(['', false])
  expect(app.sent(records).map(body => body.id)).toEqual([id, 'demand1'])
})

test('a late response runs its own callback, and does not close the screen if a notice has opened another plan there', async () => {
  let respond = (_answer: Answer) => {}
  const late = new Promise<Answer>(done => {
    respond = done
  })
  const replies = [late, ok(null, '后者已上报')]
  const told: string[] = []
  const paramsOf = (planName: string) => ({ itemDic: { ...plan, planName }, callback: () => told.push(planName) })
  const answers = { 'v1/Demand/StartProgress': () => replies.shift() }
  const app = await openScreen('UpdateDemandProgressPage', paramsOf('前者'), { answers })
  await app.press('确定')
  navigate('UpdateDemandProgressPage', paramsOf('后者'))
  await app.sees('后者')
  respond(ok(null, '前者已上报'))
  await app.sees('前者已上报')
  await app.answered()
  expect([app.stack(), told]).toEqual([['UpdateDemandProgressPage'], ['前者']])
  await app.press('确定')
  await app.sees('后者已上报')
  expect([app.stack(), told]).toEqual([[], ['前者', '后者']])
})
