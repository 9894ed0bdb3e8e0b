/*
 * Generates made-up work reports for a requested month instead of keeping any. The handler turns
 * the body's year and month into the first of that month, and `reportsOf` builds rows by
 * `dailyType`: 2 gives one monthly report, 0 one a day, and other values one a week. The texts
 * depend on the date alone, so asking again gives the same jobs, while today's date decides which
 * rows exist and which are still open.
 */
import dayjs, { type Dayjs } from 'dayjs'
import { ok, type Paths } from './protocol.ts'

const jobs = {
  day: [
    '整理“移动端审批改版”的需求说明',
    '与设计确认考勤统计页的样式',
    '评审审批详情页的验收结果',
    '跟进门户订单查询的进度',
    '回访试用客户',
    '拆分下个版本的任务',
    '核对测试反馈',
    '更新产品路线图',
  ],
  week: [
    '完成审批改版的需求评审',
    '跟进考勤统计页的开发',
    '回访三家试用客户',
    '安排审批改版的开发排期',
    '组织考勤统计页的验收',
    '梳理客户门户的反馈',
    '准备下周的项目例会',
  ],
  month: ['发布新版本', '审批平均用时缩短到一天以内', '制定下季度产品规划', '完成五家客户的上线', '整理产品文档'],
}

/** Three jobs for a period, other ones for the next. Without `progress` they are a plan. */
const jobsOf = (kind: keyof typeof jobs, period: number, progress: number[] = []) =>
  JSON.stringify(
    [0, 1, 2].map(i => ({
      content: jobs[kind][(period * 3 + i) % jobs[kind].length],
      progress: progress[i] ?? null,
    })),
  )

const late = { name: '迟', bgColor: '#F59A23' }
const missing = { name: '缺', bgColor: '#E94141' }
const day = (date: Dayjs) => date.format('YYYY-MM-DD')

/** One report a day, a week from Monday, and a month. Today's is planned, the others are written, but for a few days. */
function reportsOf(month: Dayjs, dailyType: number) {
  const now = dayjs()
  if (dailyType === 2)
    return [
      {
        date: day(month),
        endDate: day(month.endOf('month')),
        planJson: jobsOf('month', month.month(), [100, 80, 40]),
        actualJson: '',
        abnormalName: [],
      },
    ]
  // Each date is a midnight, so today passes the filter and tomorrow doesn't. A month still to
  // come leaves no days and an empty list.
  const days = Array.from({ length: month.daysInMonth() }, (_, i) => month.add(i, 'day')).filter(
    date => !date.isAfter(now),
  )
  if (dailyType === 0)
    return days.map(date => {
      // The 9th, 18th and 27th are missing, unless that day is today.
      const [isToday, isMissing] = [date.isSame(now, 'day'), date.date() % 9 === 0]
      return {
        date: day(date),
        endDate: day(date),
        planJson: jobsOf('day', date.date()),
        actualJson: isToday || isMissing ? '' : jobsOf('day', date.date(), [100, 80, 60]),
        abnormalName: isToday ? [] : isMissing ? [missing] : date.date() % 5 ? [] : [late],
      }
    })
  // Sunday is day 0, and (0 + 6) % 7 takes it back six days to its Monday; a Monday goes back
  // none.
  const mondayOf = (date: Dayjs) => day(date.subtract((date.day() + 6) % 7, 'day'))
  const thisMonday = mondayOf(now)
  // The first Monday can lie in the month before, when the month starts in midweek.
  const mondays = new Set(days.map(mondayOf))
  return [...mondays].map(monday => {
    // Weeks are counted from a fixed Monday, so the number runs on over New Year and next week's
    // plan matches that week's own report.
    const week = Math.floor(dayjs(monday).diff('2020-01-06', 'day') / 7)
    return {
      date: monday,
      endDate: day(dayjs(monday).add(6, 'day')),
      planJson: jobsOf('week', week, [100, 70, 60]),
      // The plan of the next week.
      actualJson: jobsOf('week', week + 1),
      abnormalName: week % 3 || monday === thisMonday ? [] : [late],
    }
  })
}

export const reportPaths = (): { paths: Paths } => ({
  paths: {
    'v1/Daily/GetDailyList': ({ body: { year, month, dailyType } }) =>
      ok({ dailyList: reportsOf(dayjs(`${year}-${month}-01`), dailyType) }),
  },
})
