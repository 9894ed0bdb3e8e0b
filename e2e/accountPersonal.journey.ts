import { expect, test } from './journey.ts'

test('A user changes picture and password on the way through a bad connection, then signs out', async ({ visitor }) => {
  const { page, press, type, sees, sent } = visitor
  const phone = '13800000002'
  await type('请输入手机号', phone)
  await type('请输入密码', 'lanque123')
  await press('登录')
  await press('同意并登录')
  await press('我的')

  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), press('更换头像')])
  const shown = page.waitForResponse(response => /\/files\/\d+\/.*\.png/.test(response.url()))
  const photo = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg=='
  await chooser.setFiles({ name: '我.png', mimeType: 'image/png', buffer: Buffer.from(photo, 'base64') })
  expect((await shown).status()).toBe(200)

  await press('个人资料')
  await press('密码')
  await type('请输入当前密码', 'lanque124')
  await type('请输入新的密码', 'my new pass')
  await type('请再次确认密码', 'my new pass')
  await press('确定')
  await sees('当前密码不正确')
  await type('请输入当前密码', 'lanque123')
  await page.context().setOffline(true)
  await press('确定')
  await sees('网络异常')
  await page.context().setOffline(false)
  visitor.allowErrors(/ERR_INTERNET_DISCONNECTED/)
  await press('确定')

  // The app signs in again by itself with the new password, once.
  await sees('首页')
  await press('我的')
  await sees('周小满')
  expect(sent('v1/login').filter(body => 'Code' in body).length).toBe(2)
  await press('退出登录')
  await sees('欢迎登录岚雀OA')
  await page.reload()
  await sees('欢迎登录岚雀OA')
})
