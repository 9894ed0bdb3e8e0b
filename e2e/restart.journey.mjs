import { equal } from 'node:assert/strict'
import { signIn } from './steps.mjs'

export const name = 'A restart lands at home without another sign-in'

export async function run(page, user) {
  await signIn(user)
  await page.reload()
  await user.sees('工作台')
  equal(user.sent('v1/login').length, 1)
}
