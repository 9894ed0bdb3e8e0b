import { expect, test } from 'vitest'
import type { Answer } from '../../../../office/protocol'
import { startApp } from '../../../../test/app'

type Start = NonNullable<Parameters<typeof startApp>[0]>
type App = Awaited<ReturnType<typeof startApp>>

const ok = (data: unknown): Answer => ({ status: 1, message: '', data })
const refused: Answer = { status: 0, message: '服务繁忙', data: null }
const lost = () => new Error('offline')

async function open({ as = 'personal', ...start }: Start = {}, prepare = (_app: App) => {}) {
  const app = await startApp({ as, ...start })
  prepare(app)
  app.push('PersonalCenterPage')
  await app.sees('退出登录')
  await app.isGone('加载中')
  return app
}

const forPersonal = ['邀请朋友使用']
const forStaff = ['消息中心', '今日考勤安排', '上月加班时间']

test.each<[what: string, start: Start, shown: string[], missing: string[]]>([
  ['staff', { as: 'staff' }, forStaff, [...forPersonal, '创建组织']],
  ['a personal account', {}, [...forPersonal, '创建组织'], forStaff],
  [
    'a personal account that belongs to an enterprise',
    { answers: { 'v1/login/AccountTenantStatus': () => ok({ enterpriseTenant: true }) } },
    forPersonal,
    ['创建组织'],
  ],
  [
    'a personal account of which nothing more is known',
    { answers: { 'v1/login/AccountTenantStatus': lost } },
    ['创建组织'],
    [],
  ],
])('%s sees what concerns them', async (_what, start, shown, missing) => {
  const app = await open(start)
  for (const words of shown) await app.sees(words)
  for (const words of missing) await app.isGone(words)
})

test('it is a tab of the home of personal accounts', async () => {
  const app = await startApp({ as: 'personal' })
  await app.press('我的')
  await app.sees('退出登录')
})

test('a failed refresh can be repeated, and the count of messages follows its event', async () => {
  let isOffline = true
  let unread = 100
  const app = await startApp({
    as: 'staff',
    answers: {
      'v1/user/info': () => (isOffline ? lost() : undefined),
      'v1/Message/GetUnReadMessageCount': () => ok(unread),
    },
  })
  app.push('PersonalCenterPage')
  await app.sees('网络或服务器异常')
  isOffline = false
  await app.press('点我重试')
  await app.sees('晓岚')
  await app.sees('99+')
  unread = 0
  app.host.emit('refresh_messageCount')
  await app.isGone('99+')
})

test('a day whose shift failed to load does not look like a free one', async () => {
  const replies = [lost(), ok(null)]
  const app = await open({ as: 'staff', answers: { 'v1/attendance/ShiftOvertime': () => replies.shift() } })
  expect(app.shows('上班')).toBe(true)
  expect(app.shows('周末')).toBe(false)
  await app.pullDown()
  await app.sees('周末')
})

test('the user shows while the shift is still loading', async () => {
  const app = await startApp({ as: 'staff' })
  const { fetch } = globalThis
  let isSlow = true
  globalThis.fetch = async (input, init) => {
    while (isSlow && String(input).includes('ShiftOvertime')) await app.pause(5)
    return fetch(input, init)
  }
  app.push('PersonalCenterPage')
  await app.sees('产品部  项目经理')
  const [cover] = document.querySelectorAll('[aria-label="加载中"]')
  expect(getComputedStyle(cover).backgroundColor).toBe('rgba(0, 0, 0, 0)')
  isSlow = false
  await app.isGone('加载中')
})

test('if the service refuses to return the user, the page can be pulled down until it does', async () => {
  let isRefused = true
  const app = await startApp({ as: 'personal', answers: { 'v1/user/info': () => (isRefused ? refused : undefined) } })
  app.push('PersonalCenterPage')
  await app.sees(refused.message)
  await app.isGone('加载中')
  expect(app.shows('退出登录')).toBe(false)
  isRefused = false
  await app.pullDown()
  await app.sees('周小满')
})

test.each(['android', 'ios'] as const)(
  'on %s the state of notifications is checked again when the user comes back from the settings',
  async os => {
    const app = await open({ os }, ({ host }) => {
      host.answers.notification = false
    })
    await app.sees('可能会错过重要通知哦')
    await app.press('去设置')
    expect(app.host.calls).toContainEqual({ name: 'directSystemSetting', args: [] })
    app.host.answers.notification = true
    document.dispatchEvent(new Event('visibilitychange'))
    await app.sees('已开启')
    expect(app.shows('可能会错过重要通知哦')).toBe(false)
  },
)

