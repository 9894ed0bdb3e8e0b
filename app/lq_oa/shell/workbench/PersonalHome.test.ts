import { expect, test } from 'vitest'
import type { Answer } from '../../../../office/protocol'
import { startApp } from '../../../../test/app'
import { GlobalCache } from '../../core/globalCache'
import { navigationRef } from '../../core/navigation/navigation'
import { settings } from '../../core/settings'

const ok = (data: unknown): Answer => ({ status: 1, message: '', data })
const opened = () => {
  const { name, params } = (navigationRef.getCurrentRoute() ?? {}) as { name?: string; params?: object }
  return [name, params]
}

const tools: [name: string, screen: string, params: object][] = [
  ['会员套餐', 'MemberPackageTabPage', {}],
  ['AI写作', 'MessageListContainPage', { aiType: 'aiChat' }],
  ['AI绘画', 'MessageListContainPage', { aiType: 'aiDraw' }],
  ['智能工务', 'IntelligentEngineeringPage', {}],
  ['文档', 'DocumentMainList', {}],
  ['通讯录', 'AddressBookPage', {}],
]

test('each tool opens its screen; the AI tools are there only where the store allows them', async () => {
  const app = await startApp({ as: 'personal' })
  await app.sees('周小满')
  expect(tools.map(([name]) => name).filter(app.shows)).toEqual(['文档', '通讯录'])
  expect(app.shows('智能工具')).toBe(false)
  expect(app.shows('推荐应用')).toBe(false)

  GlobalCache.ios_check = false
  app.host.emit('refresh_tab', '')
  for (const [name, screen, params] of tools) {
    await app.press(name)
    await app.until(() => opened()[0] === screen, screen)
    expect(opened()[1]).toEqual(params)
    navigationRef.goBack()
  }
})

test('a switch to an enterprise opens its workbench', async () => {
  const app = await startApp({
    as: 'personal',
    answers: {
      'v1/user/GetUserTenant': () => ok([{ tenantId: 't1', tenantName: '岚雀科技有限公司' }]),
      'v1/user/SwitchTenantLogin': ({ headers }) => ok({ token: headers.authorization, organizationType: 2, id: 'u2' }),
    },
  })
  await app.press('周小满')
  await app.sees('岚雀科技有限公司')
  // A second press on the name only closes the list.
  await app.press('周小满')
  await app.isGone('岚雀科技有限公司')
  expect(app.sent('v1/user/GetUserTenant')).toHaveLength(1)

  await app.press('周小满')
  await app.press('岚雀科技有限公司')
  await app.sees('待办事项')
  expect(app.shows('个人工具')).toBe(false)
})

test('every home begins at its own first page, however often the kinds of company change', async () => {
  let organizationType = 2
  const app = await startApp({
    as: 'staff',
    answers: {
      'v1/user/SwitchTenantLogin': ({ headers }) => {
        organizationType = 3 - organizationType
        return ok({ token: headers.authorization, organizationType, id: 'u1' })
      },
    },
  })
  for (const [name, company, page] of [
    ['岚雀科技有限公司', '青禾机械制造厂', '个人工具'],
    ['林晓岚', '岚雀科技有限公司', '待办事项'],
    ['岚雀科技有限公司', '青禾机械制造厂', '个人工具'],
  ]) {
    await app.press(name)
    await app.press(company)
    await app.sees(page)
  }
})

test('the home stays as it is when the list of companies fails to load', async () => {
  const app = await startApp({
    as: 'personal',
    answers: { 'v1/user/GetUserTenant': () => ({ status: 0, message: '服务繁忙', data: null }) },
  })
  await app.press('周小满')
  await app.sees('服务繁忙')
  expect(app.shows('网络或服务器异常')).toBe(false)
  await app.sees('个人工具')
})

test('apps of other products open as a mini program or as a signed-in web page', async () => {
  const before = settings.recommendedApps
  settings.recommendedApps = [
    { name: '商城', icon: '', miniProgram: { id: 'gh_1', path: 'pages/index', type: 0 } },
    { name: '直播', icon: '', platform: 'live&1', isSeller: true },
  ]
  try {
    const app = await startApp({ as: 'personal', answers: { 'v1/login/FrontToken': () => ok('a+b&c') } })
    await app.sees('周小满')
    await app.press('商城')
    expect(app.host.calls.at(-1)).toEqual({ name: 'openMiniProgram', args: ['gh_1', 'pages/index', 0] })
    await app.press('直播')
    await app.until(() => opened()[0] === 'WebViewPage', 'the page')
    expect(app.sent('v1/login/FrontToken')).toEqual([{ account: '13800000002', platform: 'live&1' }])
    const { uri } = opened()[1] as { uri: string }
    expect(uri).toMatch(/^https:.+\/landing\.html\?/)
    expect(Object.fromEntries(new URL(uri).searchParams)).toEqual({
      platform: 'live&1',
      token: 'a+b&c',
      isSeller: 'true',
    })
  } finally {
    settings.recommendedApps = before
  }
})

test('the back button leaves screens one by one, and the app with a second press at home', async () => {
  const app = await startApp({ as: 'personal' })
  const back = () => app.host.emit('hardwareBackPress')
  const isClosed = () => app.host.calls.some(({ name }) => name === 'killApp')
  await app.sees('周小满')
  await app.press('公告')
  await app.sees('筛选')
  // A tab's back arrow pops the root stack, where the home is the first screen.
  await app.press('返回')
  expect(opened()[0]).toBe('公告')
  await app.press('首页')
  await app.press('文档')
  await app.until(() => opened()[0] === 'DocumentMainList', 'the documents')
  back()
  await app.until(() => opened()[0] !== 'DocumentMainList', 'the home')
  expect(app.shows('再按一次退出应用')).toBe(false)
  back()
  await app.sees('再按一次退出应用')
  expect(isClosed()).toBe(false)
  back()
  expect(isClosed()).toBe(true)
})
