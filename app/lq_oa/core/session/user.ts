import md5 from 'blueimp-md5'
import { hostModule } from '../../../device/host'
import { ask } from '../api/ask'
import { GlobalCache } from '../globalCache'
import { isIos } from '../host/platform'
import { asText } from '../text/formats'
import { Toast } from '../toast'
import type { UserInfo } from '../types'

/** The signed-in user: who it is, and what the host must know of them. */

const tell = (operation: string, record: object) =>
  isIos()
    ? hostModule('jsToNative')?.[operation]?.(record)
    : hostModule('SystemUtilModule')?.[operation]?.(JSON.stringify(record))

export const saveUserInfo = (signIn: object) => tell('saveUserInfo', signIn)
export const saveUserInfoDetail = (user: UserInfo) => tell('saveUserInfoDetail', user)

/** Loads the user; `callback` comes in every case, once the response is there or lost. */
export function getUserInfo(callback?: () => void) {
  const { token } = GlobalCache
  ask<UserInfo>(null, {
    url: 'userInfo',
    get: true,
    body: { userid: '' },
    onSuccess(user) {
      // Who has signed out or gone over to another company in the meantime is somebody else by now.
      if (!user || GlobalCache.token !== token) return
      GlobalCache.userInfo = user
      saveUserInfoDetail(user)
    },
    onSettled: callback,
  })
}

/** What waits for the user today. */
export interface TodayCounts {
  dwApprovalNumber?: number
  fqApprovalNumber?: number
  csApprovalNumber?: number
  abnormalNumber?: number
  questionnaireNumber?: number
  trainingNumber?: number
}

export interface TenantCounts {
  tenantId: string
  today?: TodayCounts | null
}

/** The day's counts of each of the user's tenants. */
export const donetodaytenant = (callback: (counts: TenantCounts[]) => void) =>
  ask<TenantCounts[]>(null, {
    url: 'donetodaytenant',
    get: true,
    quiet: true,
    onSuccess: data => data && callback(data),
  })

/** Passwords leave the app only in this form. */
export function md5_32(text: string): string | undefined {
  if (text) return md5(text)
  Toast.showJs('密码异常')
  return undefined
}

export function isProductManager(): boolean {
  const { deptName, partJobs } = GlobalCache.userInfo ?? {}
  return [deptName, ...(partJobs ?? []).map(job => job.deptName)].some(name => asText(name).includes('产品'))
}
