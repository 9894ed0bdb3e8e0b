import { expect, test } from 'vitest'
import type { App } from '../../../../test/app'
import { copyOf, openForm, refused, submitted } from '../../../../test/applicationForm'
import { tripDays } from './travelLines'

const titles = (app: App) => app.texts().filter(text => /^费用报销单\d/.test(text))

test('expense lines keep their numbers, add up, and all need an amount', async () => {
  const app = await openForm([[32]])
  await refused(app, '请填写费用报销单')
  await app.press('删除')
  await app.sees('至少保留一张报销单')
  await app.type('请填写用途', '午餐')
  await app.type('请填写金额', '12.5')
  await app.press('+增加报销单')
  await app.press('+增加报销单')
  await app.type('请填写金额#2', '100')
  await refused(app, '请填写费用金额')
  await app.type('请填写金额#3', '7元')
  // The line below moves up under the finger.
  await app.doubleTap('删除#2', '删除#2')
  await app.sees('合计金额:￥19.50')
  expect(titles(app)).toEqual(['费用报销单1:', '费用报销单3:'])
  expect((await submitted(app)).formsContent[0].value).toMatchObject({
    realName: '林晓岚',
    moneyList: [
      { purpose: '午餐', money: '12.5' },
      { purpose: '', money: '7' },
    ],
  })
})

test('travel lines are added and edited on their own screen', async () => {
  const first = { date: '2031-03-01 09:00', place: '广州-上海', numberDays: '2', airfare: '420', trafficCity: '35.5' }
  const app = await openForm([[33]], { params: copyOf([33, '', { purpose: '展会', moneyList: [first] }]) })
  await app.sees('合计金额:￥455.50')
  await app.pickDate('开始时间', '2031-03-01 09:00')
  await app.pickDate('结束时间', '2031-03-03 09:00')

  const holdsBack = async (toast: string) => {
    await app.press('保存')
    await app.sees(toast)
  }
  await app.press('+增加报销单')
  await holdsBack('请填写日期')
  await app.pickDate('日期', '2031-03-03 08:00')
  await holdsBack('请填写起止地点')
  await app.type('请输入地址', '上海-广州')
  await app.type('请输入天数', '3')
  await app.type('请输入天数', '')
  await holdsBack('请填写天数')
  await app.type('请输入天数', '0')
  await app.type('机票费', '100')
  await app.type('其他', '20.5')
  await app.sees('120.50')
  // The second tap must not discard the application below.
  await app.doubleTap('保存', '取消')
  await app.sees('合计金额:￥576.00')

  // Leaving without saving changes nothing.
  await app.press('报销单详情')
  await app.type('机票费', '1')
  await app.press('返回')
  await app.isOn('NewApprovalDetailPage')
  await app.press('报销单详情')
  await app.type('住宿费', '300')
  await app.press('保存')
  await app.sees('合计金额:￥876.00')
  expect(titles(app)).toEqual(['费用报销单1:', '费用报销单2:'])

  const nothing = { airfare: 0, transport: 0, trafficCity: 0, accommodation: 0, business: 0, saving: 0, other: 0 }
  expect((await submitted(app)).formsContent[0].value).toMatchObject({
    totalNumberDays: 2,
    moneyList: [
      { ...nothing, ...first, accommodation: '300' },
      { ...nothing, date: '2031-03-03 08:00', place: '上海-广州', numberDays: 0, airfare: '100', other: '20.5' },
    ],
  })
})

test('a copy of a claim that was filed without its days gets them', async () => {
  const trip = { startDate: '2031-03-01 09:00', endDate: '2031-03-03 09:00', purpose: '展会', moneyList: [{}] }
  const app = await openForm([[33]], { params: copyOf([33, '', trip]) })
  expect((await submitted(app)).formsContent[0].value).toMatchObject({ totalNumberDays: 2 })
})

test('a trip counts whole days', () => {
  expect(['01 09:00', '03 08:59', '03 09:00'].map(end => tripDays('2031-03-01 09:00', `2031-03-${end}`))).toEqual([
    0, 1, 2,
  ])
})
