import { expect, test } from './journey.ts'

test('An unknown phone number is registered by its SMS code and gets a home of its own', async ({ visitor }) => {
  const { press, type, sees, sent } = visitor
  const phone = '13700000009'
  await press('验证码登录')
  await type('请输入手机号', phone)
  await press('获取验证码')
  await type('请输入图片中的数字', '3721')
  await press('确定')
  await sees('重新发送(')
  await type('请输入短信验证码', '123456')
  await press('我已阅读并同意')
  await press('登录')
  await sees('我的')
  const [{ mobile, smsCode, password }] = sent('v1/login/CreateTenantByPersonal')
  expect([mobile, smsCode]).toEqual([phone, '123456'])
  expect(sent('v1/login').at(-1).Password, 'the new account signs in with its first password').toBe(password)
})
