import { expect, test } from 'vitest'
import { chooseInMenu, field, openConversation } from '../../../../test/aiConversation'
import { match } from '../../../../test/dom'

const touchTalkButton = (type: 'mousedown' | 'mouseup') =>
  match('按住  说话', 'press')?.dispatchEvent(new MouseEvent(type, { bubbles: true }))

test.each(['android', 'ios'] as const)('a sentence that %s recognises replaces the text and is sent', async os => {
  const app = await openConversation('aiTask', { os })
  const recognise = (speech: object) => app.host.emit('custerDic', os === 'ios' ? speech : JSON.stringify(speech))
  await app.press('语音输入')
  await app.sees('说：我要请假')
  expect(app.shows('请参考以下方式')).toBe(false)

  touchTalkButton('mousedown')
  await app.sees('现在，请说出你想问的...')
  touchTalkButton('mouseup')
  await app.sees('按住下方按钮开始说话')
  recognise({ type: 'bd_audio', value: '我要' })
  recognise({ type: 'bd_audio', value: '我要请年假' })
  recognise({ type: 'other', value: '别的' })
  app.host.emit('custerDic', '{')
  await app.sees('识别结果')
  await app.press('发送')
  await app.sees('年假想请在什么时候？')
  await app.sees('按住下方按钮开始说话')
  expect(app.sent('v1/AiAssistant/Conversation')).toEqual([{ componentType: 1, prompt: '我要请年假' }])
})

test('a refused microphone leads to the system settings', async () => {
  const app = await openConversation('aiChat')
  app.host.answers['permission:microphone'] = false
  await app.press('语音输入')
  await app.sees('语音识别')
  touchTalkButton('mousedown')
  await app.press('去授权')
  touchTalkButton('mouseup')
  await app.sees('开启麦克风录音失败')
  await app.press('确定')
  expect(app.host.calls.at(-1)?.name).toBe('directSystemSetting')
})

test('typed text loses its line breaks, and a prompt chosen in another conversation leaves it alone', async () => {
  const app = await openConversation('aiChat', { ios_check: false })
  await app.type(field, '写到\r\n一半\n')
  await chooseInMenu(app, 'AI应用')
  await app.press('AI绘画')
  await app.press('油画')
  await app.until(() => app.value(field) === '/油画 ', 'the style in the bar')
  await app.back()
  await app.back()
  await app.sees('AI创作')
  expect(app.value(field)).toBe('写到一半')
})

test('with ios_check the entry offers only what is not sold', async () => {
  const app = await openConversation('aiTask')
  await chooseInMenu(app, 'AI应用')
  await app.sees('AI工务')
  expect(['AI助手', 'AI绘画', 'AI对话创作', '会员套餐'].map(app.shows)).toEqual([true, false, false, false])
})
