/*
 * Plays the writing chat in a test app with scripted service responses, and checks both what the
 * user sees and which requests go out. `openConversation` starts the page, optionally with a
 * stored conversation and with answers by request path. Where one path has to answer differently
 * in turn, a test shifts its responses off an array, so the order of that array is the order of
 * the requests. `manualStream` lets a test stop in the middle of an answer and look at the page
 * there.
 */
import dayjs from 'dayjs'
import { expect, onTestFinished, test, vi } from 'vitest'
import { ok, refuse, streamed } from '../../../../office/protocol'
import { chooseInMenu, field, messages, openConversation, resend, say } from '../../../../test/aiConversation'
import { manualStream } from '../../../../test/app'
import * as sleep from '../../../device/system/awake'
import { BasePage } from '../../components/page/BasePage'
import { MessageList } from '../conversation/MessageList'
import { AnswerStream } from './AnswerStream'

const Conversation = 'v1/ChatAi/Conversation'
const Save = 'v1/ChatAi/ConversationSave'
const MessageListPath = 'v1/ChatAi/ConversationMessageList'

/**
 * One event as `AnswerStream` expects it, with the marker in front of the JSON. With the role
 * 'error', the id is a signal code; it is `unknown` so that a test can send the number 1 as well
 * as the string '2'.
 */
const piece = (content: string | null, id: unknown = 'a1', role = 'Assistant') =>
  `: [lqoazs]${JSON.stringify({ id, role, content })}`
/**
 * The closing '[DONE]' matters: a stream that closes without it counts as failed, even if all its
 * text has arrived.
 */
const answer = (text: string) => streamed([piece(text), '[DONE]'])

test('the first question creates a conversation, whose answer can be copied and is there at the next visit', async () => {
  const writeText = vi.fn(async () => {})
  Object.defineProperty(navigator, 'clipboard', { value: { writeText }, configurable: true })
  const app = await openConversation('aiChat')
  await app.sees('软件代码')
  await app.press('给老客户写一封回访邮件')
  await app.until(() => app.value(field) === '给老客户写一封回访邮件', 'the prompt in the bar')
  await app.press('发送')
  await app.press('复制')
  await app.sees('复制成功')

  expect(app.sent(Save)).toEqual([{ chatAiPlatform: 1, title: '给老客户写一封回访邮件', contentType: 1 }])
  const { headers, body } = app.calls.filter(({ path }) => path === Conversation)[0]
  expect(headers).toEqual({ os: 'android', 'content-type': 'text/event-stream', authorization: expect.any(String) })
  expect(body).toMatchObject({ parentMessageId: '', content: '给老客户写一封回访邮件', isCustomStream: false })
  expect(writeText).toHaveBeenCalledWith(expect.stringMatching(/^您好.*顺祝商祺$/s))
  expect(app.sent('v1/ChatAi/MessageCopySave')).toMatchObject([{ conversationId: body.conversationId }])

  await chooseInMenu(app, '新对话')
  await app.sees('软件代码')
  await app.press('返回')
  // Without an `aiType` the host page falls back to the writing chat. The earlier conversation
  // comes back, although the welcome view of a new one was showing when the page closed.
  app.push('MessageListContainPage', {})
  await app.sees('顺祝商祺')
  expect(app.sent(MessageListPath)).toEqual([{ id: body.conversationId }])
})

test('null, unknown data and a leading empty paragraph add nothing to an answer, and its last word stays', async () => {
  // Traced through `receive`: the paragraph is dropped because the text is still empty, '值' starts
  // it, null adds nothing and the cut-off JSON is skipped. The last piece is still being typed
  // when '[DONE]' arrives. Its word "null" is ordinary text and has to survive.
  const events = [piece('\n\n'), piece('值'), piece(null), '{"id":', piece('是 <script>x</script> null'), '[DONE]']
  const app = await openConversation('aiChat', { answers: { [Conversation]: () => streamed(events) } })
  await say(app, '问')
  await app.sees('复制')
  expect(app.texts()).toContain('值是 <script>x</script> null')
})

test('while an answer is under way, further actions are refused, the typed text stays and the phone awake', async () => {
  const awake = vi.spyOn(sleep, 'awake')
  const stream = manualStream()
  const app = await openConversation('aiChat', { answers: { [Conversation]: () => stream.response } })
  await say(app, '  ')
  await app.sees('请输入您要提问的内容')
  await say(app, '第一问')
  stream.send(piece('稍等'))
  await app.sees('稍等')
  const slept = vi.fn()
  // What `awake` returned settles only when the answer is over, so `slept` marks the moment from
  // which the phone may sleep again.
  awake.mock.results[0].value.then(slept)
  await say(app, '第二问')
  await app.sees('请等待回答完成')
  await chooseInMenu(app, '新对话')
  await chooseInMenu(app, '历史对话')
  expect(app.stack()).toEqual(['MessageListContainPage'])
  // The refused question is still in the input bar, and the one request is that of the first
  // question.
  expect([app.shows('第一问'), app.value(field), app.sent(Conversation).length]).toEqual([true, '第二问', 1])
  expect(slept).not.toHaveBeenCalled()
  stream.send('[DONE]')
  await app.until(() => slept.mock.calls.length > 0, 'the end of the answer')
  expect(awake).toHaveBeenCalledOnce()
})