test('a new avatar shows here and on all other screens; a failed upload keeps the old one', async () => {
  const replies = [refused, ok(null), lost(), ok('http://localhost/new.png')]
  const app = await open({ answers: { 'v1/user/picture': () => replies.shift() } }, ({ host }) => {
    host.answers.imageSelector = JSON.stringify(['/sdcard/me.jpg', '/sdcard/other.jpg'])
  })
  const { GlobalCache } = await import('../../core/globalCache')
  // Another screen has loaded the user in the meantime.
  GlobalCache.userInfo = { ...GlobalCache.userInfo }
  for (const toast of ['服务繁忙', '文件数据异常', '上传文件失败']) {
    await app.press('更换头像')
    await app.sees(toast)
    expect(app.texts()).toContain('小满')
  }
  await app.press('更换头像')
  await app.until(() => !app.texts().includes('小满'), 'the new picture')
  expect(GlobalCache.userInfo?.headLoGo).toBe('http://localhost/new.png')
  const uploads = app.calls.filter(({ path }) => path === 'v1/user/picture')
  expect(uploads).toHaveLength(4)
  expect(uploads[0]).toMatchObject({ query: { dir: 'oafiles' }, files: [{ name: 'me.jpg', type: 'image/jpeg' }] })
})

test.each([
  ['周小满', '周小满'],
  ['13800000002', '1380000****'],
  [13800000002, '1380000****'],
  ['1380000000', '1380000000'],
  [null, ''],
])('%s invites friends as "%s"', async (realName, shown) => {
  const app = await open({ answers: { 'v1/user/info': () => ok({ realName }) } })
  await app.press('邀请朋友使用')
  await app.press('微信好友')
  await app.press('朋友圈')
  const args = [
    `${shown} 邀请你使用岚雀智能产业协同平台软件`,
    '智能AI对话，AI绘画，产业协同，智能时代新工具',
    expect.stringMatching(/^https:.+\/downloadApp\.html$/),
  ]
  expect(app.host.calls.filter(({ name }) => name.startsWith('shareWx'))).toEqual([
    { name: 'shareWxFriend', args },
    { name: 'shareWxTimeLine', args },
  ])
  app.host.emit('hardwareBackPress')
  await app.isGone('分享到')
})

const personalKeys = ['header', 'login', 'productSelectDic', 'statusName', 'demand-title', 'demand-fzrDic']

async function leaveTraces() {
  const [{ storage }, { GlobalCache }] = await Promise.all([
    import('../../core/session/storage'),
    import('../../core/globalCache'),
  ])
  for (const key of personalKeys.slice(2)) storage.save(key, 'mine')
  Object.assign(GlobalCache, { password: 'lanque123', UserName: '13800000002', demand_title: 'mine' })
  const kept = () => personalKeys.filter(key => localStorage.getItem(key) !== null)
  return { GlobalCache, kept }
}

test('signing out leaves nothing of the user behind, neither stored nor in memory', async () => {
  const app = await open()
  const { GlobalCache, kept } = await leaveTraces()
  await app.press('退出登录')
  await app.sees('欢迎登录岚雀OA')
  await app.until(() => kept().length === 0, 'the store to be empty')
  expect(GlobalCache).toMatchObject({ token: '', password: '', UserName: '', userInfo: undefined, demand_title: '' })
  expect(GlobalCache.header.Authorization).toBe('')
  expect(app.shows('周小满')).toBe(false)
})

test('a sign-out counts also when the page has closed before the response', async () => {
  let hasClosed = false
  const answer = async (): Promise<undefined> => {
    await app.until(() => !document.body.textContent?.includes('退出登录'), 'the page to close')
    hasClosed = true
    return undefined
  }
  const app = await open({ as: 'staff', answers: { 'v1/login/loginout': answer } })
  const { kept } = await leaveTraces()
  await app.press('退出登录')
  app.host.emit('hardwareBackPress')
  await app.sees('欢迎登录岚雀OA')
  expect(hasClosed).toBe(true)
  await app.until(() => kept().length === 0, 'the store to be empty')
})

test.each<[string, () => Answer | Error]>([
  ['服务繁忙', () => refused],
  ['网络异常', lost],
])('a sign-out that ends in "%s" leaves the user signed in', async (toast, answer) => {
  const app = await open({ answers: { 'v1/login/loginout': answer } })
  const { GlobalCache, kept } = await leaveTraces()
  await app.press('退出登录')
  await app.sees(toast)
  expect(kept()).toEqual(personalKeys)
  expect(GlobalCache.token).not.toBe('')
  await app.sees('周小满')
})
