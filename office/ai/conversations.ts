/*
 * Lists, names, reads and deletes a user's conversations, for writing and drawing alike. The
 * handlers work on the records object shared with chat, drawing and gallery, so a change here
 * shows there too. Lists leave out the owner and the messages and give an image count instead: the
 * drawing sample with answers of 4 and 1 images counts 5.
 */
import type { Company, Person } from '../company.ts'
import { type Call, lookup, ok, type Paths, pageOf, refuse, replaced } from '../protocol.ts'
import { aiRecordsOf, drawing, writing } from './records.ts'

const writingTopics: [group: number, prompt: string][] = [
  [1, '写一个校验手机号的正则表达式'],
  [1, '解释一下什么是幂等接口'],
  [2, '写一份新品发布的活动方案'],
  [2, '给老客户写一封回访邮件'],
  [3, '写一份需求文档的提纲'],
  [4, '生成一张本周工作计划表'],
  [5, '把一段会议通知翻译成英文'],
  [6, '年假和调休有什么区别'],
]
const drawingTopics = [
  ['水墨画', '远山近水，留白写意'],
  ['扁平插画', '适合公告和海报'],
  ['油画', '浓郁的色彩与笔触'],
  ['科技风', '适合产品封面'],
]
const topics = lookup<Record<number, object[]>>({
  [writing]: writingTopics.map(([chatAiCommontopicsType, promptName]) => ({ chatAiCommontopicsType, promptName })),
  [drawing]: drawingTopics.map(([promptName, content]) => ({ promptName, content, iconUrl: '' })),
})

/** What writing and drawing conversations have in common. */
export function conversationPaths(company: Company): Paths {
  const records = aiRecordsOf(company)
  // Searches the caller's conversations only, so another user's id is answered like an unknown
  // one.
  const find = ({ body }: Call, me: Person) => records.conversationsOf(me).find(({ id }) => id === body.id)

  return {
    'v1/ChatAi/CommontopicsPage': ({ body }) => ok({ list: topics[body.contentType] ?? [] }),
    'v1/ChatAi/MessageCopySave': () => ok(),

    'v1/ChatAi/ConversationSave'(call, me) {
      const { id, title, contentType } = call.body
      if (!title?.trim()) return refuse('话题标题不能为空')
      // An id means an existing conversation is changed; without one a new one is created. The
      // title is required in both cases.
      const conversation = id ? find(call, me) : records.create(me, title, contentType)
      if (!conversation) return refuse('话题不存在')
      // Runs for new conversations too, as `create` itself sets platform 1 whatever was sent.
      Object.assign(conversation, replaced(call.body, 'title', 'chatAiPlatform'))
      return ok({ id: conversation.id }, '保存成功')
    },

    'v1/ChatAi/ConversationPage': ({ body }, me) =>
      pageOf(
        records
          .conversationsOf(me)
          .filter(
            row => row.contentType === (body.contentType ?? writing) && row.chatAiPlatform === body.chatAiPlatform,
          )
          .map(({ me: _owner, messages, ...row }) => ({
            ...row,
            imageCount: messages.flatMap(({ urls }) => urls ?? []).length,
          })),
        body,
      ),

    'v1/ChatAi/ConversationMessageList'(call, me) {
      const conversation = find(call, me)
      if (!conversation) return { status: 3, message: '话题不存在', data: null }
      // A drawing answer is stored with empty content and relative image addresses, so its content
      // is sent as a JSON array of full ones.
      return ok(
        conversation.messages.map(({ id, role, content, createTime, urls }) => ({
          id,
          role,
          content: urls ? JSON.stringify(urls.map(url => call.base + url)) : content,
          createTime,
        })),
      )
    },

    'v1/ChatAi/ConversationDelete'(call, me) {
      const conversation = find(call, me)
      if (!conversation) return refuse('话题不存在')
      records.remove(conversation)
      return ok()
    },
  }
}
