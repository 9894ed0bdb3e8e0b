/*
 * Drives the account pages from the outside: each test opens a screen, types and presses by
 * visible text, and then compares the requests that were sent. A table covers what the simple
 * forms have in common, and single tests cover timing, typing rules and navigation. Replies are
 * replaced per path, and a reply of undefined leaves the test server's usual answer in place.
 * `register` and `openCompany` are whole flows with their own expectations, which later tests
 * continue from the success page.
 */
import md5 from 'blueimp-md5'
import { expect, test } from 'vitest'
import { accounts, smsCode } from '../../../office/accounts'
import { type Answer, refuse } from '../../../office/protocol'
import { type App, openScreen, type Start } from '../../../test/app'
import type { RouteName } from '../core/navigation/routes'

const { staff, weak } = accounts
/**
 * The number that `register` signs up with, different from the one of the staff account.
 */
const newPhone = '13700000002'

/** A response with the password's level that arrives only once the page shows its overlay. */
function heldLevel() {
  // Only a placeholder for the type checker: the function given to the Promise runs at once and
  // replaces it before anyone can call it.
  let release = () => {}
  const held = new Promise<undefined>(done => {
    release = () => done(undefined)
  })
  // The order matters. The answer is let go only after the request was sent and the overlay was
  // seen; an earlier answer could remove the overlay before the test had a chance to see it.
  async function arrives(app: App) {
    await app.until(() => app.sent('v1/PreLogin').length > 0, 'the question for the level')
    await app.sees('加载中')
    release()
    await app.isGone('加载中')
  }
  return { held, arrives }
}

/** Opens the page for a new password and waits until it knows the level. */
async function openPasswordChange(answers: Start['answers'] = {}) {
  // Created before the screen, because the page asks for the level while it opens. The caller's
  // answers are spread last and can therefore replace this one.
  const level = heldLevel()
  const app = await openScreen(
    'UpdatePasswordPage',
    {},
    { home: true, answers: { 'v1/PreLogin': () => level.held, ...answers } },
  )
  await level.arrives(app)
  return app
}

interface Form {
  page: RouteName
  /**
   * Left out for a page that is used without being signed in.
   */
  as?: keyof typeof accounts
  button: string
  /** In the order of the checks: the field's name, what is typed, and the toast if it is blank. */
  fields: [field: string, text: string, asks: string][]
  path: string
  body: object
  /** Shows after the success. */
  next: string
  /** The sign-in that follows. */
  signIn?: { UserName: string; Password: string }
}

/**
 * The new password and its repetition are sent as the same digest.
 */
const digest = (password: string) => ({ Password: md5(password), RepetPassword: md5(password) })

/**
 * The two rows for UpdatePasswordPage differ in the old password: the staff account's goes out as
 * a digest, the weak account's as it was typed. The cancellation sends its password as typed too,
 * and it has no `signIn` because the account ends on the sign-in page.
 */
const forms: Form[] = [
  {
    page: 'ResetPassword',
    button: '确认重置',
    fields: [
      ['手机', staff.phone, '请输入您的手机号'],
      ['验证码', smsCode, '请输入您的验证码'],
      ['密码', 'new pass', '请输入您的新密码'],
    ],
    path: 'v1/login/FindForgotPasswordUpdate',
    body: { appKey: 'android', phone: staff.phone, smsCode, password: md5('new pass') },
    next: '更多',
    signIn: { UserName: staff.phone, Password: md5('new pass') },
  },
  {
    page: 'UpdatePasswordPage',
    as: 'staff',
    button: '确定',
    fields: [
      ['请输入当前密码', staff.password, '请输入当前密码'],
      ['请输入新的密码', '新 pass', '请输入新的密码'],
      ['请再次确认密码', '新 pass', '请再次确认密码'],
    ],
    path: 'v1/user/updatepwd',
    body: { OldPassword: md5(staff.password), ...digest('新 pass') },
    next: '更多',
    signIn: { UserName: staff.phone, Password: md5('新 pass') },
  },
  {
    page: 'UpdatePasswordPage',
    as: 'weak',
    button: '确定',
    fields: [
      ['请输入当前密码', weak.password, '请输入当前密码'],
      ['请输入新的密码', 'better', '请输入新的密码'],
      ['请再次确认密码', 'better', '请再次确认密码'],
    ],
    path: 'v1/user/updatepwd',
    body: { OldPassword: weak.password, ...digest('better') },
    next: '更多',
    signIn: { UserName: weak.phone, Password: md5('better') },
  },
  {
    page: 'CancellationPage',
    as: 'staff',
    button: '注销',
    fields: [
      ['请输入登录账号', staff.phone, '请输入登录账号'],
      ['请输入登录密码', staff.password, '请输入登录密码'],
    ],
    path: 'v1/user/UserCancellation',
    body: { UserName: staff.phone, Password: staff.password },
    next: '欢迎登录岚雀OA',
  },
]

