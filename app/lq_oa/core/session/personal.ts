import { approvalServices, type MonthOvertime } from '../api/approvalServices'
import { type Asker, ask } from '../api/ask'
import type { PayloadOf } from '../events'
import { GlobalCache } from '../globalCache'
import { type PickingPage, pickMedia, upload } from '../host/files'
import { getNotifiPer } from '../host/hostActions'
import dayjs from '../text/dayjs'
import type { TodayShift } from '../types'

/** The user's own shift, overtime, image and notification switch, for the personal centre and the workbench. */

interface WatchingPage {
  on(event: 'pushOperationStatus', run: (answer: PayloadOf<'pushOperationStatus'>) => void): void
  onReturn(run: () => void): void
}

/** Reports whether the phone allows notifications: now, and each time the user comes back from the phone's settings. */
export function watchNotifications(page: WatchingPage, changed: (isOn: boolean) => void) {
  const look = () => getNotifiPer('getNotifiPermissions', isOn => changed(!!isOn))
  page.on('pushOperationStatus', answer => changed(!!answer?.status))
  page.onReturn(look)
  look()
}

/** The shift while it is loading: a day without periods would show as a free day. */
export const unknownDay: TodayShift = { shiftTimeList: [{}] }

/** A success without a record means a free day. */
export const askTodayShift = (page: Asker, take: (shift: TodayShift) => void) =>
  ask<TodayShift>(page, { url: 'ShiftOvertime', get: true, onSuccess: shift => take(shift ?? {}) })

/** "09:00/13:30" and "12:00/18:00"; undefined on a day without periods. */
export function shiftTimes({ shiftTimeList }: TodayShift = {}): { start: string; end: string } | undefined {
  if (!shiftTimeList?.length) return undefined
  const working = shiftTimeList.filter(({ timeType }) => timeType === 1)
  return {
    start: working.map(({ startTime }) => startTime).join('/'),
    end: working.map(({ endTime }) => endTime).join('/'),
  }
}

/** The overtime of last month; 1 stands for all of it. */
export const askOvertime = (page: Asker, take: (overtime: MonthOvertime) => void) =>
  approvalServices.getMonthOvertime(
    1,
    dayjs().format('YYYY-MM-DD HH:mm:ss'),
    overtime => overtime && take(overtime),
    page,
  )

export interface TenantStatus {
  /** The account already belongs to an enterprise. */
  enterpriseTenant?: boolean
}

export const AccountTenantStatus = (callback: (status: TenantStatus) => void) =>
  ask<TenantStatus>(null, { url: 'AccountTenantStatus', quiet: true, onSuccess: status => status && callback(status) })

/**
 * Lets the user take or choose an avatar; `done` is called once it is uploaded, also if the page has closed by then.
 */
export const changeAvatar = (
  page: PickingPage & { showAndHideLoading(isShown: boolean): void },
  done: (address: string) => void,
) =>
  pickMedia(page, { max: 1, wait: 400, ifAllowed: true }, ([photo]) => {
    const { token } = GlobalCache
    // After a sign-out or a switch of company the response must not change the next user.
    const login = {
      get isAlive() {
        return GlobalCache.token === token
      },
    }
    upload<string>(login, [photo], {
      to: 'picture',
      onBusy: isBusy => page.showAndHideLoading(isBusy),
      onStored([address]) {
        if (GlobalCache.userInfo) GlobalCache.userInfo.headLoGo = address
        done(address)
      },
    })
  })
