import { expect, test } from 'vitest'
import { accounts } from '../../../../office/accounts'
import { type Answer, ok, refuse } from '../../../../office/protocol'
import { type App, startApp } from '../../../../test/app'
import { GlobalCache } from '../globalCache'
import { signInWith } from './login'
import { localRecords } from './storage'
import { getUserInfo } from './user'

const { staff, weak, lead } = accounts
const products = 'v1/DemandBug/DemandBugList'

/** The service ends the login, and the next request hears of it. */
async function endLogin(app: App) {
  for (const person of app.office.company.people) app.office.company.signOutAll(person)
  getUserInfo()
  await app.sees('欢迎登录岚雀OA')
}

async function signIn(app: App, { phone, password }: typeof staff) {
  signInWith({ phoneNumber: phone, password })
  await app.isGone('欢迎登录岚雀OA')
}

/** What the bug list asks for when it is opened, and the word that its filter holds. */
async function bugFilter(app: App) {
  const before = app.sent(products).length
  app.push('Ev_bugManagement')
  await app.until(() => app.sent(products).length > before, 'the bugs')
  const { productId, title } = app.sent(products)[before]
  await app.answered()
  await closeBugs(app)
  return { productId, title }
}

async function closeBugs(app: App) {
  await app.press('返回')
  await app.until(() => !app.stack().length, 'the home')
}

const chosen = { productId: 'product1', title: '登录' }

test.each<[string, (app: App) => Promise<void>, object]>([
  [
    'another company',
    async app => {
      await app.press('岚雀科技有限公司')
      await app.press('青禾机械制造厂')
      await app.sees('已切换到【青禾机械制造厂】')
    },
    {},
  ],
  [
    'another account',
    async app => {
      await endLogin(app)
      await signIn(app, lead)
    },
    {},
  ],
  [
    'the same account in another company',
    async app => {
      await endLogin(app)
      app.office.company.byPhone(staff.phone)?.tenantIds.reverse()
      await signIn(app, staff)
    },
    {},
  ],
  [
    'the same account in the same company, which finds its product again',
    async app => {
      await endLogin(app)
      await signIn(app, staff)
    },
    { productId: 'product1' },
  ],
])('what a list was narrowed to does not reach %s', async (_who, change, found) => {
  const app = await startApp()
  await signIn(app, staff)
  await app.sees('待办事项')
  app.push('Ev_bugManagement')
  await app.choose('全部产品', '岚雀OA')
  await app.type('请输入关键字', chosen.title)
  await closeBugs(app)
  expect(await bugFilter(app)).toEqual(chosen)

  await change(app)
  await app.sees('待办事项')
  expect(await bugFilter(app)).toEqual({ productId: undefined, title: undefined, ...found })
})

test('when a login ends its screens close, and the next user finds none of them', async () => {
  const app = await startApp({ as: 'staff' })
  await app.sees('待办事项')
  app.push('WebViewPage', { title: '隐私政策', uri: 'http://localhost/privacy' })
  app.push('UpdatePasswordPage')
  await app.type('请输入当前密码', staff.password)
  await endLogin(app)
  expect(app.stack()).toEqual(['LoginPage'])

  signInWith({ phoneNumber: weak.phone, password: weak.password })
  await app.press('立即修改')
  await app.sees('请再次确认密码')
  expect(app.texts().join()).not.toContain(staff.password)
})

test.each<[string, () => Answer | Error]>([
  ['a success', () => ok()],
  ['a refusal', () => refuse('登录密码不正确')],
  ['a lost response', () => new Error('offline')],
])('%s that comes after the next sign-in neither shows nor changes anything there', async (_what, answer) => {
  let release = () => {}
  const held = new Promise<void>(done => {
    release = done
  })
  const app = await startApp({ as: 'staff', answers: { 'v1/user/updateemail': () => held.then(answer) } })
  await app.sees('待办事项')
  app.push('UpdateEmail')
  await app.type('请输入当前密码', staff.password)
  await app.type('请输入邮箱地址', 'new@lanque.example')
  await app.press('提交')
  await app.until(() => app.sent('v1/user/updateemail').length > 0, 'the request')
  await endLogin(app)
  await signIn(app, lead)
  await app.sees('待办事项')
  await app.until(() => !!GlobalCache.userInfo?.userId, 'the next user')
  const { email } = GlobalCache.userInfo ?? {}
  release()
  await app.answered()
  expect(GlobalCache.userInfo).toMatchObject({ mobile: lead.phone, email })
  for (const toast of ['登录密码不正确', '网络异常']) expect(app.shows(toast)).toBe(false)
})

const notice = JSON.stringify({ type: 1, pageName: 'ArchiveDetailPage', param: { archiveId: 'leave' } })
const wanted = {
  application: { os: 'android', props: { approvalId: 'leave' } },
  notice: { os: 'ios', props: { messageJson: notice } },
} as const

test.each([
  ['application', 'opens once its user has signed in again', staff, ['ArchiveDetailPage']],
  ['application', 'does not open for anybody else', lead, []],
  ['notice', 'opens once its user has signed in again', staff, ['ArchiveDetailPage']],
  ['notice', 'does not open for anybody else', lead, []],
] as const)('the %s that started the app with a login that has run out %s', async (what, _then, who, stack) => {
  let isOver = true
  const reply = () => (isOver ? { status: 5, message: '登录已失效，请重新登录', data: null } : undefined)
  const answers = { 'v1/ApprovalApply/GetApplyInfo': reply, 'v1/user/info': reply }
  const app = await startApp({ as: 'staff', ...wanted[what], answers })
  localRecords.saveAcount(staff.phone)
  await app.sees('欢迎登录岚雀OA')
  isOver = false
  await signIn(app, who)
  await app.sees(stack.length ? '王雨桐-请假申请' : '待办事项')
  expect(app.stack()).toEqual(stack)
})

test('the open conversation is found again by its user in its company, by nobody else', async () => {
  const openFor = (userId?: string, tenantId?: string) => {
    GlobalCache.userInfo = { userId, tenantId }
    return new Promise(found =>
      localRecords.getConversationId('aiChat', record => found(record ? record.conversationId : 0)),
    )
  }
  await openFor('u1', 't1')
  localRecords.saveConversationId('c1', 1, 'aiChat')
  expect(await openFor('u1', 't2')).toBe(0)
  expect(await openFor('u2', 't1')).toBe(0)
  expect(await openFor('u1', 't1')).toBe('c1')
  // Before the user has been read.
  await openFor()
  localRecords.saveConversationId('c2', 1, 'aiChat')
  expect(await openFor()).toBe(0)
})