test.each(forms)('$page of $as asks for what is missing, keeps it when refused or lost, and leads on', async form => {
  const { page, as, button, fields, path, body, next, signIn } = form
  // The first attempt is refused and the second gets lost. From the third on the list is empty,
  // `shift` gives undefined, and the usual answer follows.
  const replies: (Answer | Error | undefined)[] = [refuse('请稍后再试'), new Error('offline')]
  const level = heldLevel()
  const app = await openScreen(
    page,
    {},
    { as, home: true, answers: { [path]: () => replies.shift(), 'v1/PreLogin': () => (as ? level.held : undefined) } },
  )
  // Compares whole texts, not parts. Some toasts have the same words as a field's name, and the
  // field itself appears as `[name: value]`, which must not count as the toast.
  const says = (toast: string) => app.until(() => app.texts().includes(toast), `the toast "${toast}"`)
  // Until the level is known, this page answers its button with an objection instead of the
  // checks, so the level has to arrive before the loop below.
  if (page === 'UpdatePasswordPage') {
    await app.press(button)
    await says('账号数据异常')
    await level.arrives(app)
  }
  // Pressing before each entry walks through the checks in order. With three fields, the first
  // press asks for the first, the second press for the second and so on, and the last entry
  // completes the form without another press.
  for (const [field, text, asks] of fields) {
    await app.press(button)
    await says(asks)
    await app.type(field, text)
  }
  // None of these presses may have sent the form.
  expect(app.sent(path)).toEqual([])

  for (const toast of ['请稍后再试', '网络异常']) {
    await app.press(button)
    await says(toast)
    // After either failure each field must still hold its text. The pattern leaves out the field's
    // name and matches only the end of `[name: value]`.
    for (const [, text] of fields) expect(app.texts().join()).toContain(`: ${text}]`)
  }
  await app.press(button)
  await app.sees(next)
  // The last field disappears when the form has really closed, and not just been covered by the
  // next page.
  await app.isGone(fields[fields.length - 1][0])
  expect(app.sent(path)).toEqual([body, body, body])
  // Gives a sign-in that should not happen, or a second one, time to show up before the requests
  // are compared.
  await app.pause(signIn ? 100 : 1100)
  expect(app.sent('v1/login')).toEqual(signIn ? [{ ...signIn, Code: '' }] : [])
  // Without a following sign-in the stored session must be gone as well.
  if (!signIn) expect(localStorage.getItem('header')).toBeNull()
})

test.each<[RouteName, Record<string, string>, string, string]>([
  ['RegisterPage', { 手机号: newPhone, 密码: '  ' }, '提交', '请输入您的密码'],
  ['ResetPassword', { 手机: staff.phone, 验证码: smsCode, 密码: '  ' }, '确认重置', '请输入您的新密码'],
  ['UpdatePasswordPage', { 请输入当前密码: staff.password, 请输入新的密码: '  ' }, '确定', '请输入新的密码'],
])('%s takes no password of blanks, which the sign-in page would refuse', async (page, fields, button, toast) => {
  const app = await openScreen(page, {}, { as: page === 'UpdatePasswordPage' ? 'staff' : undefined })
  // UpdatePasswordPage objects to any press while the level is on its way, which would hide the
  // toast expected here.
  await app.answered()
  for (const [field, text] of Object.entries(fields)) await app.type(field, text)
  await app.press(button)
  await app.until(() => app.texts().includes(toast), 'the objection')
})

