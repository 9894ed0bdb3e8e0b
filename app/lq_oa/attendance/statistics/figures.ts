import { images } from '../../core/images'
import { asText, hoursText } from '../../core/text/formats'
import type { FigureProps } from '../parts/controls'
import type { AttendanceMonthStatistics, StatisticsDayEntry } from '../records'

type Field = keyof AttendanceMonthStatistics

export interface StatisticsKind {
  typeName: string
  count: Field
  /** Without it the time reads 0. */
  time?: Field
  icon: typeof images.quanqing
  /** Days without anything to apply for, counted in days. */
  isFullAttendance?: boolean
}

/** In the order of the service's entry types, which count from 1. */
export const statisticsKinds: StatisticsKind[] = [
  { typeName: '全勤', count: 'actualDutyDays', time: 'actualDutyTime', icon: images.quanqing, isFullAttendance: true },
  { typeName: '迟到', count: 'lateNumber', time: 'lateTime', icon: images.chidaoicon },
  { typeName: '早退', count: 'earlyNumber', time: 'earlyTime', icon: images.zaotuiicon },
  { typeName: '缺卡', count: 'lackCard', icon: images.quekaicon },
  { typeName: '补卡', count: 'makesUpCardNumber', icon: images.bukaicon },
  { typeName: '加班', count: 'overtimeNumber', time: 'overtimeTime', icon: images.jiabanicon },
  { typeName: '调休', count: 'paidLeaveNumber', time: 'paidLeaveTime', icon: images.tiaoxiuicon },
  { typeName: '带薪假', count: 'salaryLeaveNumber', time: 'salaryLeaveTime', icon: images.daixinjiaicon },
  { typeName: '非带薪假', count: 'unpaidLeaveNumber', time: 'unpaidLeaveTime', icon: images.feidaixingjiaicon },
  { typeName: '销假', count: 'cancelledLeaveNumber', time: 'cancelledLeaveTime', icon: images.xiaojiaicon },
]

interface SummaryCard {
  title: string
  /** The kind at which its detail opens. */
  initPosition?: number
  rows: FigureProps[][]
}

export function summaryCards(statistics: AttendanceMonthStatistics): SummaryCard[] {
  const of = (field: Field) => statistics[field] ?? 0
  const hours = (field: Field, caption: string) => ({ value: hoursText(of(field)), unit: '小时', caption })
  const count = (field: Field, caption: string) => ({ value: of(field), unit: '次', caption })
  const red = (figure: FigureProps) => ({ ...figure, isRed: true })
  return [
    {
      title: '出勤统计',
      rows: [
        [
          hours('actualDutyTime', `实际出勤·${of('actualDutyDays')}天`),
          hours('dutyTime', `应出勤·${of('dutyDays')}天`),
          hours('clockTime', '打卡工时'),
        ],
        [red(hours('overtimeTime', `加班·${of('overtimeNumber')}次`))],
      ],
    },
    {
      title: '异常打卡',
      initPosition: 1,
      rows: [
        [
          red(hours('lateTime', `迟到·${of('lateNumber')}次`)),
          red(hours('earlyTime', `早退·${of('earlyNumber')}次`)),
          count('lackCard', '缺卡'),
        ],
      ],
    },
    {
      title: '异常处理',
      initPosition: 4,
      rows: [
        [
          red(count('makesUpCardNumber', '补卡')),
          red(hours('paidLeaveTime', `调休·${of('paidLeaveNumber')}次`)),
          red(hours('salaryLeaveTime', `带薪假·${of('salaryLeaveNumber')}次`)),
        ],
        [hours('unpaidLeaveTime', '非带薪假'), hours('cancelledLeaveTime', '销假')],
      ],
    },
  ]
}

const twoDigits = (value?: string | number) => asText(value).padStart(2, '0')

export const entryText = (month: string | number, { day, weekJson, startTime, timeList }: StatisticsDayEntry) =>
  `${twoDigits(month)}月${twoDigits(day)}日  ${asText(weekJson?.name)} :  ${startTime || (timeList ?? []).join(',')}`

/** The first card of which a part is in view. A sliver of one point is the rounding of a scroll position. */
export function firstInView(heights: number[], offset: number) {
  let bottom = 0
  const index = heights.findIndex(height => {
    bottom += height
    return bottom > offset + 1
  })
  return index < 0 ? Math.max(0, heights.length - 1) : index
}
