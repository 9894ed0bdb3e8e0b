import { test } from './journey.ts'
import { signIn } from './steps.ts'

test('A refused sign-in says why and keeps what was typed', async ({ visitor }) => {
  await signIn(visitor, 'lanque124')
  await visitor.sees('账号或密码错误')
  await visitor.sees('欢迎登录岚雀OA')
  // For the second try only the password has to be typed again.
  await visitor.type('请输入密码', 'lanque123')
  await visitor.press('登录')
  await visitor.sees('工作台')
})
