/*
 * Answers a drawing request with image addresses and makes a picture only when its address is
 * fetched, from the number in it. The exchange is stored in the company's shared records, where
 * the message list and the gallery find it.
 */
import type { Company, Person } from '../company.ts'
import { ok, type Paths, refuse } from '../protocol.ts'
import { landscape } from './landscape.ts'
import { packageAccountOf } from './quota.ts'
import { aiRecordsOf, type Conversation, daysAgo, drawing } from './records.ts'

/** Drawing: whatever is asked for, the answer is a landscape. */
export function drawPaths(company: Company): { open: Paths; paths: Paths } {
  const records = aiRecordsOf(company)
  // Runs on over the samples, which take 1 to 7, so the first picture a user asks for is number 8.
  let imageCount = 0

  function draw(conversation: Conversation, text: string, prompt: string, count: number, time?: string) {
    // Stored without the base address, which is added from the call when a reply is built.
    const urls = Array.from({ length: count }, () => `drawing.png?number=${++imageCount}`)
    return { id: records.addExchange(conversation, text, { urls, prompt }, time).id, urls }
  }

  const lin = company.people.find(({ realName }) => realName === '林晓岚') as Person
  const poster = records.create(lin, '年会海报的背景，日出与群山', drawing, daysAgo(4), 'draw-poster')
  draw(poster, poster.title, poster.title, 4, poster.createTime)
  draw(poster, '换成傍晚的色调', '换成傍晚的色调', 1, poster.createTime)
  const hills = records.create(lin, '/水墨画 雨后的远山', drawing, daysAgo(2), 'draw-hills')
  draw(hills, hills.title, '雨后的远山', 2, hills.createTime)

  return {
    open: { 'drawing.png': ({ query }) => ({ type: 'image/png', raw: landscape(Number(query.number) || 0) }) },
    paths: {
      'v1/ChatAi/ImagesGenerations'({ base, body: { conversationId, prompt, promptName } }, me) {
        const conversation = records.conversationsOf(me).find(({ id }) => id === conversationId)
        if (!conversation) return refuse('话题不存在')
        const count = records.configOf(me).imagesNumber
        // The count comes from the user's settings. Charging precedes drawing, so a refusal stores
        // nothing.
        const refusal = packageAccountOf(company).spend(me, drawing, count)
        if (refusal) return { ...ok(null, refusal), code: 1 }
        // The stored question carries the style name, as in `/水墨画 雨后的远山`, while the prompt is kept
        // as sent beside the images.
        const text = promptName && !prompt.startsWith('/') ? `/${promptName} ${prompt}` : prompt
        const { id, urls } = draw(conversation, text, prompt, count)
        return ok({ id, urls: urls.map(url => base + url) })
      },
    },
  }
}
