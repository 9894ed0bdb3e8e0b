/*
 * Turns the days of a month into counts, minute totals and a list of dated entries. `monthSummary`
 * runs each row of `kinds` over the days, and the events a row returns feed both its figures and
 * its entries, so the two can't disagree.
 */
import dayjs from 'dayjs'
import { type Day, isWorkday, shift } from './book.ts'

/**
 * Gives 0 when either end is missing, so that a day without punches adds nothing to a sum.
 */
export const minutesBetween = (from?: string, to?: string) => (from && to ? dayjs(to).diff(from, 'minute') : 0)

const unpaidLeave = 2

/** Each time that a kind of event happened on a day, with its minutes and the times that describe it. */
type Events = (day: Day) => { minutes: number; times: (string | undefined)[] }[]

/**
 * Returns a list of one event or none, ready for `flatMap`. Any truthy `isSo` counts, so passing
 * the minutes themselves drops an event of 0 minutes.
 */
const when = (isSo: unknown, minutes: number, ...times: (string | undefined)[]) => (isSo ? [{ minutes, times }] : [])

const leavesOf =
  (fits: (leave: Day['leaves'][number]) => boolean): Events =>
  ({ leaves }) =>
    leaves.flatMap(leave => when(fits(leave) && leave.minutes, leave.minutes, leave.from, leave.to))

/** In the order of the entry types, each with the fields of its count and its minutes. */
const kinds: [count: string, time: string, Events][] = [
  ['actualDutyDays', 'actualDutyTime', d => when(d.worked === shift.minutes, d.worked, d.signIn, d.signOut)],
  ['lateNumber', 'lateTime', d => when(d.late, d.late, d.signIn)],
  ['earlyNumber', 'earlyTime', d => when(d.early, d.early, d.signOut)],
  ['lackCard', '', d => [...when(d.lacksSignIn, 0, shift.start), ...when(d.lacksSignOut, 0, shift.end)]],
  ['makesUpCardNumber', '', d => d.corrections.flatMap(({ checkTime }) => when(true, 0, checkTime.slice(11, 16)))],
  [
    'overtimeNumber',
    'overtimeTime',
    ({ day, granted }) =>
      granted.flatMap(({ controlType, startDate, endDate, hour = 0 }) =>
        when(controlType === 12 && startDate?.startsWith(day), hour, startDate?.slice(11, 16), endDate?.slice(11, 16)),
      ),
  ],
  ['paidLeaveNumber', 'paidLeaveTime', leavesOf(({ controlType }) => controlType === 13)],
  ['salaryLeaveNumber', 'salaryLeaveTime', leavesOf(l => l.controlType === 10 && Number(l.title) !== unpaidLeave)],
  ['unpaidLeaveNumber', 'unpaidLeaveTime', leavesOf(l => l.controlType === 10 && Number(l.title) === unpaidLeave)],
  ['cancelledLeaveNumber', 'cancelledLeaveTime', () => []],
]

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0)

/** The figures of a month and the days behind them. */
export function monthSummary(days: Day[]) {
  // Counted from the calendar, whether or not anybody came to work.
  const dutyDays = days.filter(({ day }) => isWorkday(day)).length
  const statistics: Record<string, number> = {
    dutyDays,
    dutyTime: dutyDays * shift.minutes,
    clockTime: sum(days.map(({ punches }) => minutesBetween(punches[0]?.checkTime, punches.at(-1)?.checkTime))),
  }
  // The place in `kinds` decides the type: `lateNumber` stands second, so its entries get type 2.
  // Moving a row renumbers those after it.
  const records = kinds.flatMap(([count, time, eventsOf], i) => {
    const events = days.flatMap(day => eventsOf(day).map(event => ({ ...event, date: dayjs(day.day) })))
    statistics[count] = events.length
    // Rows with an empty time name, such as `lackCard`, have a count but no total.
    if (time) statistics[time] = sum(events.map(({ minutes }) => minutes))
    return events.map(({ date, times }) => ({
      type: i + 1,
      day: date.date(),
      weekJson: { name: `周${'日一二三四五六'[date.day()]}` },
      startTime: times.length === 1 ? times[0] : '',
      timeList: times,
    }))
  })
  // Needs at least one day, as the year and month are read from the first.
  const first = dayjs(days[0].day)
  return {
    statistics: { ...statistics, actualLateTime: statistics.lateTime, actualLateNumber: statistics.lateNumber },
    records,
    year: first.year(),
    month: first.month() + 1,
  }
}
