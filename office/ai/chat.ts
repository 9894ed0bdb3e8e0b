/*
 * Answers writing questions with a stream of small events built from a fixed reply. A question
 * passes the conversation lookup, a possible staged failure and the charge to the company's
 * package, and is stored only after these. Conversations and quota live in objects shared with the
 * other areas of the same company.
 */
import type { Company, Person } from '../company.ts'
import { type Paths, streamed } from '../protocol.ts'
import { packageAccountOf } from './quota.ts'
import { aiRecordsOf, daysAgo, writing } from './records.ts'

/** Canned: the first whose pattern fits the question is the reply. */
const replies: [RegExp, string][] = [
  [/正则|代码/, '可以这样写：\n\n```js\nconst isMobile = /^1\\d{10}$/\n```\n\n用 `isMobile.test(text)` 校验即可。'],
  [
    /表|计划/,
    '### 本周工作计划\n\n| 日期 | 事项 |\n| --- | --- |\n| 周一 | 需求评审 |\n| 周三 | 联调测试 |\n| 周五 | 发布上线 |',
  ],
  [/邮件|通知/, '您好：\n\n感谢您一直以来的支持。我们想在下周登门回访，听听您的意见。\n\n> 顺祝商祺'],
  [/./s, '可以从三步入手：\n\n1. **明确目标**：写给谁看\n2. **列出要点**：先结论，后理由\n3. **收尾**：说清下一步'],
]
/**
 * Order decides: the sample about a 正则表达式 also contains 表, yet gets the code reply because that
 * pattern comes first. The last pattern takes any other text, so only an empty question yields an
 * empty reply.
 */
const replyTo = (question: string) => replies.find(([pattern]) => pattern.test(question))?.[1] ?? ''

/** The first time that a question with one of these words is asked, its stream breaks off or stalls. */
const mishaps = { 断线: 'break', 卡住: 'stall' } as const

const event = (id: string, role: string, content: string | null) => `: [lqoazs]${JSON.stringify({ id, role, content })}`

/** The writing chat, whose replies are sent a few characters at a time. */
export function chatPaths(company: Company): Paths {
  const records = aiRecordsOf(company)
  const brokenQuestions = new Set<string>()

  const lin = company.people.find(({ realName }) => realName === '林晓岚') as Person
  const samples = {
    plan: '生成一张本周工作计划表',
    mail: '给老客户写一封回访邮件',
    code: '写一个校验手机号的正则表达式',
  }
  for (const [i, [id, title]] of Object.entries(samples).entries()) {
    const time = daysAgo(i + 1)
    records.addExchange(
      records.create(lin, title, writing, time, `chat-${id}`),
      title,
      { content: replyTo(title) },
      time,
    )
  }

  return {
    'v1/ChatAi/Conversation'({ body: { conversationId, content } }, me) {
      const conversation = records.conversationsOf(me).find(({ id }) => id === conversationId)
      if (!conversation) return streamed([event('3', 'error', '话题不存在')])

      const reply = replyTo(content)
      // A null piece opens the stream, then up to four characters each: ten give null, 4, 4 and 2.
      // The `s` flag keeps line breaks, which would otherwise be lost.
      const events = (id: string) =>
        [null, ...(reply.match(/.{1,4}/gs) ?? [])].map(piece => event(id, 'Assistant', piece))
      const mishap = Object.entries(mishaps).find(([word]) => content.includes(word))?.[1]
      // Keyed by the full text and shared by the company's users. This path neither charges nor
      // stores; asking again goes on to the charge below.
      if (mishap && !brokenQuestions.has(content)) {
        brokenQuestions.add(content)
        return streamed(events(records.newId('m')).slice(0, 3), mishap)
      }

      const refusal = packageAccountOf(company).spend(me, writing, 1)
      if (refusal) return streamed([event('1', 'error', refusal)])
      return streamed([...events(records.addExchange(conversation, content, { content: reply }).id), '[DONE]'])
    },
  }
}
