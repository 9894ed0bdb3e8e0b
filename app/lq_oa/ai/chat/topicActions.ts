import type { PagedList } from '../../components/list/PagedList'
import { type Saver, type Step, save } from '../../core/api/save'
import type { Url } from '../../core/api/urls'
import { push } from '../../core/navigation/navigation'
import type { AiConversation } from '../core/records'

/** What the lists of conversations and of drawings have in common. */

export const topicQuery = (chatAiPlatform?: number) => ({
  sortField: '',
  sortOrder: 1,
  chatAiPlatform: chatAiPlatform || 1,
})

export const editTopic = (itemDic: AiConversation, reload: () => void) =>
  push('TopicEditPage', { itemDic, callback: reload })

/** A page that shows how many rows there are in all. */
interface CountingPage extends Saver {
  setState(change: (state: { total: number }) => { total: number }): void
}

/** Asks first. `event` tells a page that has the conversation open of the deletion. */
export function deleteRow<R>(page: CountingPage, list: PagedList<R> | null, url: Url, id: string, event: Step) {
  const removeRow = () => {
    list?.remove(id)
    page.setState(({ total }) => ({ total: Math.max(0, total - 1) }))
    if (!list?.rows.length) list?.reload()
  }
  page.confirm({ text: '确定删除该项话题？', split: true }, () =>
    save(page, { url, check: [[!id, '数据异常']], body: () => ({ id }), after: [removeRow, event] }),
  )
}

export const deleteTopic = (page: CountingPage, list: PagedList<AiConversation> | null, { id }: AiConversation) =>
  deleteRow(page, list, 'ConversationDelete', id, ['refresh_conversationId', id])
