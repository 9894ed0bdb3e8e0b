/** Records that several features share. Every field of the service's records can be missing. */

/** Goes back to the service as it came: as a number or as a text. */
export type Id = string | number

/** Sent with every request; all fields are texts. */
export interface RequestHeader {
  version: string
  os: string
  deviceId: string
  appCode: string
  emulator: string
  moreOpen: string
  'Content-Type': string
  /** The login token; empty before the sign-in. */
  Authorization: string
  /** "1": a personal organisation, anything else an enterprise; absent before the sign-in. */
  organizationType?: string
}

export interface UserInfo {
  userId?: string
  realName?: string
  headLoGo?: string
  mobile?: string
  email?: string
  companyName?: string
  tenantId?: string
  deptName?: string
  positionId?: string
  positionName?: string
  joinTime?: string
  partJobs?: { deptName?: string }[]
}

/** The last location fix. */
export interface CurrentLocation {
  locationAddress: string
  latitude: number
  longitude: number
}

/** The balance of one leave type; durations in minutes. */
export interface LeaveBalance {
  id: string
  type: number
  typeJson?: { name: string }
  name?: string
  balance?: number
  usedBalance?: number
  description?: string
  balanceAllowed?: unknown
  enableLeaveBalance?: unknown
  balanceGrantingMethod?: unknown
  accountingMethod?: unknown
  applicationTimeLimitJson?: { name: string }
  applicationTimeLimitValue?: number
  balanceDays?: number
  balanceTime?: number
}

/** One person chosen in the host's people picker; some pickers add fields of their own. */
export interface PickedUser {
  id: string
  name: string
  mobile?: string
  type?: number
}

/** A named record of the service, as choices and filters hold it. */
export interface Named {
  id: string
  name: string
}

/** A code with the service's word for it. */
export interface Coded {
  value?: number
  name?: string
}

export interface QuickAction {
  name: string
  powerName: string
  url: string
  /** 0 opens the host's function named by `powerName`, 1 the route `url`. */
  pageTypeName: { value: number }
}

export interface WorkbenchSection {
  key: string
  name: string
}

/** The periods of today; only those of type 1 are working time. */
export interface TodayShift {
  shiftTimeList?: { timeType?: number; startTime?: string; endTime?: string }[] | null
}
