import md5 from 'blueimp-md5'
import { hostModule } from '../../../device/system/host'
import { ask } from '../api/ask'
import { GlobalCache } from '../globalCache'
import { isIos } from '../host/platform'
import { asText } from '../text/formats'
import { Toast } from '../toast'
import type { UserInfo } from '../types'

/** The signed-in user, whose record the host gets as well. */

const tell = (operation: string, record: object) =>
  isIos()
    ? hostModule('jsToNative')?.[operation]?.(record)
    : hostModule('SystemUtilModule')?.[operation]?.(JSON.stringify(record))

export const saveUserInfo = (signIn: object) => tell('saveUserInfo', signIn)
export const saveUserInfoDetail = (user: UserInfo) => tell('saveUserInfoDetail', user)

/** Loads the user, then calls `callback`, also after a failure, but not if the user has signed out meanwhile. */
export function getUserInfo(callback?: () => void) {
  const { token } = GlobalCache
  ask<UserInfo>(null, {
    url: 'userInfo',
    get: true,
    body: { userid: '' },
    onSuccess(user) {
      // After a switch of company the response belongs to the previous one.
      if (!user || GlobalCache.token !== token) return
      GlobalCache.userInfo = user
      saveUserInfoDetail(user)
    },
    onSettled: callback,
  })
}

/** The numbers of the user's open tasks today. */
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

/** Loads these numbers for each of the user's companies. */
export const donetodaytenant = (callback: (counts: TenantCounts[]) => void) =>
  ask<TenantCounts[]>(null, {
    url: 'donetodaytenant',
    get: true,
    quiet: true,
    onSuccess: data => data && callback(data),
  })

/** The digest that is sent in place of a password. */
export function md5_32(text: string): string | undefined {
  if (text) return md5(text)
  Toast.showJs('密码异常')
  return undefined
}

export function isProductManager(): boolean {
  const { deptName, partJobs } = GlobalCache.userInfo ?? {}
  return [deptName, ...(partJobs ?? []).map(job => job.deptName)].some(name => asText(name).includes('产品'))
}
