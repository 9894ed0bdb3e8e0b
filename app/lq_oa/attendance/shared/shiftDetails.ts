import type { Ask } from '../../core/api/ask'
import type { Coded } from '../../core/types'

/** One part of a day's shift with its two punches. The status 0 is normal. */
export interface ShiftSegment {
  startRecordTime?: string
  startName?: Coded | null
  endRecordTime?: string
  endName?: Coded | null
}

/** How the user may punch on a day, and the status of the day's punches. */
export interface AttendanceShiftDetails {
  date?: string
  /** 1: may punch by phone. */
  isPhone?: { value?: number } | null
  /** 1: punches on an attendance machine. */
  isMachine?: { value?: number } | null
  timeList?: ShiftSegment[] | null
}

/** The request for a day ("YYYY-MM-DD"): `ask(this, { ...shiftDetailsOf(day), onSuccess: details => ... })`. */
export const shiftDetailsOf = (date: string): Ask<AttendanceShiftDetails | null> => ({
  url: 'GetUserShiftDetails',
  body: { date },
})
