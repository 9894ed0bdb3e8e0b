import { expect, onTestFinished, test, vi } from 'vitest'
import { ok, refuse } from '../../../../office/protocol'
import { openScreen } from '../../../../test/app'
import { type AppEvent, listen } from '../../core/events'

const ImagePage = 'v1/ChatAi/ImagePage'
const ConversationPage = 'v1/ChatAi/ConversationPage'
const DeleteImages = 'v1/ChatAi/ImageInfoDelete'
const Config = 'v1/ChatAi/CurrentUserConfigInfo'
const SaveConfig = 'v1/ChatAi/UserConfigSave'
const firstPage = { pageIndex: 0, pageSize: 10, sortField: '', sortOrder: 1, chatAiPlatform: 1 }

function heard(event: AppEvent) {
  const values: unknown[] = []
  const subscription = listen(event, value => values.push(value))
  onTestFinished(() => subscription.remove())
  return values
}

test('each tab loads anew when it is chosen, for platform 1 unless another is given', async () => {
  const app = await openScreen('AIDraw_imgList_topList', { chatAiPlatform: 0 })
  await app.sees('换成傍晚的色调')
  expect(app.texts()).toContain(' 3 ')
  await app.press('对话')
  await app.sees('【5张图】')
  expect(app.texts()).toContain(' 2 ')
  await app.press('作品图')
  await app.sees('换成傍晚的色调')
  expect(app.sent(ImagePage)).toEqual([firstPage, firstPage])
  expect(app.sent(ConversationPage)).toEqual([{ ...firstPage, contentType: 2 }])
})

test.each([
  [['看对话'], { id: expect.any(String) }],
  [['看大图', '继续创作'], {}],
  [['对话', '/水墨画 雨后的远山'], {}],
])('%j hands the conversation back and closes the gallery', async (presses, more) => {
  const callback = vi.fn()
  const app = await openScreen('AIDraw_imgList_topList', { callback })
  await app.sees('雨后的远山')
  for (const words of presses) await app.press(words)
  await app.until(() => !app.stack().length, 'the gallery to close')
  expect(callback.mock.calls).toEqual([[{ conversationId: 'draw-hills', chatAiPlatform: 1, ...more }]])
})

test('the preview saves the selected image, and nothing for an empty slot', async () => {
  const app = await openScreen('AIDraw_imgList_topList')
  app.host.answers.saveToAlbum = true
  await app.within('雨后的远山').press('看大图')
  await app.press('第3张')
  await app.isGone('查看大图')
  await app.press('保存图片')
  await app.press('第2张')
  await app.sees('查看大图')
  await app.press('保存图片')
  await app.sees('图片已保存至相册')
  const saved = app.host.calls.filter(({ name }) => name === 'saveToAlbum').map(({ args }) => args[0])
  expect(saved).toEqual(['http://localhost/office/drawing.png?number=7'])
})

test('images are deleted by their id, from the card or the preview, and their conversation is told', async () => {
  const failures = [new Error('lost'), refuse('图片正在使用')]
  const app = await openScreen('AIDraw_imgList_topList', {}, { answers: { [DeleteImages]: () => failures.shift() } })
  const told = heard('refresh_conversationId_draw')
  for (const toast of ['网络异常', '图片正在使用']) {
    await app.within('换成傍晚的色调').press('删除')
    await app.press('确定')
    await app.sees(toast)
  }
  expect(told).toEqual([])

  await app.within('换成傍晚的色调').press('看大图')
  await app.within('图片预览').press('删除')
  await app.sees('确定删除该项话题？')
  expect(app.shows('图片预览')).toBe(false)
  await app.press('确定')
  await app.isGone('换成傍晚的色调')
  expect([app.shows('雨后的远山'), app.shows('年会海报')]).toEqual([true, true])
  expect(told).toEqual(['draw-poster'])
})

test('conversations are renamed and deleted; after the last one the list loads again', async () => {
  const app = await openScreen('TopicListDrawPage')
  const told = heard('refresh_conversationId')
  await app.within('雨后的远山').press('编辑')
  await app.type('话题标题', '远山')
  await app.until(() => app.texts().some(text => text.endsWith(': 远山]')), 'the typed title')
  await app.press('提交')
  await app.isOn('TopicListDrawPage')
  await app.isGone('雨后的远山')
  for (const [title, count] of [
    ['年会海报', ' 1 '],
    ['远山', ' 0 '],
  ]) {
    await app.within(title).press('删除')
    await app.press('确定')
    await app.isGone(title)
    expect(app.value('全部')).toBe(count)
  }
  await app.sees('当前数据为空哦')
  expect(told).toEqual(['draw-poster', 'draw-hills'])
  expect(app.sent(ConversationPage)).toHaveLength(3)
})

test('the drawing settings start from the stored ones, and stay as chosen when a save is lost', async () => {
  const failures = [new Error('lost')]
  const app = await openScreen('AIDraw_imgList_topList', {}, { answers: { [SaveConfig]: () => failures.shift() } })
  await app.press('绘图设置')
  await app.sees('每次生成数量')
  await app.answered()
  await app.press('开启')
  await app.press('提交')
  await app.sees('网络异常')
  await app.press('4张')
  await app.press('提交')
  await app.sees('保存成功')
  await app.isOn('AIDraw_imgList_topList')
  expect(app.sent(SaveConfig)).toEqual([2, 4].map(imagesNumber => ({ imagesTranslationEnabled: true, imagesNumber })))
})

test.each([
  ['are empty', ok(null), 1],
  ['hold a count that is not offered', ok({ id: 'c', imagesTranslationEnabled: false, imagesNumber: 3 }), 3],
])('when the stored settings %s, what the screen holds is sent', async (_name, response, imagesNumber) => {
  const app = await openScreen('AIDrawSettingPage', {}, { answers: { [Config]: () => response } })
  await app.sees('每次生成数量')
  await app.answered()
  await app.press('提交')
  await app.answered()
  expect(app.sent(SaveConfig)).toEqual([{ imagesTranslationEnabled: false, imagesNumber }])
})

test('drawing settings that did not load are loaded again before they can be saved', async () => {
  const responses = [new Error('lost'), refuse('系统繁忙'), ok({ imagesTranslationEnabled: true, imagesNumber: 4 })]
  const app = await openScreen('AIDrawSettingPage', {}, { answers: { [Config]: () => responses.shift() } })
  await app.press('点我重试')
  await app.sees('系统繁忙')
  await app.press('点我重试')
  await app.isGone('点我重试')
  await app.answered()
  await app.press('提交')
  await app.sees('保存成功')
  expect(app.sent(SaveConfig)).toEqual([{ imagesTranslationEnabled: true, imagesNumber: 4 }])
})