test.each<RouteName>(['RegisterPage', 'UpdatePasswordPage', 'UpdateEmail', 'CancellationPage'])(
  'no phone begins a hidden password on %s with a capital letter',
  async page => {
    const app = await openScreen(page, {}, { as: 'staff' })
    const fields = () => [...document.querySelectorAll('[type=password]')]
    // The query finds nothing until the page has drawn its fields, and the loop below would then
    // pass without checking one.
    await app.until(() => fields().length > 0, 'a password field')
    for (const field of fields()) expect(field.getAttribute('autocapitalize')).toBe('none')
  },
)

test('two different new passwords are not sent', async () => {
  const app = await openPasswordChange()
  // A single blank is enough as the current password, so the only objection left is the one about
  // the two new ones.
  await app.type('请输入当前密码', ' ')
  await app.type('请输入新的密码', 'one')
  await app.type('请再次确认密码', 'two')
  await app.press('确定')
  await app.sees('输入两次新密码不一致')
  expect(app.sent('v1/user/updatepwd')).toEqual([])
})

test('a password that the sign-in page would not take shows a warning while it is typed', async () => {
  const app = await openPasswordChange()
  const warning = '无法在登录页输入'
  // Each pair has an unfit text and a fit one close to it: 17 characters against 16, a Chinese
  // character against blanks at both ends, and nothing but blanks against an empty field.
  for (const [unfit, fit] of [
    ['a'.repeat(17), 'a'.repeat(16)],
    ['pass密', ' pass '],
    ['  ', ''],
  ]) {
    await app.type('请输入新的密码', unfit)
    await app.sees(warning)
    await app.type('请输入新的密码', fit)
    await app.isGone(warning)
  }
})

test('the password can be changed although the first request for its level was lost', async () => {
  const [first, second] = [heldLevel(), heldLevel()]
  // The first reply waits for its release and then fails, so the page shows its overlay before the
  // request is lost.
  const replies = [() => first.held.then(() => Promise.reject(new Error('offline'))), () => second.held]
  const app = await openScreen('UpdatePasswordPage', {}, { answers: { 'v1/PreLogin': () => replies.shift()?.() } })
  await first.arrives(app)
  // This press does two things: it reports that the level is missing, and it asks for the level
  // again.
  await app.press('确定')
  await app.sees('账号数据异常')
  await second.arrives(app)
  await app.press('确定')
  // The first ordinary check appears only once the level is known, which proves that the second
  // request was enough.
  await app.until(() => app.texts().includes('请输入当前密码'), 'the first check')
})

test('a new password signs in again also when the page has closed before the response', async () => {
  // The reply waits until the page's title has gone, so it surely comes after the closing. The
  // callback runs long after `app` is assigned, but the type must be written out, since TypeScript
  // cannot infer a variable that its own initializer mentions.
  const app: App = await openPasswordChange({
    'v1/user/updatepwd': () => app.isGone('修改密码').then(() => undefined),
  })
  await app.type('请输入当前密码', staff.password)
  await app.type('请输入新的密码', 'new pass')
  await app.type('请再次确认密码', 'new pass')
  await app.press('确定')
  await app.press('返回')
  await app.until(() => app.sent('v1/login').length > 0, 'the sign-in')
  expect(app.sent('v1/login')).toEqual([{ UserName: staff.phone, Password: md5('new pass'), Code: '' }])
})

test('an account number takes digits only', async () => {
  const app = await openScreen('CancellationPage')
  // The blanks and the last character are dropped, and the eleven digits left are the staff
  // account's number.
  await app.type('请输入登录账号', ' 138 0000 0001号')
  expect(app.texts()).toContain(`[请输入登录账号: ${staff.phone}]`)
})

