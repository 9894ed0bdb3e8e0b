import { modulName } from '../../core/constants'
import { GlobalCache } from '../../core/globalCache'
import { push } from '../../core/navigation/navigation'
import { type MessageRedirect, pushDetail } from '../../core/navigation/redirects'
import { isRoute } from '../../core/navigation/routes'
import { dayText } from '../../core/text/formats'

/** Shared by the message screens: the record, the list's filter, and the screen that a message opens. */

export interface MessageRecord {
  messageId: string
  isRead?: boolean
  messageTypeName?: string
  messageTitle?: string
  messageContent?: string
  createTime?: string
  /** Only in the response for a single message. */
  creatorName?: string
  extras?: MessageRedirect | null
}

/** The service requires these fields also without sorting. */
export const unsorted = { sortField: '', sortOrder: '' }

const reports: unknown[] = [modulName.WR_Day, modulName.WR_Week, modulName.WR_Month]

/**
 * Opens a message from a list. A reminder of a report opens the host's page of that report at once, and `read` marks it as
 * read.
 */
export function judgeJump({ messageId, extras }: MessageRecord, read: (messageId: string) => void) {
  if (!reports.includes(extras?.funcNO)) return push('MessageDetail', { isFormRn: 1, messageId })
  read(messageId)
  pushDetail(JSON.stringify(extras))
}

/** Opens the screen that a message is about. The service names it; an unknown name opens nothing. */
export function openRedirect(extras?: MessageRedirect | null) {
  if (!extras) return
  if (String(extras.type) === '0') pushDetail(JSON.stringify(extras))
  else if (isRoute(extras.pageName)) push(extras.pageName, { ...extras.param, isFormRn: 1 })
}

const readStates: Record<number, object> = { 1: { isRead: true }, 2: { isRead: false } }

/** A message that is read leaves such a list. */
export const isUnreadOnly = () => GlobalCache.statusType_dymsg === 2

/** The filter as the service takes it. "指定" without a chosen sender sends an empty `userId`. */
export function messageFilter() {
  const { startDate_dymsg, endDate_dymsg, userList_dymsg, userType_dymsg, statusType_dymsg } = GlobalCache
  return {
    ...readStates[statusType_dymsg],
    ...(startDate_dymsg && {
      startTime: `${dayText(startDate_dymsg)} 00:00:00`,
      endTime: `${dayText(endDate_dymsg)} 23:59:59`,
    }),
    ...(userType_dymsg !== -1 && { userId: userList_dymsg.map(({ id }) => id).join(',') }),
  }
}
