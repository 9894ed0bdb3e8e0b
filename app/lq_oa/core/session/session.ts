import { type Asker, ask } from '../api/ask'
import { Toast } from '../toast'
import { loginPagae, type SwitchTenantResult, takeTenant } from './login'
import { companyRecords } from './storage'
import { getUserInfo } from './user'

/** What a user does with a sign-in that stands: going over to another company, and leaving. */

export interface TenantEntry {
  tenantId: string
  tenantName: string
}

/** Signs the user into another of their companies, without a new sign-in. */
export const switchTenantLogin = (page: Asker, { tenantId, tenantName }: TenantEntry) =>
  ask<SwitchTenantResult>(page, {
    url: 'SwitchTenantLogin',
    body: { TenantId: tenantId },
    onNetworkError: '网络异常',
    onSuccess(result) {
      if (!result) return
      takeTenant(result, tenantId, tenantName)
      Toast.showJs(`已切换到【${tenantName}】`)
      getUserInfo()
    },
  })

/** "退出登录"; `answered` comes with every response and before anything else changes. */
export function signOut(page: Asker, answered?: () => void) {
  page.countOverlay(1)
  // Asked for no page: the login is gone also when the user has left the page before the response.
  ask(null, {
    url: 'loginout',
    onNetworkError: '网络异常',
    onResponse() {
      page.countOverlay(-1)
      if (page.isAlive) answered?.()
    },
    onSuccess() {
      companyRecords.forget()
      loginPagae()
    },
  })
}
