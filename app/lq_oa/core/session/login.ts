import { hostModule } from '../../../device/system/host'
import { buildNumber, deviceId } from '../../../device/system/phone'
import { emit } from '../events'
import { emptyCompany, GlobalCache } from '../globalCache'
import { isIos, os } from '../host/platform'
import { navigate, startOver } from '../navigation/navigation'
import type { RequestHeader } from '../types'
import { companyRecords, localRecords } from './storage'

/** The login: the headers that every request carries, signing in, switching companies and signing out. */

export const initHeader = (): RequestHeader => ({
  version: buildNumber(),
  os: os(),
  deviceId: deviceId(),
  appCode: '007',
  emulator: '',
  moreOpen: '0',
  'Content-Type': 'application/json',
  Authorization: '',
})

export const getToken = (): string => (isIos() ? GlobalCache.header.Authorization : GlobalCache.token) || ''

/** The query that gives a file or image address the login; empty before the sign-in. */
export const addImageUrlToken = () => (getToken() ? `?token=${getToken()}&os=${os()}` : '')

/** "1" and 1 both mean a personal organisation. */
export const isPersonal = (header: Partial<RequestHeader>) => String(header.organizationType) === '1'

/** Starts the host's background services, two seconds after the sign-in. */
export const startInitService = () =>
  void setTimeout(() => hostModule(isIos() ? 'jsToNative' : 'SystemUtilModule')?.startInitService?.(), 2000)

/** The first screen listens for this and unmounts the home of the former user. */
export const loginEnded = 'loginEnded'

/** Counts the logins of this run. */
let logins = 0

/**
 * Remembers the current login: `const isSameLogin = thisLogin()`, and later `isSameLogin()`. Switching to another company
 * doesn't change it.
 */
export function thisLogin(): () => boolean {
  const login = logins
  return () => login === logins
}

/**
 * Signs out on this phone: opens the sign-in page, closes all other screens, deletes the login from storage and memory, and
 * drops the responses to requests that are still running. Callers know the function by this misspelt name.
 */
export function loginPagae() {
  logins += 1
  startOver('LoginPage')
  localRecords.removeHeader()
  Object.assign(
    GlobalCache,
    { header: initHeader(), token: '', userInfo: undefined, UserName: '', password: '' },
    emptyCompany(),
  )
  emit(loginEnded)
}

/** Signs in with the stored login when the app starts, unless somebody has signed in meanwhile. */
export function restoreLogin(header: RequestHeader) {
  if (GlobalCache.token) return
  GlobalCache.header = header
  GlobalCache.token = header.Authorization
  startInitService()
}

export interface LoginResult {
  token: string
  tenantId?: string
  organizationType?: number
  [field: string]: unknown
}

/**
 * Signs in with the response of a sign-in or registration. Records of another account or company are dropped first, so
 * that nobody sees or works with those of the previous user.
 */
export function takeLogin(result: LoginResult, phone: string) {
  logins += 1
  companyRecords.keepFor(ownerOf(phone, result.tenantId))
  // The application or notice that started the app was meant for the last user.
  localRecords.getAcount(last => {
    if (last && last !== phone) Object.assign(GlobalCache, { approvalId: '', messageJson: undefined })
  })
  Object.assign(GlobalCache, { userInfo: undefined, token: result.token }, emptyCompany())
  GlobalCache.header = {
    ...initHeader(),
    Authorization: result.token,
    organizationType: String(result.organizationType),
  }
}

const ownerOf = (phone?: string, tenantId?: string) => `${phone}/${tenantId}`

export interface SwitchTenantResult {
  token: string
  organizationType?: number
  id: string
}

/**
 * Switches to another company of the same user and returns to the home, which reloads. The screens above it close, because
 * they show records of the previous company.
 */
export function takeTenant(
  { token, organizationType, id }: SwitchTenantResult,
  tenantId: string,
  companyName?: string,
) {
  // The home renders again before the new company's user is loaded, so it gets what is the same in every company.
  const { realName, headLoGo, mobile } = GlobalCache.userInfo ?? {}
  GlobalCache.userInfo = { realName, headLoGo, mobile, tenantId, companyName }
  companyRecords.forget(ownerOf(mobile, tenantId))
  Object.assign(GlobalCache, { token }, emptyCompany())
  if (GlobalCache.header.Authorization)
    GlobalCache.header = { ...GlobalCache.header, Authorization: token, organizationType: String(organizationType) }
  localRecords.saveHeader(GlobalCache.header)
  hostModule(isIos() ? 'jsToNative' : 'SystemUtilModule')?.changeTenant?.(token, tenantId, id)
  navigate('ReadInitRoutePage')
  emit('refresh_tab', '')
}

export interface Account {
  phoneNumber: string
  password: string
}

/** The account for the sign-in page on top, which may not have mounted yet. */
let waiting: Account | undefined

/** Lets the sign-in page sign in by itself, as after a registration or a new password. */
export function signInWith(account: Account) {
  waiting = account
  emit('loginAcountMsg', account)
}

/** Signs out and in again: after a registration, a new password or a new company. */
export function signInAgain(account: Account) {
  loginPagae()
  signInWith(account)
}

/** Returns the waiting account once, so that only one sign-in page uses it. */
export function takeWaitingSignIn(): Account | undefined {
  const account = waiting
  waiting = undefined
  return account
}
