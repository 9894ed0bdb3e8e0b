import { expect, test } from './journey.ts'

const field = '请输入 或 点击以上话题'
const settings = { ios_check: 'false' }

test('A chat answer breaks off, is asked for again, and the conversation is renamed', async ({ newUser }) => {
  const user = await newUser({ settings })
  user.allowErrors(/Failed to load resource/)
  await user.press('智能')
  await user.sees('AI对话创作')
  await user.press('AI对话创作')
  await user.sees('写一个校验手机号的正则表达式')
  await user.press('写一个校验手机号的正则表达式')
  await user.press('发送')
  await user.sees('const isMobile')
  await user.sees('复制')

  await user.type(field, '网络断线时怎么安排工作计划')
  await user.page.keyboard.press('Enter')
  await user.sees('重新发送')
  await user.press('重新发送')
  await user.press('重发')
  await user.sees('发布上线')
  await user.sees('复制#2')
  await user.press('更多')
  await user.press('历史对话')
  await user.sees('历史对话：4')
  await user.press('编辑')
  await user.type('话题标题', '手机号校验')
  await user.press('提交')
  await user.sees('历史对话：4')
  await user.press('手机号校验')
  await user.sees('发布上线')
  expect(user.sent('v1/ChatAi/ConversationSave').map(({ title }) => title)).toEqual([
    '写一个校验手机号的正则表达式',
    '手机号校验',
  ])
})

test('A drawing is made in a chosen style and saved', async ({ newUser }) => {
  const user = await newUser({ route: 'MessageListContainPage', params: { aiType: 'aiDraw' }, settings })
  await user.press('水墨画')
  await user.press('发送')
  await user.sees('查看图片#2')
  await user.press('查看图片#2')
  await user.sees('图片预览')
  const download = user.page.waitForEvent('download')
  await user.press('保存图片')
  await user.sees('图片已保存至相册')
  expect((await download).suggestedFilename()).toMatch(/\.png$/)
})

test('A leave is dictated to the task assistant, submitted, and opened as an application', async ({ newUser }) => {
  const user = await newUser({ route: 'AItypeListPage', settings: { speech: '陪家人去医院复查' } })
  await user.press('AI助手')
  await user.sees('请参考以下方式')
  await user.press('我要请假')
  await user.press('事假')
  await user.press('明天下午')
  await user.sees('请告诉我请假缘由')

  await user.press('语音输入')
  await user.page.getByText('按住 说话').hover()
  await user.page.mouse.down()
  await user.sees('现在，请说出你想问的')
  await expect(user.page.getByLabel('识别结果')).toHaveValue('陪家人去医院复查')
  await user.page.mouse.up()
  await user.press('发送')
  await user.press('关闭')
  await user.sees('4.5小时')
  await user.press('提交')
  await user.sees('当前任务单已进行提交操作，不可编辑')
  await user.sees('进入详情')
  await user.press('进入详情')
  await user.sees('审批详情')
  await user.sees('陪家人去医院复查')
})

test('A long chat is read back to its first message, and a new answer still shows', async ({ newUser }) => {
  const user = await newUser({ route: 'MessageListContainPage', params: { aiType: 'aiChat' }, settings })
  const data = Array.from({ length: 60 }, (_, i) => ({
    id: `m${i}`,
    role: i % 2 ? 'Assistant' : 'User',
    content: `第${i + 1}句`,
  }))
  await user.page.route('**/ConversationMessageList', route => route.fulfill({ json: { status: 1, data } }))
  await user.press('更多')
  await user.press('历史对话')
  await user.press('生成一张本周工作计划表')
  await user.sees('第60句')

  await user.page.getByText('第60句').hover()
  await expect(async () => {
    await user.page.mouse.wheel(0, -600)
    await expect(user.page.getByText('第1句')).toBeInViewport({ timeout: 200 })
  }).toPass({ intervals: [100] })

  await user.type(field, '写一个校验手机号的正则表达式')
  await user.press('发送')
  await expect(user.page.getByText('const isMobile')).toBeInViewport()
})