test('a new e-mail address shows at once, and the reloaded user soon after', async () => {
  let shown = 0
  const app = await openScreen('UpdateEmail', { callback: () => void shown++ })
  await app.type('请输入当前密码', staff.password)
  // The first address has no dot after the @ and the second has nothing before it. The third shows
  // that a dot and a plus are fine in the name.
  for (const [email, isRefused] of [
    ['xiaolan@lanque', true],
    ['@lanque.example', true],
    ['xiao.lan+oa@lanque.example', false],
  ] as const) {
    await app.type('请输入邮箱地址', email)
    await app.press('提交')
    if (isRefused) await app.sees('请输入正确的邮箱格式')
  }
  await app.isGone('修改邮箱')
  // The callback runs once, and the two refused addresses sent nothing.
  expect(shown).toBe(1)
  expect(app.sent('v1/user/updateemail')).toEqual([
    { password: md5(staff.password), email: 'xiao.lan+oa@lanque.example' },
  ])
  // Counted first and then awaited, because the user was already loaded when the screen opened and
  // only a further request proves the reload.
  const loads = app.sent('v1/user/info').length
  await app.until(() => app.sent('v1/user/info').length > loads, 'the user to load again')
})

/**
 * Registers a new user and stops at the success page. The first press comes without the consent
 * and must send nothing. Registering does not sign in by itself, so there is no stored session
 * when this returns.
 */
async function register() {
  const app = await openScreen('RegisterPage', {}, { as: undefined, home: true })
  await app.type('手机号', newPhone)
  await app.type('密码', 'my pass')
  await app.type('短信验证码', smsCode)
  await app.press('提交')
  await app.sees('请同意注册协议与隐私协议')
  expect(app.sent('v1/login/CreateTenantByPersonal')).toEqual([])
  await app.press('我同意')
  await app.press('提交')
  await app.sees('恭喜您，注册成功！')
  expect(app.sent('v1/login/CreateTenantByPersonal')).toEqual([
    { appKey: 'android', mobile: newPhone, smsCode, password: md5('my pass') },
  ])
  expect(localStorage.getItem('header')).toBeNull()
  return app
}

test('a registered user enters the app with one sign-in', async () => {
  const app = await register()
  await app.press('立即进入岚雀OA')
  await app.sees('我的')
  expect(app.sent('v1/login')).toEqual([{ UserName: newPhone, Password: md5('my pass'), Code: '' }])
})

test('after a registration the sign-in page opens an empty form for the next one', async () => {
  const app = await register()
  await app.press('返回')
  await app.isGone('恭喜您，注册成功！')
  await app.press('注册账号')
  await app.sees('欢迎注册账号')
  // The form must be a new one: the old number is gone, and the button asks for the phone again.
  expect(app.shows(newPhone)).toBe(false)
  await app.press('提交')
  await app.sees('请输入您的手机号')
})

test('the digits of the image are cleared when they were wrong, and kept after any other refusal', async () => {
  // Only the second refusal is about the digits. They are typed once, so the first round must
  // leave 1234 in place for the second round to send again, and the second must leave the field
  // empty.
  const replies = [{ status: 3, message: '操作太频繁', data: null }, refuse('图形验证码错误')]
  const answers = { 'v1/login/FindForgotPasswordSendSms': () => replies.shift() }
  const app = await openScreen('ResetPassword', {}, { as: undefined, answers })
  await app.type('手机', staff.phone)
  await app.press('获取验证码')
  await app.type('请输入图片中的数字', '1234')
  for (const [toast, left] of [
    ['操作太频繁', '1234'],
    ['图形验证码错误', ''],
  ]) {
    await app.press('确定')
    await app.sees(toast)
    // The field is read after the overlay has gone, when the page has finished with the refusal.
    await app.isGone('加载中')
    expect(app.texts()).toContain(`[请输入图片中的数字: ${left}]`)
  }
})

/**
 * Fills in and sends the company form on the open page, and ends at its success page. On the way
 * it checks that a name of one blank counts as missing and that the form is not sent without the
 * licence.
 */
