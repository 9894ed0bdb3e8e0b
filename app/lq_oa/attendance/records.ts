import type { Ask } from '../core/api/ask'
import dayjs from '../core/text/dayjs'

/** What the service tells about attendance. Durations are minutes, and any field can be missing. */

type Named = { name?: string | null; value?: number | string | null } | null

export interface PunchRecord {
  checkTime: string
  checkPlace?: string | null
  /** The kind of punch in a day record. */
  checkTypeJson?: Named
  /** The same in the list of position reports. */
  checkType?: Named
}

/** The status of a sign-in or sign-out. */
export interface PunchStatus {
  /** "HH:mm"; empty without a punch. */
  title?: string | null
  /** The name is a colour word; the value 2 means abnormal. */
  colorJson?: Named
  clockDic?: PunchRecord
}

export interface Period {
  startTime?: PunchStatus | null
  endTime?: PunchStatus | null
}

export interface PunchPlace {
  latitude?: number | string | null
  longitude?: number | string | null
  /** The allowed radius in metres. */
  distance?: number | string | null
  addressName?: string | null
}

export interface AttendanceApprovalEntry {
  controlTypeJson?: Named
  approvalStatus?: number
  approvalStatusJson?: Named
  createTime?: string | null
  startDate?: string | null
  endDate?: string | null
  timeList?: string[] | null
}

export interface DayShift {
  date?: string | null
  teamName?: string | null
  shiftName?: string | null
  shiftTimes?: Period[] | null
  /** The punches of each of the `shiftTimes`. */
  times?: Period[] | null
  shiftRestTimes?: Period[] | null
  shiftOvertimeTimes?: Period[] | null
}

export interface AttendanceDayRecord {
  record?: DayShift | null
  approvalList?: AttendanceApprovalEntry[] | null
  clockList?: PunchRecord[] | null
  isPhone?: number | string | null
  isMachine?: number | string | null
  /** 1: phone punches count only at the first place of `locationList`. */
  isLocation?: number | string | null
  locationList?: PunchPlace[] | null
}

export interface AttendanceMonthDay {
  date?: string | null
  approvalCount?: number | null
  times?: Period[] | null
}

type Counted = 'overtime' | 'late' | 'actualLate' | 'early' | `${'paid' | 'salary' | 'unpaid' | 'cancelled'}Leave`

/** `paidLeave…` is compensatory leave (调休); paid leave (带薪假) is `salaryLeave…`. */
export type AttendanceMonthStatistics = Partial<
  Record<
    | `${Counted}${'Time' | 'Number'}`
    | `${'duty' | 'actualDuty'}${'Time' | 'Days'}`
    | 'clockTime'
    | 'lackCard'
    | 'makesUpCardNumber',
    number | null
  >
>

export interface StatisticsDayEntry {
  /** The position of its `StatisticsKind`, counted from 1. */
  type?: number | string
  day?: number | string
  weekJson?: Named
  startTime?: string | null
  timeList?: string[] | null
}

export interface MonthSummary {
  statistics?: AttendanceMonthStatistics | null
  records?: StatisticsDayEntry[] | null
  year?: number | string | null
  month?: number | string | null
}

/** Codes come as numbers or as texts. */
export const hasCode = (value: unknown, code: number) => String(value) === String(code)

export const dayRecordOf = (date: string): Ask<AttendanceDayRecord | null> => ({
  url: 'UserRecordDetailV3',
  body: { date },
  onNetworkError: '网络异常',
})

export const monthOf = (date: string) => ({ year: dayjs(date).format('YYYY'), month: dayjs(date).format('MM') })
