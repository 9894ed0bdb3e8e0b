import { expect, test } from './journey.ts'

test('A new user registers, opens a company and lands on its home', async ({ visitor }) => {
  const { page, press, type, sees, sent } = visitor
  const phone = '13700000008'
  await press('注册账号')
  await type('手机号', phone)
  await type('密码', 'my first pass')
  await press('获取验证码')
  await type('请输入图片中的数字', '3721')
  await press('确定')
  await sees('重新发送(')
  await type('短信验证码', '123456')
  await press('我同意')
  await press('提交')
  await press('开通企业账号')

  await type('联系人', '周小满')
  await type('企业名称', '小满花店')
  await press('广东省 广州市 天河区')
  for (const region of ['浙江', '杭州市', '西湖区']) await press(region)
  await type('具体地址', '花园路1号')
  await press('上传营业执照')
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), press('选取照片')])
  const shown = page.waitForResponse(response => /\/files\/\d+\/.*[?&]token=\w/.test(response.url()))
  const licence = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkYPhfDwAChwGA60e6kgAAAABJRU5ErkJggg=='
  await chooser.setFiles({ name: '执照.png', mimeType: 'image/png', buffer: Buffer.from(licence, 'base64') })
  await shown
  await press('提交')
  await press('立即进入岚雀OA')
  await sees('工作台')

  const [{ province, city, area }] = sent('v1/login/PersonalCreateEnterpriseTenant')
  expect([province, city, area]).toEqual(['浙江', '杭州市', '西湖区'])
  expect(sent('v1/login').filter(body => 'Code' in body).length, 'one sign-in follows').toBe(1)
})
