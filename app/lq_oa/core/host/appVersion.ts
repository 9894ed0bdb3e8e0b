import type { Downloaded } from '../../../device/installer'
import { GlobalCache } from '../globalCache'
import { localRecords } from '../session/storage'
import { isIos } from './platform'

/** What decides whether a new version of the app is asked for, offered and installed. */

/** On iOS no service is asked for updates before the user has agreed to the privacy policy. */
export const whenAgreed = (check: () => void) =>
  isIos() ? localRecords.getPrivacy(isAgreed => isAgreed && check()) : check()

const partsOf = (version: string) => (/\d+(\.\d+)*/.exec(version)?.[0] ?? '').split('.').map(Number)

/** Versions count part by part, so 1.10 is newer than 1.9. A plain number is no match for a name like 1.2.3. */
export function isNewer(offered: number | string | null | undefined, installed: string): boolean {
  if (typeof offered === 'number') return offered > Number(installed)
  const theirs = partsOf(offered ?? '')
  const ours = partsOf(installed)
  const at = [...theirs, ...ours].findIndex((_part, i) => (theirs[i] ?? 0) !== (ours[i] ?? 0))
  return at >= 0 && (theirs[at] ?? 0) > (ours[at] ?? 0)
}

/** Whoever can change an installer on its way owns the phone: without https only where the service itself has none. */
export const isSafeAddress = (address?: string | null) =>
  /^https:/i.test(address ?? '') || (/^http:/i.test(address ?? '') && /^http:/i.test(GlobalCache.baseUrl))

/** Whether a download may be installed: all of it arrived, and no forwarding led over an unsafe address. */
export const isWhole = ({ status, written, announced, addresses }: Downloaded) =>
  status === 200 && written > 0 && (announced === undefined || written === announced) && addresses.every(isSafeAddress)
