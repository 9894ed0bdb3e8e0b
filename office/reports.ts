import dayjs, { type Dayjs } from 'dayjs'
import { ok, type Paths } from './protocol.ts'

const items = (...lines: [content: string, progress: number | null][]) =>
  JSON.stringify(lines.map(([content, progress]) => ({ content, progress })))

const plan = items(
  ['整理“移动端审批改版”的需求说明', null],
  ['与设计确认考勤统计页的样式', null],
  ['评审登录页验收结果', null],
)
const summary = items(
  ['整理“移动端审批改版”的需求说明', 100],
  ['与设计确认考勤统计页的样式', 60],
  ['评审登录页验收结果', 0],
)

const week = {
  planJson: items(['完成审批改版的需求评审', 100], ['跟进考勤统计页的开发', 70], ['回访三家试用客户', 60]),
  actualJson: items(['安排审批改版的开发排期', null], ['组织考勤统计页的验收', null]),
}
const monthSummary = items(['发布移动端 2.0 版本', 100], ['审批平均用时缩短到一天以内', 80], ['制定下季度产品规划', 40])

const late = { name: '迟', bgColor: '#F59A23' }
const missing = { name: '缺', bgColor: '#E94141' }
const day = (date: Dayjs) => date.format('YYYY-MM-DD')

/** One report a day, a week from Monday, and a month. Today's is planned, the others are written. */
function reportsOf(month: Dayjs, dailyType: number) {
  const now = dayjs()
  if (dailyType === 2)
    return [
      {
        date: day(month),
        endDate: day(month.endOf('month')),
        planJson: monthSummary,
        actualJson: '',
        abnormalName: [],
      },
    ]
  const days = Array.from({ length: month.daysInMonth() }, (_, i) => month.add(i, 'day')).filter(
    date => !date.isAfter(now),
  )
  if (dailyType === 0)
    return days.map(date => ({
      date: day(date),
      endDate: day(date),
      planJson: plan,
      actualJson: date.isSame(now, 'day') ? '' : summary,
      abnormalName: date.date() % 5 ? [] : [late, missing],
    }))
  const mondays = new Set(days.map(date => day(date.subtract((date.day() + 6) % 7, 'day'))))
  return [...mondays].map(monday => ({
    date: monday,
    endDate: day(dayjs(monday).add(6, 'day')),
    ...week,
    abnormalName: [late],
  }))
}

export const reportPaths = (): { paths: Paths } => ({
  paths: {
    'v1/Daily/GetDailyList': ({ body: { year, month, dailyType } }) =>
      ok({ dailyList: reportsOf(dayjs(`${year}-${month}-01`), dailyType) }),
  },
})
