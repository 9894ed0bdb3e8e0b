import type { PagedList } from '../../components/list/PagedList'
import { type Saver, save } from '../../core/api/save'
import { push } from '../../core/navigation/navigation'
import type { AiConversation } from '../core/records'

/** What the lists of writing and of drawing conversations have in common. */

export const topicQuery = (chatAiPlatform?: number) => ({
  sortField: '',
  sortOrder: 1,
  chatAiPlatform: chatAiPlatform || 1,
})

export const editTopic = (itemDic: AiConversation, reload: () => void) =>
  push('TopicEditPage', { itemDic, callback: reload })

/** Asks first. A page that has the conversation open hears of the deletion. */
export function deleteTopic(page: Saver, list: PagedList<AiConversation> | null, { id }: AiConversation) {
  const removeRow = () => {
    list?.remove(id)
    if (!list?.rows.length) list?.reload()
  }
  page.confirm({ text: '确定删除该项话题？', split: true }, () =>
    save(page, {
      url: 'ConversationDelete',
      check: [[!id, '数据异常']],
      body: () => ({ id }),
      after: [removeRow, ['refresh_conversationId', id]],
    }),
  )
}
