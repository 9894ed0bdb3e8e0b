import { expect, test } from './journey.ts'
import { signIn } from './steps.ts'

test('A restart lands at home without another sign-in', async ({ visitor }) => {
  const { page } = visitor
  await signIn(visitor)
  await page.reload()
  await visitor.sees('工作台')
  expect(visitor.sent('v1/login').length).toBe(1)
})
