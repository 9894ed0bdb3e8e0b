import { expect, test } from './journey.ts'
import { approver } from './steps.ts'

test('The account that the wide page names signs in', async ({ visitor }) => {
  const { page } = visitor
  await page.setViewportSize({ width: 1100, height: 800 })
  await page.reload()
  const [, phone, password] = /手机号 (\d+) 密码 (\w+)/.exec(await page.getByRole('complementary').innerText()) ?? []
  const app = page.frameLocator('iframe')
  await app.getByPlaceholder('请输入手机号').fill(phone)
  await app.getByPlaceholder('请输入密码').fill(password)
  await app.getByText('登录', { exact: true }).click()
  await app.getByText('同意并登录').click()
  await expect(app.getByText('岚雀科技有限公司').first()).toBeVisible()
})

test('The stand-in host notes what it was asked, and the certificates have a page', async ({ user }) => {
  await user.press('填写日报')
  await expect(user.page.locator('body > [role=status]')).toBeVisible()
  await user.open({ route: 'UserSetPage' })
  await user.press('证照信息')
  await expect(user.page.frameLocator('iframe').getByRole('heading', { name: '证照信息' })).toBeVisible()
})

test('A cancelled people picker leaves the form as it was', async ({ newUser }) => {
  const lin = await newUser({ route: 'WaitingMeApprovalPage' }).then(approver)
  await lin.decide('费用报销', '同意')
  await lin.settled()
  const before = await lin.texts()
  for (const cancel of [() => lin.press('取消'), () => lin.page.keyboard.press('Escape')]) {
    await lin.press('审批人')
    await lin.page.getByLabel('吴承宇').check()
    await cancel()
    await expect.poll(lin.texts).toEqual(before)
  }
})
