import md5 from 'blueimp-md5'
import { expect, test } from 'vitest'
import { accounts, pictureCode, smsCode } from '../../../../office/accounts'
import { startApp } from '../../../../test/app'

const { staff, personal, weak } = accounts
type Start = Parameters<typeof startApp>[0]

async function signIn(account: { phone: string; password: string }, start?: Start) {
  const app = await startApp(start)
  await app.type('请输入手机号', account.phone)
  await app.type('请输入密码', account.password)
  await app.press('我已阅读并同意')
  await app.press('登录')
  return app
}

test('a password sign-in sends the digest and lands on the home of the organisation', async () => {
  const app = await signIn(staff)
  await app.sees('更多')
  expect(app.sent('v1/login')).toEqual([{ UserName: staff.phone, Password: md5(staff.password), Code: '' }])
  expect(app.sent('v1/user/info')).toEqual([{ userid: '' }])
  expect(JSON.stringify(localStorage)).toContain(staff.phone)
})

test('a personal account lands on its own home', async () => {
  const app = await signIn(personal)
  await app.sees('我的')
  expect(app.shows('更多')).toBe(false)
})

test('a weak password is sent as typed, and the user is first asked for a better one', async () => {
  const app = await signIn(weak)
  await app.sees('您当前账号密码安全系数过低，请尽快修改密码。')
  expect(app.sent('v1/login')[0].Password).toBe(weak.password)
  expect(app.sent('v1/user/info')).toEqual([])
  await app.press('暂不修改')
  await app.sees('更多')
})

test('without consent nothing is sent until the user has agreed', async () => {
  const app = await startApp()
  await app.type('请输入手机号', staff.phone)
  await app.type('请输入密码', staff.password)
  await app.press('登录')
  await app.press('不同意')
  await app.press('登录')
  await app.sees('为保障您的合法权益')
  expect(app.sent('v1/PreLogin')).toEqual([])
  await app.press('同意并登录')
  await app.sees('更多')
})

test('double presses open one dialog and send one sign-in', async () => {
  let release = () => {}
  const held = new Promise<undefined>(done => {
    release = () => done(undefined)
  })
  const app = await startApp({ answers: { 'v1/login': () => held } })
  const dialogs = (title: string) => app.texts().filter(text => text === title)
  await app.type('请输入手机号', staff.phone)
  await app.press('验证码登录')
  await app.doubleTap('获取验证码')
  expect(dialogs('图形验证')).toHaveLength(1)
  await app.press('取消')

  await app.press('密码登录')
  await app.type('请输入密码', staff.password)
  await app.doubleTap('登录')
  expect(dialogs('用户协议与隐私条款')).toHaveLength(1)
  document.querySelector<HTMLInputElement>('[placeholder="请输入密码"]')?.focus()
  await app.press('同意并登录')
  await app.until(() => app.sent('v1/login').length > 0, 'the sign-in')
  document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }))
  release()
  await app.sees('更多')
  expect([app.sent('v1/PreLogin'), app.sent('v1/login')].map(sent => sent.length)).toEqual([1, 1])
})

test.each<[string, Partial<typeof staff>, Start]>([
  ['账号或密码错误', { password: 'wrong' }, {}],
  ['账号不存在', { phone: '13700000000' }, {}],
  ['网络异常', {}, { answers: { 'v1/login': () => new Error('offline') } }],
  [
    '未绑定租户,请联系相关人员',
    {},
    { answers: { 'v1/login': () => ({ status: 1, message: '', data: { token: 'x', tenantId: '' } }) } },
  ],
])('a refused sign-in says "%s", keeps what was typed and stores nothing', async (words, change, start) => {
  const app = await signIn({ ...staff, ...change }, start)
  await app.sees(words)
  await app.sees(change.phone ?? staff.phone)
  expect(localStorage.getItem('header')).toBeNull()
})