test('a broken answer keeps its text, and a resend takes the place of question and answer', async () => {
  const responses = [streamed([piece('半句')], 'break'), answer('完整的回答')]
  const app = await openConversation('aiChat', {
    stored: 'chat-mail',
    answers: { [Conversation]: () => responses.shift() },
  })
  await say(app, '再写一封')
  await app.sees('网络异常')
  await app.sees('半句')
  await resend(app)
  await app.sees('完整的回答')
  expect([app.shows('半句'), app.shows('再写一封#2'), app.shows('重新发送')]).toEqual([false, false, false])
  // Both requests are alike, because a resend asks the same question in the same conversation.
  // `toMatchObject` compares the array length too, so a third request would fail here.
  expect(app.sent(Conversation)).toMatchObject([1, 2].map(() => ({ conversationId: 'chat-mail', content: '再写一封' })))
})

test('a resend goes out also when the broken answer ends only after it', async () => {
  // These 120 characters take about 2.4 seconds at 20 ms each, so the typing goes on well after
  // the connection has broken.
  const text = '很长'.repeat(60)
  const responses = [streamed([piece(text)], 'break'), answer('完整的回答')]
  const type = vi.spyOn(AnswerStream.prototype as unknown as { type(): void }, 'type')
  // Taken before the spy replaces it, so that the mock can still forward the other delays to the
  // real method.
  const { later } = BasePage.prototype
  let sendAgain = () => {}
  const hold = vi.spyOn(BasePage.prototype, 'later').mockImplementation(function (this: BasePage, ms, run) {
    // The 500 ms delay is the one before a resend goes out. Its callback is kept instead of
    // scheduled, which lets the test run it after the broken answer has ended.
    if (ms !== 500) return later.call(this, ms, run)
    sendAgain = run
    return () => {}
  })
  // Both spies sit on shared prototypes. Restoring them here works even when an expectation fails
  // halfway.
  onTestFinished(() => {
    type.mockRestore()
    hold.mockRestore()
  })
  const app = await openConversation('aiChat', { answers: { [Conversation]: () => responses.shift() } })
  await say(app, '第一问')
  await resend(app)
  await app.isGone('第一问')
  // The first 120 calls of `type` each show a character; call 121 finds nothing left and reports
  // the end. Hence more calls than characters are needed.
  await app.until(() => type.mock.calls.length > text.length, 'the end of the broken answer')
  sendAgain()
  await app.sees('完整的回答')
  expect(app.shows('第一问')).toBe(true)
})

test('a late failure mark goes to its own question, which is not dropped while the next one runs', async () => {
  const stream = manualStream()
  const responses = [streamed([], 'break'), stream.response]
  const app = await openConversation('aiChat', { answers: { [Conversation]: () => responses.shift() } })
  await say(app, '第一问')
  await app.sees('网络异常')
  await say(app, '第二问')
  stream.send(piece('前半'))
  await app.within('第一问').sees('重新发送')
  // The only resend mark belongs to the first question. Pressing it while the second answer runs
  // must be refused before the first question is removed from the list.
  await resend(app)
  await app.sees('请等待回答完成')
  stream.send(piece('后半'))
  stream.send('[DONE]')
  await app.sees('前半后半')
  expect([app.shows('第一问'), app.within('第二问').shows('重新发送')]).toEqual([true, false])
})

// An end without any text fails the question without a network message, while a missing '[DONE]'
// shows one. The number 1 is no quota signal, since the page compares with the strings '1' and
// '2'; its content is shown as a plain message.
test.each([
  ['ends at once', streamed(['[DONE]']), '重新发送'],
  ['ends without a word', streamed([piece(null), '[DONE]']), '重新发送'],
  ['closes without its end', streamed([piece('好')]), '网络异常'],
  ['signals with the number 1', streamed([piece('模型繁忙', 1, 'error')]), '模型繁忙'],
])('a stream that %s fails its question and frees the page', async (_name, response, sign) => {
  const responses = [response, answer('这次好了')]
  const app = await openConversation('aiChat', {
    ios_check: false,
    answers: { [Conversation]: () => responses.shift() },
  })
  await say(app, '第一问')
  await app.sees(sign)
  await app.sees('重新发送')
  // `ios_check` is false here, so a missing purchase button can't be put down to that setting.
  expect(app.shows('去充值')).toBe(false)
  await say(app, '第二问')
  await app.sees('这次好了')
})

test.each([true, false])('a used-up package offers a purchase unless ios_check is set (%s)', async ios_check => {
  const app = await openConversation('aiChat', {
    ios_check,
    answers: { [Conversation]: () => streamed([piece('次数已用完', '2', 'error')]) },
  })
  expect(app.shows('秘钥设置')).toBe(!ios_check)
  await say(app, '问')
  await app.sees('重新发送')
  // With `ios_check` set, the service's message is withheld as well, but the question still gets
  // its resend mark.
  expect(app.shows('次数已用完')).toBe(!ios_check)
  if (ios_check) return
  await app.press('去充值')
  await app.isOn('MemberPackageTabPage')
})

