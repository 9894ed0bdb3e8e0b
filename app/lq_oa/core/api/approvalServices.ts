import { GlobalCache } from '../globalCache'
import type { LeaveBalance } from '../types'
import { type Ask, type Asker, ask } from './ask'
import type { Url } from './urls'

/** Times in minutes. */
export interface MonthOvertime {
  totalTime: number
  remainingTime: number
}

export interface LeaveTime extends MonthOvertime {
  usedTime?: number
  expireTime?: string
}

export interface DefaultHours {
  times: number
  /** 1: a working day, on which overtime counts by whole hours. */
  dayType: number
}

type Answer<T> = (data?: T) => void
/** What a caller adds to a request, to show an overlay or to learn of a failure. */
export type How = Pick<Ask, 'kind' | 'overlay' | 'onFail' | 'onNetworkError'>

/** `callback` runs after every success, with undefined if the service has no data. A refusal is shown as a toast. */
const query = <T>(url: Url, get: boolean, body: object, callback: Answer<T>, page?: Asker, how?: How) =>
  ask<T>(page ?? null, { url, get, body, overlay: false, ...how, onSuccess: data => callback(data || undefined) })

/**
 * What forms ask about leave and working time; all durations are minutes. While somebody picks times, responses can
 * arrive out of order: with a `page`, only the newest response of each kind is handled.
 */
export const approvalServices = {
  getLeaveType: <T>(callback: (types: T) => void) =>
    query<T>('getleavetype', false, {}, types => types && callback(types)),

  /** Renews `holidayList` of `GlobalCache`; a failure leaves it as it was and says nothing. */
  ListByCurrentUser(callback?: () => void) {
    const { token } = GlobalCache
    ask<LeaveBalance[]>(null, {
      url: 'ListByCurrentUser',
      quiet: true,
      onSuccess(balances) {
        // The user may have switched to another company or account meanwhile, which has its own balances.
        if (!balances || token !== GlobalCache.token) return
        GlobalCache.holidayList = balances
        callback?.()
      },
    })
  },

  getLeaveTime: (leaveType: number, startDate: string, callback: Answer<LeaveTime>, page?: Asker) =>
    query('getleavetime', false, { leaveType, startDate, endDate: '' }, callback, page),

  getMonthOvertime: (leaveType: number | string, StartTime: string, callback: Answer<MonthOvertime>, page?: Asker) =>
    query('monthOvertime', true, { leaveType: String(leaveType), StartTime }, callback, page),

  getworkinghours: (startTime: string, endTime: string, callback: Answer<number>, page?: Asker, how?: How) =>
    query('getworkinghours', true, { startTime, endTime }, callback, page, how),

  GetlanqueDefaultHours: (
    startTime: string,
    endTime: string,
    callback: Answer<DefaultHours>,
    page?: Asker,
    how?: How,
  ) => query('GetlanqueDefaultHours', true, { startTime, endTime }, callback, page, how),
}
