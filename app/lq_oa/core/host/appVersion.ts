import type { Downloaded } from '../../../device/files/installer'
import { GlobalCache } from '../globalCache'
import { localRecords } from '../session/storage'
import { isIos } from './platform'

/** What decides whether a new version of the app is asked for, offered and installed. */

/** On iOS no service is asked for updates before the user has agreed to the privacy policy. */
export const whenAgreed = (check: () => void) =>
  isIos() ? localRecords.getPrivacy(isAgreed => isAgreed && check()) : check()

const partsOf = (version: string) => (/\d+(\.\d+)*/.exec(version)?.[0] ?? '').split('.').map(Number)

/** Compares versions part by part, so 1.10 is newer than 1.9. A plain number is never newer than a name like 1.2.3. */
export function isNewer(offered: number | string | null | undefined, installed: string): boolean {
  if (typeof offered === 'number') return offered > Number(installed)
  const theirs = partsOf(offered ?? '')
  const ours = partsOf(installed)
  const at = [...theirs, ...ours].findIndex((_part, i) => (theirs[i] ?? 0) !== (ours[i] ?? 0))
  return at >= 0 && (theirs[at] ?? 0) > (ours[at] ?? 0)
}

/** A manipulated installer could take over the phone, so http is allowed only if the service itself has no https. */
export const isSafeAddress = (address?: string | null) =>
  /^https:/i.test(address ?? '') || (/^http:/i.test(address ?? '') && /^http:/i.test(GlobalCache.baseUrl))

/** Whether a download may be installed: all of it arrived, and no redirect led over an unsafe address. */
export const isWhole = ({ status, written, announced, addresses }: Downloaded) =>
  status === 200 && written > 0 && (announced === undefined || written === announced) && addresses.every(isSafeAddress)
