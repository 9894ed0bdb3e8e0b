import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ok } from '../../../../office/protocol'
import { openScreen, type Start } from '../../../../test/app'
import { firstInView } from './figures'

beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 3, 10, 9) }))
afterEach(() => void vi.useRealTimers())

const path = 'v1/Attendance/MonthStatisticsByUser'
const march = {
  month: 3,
  statistics: { actualDutyDays: 20, actualDutyTime: 600, lateNumber: 1, lateTime: 45, paidLeaveTime: 90, lackCard: 2 },
  records: [
    { type: 1, day: '4', weekJson: { name: '周一' }, timeList: ['08:50', '18:05'] },
    { type: 2, day: 5, weekJson: { name: '周二' }, startTime: '09:45', timeList: ['09:45', '18:00'] },
  ],
}
/** Only March can be loaded. */
const start: Start = { answers: { [path]: ({ body }) => (body.month === '03' ? ok(march) : new Error()) } }

const selectedTab = () => document.querySelector('[role=tab][aria-selected=true]')?.textContent

test("a month's figures show in hours and go when another month fails to load", async () => {
  const app = await openScreen('AttendanceStatisticsPage', { date: '2024-03-15' }, start)
  await app.sees('出勤统计')
  const figure = (caption: string) => app.texts()[app.texts().indexOf(caption) - 2]
  expect(['实际出勤·20天', '迟到·1次', '调休·0次', '缺卡', '销假'].map(figure)).toEqual([
    '10.0',
    '0.8',
    '1.5',
    '2',
    '0.0',
  ])

  await app.pickDate('2024年03月', '2023-12')
  await app.sees('点我重试')
  expect(app.shows('出勤统计')).toBe(false)
  await app.press('点我重试')
  await app.sees('点我重试')
  await app.pickDate('2023年12月', '2024-03')
  await app.sees('出勤统计')
  expect(app.shows('点我重试')).toBe(false)
  expect(app.sent(path).map(({ month }) => month)).toEqual(['03', '12', '12', '03'])
})

test('a card opens the detail at its kind, and another month starts at the first kind', async () => {
  const app = await openScreen('AttendanceStatisticsPage', { date: '2024-03-15' }, start)
  await app.press('异常处理')
  expect(await app.isOn('AttendanceStatisticsDetailPage')).toEqual({ date: '2024-03-15', initPosition: 4 })
  await app.until(() => selectedTab() === '补卡', 'the tab of the kind')
  await app.pickDate('2024年03月', '2024-02')
  await app.sees('点我重试')
  expect([selectedTab(), app.shows('03月05日')]).toEqual(['全勤', false])
})

test('the days of a kind fold away, and all but those of full attendance can be handled', async () => {
  const app = await openScreen('AttendanceStatisticsDetailPage', { date: '2024-03-15' }, start)
  await app.sees('03月04日  周一 :  08:50,18:05')
  expect(app.texts()).toContain('03月05日  周二 :  09:45')
  expect(document.body.textContent).toMatch(/全勤（共20天，10.0工时）.*早退（共0次，0分钟）缺卡（共2次，0分钟）/)
  expect(app.texts().filter(text => text === '处理')).toHaveLength(1)
  await app.press('收起全勤')
  await app.isGone('03月04日')

  await app.press('处理')
  await app.press('加班申请#2')
  await app.press('确定')
  expect(await app.isOn('NewApprovalDetailPage')).toEqual({ processId: 'overtime' })
})

test.each([
  [-20, 0],
  [98, 0],
  [99.6, 1],
  [160, 2],
  [900, 2],
])('scrolled to %d, card %i is the first in view', (offset, index) => {
  expect(firstInView([100, 50, 400], offset)).toBe(index)
})
