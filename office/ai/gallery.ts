/*
 * Derives a user's gallery from the answers with images in the stored conversations, with no list
 * of its own, and handles the drawing settings. An entry is a whole answer, so listing and
 * deleting treat its images as one.
 */
import type { Company, Person } from '../company.ts'
import { ok, type Paths, pageOf, refuse } from '../protocol.ts'
import { aiRecordsOf } from './records.ts'

/** The gallery, which lists the images of all drawing conversations, and the settings for drawing. */
export function galleryPaths(company: Company): Paths {
  const records = aiRecordsOf(company)
  // `filter` returns a new array, so `reverse` leaves the stored order alone. The reversal matters
  // for answers of the same second, which the stable sort then keeps latest first.
  const drawingsOf = (me: Person) =>
    records
      .conversationsOf(me)
      .flatMap(conversation =>
        conversation.messages
          .filter(({ urls }) => urls)
          .reverse()
          .map(answer => ({ conversation, answer })),
      )
      .sort((a, b) => b.answer.createTime.localeCompare(a.answer.createTime))

  return {
    'v1/ChatAi/ImagePage': ({ base = '', body }, me) =>
      pageOf(
        drawingsOf(me)
          .filter(({ conversation }) => conversation.chatAiPlatform === body.chatAiPlatform)
          .map(({ conversation, answer: { id, prompt, urls, createTime } }) => ({
            id,
            conversationId: conversation.id,
            content: prompt,
            imageList: urls?.map(url => base + url),
            createTime,
          })),
        body,
      ),

    'v1/ChatAi/ImageInfoDelete'({ body }, me) {
      const found = drawingsOf(me).find(({ answer }) => answer.id === body.id)
      if (!found) return refuse('图片不存在')
      // The prompt is deleted with its images.
      const { messages } = found.conversation
      // `addExchange` pushes question and answer together, so the question sits just before: for
      // an answer at index 3, entries 2 and 3 go.
      messages.splice(messages.indexOf(found.answer) - 1, 2)
      return ok()
    },

    'v1/ChatAi/CurrentUserConfigInfo': (_call, me) => ok({ ...records.configOf(me) }),

    'v1/ChatAi/UserConfigSave'({ body: { imagesTranslationEnabled, imagesNumber } }, me) {
      if (![1, 2, 4].includes(imagesNumber)) return refuse('每次只能生成1张、2张或4张')
      // Changes the stored object itself, whose `imagesNumber` decides how many images the next
      // request draws and is charged for.
      Object.assign(records.configOf(me), { imagesTranslationEnabled, imagesNumber })
      return ok(null, '保存成功')
    },
  }
}
