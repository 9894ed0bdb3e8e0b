import { Linking } from 'react-native'
import { expect, test, vi } from 'vitest'
import type { Answer } from '../../../../office/protocol'
import { startApp } from '../../../../test/app'
import { GlobalCache } from '../../core/globalCache'
import { navigationRef } from '../../core/navigation/navigation'

/** A browser has no status bar. */
vi.mock('../../core/screenMetrics', async original => {
  const { screenMetrics } = await original<typeof import('../../core/screenMetrics')>()
  return { screenMetrics: Object.assign(screenMetrics, { statusBarHeight: 30 }) }
})

const ok = (data: unknown): Answer => ({ status: 1, message: '', data })
const refused: Answer = { status: 0, message: '服务繁忙', data: null }
const opened = () => (navigationRef.getCurrentRoute() as { name?: string } | undefined)?.name

type Start = NonNullable<Parameters<typeof startApp>[0]>

async function openDrawer(start: Start = {}) {
  const app = await startApp({ as: 'staff', ...start })
  await app.sees('岚雀科技有限公司')
  await app.press('个人中心')
  await app.sees('退出登录')
  return app
}

test('each row opens its screen and closes the drawer', async () => {
  const app = await openDrawer({
    answers: { 'v1/login/AccountTenantStatus': () => ok({ enterpriseTenant: false }) },
  })
  for (const [row, screen] of [
    ['个人资料', 'PersonMsgPage'],
    ['用户设置', 'UserSetPage'],
    ['创建组织', 'EnterpriseAccountPage'],
    ['开放平台', 'OpenPlatformPage'],
    ['OA网页地址', 'OAWebPage'],
    ['工作台设置', 'WorkbenchSettingsPage'],
  ]) {
    await app.press(row)
    await app.isGone('退出登录')
    expect(opened(), row).toBe(screen)
    navigationRef.goBack()
    await app.press('个人中心')
  }
})

test.each(['android', 'ios'] as const)('on %s the drawer starts below the status bar', async os => {
  await openDrawer({ os })
  const panel = document.querySelector('[role="dialog"]')?.firstElementChild
  expect(panel && Number.parseFloat(getComputedStyle(panel).marginTop)).toBeGreaterThanOrEqual(30)
})

test('a double press opens one drawer', async () => {
  const app = await startApp({ as: 'staff' })
  await app.sees('岚雀科技有限公司')
  await app.doubleTap('个人中心')
  await app.sees('退出登录')
  app.host.emit('hardwareBackPress')
  await app.isGone('退出登录')
})

test('the drawer closes when a push notice opens a screen', async () => {
  const app = await openDrawer()
  const redirect = JSON.stringify({ type: 1, pageName: 'ArchiveDetailPage', param: { archiveId: 'A1' } })
  app.host.emit('pushOperation', JSON.stringify({ redirect }))
  await app.isGone('退出登录')
  expect(opened()).toBe('ArchiveDetailPage')
})

test.each<[string, () => Answer | Error]>([
  ['belongs to one', () => ok({ enterpriseTenant: true })],
  ['may belong to one', () => new Error('offline')],
])('nobody who %s is invited to create a company', async (_what, answer) => {
  const app = await openDrawer({ answers: { 'v1/login/AccountTenantStatus': answer } })
  await app.until(() => app.sent('v1/login/AccountTenantStatus').length > 0, 'the question')
  await app.answered()
  expect(app.shows('创建组织')).toBe(false)
})

test('a shift that fails to load says so: it shows neither a free day nor the times of an earlier one', async () => {
  const shiftTimeList = [{ timeType: 1, startTime: '09:00', endTime: '18:00' }]
  const replies = [refused, ok({ shiftTimeList }), { ...refused, message: '稍后再试' }]
  const app = await openDrawer({ answers: { 'v1/attendance/ShiftOvertime': () => replies.shift() } })
  await app.sees('服务繁忙')
  expect(app.shows('周末')).toBe(false)
  app.host.emit('hardwareBackPress')
  await app.isGone('退出登录')
  await app.press('个人中心')
  await app.sees('09:00')
  app.host.emit('hardwareBackPress')
  await app.isGone('退出登录')
  await app.press('个人中心')
  await app.sees('稍后再试')
  expect([app.shows('上班'), app.shows('09:00')]).toEqual([true, false])
})

test('the hotline is dialled from a dialog that stays until it is closed', async () => {
  const app = await openDrawer()
  const dial = vi.spyOn(Linking, 'openURL').mockResolvedValue(undefined)
  await app.press('客服热线')
  await app.press('拨打电话')
  expect(dial).toHaveBeenCalledWith('tel:4000000000')
  dial.mockRestore()
  await app.sees('官方客服热线')
  app.host.emit('hardwareBackPress')
  await app.isGone('官方客服热线')
  await app.sees('退出登录')
})

/** Holds back the responses of this path until the returned function is called. */
function holdBack(path: string) {
  const { fetch } = globalThis
  let goOn = () => {}
  const held = new Promise<void>(next => {
    goOn = next
  })
  globalThis.fetch = async (to, init) => {
    const answer = await fetch(to, init)
    if (String(to).includes(path)) await held
    return answer
  }
  return goOn
}

test('a new avatar shows on the workbench, also when the drawer has closed before the response', async () => {
  const app = await openDrawer({ answers: { 'v1/user/picture': () => ok('http://localhost/new.png') } })
  app.host.answers.imageSelector = JSON.stringify(['/sdcard/me.jpg'])
  const answer = holdBack('v1/user/picture')
  await app.press('更换头像')
  app.host.emit('hardwareBackPress')
  await app.isGone('退出登录')
  const loads = app.sent('v1/Attendance/donetoday').length
  answer()
  await app.until(() => app.sent('v1/Attendance/donetoday').length > loads, 'the workbench to load again')
})

test('the camera does not open without its permission', async () => {
  const app = await openDrawer({ os: 'ios' })
  app.host.answers['permission:camera'] = false
  const camera = vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(() => {})
  await app.press('更换头像')
  await app.press('拍摄照片')
  await app.press('去授权')
  await app.sees('相机权限不可用,请检查')
  expect(camera).not.toHaveBeenCalled()
  camera.mockRestore()
})

test('signing out clears the shift, the balances and the filters of the user, and drops late responses', async () => {
  const app = await openDrawer()
  await app.until(() => !!GlobalCache.shiftOvertime && !!GlobalCache.holidayList, 'the day and the balances')
  Object.assign(GlobalCache, { demand_title: 'mine', startDate_dymsg: '2024-05-06' })
  const answer = holdBack('v1/user/info')
  app.host.emit('refresh_woekbenche_Home', {})
  await app.press('退出登录')
  await app.sees('欢迎登录岚雀OA')
  answer()
  await app.answered()
  expect(GlobalCache).toMatchObject({ userInfo: undefined, shiftOvertime: undefined, holidayList: undefined })
  expect(GlobalCache).toMatchObject({ token: '', demand_title: '', startDate_dymsg: '' })
  expect(app.host.calls.at(-1)?.name).not.toBe('saveUserInfoDetail')
})

test('a sign-out without a response closes the drawer, says so and keeps the user signed in', async () => {
  const app = await openDrawer({ answers: { 'v1/login/loginout': () => new Error('offline') } })
  await app.press('退出登录')
  await app.sees('网络异常')
  await app.isGone('退出登录')
  await app.sees('岚雀科技有限公司')
  expect(localStorage.getItem('header')).not.toBe(null)
})
