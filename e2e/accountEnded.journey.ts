import { test } from './journey.ts'
import { signIn } from './steps.ts'

test('A login that the service has ended leads back to the sign-in page', async ({ visitor }) => {
  const { page } = visitor
  await signIn(visitor)
  const ended = { status: 5, message: '登录已失效，请重新登录', data: null }
  await page.route('**/v1/**', route => route.fulfill({ json: ended }))
  await page.reload()
  await visitor.sees(ended.message)
  await visitor.sees('欢迎登录岚雀OA')
  // It stays ended: the next start asks for a sign-in at once.
  await page.unroute('**/v1/**')
  await page.reload()
  await visitor.sees('欢迎登录岚雀OA')
})
