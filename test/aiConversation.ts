import type { AiType } from '../app/lq_oa/ai/core/records'
import { GlobalCache } from '../app/lq_oa/core/globalCache'
import { localRecords } from '../app/lq_oa/core/session/storage'
import { type App, type Start, startApp } from './app'

/** Steps that the tests of the three AI conversations share. */

export const field = '请输入 或 点击以上话题'

/** `stored` is the conversation that was open at the last visit. */
export async function openConversation(
  aiType: AiType,
  { stored, ios_check = true, ...start }: Start & { stored?: string; ios_check?: boolean } = {},
) {
  const app = await startApp({ as: 'staff', home: false, ...start })
  GlobalCache.ios_check = ios_check
  if (stored) localRecords.saveConversationId(stored, 1, aiType)
  app.push('MessageListContainPage', { aiType })
  await app.sees('语音输入')
  await app.answered()
  return app
}

export async function say(app: App, text: string) {
  await app.type(field, text)
  await app.until(() => app.value(field) === text, 'the typed text')
  await app.press('发送')
}

export async function chooseInMenu(app: App, entry: string) {
  await app.press('更多')
  await app.press(entry)
}

export async function resend(app: App) {
  await app.press('重新发送')
  await app.press('重发')
}

/** Questions and answers in turn, oldest first: "消息1号" has the id "m1". */
export const messages = (count: number) =>
  Array.from({ length: count }, (_, i) => ({
    id: `m${i + 1}`,
    role: i % 2 ? 'Assistant' : 'User',
    content: `消息${i + 1}号`,
    createTime: '2024-03-05 09:08:00',
  }))
