import { approvalServices, type MonthOvertime } from '../api/approvalServices'
import { type Asker, ask } from '../api/ask'
import { type AppEvent, EventName } from '../events'
import { GlobalCache } from '../globalCache'
import { type PickingPage, pickMedia, upload } from '../host/files'
import { getNotifiPer } from '../host/hostActions'
import dayjs from '../text/dayjs'
import type { TodayShift } from '../types'

/** What users see of their own account and day, wherever it is shown: in the personal centre and beside the workbench. */

interface WatchingPage {
  // biome-ignore lint/suspicious/noExplicitAny: what an event carries is known to those who share its name
  on(event: AppEvent, run: (value: any) => void): void
  onReturn(run: () => void): void
}

/** Whether the phone lets the app notify: now, and whenever the user comes back, perhaps from the phone's settings. */
export function watchNotifications(page: WatchingPage, changed: (isOn: boolean) => void) {
  const look = () => getNotifiPer('getNotifiPermissions', isOn => changed(!!isOn))
  page.on(EventName.pushOperationStatus, answer => changed(!!answer?.status))
  page.onReturn(look)
  look()
}

/** A day of which nothing is known yet must not look like a free one. */
export const unknownDay: TodayShift = { shiftTimeList: [{}] }

/** A success without a record is a free day, too. */
export const askTodayShift = (page: Asker, take: (shift: TodayShift) => void) =>
  ask<TodayShift>(page, { url: 'ShiftOvertime', get: true, onSuccess: shift => take(shift ?? {}) })

/** "09:00/13:30" and "12:00/18:00"; nothing on a day without any period. */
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

/** `enterpriseTenant`: the account belongs to an enterprise already. */
export interface TenantStatus {
  enterpriseTenant?: boolean
}

export const AccountTenantStatus = (callback: (status: TenantStatus) => void) =>
  ask<TenantStatus>(null, { url: 'AccountTenantStatus', quiet: true, onSuccess: status => status && callback(status) })

/**
 * Lets the user take or choose a new image of themselves; `done` comes when the service has it, also when the page has
 * closed by then.
 */
export const changeAvatar = (
  page: PickingPage & { showAndHideLoading(isShown: boolean): void },
  done: (address: string) => void,
) =>
  pickMedia(page, { max: 1, wait: 400, ifAllowed: true }, ([photo]) => {
    const { token } = GlobalCache
    // The image belongs to whoever chose it, not to the next login.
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
