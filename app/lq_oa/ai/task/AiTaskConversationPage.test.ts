import { Linking } from 'react-native'
import { expect, test, vi } from 'vitest'
import { ok, pageOf, refuse } from '../../../../office/protocol'
import { chooseInMenu, messages, openConversation, resend, say } from '../../../../test/aiConversation'
import { settings } from '../../core/settings'
import { type AiTaskMessage, shown, shownNow } from '../core/records'
import { withHistoryPage, withoutExchange } from './history'

const Send = 'v1/AiAssistant/Conversation'
const History = 'v1/AiAssistant/ConversationPage'

test('a leave with a photo becomes a form, whose failed submission is repeated for the same form', async () => {
  let isLost = true
  const app = await openConversation('aiTask', {
    answers: { [Send]: ({ body }) => (body.parentId && isLost ? new Error('lost') : undefined) },
  })
  expect(app.sent('v1/AiAssistant/SetRead')).toEqual([{ idList: [expect.any(String)] }])
  await app.press('帮我请明天上午的病假')
  app.willPickPhotos('病历.jpg', '挂号单.jpg')
  await app.press('上传')
  await app.press('选取照片')
  await app.sees('请告诉我请假缘由#2')
  expect(app.sent(Send)[1]).toEqual({ componentType: 2, prompt: expect.stringMatching(/^\d+,\d+,$/) })
  await say(app, '发烧')
  await app.sees('3.0小时')
  await app.sees('病历.jpg(')

  await app.press('提交')
  await app.sees('网络异常')
  expect(app.shows('不可编辑')).toBe(false)
  isLost = false
  await resend(app)
  await app.sees('当前任务单已进行提交操作，不可编辑')
  const submission = { componentType: 1, parentId: expect.any(String), prompt: '提交' }
  expect(app.sent(Send).slice(3)).toEqual([submission, submission])
  expect(app.shows('上传附件')).toBe(false)
  await app.press('进入详情')
  await app.sees('审批详情')
  await app.sees('发烧')
})

test.each([
  ['is over the quota', { ...ok({ id: 'r', content: '不该出现' }), code: 1 }],
  ['is refused', refuse('助手休息中')],
  ['gets no reply', ok()],
])('a message that %s is marked, and the page is free', async (_name, response) => {
  const responses = [response]
  const app = await openConversation('aiTask', { answers: { [Send]: () => responses.shift() } })
  await say(app, '你好')
  await app.sees('重新发送')
  expect(app.shows('不该出现')).toBe(false)
  await say(app, '我要请假')
  await app.sees('年假')
})

test('an answer loads images of our own hosts only; another host learns nothing before a press', async () => {
  const open = vi.spyOn(Linking, 'openURL').mockResolvedValue(undefined)
  const other = 'https://other.example/a.png?said=secret'
  // The preview is ours, but would load the address in its query. Its host can also be that of the files.
  const preview = `${settings.documentPreview}preview/view?url=${other}`
  const file = `${settings.documentPreview}files/hall.png`
  const content = `![合同](${other})![方案](${preview})![大厅](${file})![大门](http://localhost/office/gate.png)`
  const app = await openConversation('aiTask', { answers: { [Send]: () => ok({ id: 'r', content }) } })
  await say(app, '你好')
  await app.sees('合同')
  const hasImage = (label: string) => !!document.querySelector(`[aria-label="${label}"]`)
  expect(['大门', '大厅', '合同', '方案'].map(hasImage)).toEqual([true, true, false, false])
  await app.press('合同')
  expect(open).toHaveBeenCalledWith(other)
})

test('when one upload fails, no image is sent', async () => {
  const responses = [undefined, new Error('lost')]
  const app = await openConversation('aiTask', { answers: { 'v1/uploadsdb': () => responses.shift() } })
  app.willPickPhotos('a.jpg', 'b.jpg', 'c.jpg')
  await chooseInMenu(app, '上传图片')
  await app.press('选取照片')
  await app.sees('上传文件失败')
  await app.answered()
  expect([app.sent('v1/uploadsdb').length, app.sent(Send).length]).toEqual([2, 0])
})

test('a refused camera stays closed, while the library opens without its permission', async () => {
  const app = await openConversation('aiTask')
  Object.assign(app.host.answers, { 'permission:camera': false, 'permission:photos': false })
  app.willPickPhotos('a.jpg')
  // In a browser the camera is a file input.
  const click = vi.spyOn(HTMLInputElement.prototype, 'click')
  for (const [source, outcome] of [
    ['拍摄照片', '相机权限不可用,请检查'],
    ['选取照片', '哪一种假'],
  ]) {
    await chooseInMenu(app, '上传图片')
    await app.press(source)
    await app.press('去授权')
    await app.sees(outcome)
  }
  expect(click).not.toHaveBeenCalled()
})

test('the history loads two pages at once, the rest at its end, and a failed page again', async () => {
  let isLost = true
  const all = messages(24).reverse()
  const app = await openConversation('aiTask', {
    answers: { [History]: ({ body }) => (body.pageIndex === 2 && isLost ? new Error('lost') : pageOf(all, body)) },
  })
  await app.sees('消息5号')
  await app.scrollToEnd()
  await app.sees('点击重新加载')
  isLost = false
  await app.press('点击重新加载')
  await app.sees('消息1号')
  await app.sees('没有更早的数据啦...')
  expect(app.sent(History)).toEqual(
    [0, 1, 2, 2].map(pageIndex => ({ pageIndex, pageSize: 10, sortField: '', sortOrder: '' })),
  )
  expect(app.sent('v1/AiAssistantManage/PromptList')).toHaveLength(1)
})

test('a service that repeats one page is not asked for ever', async () => {
  const app = await openConversation('aiTask', { answers: { [History]: () => ok({ list: messages(10) }) } })
  await app.sees('点击重新加载')
  expect([app.sent(History).length, app.shows('消息1号#2')]).toEqual([6, false])
})

test('a history page shows no message twice, and keeps what was sent meanwhile', () => {
  const [old, twin, reply] = messages(4).slice(1)
  const question = shownNow<AiTaskMessage>({ role: 'User', content: twin.content })
  const page = [{ ...reply, isRead: true }, twin, old]
  const contents = (list: AiTaskMessage[]) => list.map(({ content }) => content)

  const afterReply = withHistoryPage([shown({ ...reply, isRead: false }), question], page, new Set([reply.id]))
  expect(contents(afterReply)).toEqual(['消息4号', '消息3号', '消息2号'])
  expect(afterReply[0].isRead).toBe(true)

  const beforeReply = withHistoryPage([question], page, new Set())
  expect(withoutExchange(beforeReply, reply.id).map(({ id }) => id)).toEqual([question.id, old.id])
})
