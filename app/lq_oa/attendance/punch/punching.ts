import { asText, dayText, getDistance } from '../../core/text/formats'
import { abnormalColor } from '../parts/look'
import {
  type AttendanceDayRecord,
  type AttendanceMonthDay,
  hasCode,
  monthOf,
  type Period,
  type PunchPlace,
} from '../records'

export interface CalendarDayMark {
  marked: true
  dotColor: string
  /** What the dot means, for screen readers. */
  label: string
}

export const abnormalMark: CalendarDayMark = { marked: true, dotColor: abnormalColor, label: '存在异常' }
export const appliedMark: CalendarDayMark = { marked: true, dotColor: '#7D8B9C', label: '提交过申请' }

const isAbnormal = ({ startTime, endTime }: Period) =>
  [startTime, endTime].some(status => hasCode(status?.colorJson?.value, 2))

/** The calendar's dots by day. An application hides that its day is abnormal: it is being dealt with. */
export function markDot(records?: AttendanceMonthDay[] | null) {
  const markDate: Record<string, CalendarDayMark> = {}
  for (const { date, approvalCount, times } of records ?? []) {
    const mark = Number(approvalCount) > 0 ? appliedMark : times?.some(isAbnormal) && abnormalMark
    if (mark) markDate[dayText(date)] = mark
  }
  return markDate
}

/** The calendar's requests name the months up to September as a text and the later ones as a number. */
export function calendarMonthOf(day: string) {
  const { year, month } = monthOf(day)
  return { year, month: Number(month) < 10 ? month : Number(month) }
}

/** The one place at which a phone may punch; none when it may punch anywhere. */
export const allowedPlace = ({ isLocation, locationList }: AttendanceDayRecord) =>
  hasCode(isLocation, 1) ? locationList?.[0] : undefined

const numberOf = (value: unknown) => Number(value) || 0

/** Whole metres are compared. */
export function isOutside(place: PunchPlace, at: Pick<PunchPlace, 'latitude' | 'longitude'>) {
  const metres = getDistance(
    numberOf(at.latitude),
    numberOf(at.longitude),
    numberOf(place.latitude),
    numberOf(place.longitude),
  )
  return Math.trunc(metres) > Math.trunc(Number(place.distance))
}

export const periodText = ({ startTime, endTime }: Period) => `${asText(startTime?.title)} ~ ${asText(endTime?.title)}`

export const periodsText = (periods?: Period[] | null) =>
  periods?.map(period => `${periodText(period)}   `).join('') || ' ~ '

export function ruleText({ isMachine, isPhone }: AttendanceDayRecord) {
  if (hasCode(isMachine, 0) && hasCode(isPhone, 0)) return '根据考勤规则，您不能使用考勤机打卡，手机打卡'
  return `根据考勤规则，您可以使用${hasCode(isMachine, 1) ? '考勤机打卡,' : ''}${hasCode(isPhone, 1) ? '手机打卡' : ''}`
}
