import { expect, test } from 'vitest'
import { openScreen } from '../../../../test/app'
import { requestAs } from '../../../../test/samples/sample'

test('an edit changes the main contact and sends the others back as they came', async () => {
  const app = await openScreen('CustomerDetailPage', { id: 'customer2' })
  await app.sees('梁志强')
  await app.press('编辑')
  const { dataDic } = await app.isOn('EditCustomerPage')
  const [main, second] = structuredClone(dataDic.contacts ?? [])
  await app.type('联系人名', '梁总')
  await app.press('提交')
  await app.isOn('CustomerDetailPage')
  await app.sees('梁总')
  const { customId, customName, industry, address, business } = dataDic
  expect(app.sent('v1/Crm/CustomerSave')).toEqual([
    { customId, customName, industry, address, business, contacts: [{ ...main, contactName: '梁总' }, second] },
  ])
  expect(dataDic.contacts?.[0].contactName).toBe('梁志强')
})

test.each([
  ['请选择', '上海市浦东新区世纪大道100号'],
  ['请选择', ' 世纪大道  100号 A座\u3000'],
  ['广东 深圳市 南山区', '科技园  8号 '],
])('an untouched address goes back as it came: %s, "%s"', async (region, detail) => {
  const dataDic = requestAs('staff')('v1/Crm/CustomerInfo', { id: 'customer2' })
  const address = region === '请选择' ? detail : `${region} ${detail}`
  const app = await openScreen('EditCustomerPage', { dataDic: { ...dataDic, address } })
  expect([app.value('所在区域'), app.value('详细地址')]).toEqual([region, detail])
  await app.press('提交')
  await app.sees('保存成功')
  expect(app.sent('v1/Crm/CustomerSave')).toMatchObject([{ address }])
})

test('a new project takes the main contact without its id, and joins the list of the customer', async () => {
  const app = await openScreen('CustomerDetailPage', { id: 'customer2' })
  await app.sees('2单')
  await app.press('新建项目')
  for (const [label, text] of [
    ['项目名称', '冷库巡检'],
    ['项目描述', '十座冷库'],
  ]) {
    await app.press('提交')
    await app.sees(`请输入${label}`)
    await app.type(label, text)
  }
  app.willPickPhotos('冷库.jpg')
  await app.press('附件:')
  await app.sees('冷库.jpg')
  await app.press('提交')
  await app.sees('3单')
  expect(app.sent('v1/Crm/ProjectSave')).toEqual([
    {
      customId: 'customer2',
      title: '冷库巡检',
      content: '十座冷库',
      contacts: [{ contactName: '梁志强', post: '信息部经理', phone: expect.stringMatching(/^\d{11}$/) }],
      fileList: [expect.any(String)],
    },
  ])
  await app.press('冷库巡检')
  await app.isOn('ProjectDetailPage')
  await app.sees('冷库.jpg')
})
