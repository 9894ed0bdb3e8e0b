import { type Asker, ask } from '../api/ask'
import { Toast } from '../toast'
import { loginPagae, type SwitchTenantResult, takeTenant } from './login'
import { companyRecords } from './storage'
import { getUserInfo } from './user'

/** Switching to another company, and signing out. */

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

/** "退出登录"; `answered` is called after every response or failure, before the sign-in page opens. */
export function signOut(page: Asker, answered?: () => void) {
  page.countOverlay(1)
  // Without a page, so that the response also counts after the user has left it.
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
