import { hostModule } from '../../../device/host'
import { buildNumber, deviceId } from '../../../device/phone'
import { emit, refreshEvents } from '../events'
import { emptyCompany, GlobalCache } from '../globalCache'
import { isIos, os } from '../host/platform'
import { navigate, startOver } from '../navigation/navigation'
import type { RequestHeader } from '../types'
import { companyRecords, localRecords } from './storage'

/** The state of the sign-in: what every request carries, how it starts and how it ends. */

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

/** What the file server wants behind the address of a file or image; nothing before the sign-in. */
export const addImageUrlToken = () => (getToken() ? `?token=${getToken()}&os=${os()}` : '')

/** "1" and 1 both mean a personal organisation. */
export const isPersonal = (header: Partial<RequestHeader>) => String(header.organizationType) === '1'

/** Asks the host for its background services, a moment after the sign-in. */
export const startInitService = () =>
  void setTimeout(() => hostModule(isIos() ? 'jsToNative' : 'SystemUtilModule')?.startInitService?.(), 2000)

/** The first screen listens for this and unmounts the home of the former user. */
export const loginEnded = 'loginEnded'

/** Counts the logins of this run. */
let logins = 0

/**
 * Later tells whether the login of this moment still stands: `const stands = thisLogin()`. Going over to another company
 * is no new login.
 */
export function thisLogin(): () => boolean {
  const login = logins
  return () => login === logins
}

/**
 * Leads to the sign-in page and forgets the sign-in, in the store and in memory. Every screen of the former user closes,
 * and no response to them is handled any more: nothing of theirs can be reached or sent. The given name is the one in use.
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

/** Makes the stored sign-in that of this run, once, unless somebody has signed in by now. */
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
 * Makes the response of a sign-in or registration the login of this run. What belongs to another account or company is
 * forgotten first: nobody sees or works with the records of whoever used the phone before.
 */
export function takeLogin(result: LoginResult, phone: string) {
  logins += 1
  companyRecords.keepFor(ownerOf(phone, result.tenantId))
  // Nor does anybody else see what the last user had tapped before the app started.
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
 * Makes another company of the same user the present one; the first screen then shows the home that suits it. Whatever
 * was opened above it meanwhile shows records of the former company.
 */
export function takeTenant(
  { token, organizationType, id }: SwitchTenantResult,
  tenantId: string,
  companyName?: string,
) {
  // The home is built anew before the user has been read again: same person, but nothing of the former company.
  const { realName, headLoGo, mobile } = GlobalCache.userInfo ?? {}
  GlobalCache.userInfo = { realName, headLoGo, mobile, tenantId, companyName }
  companyRecords.forget(ownerOf(mobile, tenantId))
  Object.assign(GlobalCache, { token }, emptyCompany())
  if (GlobalCache.header.Authorization)
    GlobalCache.header = { ...GlobalCache.header, Authorization: token, organizationType: String(organizationType) }
  localRecords.saveHeader(GlobalCache.header)
  hostModule(isIos() ? 'jsToNative' : 'SystemUtilModule')?.changeTenant?.(token, tenantId, id)
  navigate('ReadInitRoutePage')
  emit(refreshEvents.refresh_tab, '')
}

export interface Account {
  phoneNumber: string
  password: string
}

/** A sign-in that waits for the page on top; the page may mount only a moment after it was asked for. */
let waiting: Account | undefined

/** Lets the sign-in page sign in with a known account, as after a registration or a new password. */
export function signInWith(account: Account) {
  waiting = account
  emit(refreshEvents.loginAcountMsg, account)
}

/** Leads to the sign-in page, which signs in by itself: after a registration, a new password or a new company. */
export function signInAgain(account: Account) {
  loginPagae()
  signInWith(account)
}

/** The waiting sign-in, for one page only. */
export function takeWaitingSignIn(): Account | undefined {
  const account = waiting
  waiting = undefined
  return account
}
