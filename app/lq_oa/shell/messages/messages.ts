import { modulName } from '../../core/constants'
import { GlobalCache } from '../../core/globalCache'
import { push } from '../../core/navigation/navigation'
import { type MessageRedirect, pushDetail } from '../../core/navigation/redirects'
import { isRoute } from '../../core/navigation/routes'

/** What the screens with messages share: the record, the filter of the list, and where a message leads. */

export interface MessageRecord {
  messageId: string
  isRead?: boolean
  messageTypeName?: string
  messageTitle?: string
  messageContent?: string
  createTime?: string
  /** Only with a single message. */
  creatorName?: string
  extras?: MessageRedirect | null
}

/** The service wants these even where nothing is sorted. */
export const unsorted = { sortField: '', sortOrder: '' }

const reports: unknown[] = [modulName.WR_Day, modulName.WR_Week, modulName.WR_Month]

/**
 * Opens a message from a list. A reminder of a report leads straight to the host's page of that report and is read with
 * that; `read` marks it and tells the others.
 */
export function judgeJump({ messageId, extras }: MessageRecord, read: (messageId: string) => void) {
  if (!reports.includes(extras?.funcNO)) return push('MessageDetail', { isFormRn: 1, messageId })
  read(messageId)
  pushDetail(JSON.stringify(extras))
}

/** Goes where a message points to. The service chooses the screen; one that the app doesn't have opens nothing. */
export function openRedirect(extras?: MessageRedirect | null) {
  if (!extras) return
  if (String(extras.type) === '0') pushDetail(JSON.stringify(extras))
  else if (isRoute(extras.pageName)) push(extras.pageName, { ...extras.param, isFormRn: 1 })
}

const readStates: Record<number, object> = { 1: { isRead: true }, 2: { isRead: false } }

/** What the list sends of its filter. "指定" with nobody chosen asks for nobody's messages: the empty text. */
export function messageFilter() {
  const { startDate_dymsg, endDate_dymsg, userList_dymsg, userType_dymsg, statusType_dymsg } = GlobalCache
  return {
    ...readStates[statusType_dymsg],
    ...(startDate_dymsg && { startTime: startDate_dymsg, endTime: endDate_dymsg }),
    ...(userType_dymsg !== -1 && { userId: userList_dymsg.map(({ id }) => id).join(',') }),
  }
}
