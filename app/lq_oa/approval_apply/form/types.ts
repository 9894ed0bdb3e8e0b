import type { BalanceTimes } from '../../approval/shared/controls'
import type { ShiftSegment } from '../../attendance/shared/shiftDetails'
import type { UploadedFile } from '../../core/host/files'
import type { PickedUser } from '../../core/types'

/** What a numeric field reports: the typed text where it is a number above 0, otherwise 0. */
export type Amount = string | number

export interface ExpenseLine {
  indexs: number
  reason: string
  money: Amount
}

/** Airfare, train and ship, city traffic, accommodation, travel allowance, allowance for saved accommodation, other. */
export type TravelCost = 'jpf' | 'ccf' | 'snjtf' | 'zsf' | 'ccbz' | 'zsjybz' | 'qt'

export interface TravelLine extends Record<TravelCost, Amount> {
  indexs: number
  dateTime: string
  /** From where to where. */
  qqdd: string
  /** Days. */
  ts: Amount
  /** The sum of the costs. */
  xj: Amount
}

/** What the process sets for one control. */
export interface ControlSettings {
  title?: string
  isMust?: unknown
  hintText?: string
  optionSetStr?: string
  /** The least and the most minutes of overtime, each with its switch. */
  isMinute?: unknown
  minute?: number
  isMaxMinutes?: unknown
  maxMinutes?: number
  /** The overtime that compensatory leave draws on: 1 last month, 2 this month, 3 the day before, 4 all. */
  daysOffSet?: number | string
  isrestrict?: unknown
  /** Punch corrections: how many in one application, how many a month, and within how many working days. */
  isCardLimit?: unknown
  cardTimes?: number
  cardTimesMonth?: number
  attendEndDays?: number
}

/** One control of a form. Its block writes every input into it at once, so a key stroke renders nothing else. */
export interface ApprovalFormControl {
  controlType: number
  sort?: number
  controlValue: ControlSettings

  value?: string
  startDate?: string
  endDate?: string
  imageList?: UploadedFile[]
  /** How many files are on their way into `imageList`. */
  uploads?: number
  /** The code of the chosen type. */
  title?: string | number
  /** The duration in minutes. */
  hour?: number
  /** The duration of the present period has been requested but has not arrived. */
  isDurationDue?: boolean
  enableLeaveBalance?: unknown
  leaveTimeBean?: BalanceTimes
  monthOverTimeBean?: BalanceTimes
  reason?: string
  start_end_time?: string[]
  /** The days of a trip. */
  minute?: number
  moneyList?: ExpenseLine[]
  travelList?: TravelLine[]
  Departure?: string
  destination?: string
  passengersNumber?: Amount
  passenger?: string
  demandTitle?: string
  demandCotent?: string
  demandBackground?: string
  projectTitle?: string
  projectContent?: string
  signTitle?: string
  signContent?: string
  customerName?: string
}

export interface FixedApprover {
  id?: string | number
  name?: string
  type?: number
}

/** The form of a process, with what the applicant has entered so far. Each open form page has its own. */
export interface ApprovalProcessForm {
  approvalProcess: { id?: string | number; processName?: string; processExplain?: string }
  formsSet: ApprovalFormControl[]
  /** Empty in a free flow, where the applicant picks the first approvers. */
  approvalStepBranch: { approvalUserList: FixedApprover[] }[]
  handlePeople?: PickedUser[]
  /** Remind by mail, and by WeChat. */
  checkYJ?: boolean
  checkWC?: boolean
}

/** The attendance day that a punch correction is about. */
export interface TimeTrack {
  date?: string | null
  timeList?: ShiftSegment[] | null
}

/** What a block can ask of the form page. */
export const FormAction = { unsupported: -1, showDescription: 2 } as const

export interface BlockProps {
  dataDic: ApprovalFormControl
  callback(action: number): void
  TimeTrackDic?: TimeTrack | null
}
