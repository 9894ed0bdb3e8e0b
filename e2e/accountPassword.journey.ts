import { expect, test } from './journey.ts'
import { signIn } from './steps.ts'

test('Signing in by password leads to the home of the organisation', async ({ visitor }) => {
  await signIn(visitor)
  await visitor.sees('汇报')
  const [{ UserName, Password }] = visitor.sent('v1/login')
  expect(UserName).toBe('13800000001')
  expect(Password, 'the password must not go out as typed').toMatch(/^[0-9a-f]{32}$/)
})
