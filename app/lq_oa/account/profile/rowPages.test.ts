import { expect, test } from 'vitest'
import { accounts } from '../../../../office/accounts'
import { openScreen } from '../../../../test/app'
import { settings } from '../../core/settings'

test('the profile shows the company to its staff only, and a new e-mail address at once', async () => {
  const app = await openScreen('PersonalCenterPage')
  await app.press('个人资料')
  await app.sees('岚雀科技有限公司')
  await app.sees(accounts.staff.phone)
  await app.press('邮箱')
  await app.type('请输入当前密码', accounts.staff.password)
  await app.type('请输入邮箱地址', 'new.address@lanque.example')
  await app.press('提交')
  await app.isGone('修改邮箱')
  await app.sees('new.address@lanque.example')

  const personal = await openScreen('PersonalCenterPage', {}, { as: 'personal' })
  await personal.press('个人资料')
  await personal.sees(accounts.personal.phone)
  for (const label of ['公司', '部门', '职务']) expect(personal.shows(label), label).toBe(false)
})

test.each<[os: 'android' | 'ios', page: 'UserSetPage' | 'SystemPermissionsPage', words: string, address: string]>([
  ['android', 'UserSetPage', '《岚雀OA注册协议》', 'static/agreement.html'],
  ['android', 'UserSetPage', '《岚雀OA隐私政策》', 'static/privacy-agreement.html'],
  ['android', 'UserSetPage', '证照信息', 'licences/'],
  ['ios', 'UserSetPage', '证照信息', 'licences/license.html#/list'],
  ['android', 'SystemPermissionsPage', '《手机存储信息》', 'static/privacy-agreement.html#table'],
])('on %s, %s leads from "%s" to %s', async (os, page, words, address) => {
  const app = await openScreen(page, {}, { os, props: { lq_h5_licence: `${settings.productionWeb}licences/` } })
  await app.press(words)
  const whole = settings.productionWeb + address
  await app.until(() => document.querySelector('iframe')?.src === whole, whole)
})

test('a permission granted in the settings shows when the user comes back', async () => {
  const app = await openScreen('UserSetPage')
  const granted = new Set([1, 3])
  const call = app.host.call
  app.host.call = (module, name, args) => {
    if (name !== 'getPermissionState') return call(module, name, args)
    const [kind, answer] = args as [number, (isGranted: boolean) => void]
    answer(granted.has(kind))
  }
  await app.press('系统权限')
  await app.sees('去设置')
  const states = () => app.texts().filter(text => /^(已开启|去设置)$/.test(text))
  expect(states()).toEqual(['已开启', '去设置', '已开启', '已开启'])
  granted.add(2)
  document.dispatchEvent(new Event('visibilitychange'))
  await app.isGone('去设置')
  expect(states()).toHaveLength(4)
})

test('permissions whose state is unknown show none and still open the settings', async () => {
  const app = await openScreen('SystemPermissionsPage', {}, { os: 'ios' })
  await app.press('访问相册')
  expect(app.host.calls.some(({ name }) => name === 'directSystemSetting')).toBe(true)
  for (const words of ['已开启', '去设置', '访问手机存储']) expect(app.shows(words), words).toBe(false)
})

test('the about page opens also when the host gives neither name nor version', async () => {
  const app = await openScreen('UserSetPage')
  app.host.call = () => undefined
  await app.press('关于岚雀OA')
  await app.sees('可以下载')
  expect(app.texts()).toEqual(expect.arrayContaining([' v', '可以下载']))
})
