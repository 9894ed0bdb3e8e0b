import { expect, test } from './journey.ts'

type Phone = { press(words: string): Promise<unknown>; settled(): Promise<void> }

async function tap(user: Phone, ...words: string[]) {
  for (const word of words) {
    await user.press(word)
    await user.settled()
  }
}

const list = { route: 'ProjectManagementMainListPage' }
const demand = '请假余额提醒'

test('A review is written from the menu of a plan and audited by its reviewer', async ({ newUser }) => {
  const lin = await newUser(list)
  await tap(lin, demand, '更多', '新建评审', '计划评审日期', '确定')
  await tap(lin, '评审人', '吴承宇', '选好了', '参与人', '陈思远', '选好了', '提交')
  await lin.sees('提交成功')

  const wu = await newUser({ ...list, as: 'lead' })
  await tap(wu, demand, '评审', '审核', '请选择等级', '确定')
  await wu.type('请输入需求设计缺陷', '提醒时间需要可配置')
  await tap(wu, '通过')
  await wu.sees('审核成功')

  await tap(lin, '评审', '吴承宇')
  await lin.sees('审核通过')
  expect(await lin.texts()).toEqual(expect.arrayContaining(['陈思远', 'A']))
  await lin.sees('提醒时间需要可配置')
})

test('The project principal keeps a follow-up and the delivery result, which others read', async ({ newUser }) => {
  const lin = await newUser(list)
  await tap(lin, demand, '下发跟进', '新建跟进', '问题提出日期', '确定', '问题解决日期', '确定')
  await lin.type('请输入需求问题描述', '提醒文案已与人事确认')
  await tap(lin, '保存', '提醒文案已与人事确认')
  await lin.sees('下发跟进详情')
  await tap(lin, '返回', '返回', '交付结果', '原型下发日期', '确定', '实际交付日期', '确定', '提前', '保存')
  await lin.sees('需求详情')

  const wu = await newUser({ ...list, as: 'lead' })
  await tap(wu, demand, '交付结果')
  const texts = await wu.texts()
  expect(texts).toContain('提前')
  expect(texts).not.toContain('保存')
})
