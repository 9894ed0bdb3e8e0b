import type { TravelExpenseLine } from '../../core/approvalForm'
import type { UploadedFile } from '../../core/host/files'

/** The `controlType` codes of the controls of an approval form. */
export const ControlType = {
  /** Shows nothing, but is submitted with the others. */
  none: -1,
  text: 1,
  longText: 2,
  number: 3,
  choice: 4,
  multiChoice: 5,
  dropDown: 6,
  date: 7,
  dateRange: 8,
  attachments: 9,
  leave: 10,
  goingOut: 11,
  overtime: 12,
  compensatoryLeave: 13,
  punchCorrection: 14,
  /** Can be read in the app, but filled in only on the web site. */
  abnormalElimination: 15,
  regularisation: 21,
  resignation: 22,
  expense: 32,
  travel: 33,
  vehicle: 43,
  demand: 60,
  projectInitiation: 70,
  contractSigning: 71,
} as const

// The `value` of a form entry, by the kind of its control. Texts, choices and dates are a text; attachments are their
// ids joined by ",". Every field of a stored value can be missing.

export interface DateRangeValue {
  startDate?: string
  endDate?: string
}

/** Minutes. */
export interface BalanceTimes {
  totalTime?: number
  usedTime?: number
  remainingTime?: number
  /** The day on which a leave balance ends. */
  expireTime?: string
}

/** The time whose overtime a compensatory leave draws on, by its `daysOffSet`. */
export const overtimeSources: Record<string, string> = { 1: '上月', 2: '本月', 3: '前一日', 4: '累计' }

/** Leave, going out, overtime and compensatory leave. The entry's `title` holds the code of the chosen type. */
export interface PeriodValue extends DateRangeValue {
  /** Minutes, despite the name. */
  hour?: number
  isrestrict?: unknown
  daysOffSet?: number | string
  enableLeaveBalance?: unknown
  leaveTimes?: BalanceTimes
  overTimes?: BalanceTimes
}

/** Start and end are the first and last time in the order in which they were added. */
export interface PunchCorrectionValue extends DateRangeValue {
  userId?: string
  timeList?: string[]
  remark?: string
}

export interface Applicant {
  actualUser?: { id?: string; title?: string; type: { value: number } }
  positionName?: string
  realName?: string
  userId?: string
  positionId?: string
}

/** Regularisation and resignation: from the day of joining to the chosen day. */
export interface PersonnelValue extends DateRangeValue, Applicant {
  remark?: string
}

export interface ExpenseValue extends Applicant {
  moneyList?: { purpose?: string; money?: string | number }[]
}

export interface TravelValue extends DateRangeValue, Applicant {
  purpose?: string
  totalNumberDays?: number
  moneyList?: TravelExpenseLine[]
}

export interface VehicleValue {
  startTime?: string
  endTime?: string
  origin?: string
  destination?: string
  takeNumber?: string | number
  passenger?: string
  reason?: string
}

export interface DemandValue {
  title?: string
  content?: string
  background?: string
  expectTime?: string
  fileList?: UploadedFile[]
}

/** Project initiation and contract signing. */
export interface ProjectValue {
  title?: string
  content?: string
  customName?: string
  fileList?: UploadedFile[]
}
