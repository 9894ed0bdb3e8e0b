import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { applicationsOf } from '../../../../office/applications'
import { ok, refuse } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'

beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 3, 10, 9) }))
afterEach(() => void vi.useRealTimers())

const balances = 'v1/Leaves/ListByCurrentUser'
const changes = 'v1/Leaves/LeavesBalanceSheetList'
const dataList = [{ id: 'a', type: 3, name: '年假', typeJson: { name: '年假' } }]

test('an agreed leave shows in the balance and in its history', async () => {
  const responses = [new Error()]
  const app = await openScreen('MyHolidaysPage', {}, { answers: { [balances]: () => responses.shift() } })
  const { company } = app.office
  const { file, settle } = applicationsOf(company)
  const content = [{ controlType: 10, title: 3, value: { hour: 450 } }]
  settle(file({ processId: 'leave', me: company.people[0], content }), true)
  await app.press('点我重试')
  await app.sees('年假')
  expect(document.body.textContent).toContain('年假已休40.5小时，剩余12.0小时')

  await app.press('年假')
  await app.sees('-7.5小时')
  expect(document.querySelector('[role=tab][aria-selected=true]')?.textContent).toBe('年假')
  expect(app.texts()).toEqual(
    expect.arrayContaining(['1天4.50小时', '+52.5小时', '2024-01-01 00:00至2024-12-31 23:59有效']),
  )
  expect(app.sent(changes)).toEqual([
    { changeType: 0, type: 3, userType: 1, userIds: ['u1'], startTime: '2024-01-01', endTime: '2024-12-31' },
  ])

  // Each filter keeps the others, and the balance.
  await app.choose('全部类型', '自动发放')
  await app.isGone('-7.5小时')
  await app.answered()
  expect(['余额：7天0.00小时', '1天4.50小时'].filter(app.shows)).toHaveLength(2)
  await app.choose('自动发放', '过期')
  await app.sees('当前数据为空哦')
  expect(app.shows('1天4.50小时')).toBe(true)
  await app.pickDate('2024年', '2023')
  await app.sees('2023年')
  await app.press('调休')
  await app.sees('调休余额：')
  await app.answered()
  expect(app.sent(changes).at(-1)).toMatchObject({ changeType: 7, type: 13, endTime: '2023-12-31' })
})

test('a refused refresh keeps the balances', async () => {
  const responses = [undefined, refuse('无权查看')]
  const app = await openScreen('MyHolidaysPage', {}, { answers: { [balances]: () => responses.shift() } })
  await app.sees('年假')
  await app.pullDown()
  await app.sees('无权查看')
  await app.answered()
  expect(app.shows('年假')).toBe(true)
})

test("a year that is refused shows neither the rows nor the balance of another year's", async () => {
  const responses = [ok([{ changeTime: 0, timeUnitJson: { name: '天' }, balanceTime: 30 }]), refuse('无权查看')]
  const answers = { [changes]: () => responses.shift() }
  const app = await openScreen('MyHolidaysDetailPage', { dataList, index: 0 }, { answers })
  await app.sees('余额：0.50小时')
  await app.pickDate('2024年', '2022')
  await app.sees('无权查看')
  expect(['0.50小时', '0天0小时'].filter(app.shows)).toEqual(['0天0小时'])
})

test.each([
  [{ balanceDays: 5, balanceTime: 90 }, '5天1.50小时'],
  [{ balanceTime: 90 }, '0天1.50小时'],
])('before the first change of this year the balance is that of the leave type: %j', async (balance, text) => {
  const params = { dataList: [{ ...dataList[0], ...balance }], index: 0 }
  const app = await openScreen('MyHolidaysDetailPage', params, { answers: { [changes]: () => ok([]) } })
  await app.sees('当前数据为空哦')
  expect(app.shows(text)).toBe(true)
  await app.pickDate('2024年', '2023')
  await app.sees('0天0小时')
})

test('without a leave type the detail says so and requests nothing', async () => {
  const app = await openScreen('MyHolidaysDetailPage', { dataList, index: 1 })
  await app.sees('数据异常')
  await app.answered()
  expect(app.sent(changes)).toEqual([])
})
