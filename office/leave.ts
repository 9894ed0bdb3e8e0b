/*
 * Keeps the leave balances and answers questions about working time. Amounts are held in minutes.
 * A balance is not stored: it is added up on request from the yearly grant, the leave taken before
 * and the changes collected whenever an application is agreed. The balance sheet and the totals
 * both come from changesOf, so they agree with each other. The remaining handlers work out shifts,
 * overtime and the length of a period.
 */
import dayjs from 'dayjs'
import { type Application, applicationsOf, decidedAt, entriesOf } from './applications.ts'
import type { Company, Person } from './company.ts'
import { ok, type Paths } from './protocol.ts'

/**
 * Turns hours into minutes, so a working day of 7.5 hours is 450.
 */
const hours = (count: number) => count * 60
/** A working day. */
const day = hours(7.5)

/** The kinds of leave, with the minutes that each year grants. */
const kinds = [
  { type: 1, name: '病假', granted: 12 * day, description: '需提供医院证明' },
  { type: 2, name: '事假', granted: 10 * day, description: '不带薪，需提前一天申请' },
  { type: 3, name: '年假', granted: 7 * day, description: '工作满一年后享有，当年有效' },
  { type: 4, name: '婚假', granted: 3 * day, description: '自登记之日起一年内有效' },
  { type: 5, name: '丧假', granted: 3 * day, description: '限直系亲属' },
  { type: 6, name: '产假', granted: 98 * day, description: '需提供准生证明' },
  { type: 7, name: '陪产假', granted: 15 * day, description: '需提供出生证明' },
  { type: 8, name: '哺乳假', granted: hours(180), description: '每天一小时，至婴儿满一周岁' },
  { type: 13, name: '调休', granted: hours(16), description: '由加班时长转换而来' },
]

/** Everybody has taken a third of the usual kinds before. */
const usedOf = ({ type, granted }: (typeof kinds)[number]) =>
  [1, 2, 3, 13].includes(type) ? Math.round(granted / hours(3)) * hours(1) : 0

/**
 * Opening and closing in hours of the day, where 13.5 is half past one. The two shifts last 3 and
 * 4.5 hours, which must add up to the 7.5 of a working day, or a full day off would not cost one
 * day of leave.
 */
const shifts = [
  [9, 12],
  [13.5, 18],
]
const millisecondsOf = (time: string) => new Date(time).getTime()

/** The minutes of a period that are within the shifts of working days. */
export function workingMinutes(start: string, end: string) {
  // An end before the start gives 0, as does a time that can't be parsed as the start, because no
  // comparison with NaN is true.
  const [from, to] = [start, end].map(millisecondsOf)
  let worked = 0
  // Goes from midnight of the first day to the last day that begins before the end. Moving the
  // date by setDate rather than by 24 hours keeps it at midnight when the clocks change.
  for (
    const date = new Date(new Date(from).setHours(0, 0, 0, 0));
    date.getTime() < to;
    date.setDate(date.getDate() + 1)
  )
    if (!isWeekend(date))
      for (const [opens, closes] of shifts) {
        const [first, last] = [opens, closes].map(hour => date.getTime() + hours(hour) * 60000)
        // Adds the overlap of the period with the shift. From 11:00 to 14:00 on a working day this
        // is 60 minutes in the morning and 30 in the afternoon, 90 in all. A shift outside the
        // period gives a negative difference, which must count as 0.
        worked += Math.max(0, Math.min(to, last) - Math.max(from, first))
      }
  return Math.round(worked / 60000)
}

/** 13.5 is "13:30". */
const clock = (hour: number) => `${String(Math.floor(hour)).padStart(2, '0')}:${hour % 1 ? '30' : '00'}`

/**
 * getDay is 0 on Sunday and 6 on Saturday, the two values that 6 divides without a rest.
 */
const isWeekend = (date: Date) => date.getDay() % 6 === 0

/**
 * One line of the balance sheet. The sign of minutes, not changeType, decides whether it counts as
 * granted or as used.
 */
interface BalanceChange {
  me: Person
  type: number
  changeType: keyof typeof changeNames
  /** Negative for leave that was taken. */
  minutes: number
  remarks: string
  createTime: string
}

/** Leave or overtime that was applied for. */
interface AgreedChange extends Omit<BalanceChange, 'createTime'> {
  application: Application
  startDate?: string
}

const changeNames = { 1: '自动发放', 2: '审批发放', 5: '请假调休' }
/**
 * The type of 调休 in kinds; the two must stay equal.
 */
const compensatory = 13

