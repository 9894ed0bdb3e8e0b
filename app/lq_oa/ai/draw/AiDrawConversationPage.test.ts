import { expect, test } from 'vitest'
import { ok } from '../../../../office/protocol'
import { chooseInMenu, field, messages, openConversation, resend, say } from '../../../../test/aiConversation'
import { emit } from '../../core/events'
import { imagesIn, splitPrompt } from './drawings'

const Generate = 'v1/ChatAi/ImagesGenerations'
const MessageList = 'v1/ChatAi/ConversationMessageList'

test.each([
  ['/油画 海边', '油画', '海边'],
  ['/油画\u3000 海边', '油画', ' 海边'],
  ['/油画 ', '油画', '/油画 '],
  ['/a/b 海边', 'a/b', '海边'],
  ['/ 海边', '', '/ 海边'],
  ['海边 /油画', '', '海边 /油画'],
])('"%s" has the style "%s"', (text, promptName, prompt) => {
  expect(splitPrompt(text)).toEqual({ promptName, prompt })
})

test.each([null, '一只猫', '{"url":"a"}', '[null,1]'])('the content %s holds no image', content => {
  expect(imagesIn(content)).toEqual([])
})

test('a style and a description are drawn, and drawn again', async () => {
  const app = await openConversation('aiDraw')
  await app.press('油画')
  await app.until(() => app.value(field) === '/油画 ', 'the style in the bar')
  await say(app, '/油画 海边')
  await app.sees('查看图片#2')
  await app.press('重新生成')
  await app.sees('查看图片#4')
  expect(app.sent('v1/ChatAi/ConversationSave')).toEqual([{ chatAiPlatform: 1, title: '/油画 海边', contentType: 2 }])
  const body = { conversationId: expect.any(String), parentMessageId: '', prompt: '海边', promptName: '油画' }
  expect(app.sent(Generate)).toEqual([body, body])
})

test('a lost request and a used-up package fail the description, which can be sent again', async () => {
  const responses = [new Error('lost'), { ...ok(null, '绘画张数不足'), code: 2 }]
  const app = await openConversation('aiDraw', {
    stored: 'draw-hills',
    ios_check: false,
    answers: { [Generate]: () => responses.shift() },
  })
  await say(app, '再来一张')
  await app.sees('网络异常')
  await app.sees('正在生成图片，请稍候...')
  await resend(app)
  await app.sees('绘画张数不足')
  await app.press('取消')
  await resend(app)
  await app.sees('查看图片#4')
  expect([app.shows('正在生成图片'), app.shows('重新发送')]).toEqual([false, false])
})

test.each([
  ['saved', {}, { saveToAlbum: true }, '图片已保存至相册'],
  ['refused by the album', {}, { saveToAlbum: false }, '图片保存失败'],
  ['lost on the way', { 'drawing.png': () => new Error('lost') }, {}, '网络异常'],
])('the previewed image is %s', async (name, answers, host, toast) => {
  const app = await openConversation('aiDraw', { stored: 'draw-hills', answers })
  Object.assign(app.host.answers, host)
  await app.press('查看图片#2')
  await app.press('保存图片')
  await app.sees(toast)
  const saved = app.host.calls.filter(call => call.name === 'saveToAlbum').map(({ args }) => args[0])
  expect(saved).toEqual(name === 'saved' ? ['http://localhost/office/drawing.png?number=7'] : [])
})

test('an image chosen in the gallery shows with its description, and a deletion there reloads', async () => {
  const app = await openConversation('aiDraw', { answers: { [MessageList]: () => ok(messages(40)) } })
  await chooseInMenu(app, '所有图片')
  const { callback } = await app.isOn('AIDraw_imgList_topList')
  callback?.({ conversationId: 'far', chatAiPlatform: 1, id: 'm10' })
  await app.back()
  await app.sees('消息9号')
  expect(app.shows('消息7号')).toBe(false)

  emit('refresh_conversationId_draw', 'other')
  emit('refresh_conversationId_draw', 'far')
  await app.answered()
  expect(app.sent(MessageList)).toEqual([{ id: 'far' }, { id: 'far' }])
})
