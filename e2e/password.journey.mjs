import { equal, match } from 'node:assert/strict'
import { signIn } from './steps.mjs'

export const name = 'Signing in by password leads to the home of the organisation'

export async function run(_page, user) {
  await signIn(user)
  await user.sees('汇报')
  const [{ UserName, Password }] = user.sent('v1/login')
  equal(UserName, '13800000001')
  match(Password, /^[0-9a-f]{32}$/, 'the password must not go out as typed')
}