export const leavePaths = (company: Company) => {
  /** Agreed leave draws on its balance, and agreed overtime adds to the compensatory one. */
  const agreedChanges: AgreedChange[] = []
  applicationsOf(company).on('agreed', a => {
    for (const { controlType, title, value } of entriesOf(a)) {
      // These are numbers of form controls, not of leave kinds: the 13 here only happens to equal
      // the compensatory kind. Control 10 carries the kind of leave in its title, 12 adds to the
      // compensatory balance and 13 draws on it.
      if (![10, 12, 13].includes(controlType)) continue
      // The value named hour goes into minutes without conversion.
      const { hour = 0, startDate } = value as { hour?: number; startDate?: string }
      agreedChanges.push({
        me: a.me,
        type: controlType === 10 ? Number(title) : compensatory,
        changeType: controlType === 12 ? 2 : 5,
        minutes: controlType === 12 ? hour : -hour,
        remarks: a.process.name,
        application: a,
        startDate,
      })
    }
  })

  /** Oldest first. */
  function changesOf(me: Person, kind: (typeof kinds)[number]): BalanceChange[] {
    // Day.js replaces only YYYY here and leaves the digits as they are, which gives the first
    // moment of the current year.
    const start = { me, type: kind.type, createTime: dayjs().format('YYYY-01-01 00:00:00') }
    const changes: BalanceChange[] = [
      { ...start, changeType: 1, minutes: kind.granted, remarks: `本年度${kind.name}额度` },
      { ...start, changeType: 5, minutes: -usedOf(kind), remarks: `已休${kind.name}` },
      ...agreedChanges
        .filter(change => change.me === me && change.type === kind.type)
        // What was agreed last year draws on this year's balance from its first day.
        .map(change => ({ ...change, createTime: [start.createTime, decidedAt(change.application)].sort()[1] })),
    ]
    // Drops empty changes, such as the leave taken of a kind for which usedOf gives 0.
    return changes.filter(({ minutes }) => minutes)
  }

  // The type may come as a number or as a string from a query; an unknown one gives null.
  const timesOf = (me: Person, leaveType: number | string) => {
    const kind = kinds.find(({ type }) => type === Number(leaveType))
    if (!kind) return null
    // With 1 it adds up the grants, with -1 the amounts taken, both as positive numbers. Agreed
    // overtime therefore raises totalTime instead of lowering usedTime.
    const sum = (sign: number) =>
      changesOf(me, kind).reduce((total, { minutes }) => total + Math.max(0, minutes * sign), 0)
    const [totalTime, usedTime] = [sum(1), sum(-1)]
    return { totalTime, usedTime, remainingTime: totalTime - usedTime }
  }
  return {
    paths: {
      'v1/leavemanage/getleavetype': () => ok(kinds.map(({ type, name }) => ({ type, name }))),
      'v1/Leaves/ListByCurrentUser': (_call, me) =>
        ok(
          kinds.map(kind => {
            const { type, name, description } = kind
            // Annual leave starts with 3150 minutes, of which 1080 are used. The 2070 left are
            // shown below as 4 days and 270 minutes.
            const { usedTime: usedBalance = 0, remainingTime: balance = 0 } = timesOf(me, type) ?? {}
            return {
              id: `leave-${type}`,
              type,
              typeJson: { name },
              name,
              description,
              balance,
              usedBalance,
              balanceDays: Math.trunc(balance / day),
              balanceTime: balance % day,
              balanceAllowed: true,
              enableLeaveBalance: true,
              accountingMethod: 1,
              applicationTimeLimitJson: { name: '请假开始后' },
              applicationTimeLimitValue: 5,
            }
          }),
        ),
      'v1/Leaves/LeavesBalanceSheetList': ({ body }, me) => {
        const kind = kinds.find(({ type }) => type === body.type)
        let balance = 0
        // The running balance needs every change, oldest first, so the filters and the reversal
        // must come after this step. Below zero, days and rest keep the same sign: -500 minutes
        // are -1 day and -50 minutes.
        const rows = (kind ? changesOf(me, kind) : []).map(({ changeType, minutes, remarks, createTime }) => {
          balance += minutes
          return {
            changeType,
            sheetTypeJson: { name: changeNames[changeType] },
            remarks,
            changeTime: Number((minutes / 60).toFixed(2)),
            timeUnitJson: { name: '小时' },
            ...(minutes > 0 && { startTime: createTime, endTime: `${createTime.slice(0, 4)}-12-31 23:59:59` }),
            createTime,
            balanceDays: Math.trunc(balance / day),
            balanceTime: balance % day,
          }
        })
        // Times in this format sort as text. The end is compared by day alone, so changes made
        // during the last day are included.
        return ok(
          rows
            .filter(({ changeType }) => !body.changeType || changeType === body.changeType)
            .filter(({ createTime }) => body.startTime <= createTime && createTime.slice(0, 10) <= body.endTime)
            .reverse(),
        )
      },
      'v1/leavemanage/getleavetime': ({ body }, me) => {
        const times = timesOf(me, body.leaveType)
        return ok(times && { ...times, expireTime: `${String(body.startDate).slice(0, 4)}-12-31` })
      },
      'v1/attendance/ShiftOvertime': (_call, me) => {
        // There are no shifts at the weekend, nor for a member of an organization of type 1.
        // Somebody without a tenant passes the first test.
        const works = company.tenantOf(me)?.organizationType !== 1 && !isWeekend(new Date())
        const times = shifts.map(([startTime, endTime]) => ({
          timeType: 1,
          startTime: clock(startTime),
          endTime: clock(endTime),
        }))
        return ok({ shiftTimeList: works ? times : [] })
      },
      // 1 is last month's overtime, for the personal centre. The form of compensatory leave draws on all of it.
      'v1/attendance/monthOvertime': ({ query }, me) => {
        if (query.leaveType !== '1') return ok(timesOf(me, compensatory))
        // Without a StartTime, Day.js takes the present, so the month before the current one is
        // meant.
        const lastMonth = dayjs(query.StartTime).subtract(1, 'month').format('YYYY-MM')
        // The month is that in which the overtime began, not that in which it was agreed. Overtime
        // without a start date is left out.
        const totalTime = agreedChanges
          .filter(change => change.me === me && change.changeType === 2 && change.startDate?.startsWith(lastMonth))
          .reduce((total, { minutes }) => total + minutes, 0)
        return ok({ totalTime, usedTime: 0, remainingTime: totalTime })
      },
      'v1/attendance/getworkinghours': ({ query }) => ok(workingMinutes(query.startTime, query.endTime)),
      'v1/Attendance/GetlanqueDefaultHours': ({ query }) =>
        ok({
          times: Math.max(0, (millisecondsOf(query.endTime) - millisecondsOf(query.startTime)) / 60000),
          dayType: isWeekend(new Date(query.startTime)) ? 2 : 1,
        }),
    } satisfies Paths,
  }
}