async function openCompany(app: App) {
  const path = 'v1/login/PersonalCreateEnterpriseTenant'
  // The host returns two pictures although one is asked for; the count at the end proves that only
  // the first is uploaded.
  app.host.answers.imageSelector = JSON.stringify(['/sdcard/licence.jpg', '/sdcard/other.jpg'])
  await app.type('联系人', ' ')
  await app.press('提交')
  await app.sees('请输入联系人')
  await app.type('联系人', '周小满 ')
  await app.type('企业名称', '小满花店')
  await app.type('具体地址', '花园路1号')
  await app.press('提交')
  await app.sees('请上传营业执照')
  expect(app.sent(path)).toEqual([])
  await app.press('上传营业执照')
  await app.press('选取照片')
  // The tile shows the stored picture only after the upload, and pressing the submit earlier would
  // bring up the licence check again.
  await app.until(() => !!document.querySelector('[aria-label="上传营业执照"] [style*="token="]'), 'the licence')
  await app.press('组织规模')
  await app.press('50-100人')
  await app.press('确定')
  await app.press('提交')
  await app.sees('恭喜您，开通企业账号成功！')
  // The licence is compared apart from the rest, because only the end of its stored path is known
  // here. The size picked above is the third in the list and arrives as 3.
  const [{ businessLicense, ...body }] = app.sent(path)
  expect(businessLicense).toMatch(/licence\.jpg$/)
  expect(body).toEqual({
    userName: '周小满 ',
    companyName: '小满花店',
    address: '花园路1号',
    mainBusiness: '',
    province: '广东省',
    provinceCode: '广东省',
    city: '广州市',
    cityCode: '广州市',
    area: '天河区',
    areaCode: '天河区',
    organizationSize: 3,
  })
  expect(app.calls.filter(call => call.path === 'v1/uploadsdb')).toHaveLength(1)
}

test('a personal account creates a company and works in it without a new sign-in', async () => {
  const app = await openScreen('EnterpriseAccountPage', {}, { home: true, as: 'personal' })
  await openCompany(app)
  await app.press('立即进入岚雀OA')
  await app.sees('更多')
  // The change to the new company goes through the host's `changeTenant` and not through another
  // sign-in.
  expect(app.sent('v1/login')).toEqual([])
  expect(app.host.calls.filter(({ name }) => name === 'changeTenant')).toHaveLength(1)
  expect(JSON.parse(localStorage.getItem('header') ?? '')).toMatchObject({ organizationType: '2' })
})

test('the home of a new company never shows the name of the previous one', async () => {
  // Switched on only after the company exists, so the user loads normally at first and fails just
  // when the new home asks for it.
  let isRefused = false
  const answers = { 'v1/user/info': () => (isRefused ? refuse('服务繁忙') : undefined) }
  const app = await openScreen('EnterpriseAccountPage', {}, { home: true, as: 'personal', answers })
  await openCompany(app)
  isRefused = true
  await app.press('立即进入岚雀OA')
  await app.sees('服务繁忙')
  await app.sees('待办事项')
  await app.sees('小满')
  expect(app.shows('周小满的个人空间')).toBe(false)
})

test('the app switches to a new company also when its page has closed before the response', async () => {
  let release = () => {}
  // Holds back the reply to the switch, so the user can leave the page first. The old home shows
  // until the release, and then the new company's home takes its place.
  const held = new Promise<undefined>(done => {
    release = () => done(undefined)
  })
  const answers = { 'v1/user/SwitchTenantLogin': () => held }
  const app = await openScreen('EnterpriseAccountPage', {}, { home: true, as: 'personal', answers })
  await openCompany(app)
  await app.press('立即进入岚雀OA')
  await app.back()
  await app.sees('您好')
  release()
  await app.sees('待办事项')
  await app.sees('小满花店')
})

test('a company created right after the registration needs only one sign-in', async () => {
  const app = await register()
  await app.press('开通企业账号')
  await openCompany(app)
  await app.press('立即进入岚雀OA')
  await app.sees('更多')
  expect(app.sent('v1/login')).toEqual([{ UserName: newPhone, Password: md5('my pass'), Code: '' }])
})

test('going back from a success page skips the submitted form', async () => {
  const app = await register()
  await app.press('开通企业账号')
  await openCompany(app)
  // Each press leaves a success page, first the company's and then the registration's. The form
  // that led there must not come back, so two presses end at the sign-in page.
  for (const form of ['组织规模', '欢迎注册账号']) {
    app.host.emit('hardwareBackPress')
    await app.isGone(form)
  }
  await app.sees('欢迎登录岚雀OA')
})
