import { signIn } from './steps.mjs'

export const name = 'A refused sign-in says why and keeps what was typed'

export async function run(_page, user) {
  await signIn(user, 'lanque124')
  await user.sees('账号或密码错误')
  await user.sees('欢迎登录岚雀OA')
  // The mended password is enough for the second try.
  await user.type('请输入密码', 'lanque123')
  await user.press('登录')
  await user.sees('工作台')
}