test('an unknown number is registered by its SMS code with a password of its own, then signed in', async () => {
  const phone = '13700000001'
  const app = await startApp()
  await app.press('验证码登录')
  await app.type('请输入手机号', phone)
  await app.press('获取验证码')
  await app.type('请输入图片中的数字', pictureCode)
  await app.press('确定')
  await app.isGone('图形验证')
  await app.press('密码登录')
  await app.press('验证码登录')
  await app.sees('重新发送(')
  await app.type('请输入短信验证码', smsCode)
  await app.press('登录')
  await app.sees('未注册绑定的手机号验证成功后将自动注册。')
  await app.press('同意并登录')
  await app.sees('我的')

  const [{ password }] = app.sent('v1/login/CreateTenantByPersonal')
  expect(password).toMatch(/^[0-9a-f]{32}$/)
  expect(app.sent('v1/login')).toEqual([{ UserName: phone, Password: password, Code: '' }])
  expect(app.shows('账号不存在')).toBe(false)
})

test('each field takes only what fits its kind', async () => {
  const app = await startApp()
  await app.type('请输入手机号', '138')
  await app.type('请输入手机号', '138a')
  await app.sees('请输入数字')
  await app.type('请输入密码', 'abc')
  await app.type('请输入密码', 'abc密')
  await app.sees('禁止输入中文')
  expect(app.texts()).toEqual(expect.arrayContaining(['[请输入手机号: 138]', '[请输入密码: abc]']))
})

test('an ended login leads to one sign-in page, from which the same person returns home', async () => {
  const app = await startApp({ as: 'staff' })
  await app.sees('更多')
  for (const person of app.office.company.people) person.mobile === staff.phone && app.office.company.signOutAll(person)
  const { getUserInfo } = await import('../../core/session/user')
  getUserInfo()
  await app.sees('登录已失效，请重新登录')
  await app.sees('欢迎登录岚雀OA')
  expect(localStorage.getItem('header')).toBeNull()

  const { signInWith } = await import('../../core/session/login')
  signInWith({ phoneNumber: staff.phone, password: staff.password })
  await app.isGone('欢迎登录岚雀OA')
  await app.sees('更多')
  expect(app.sent('v1/login')).toHaveLength(1)
})

test('a login that the service ends at once does not open the home', async () => {
  const ended = { status: 5, message: '账号已在其他设备登录', data: null }
  const app = await signIn(staff, { answers: { 'v1/user/info': () => ended } })
  await app.sees(ended.message)
  await app.pause(50)
  await app.sees('欢迎登录岚雀OA')
  expect(app.shows('工作台')).toBe(false)
})

test('a login that ends while its user is loading leaves a sign-in page that can be used', async () => {
  const app = await startApp({ as: 'staff', answers: { 'v1/user/info': () => new Promise<undefined>(() => {}) } })
  const { loginPagae, signInWith } = await import('../../core/session/login')
  loginPagae()
  await app.sees('欢迎登录岚雀OA')
  signInWith({ phoneNumber: staff.phone, password: staff.password })
  await app.until(() => app.host.calls.some(({ name }) => name === 'saveUserInfo'), 'the login')
  await app.sees('加载中')
  loginPagae()
  await app.isGone('加载中')
  expect(app.stack()).toEqual(['LoginPage'])
  expect(app.texts()).toContain(`[请输入手机号: ${staff.phone}]`)
})

test('the back button closes the app at the second press within three seconds', async () => {
  const app = await startApp()
  const closed = () => app.host.calls.some(call => call.name === 'killApp')
  app.host.emit('hardwareBackPress')
  expect(closed()).toBe(false)
  app.host.emit('hardwareBackPress')
  expect(closed()).toBe(true)
  await app.sees('再按一次退出应用')
})

test('a stored login opens the home, also one that an older version stored together with its token', async () => {
  const app = await startApp({ as: 'staff' })
  await app.sees('更多')
  expect(app.sent('v1/login')).toEqual([])

  const { localRecords, storage } = await import('../../core/session/storage')
  storage.save('header', { os: 'android', Authorization: 'old token' })
  expect(await new Promise(localRecords.getHeader)).toEqual({ os: 'android', Authorization: 'old token' })
})