test.each([
  ['refused', refuse('稍后再试')],
  ['without data', ok()],
])('after a creation that was %s, the next question does not go into the former conversation', async (_name, first) => {
  const responses = [first, ok({ id: 'new' })]
  const app = await openConversation('aiChat', {
    stored: 'chat-mail',
    answers: { [Save]: () => responses.shift(), [Conversation]: () => answer('好的') },
  })
  await chooseInMenu(app, '新对话')
  await say(app, '第一问')
  await app.sees('重新发送')
  await say(app, '第二问')
  await app.sees('好的')
  // A single entry shows two things: the first question never reached the stream, and the second
  // went into 'new' instead of the stored 'chat-mail'.
  expect(app.sent(Conversation)).toMatchObject([{ conversationId: 'new', content: '第二问' }])
})

test('a page that has closed opens no stream', async () => {
  let respond = () => {}
  // Holds back the creation of the conversation until the page is gone, since the stream would be
  // opened only after that response.
  const late = new Promise<undefined>(done => {
    respond = () => done(undefined)
  })
  const app = await openConversation('aiChat', { answers: { [Save]: () => late } })
  await say(app, '问')
  await app.press('返回')
  await app.isGone('AI创作')
  respond()
  await app.answered()
  expect([app.sent(Save).length, app.sent(Conversation).length]).toEqual([1, 0])
})

test('older messages show ten at a time, and the oldest answer shown is the parent of a question', async () => {
  const app = await openConversation('aiChat', {
    stored: 'long',
    answers: { [MessageListPath]: () => ok(messages(26)), [Conversation]: () => answer('好的') },
  })
  await app.sees('03月05日 09:08')
  // Of 26 messages the last ten are 17 to 26. Scrolling adds 7 to 16; number 7 is a question,
  // which makes 'm8' the oldest answer shown.
  expect([app.shows('消息17号'), app.shows('消息16号')]).toEqual([true, false])
  await app.scrollToEnd()
  await app.sees('消息7号')
  await say(app, '问')
  await app.sees('好的')
  expect(app.sent(Conversation)).toMatchObject([{ conversationId: 'long', parentMessageId: 'm8' }])
})

test('a streamed piece renders its own bubble only', async () => {
  const stream = manualStream()
  const app = await openConversation('aiChat', {
    stored: 'long',
    answers: { [MessageListPath]: () => ok(messages(10)), [Conversation]: () => stream.response },
  })
  await say(app, '问')
  stream.send(piece('甲'))
  await app.sees('甲')
  // The spies start after the first piece is on screen, so they count the second alone. It is one
  // character long, hence one typing step and one bubble render.
  const listRenders = vi.spyOn(MessageList.prototype, 'render')
  // Every bubble formats its time once a render.
  const bubbleRenders = vi.spyOn(dayjs.prototype, 'format')
  stream.send(piece('乙'))
  await app.sees('甲乙')
  expect([listRenders.mock.calls.length, bubbleRenders.mock.calls.length]).toEqual([0, 1])
})

test('a stored conversation that is gone gives way to the welcome view', async () => {
  const app = await openConversation('aiChat', { stored: 'gone' })
  await app.sees('话题不存在')
  await app.sees('软件代码')
})

test('the history opens, renames and deletes conversations; only deleting the open one closes it', async () => {
  const app = await openConversation('aiChat')
  await chooseInMenu(app, '历史对话')
  await app.sees('历史对话：3')
  expect(app.sent('v1/ChatAi/ConversationPage')[0]).toEqual({
    pageIndex: 0,
    pageSize: 10,
    sortField: '',
    sortOrder: 1,
    chatAiPlatform: 1,
  })
  await app.within('NO.2').press('编辑')
  await app.type('话题标题', '')
  await app.press('提交')
  await app.sees('请输入话题标题')
  await app.type('话题标题', '回访')
  await app.press('提交')
  await app.isOn('TopicListPage')
  await app.press('回访')
  await app.sees('顺祝商祺')
  // The attempt with the empty title sent nothing, and the id makes this request a renaming
  // instead of a creation.
  expect(app.sent(Save)).toEqual([{ chatAiPlatform: 1, id: 'chat-mail', title: '回访' }])

  // The order counts: 'chat-mail' is open, so the other conversation goes first and must leave its
  // text on screen. Deleting the open one then brings back the welcome view.
  for (const [title, stays] of [
    ['生成一张本周工作计划表', '顺祝商祺'],
    ['回访', '软件代码'],
  ]) {
    await chooseInMenu(app, '历史对话')
    await app.sees('NO.1')
    await app.within(title).press('删除')
    await app.press('确定')
    await app.isGone(title)
    await app.press('返回')
    await app.sees(stays)
  }
  expect(app.sent('v1/ChatAi/ConversationDelete')).toEqual([{ id: 'chat-plan' }, { id: 'chat-mail' }])
})
