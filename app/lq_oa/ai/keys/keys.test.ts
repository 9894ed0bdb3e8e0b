import { expect, test, vi } from 'vitest'
import { refuse } from '../../../../office/protocol'
import { openConversation } from '../../../../test/aiConversation'
import { type App, openScreen } from '../../../../test/app'
import { match } from '../../../../test/dom'
import { withoutSecrets } from '../../core/errors/secrets'
import { GlobalCache } from '../../core/globalCache'
import { maskedKey } from './personalKeys'

const List = 'v1/ChatAi/SecretKeyPageByPersonal'
const Save = 'v1/ChatAi/SecretKeySaveByPersonal'
const field = '请输入key'
const mask = '••••••'
const itemDic = { id: 'key1', chatAiPlatform: 1, secretKey: 'sample-key-for-work-7f3a', status: 0 }

async function typeKey(app: App, text: string, shown = text) {
  await app.type(field, text)
  await app.until(() => app.value(field) === shown, 'the typed key')
}

test.each([
  ['123456789', `${mask}6789`],
  ['12345678', mask],
  ['1', mask],
  [undefined, ''],
])('the key %s shows as "%s"', (secretKey, shown) => {
  expect(maskedKey({ id: 'k', secretKey })).toBe(shown)
})

test('a key added from a conversation shows in both lists, masked, and is in no log', async () => {
  const app = await openConversation('aiChat', { ios_check: false })
  await app.press('秘钥设置')
  await app.press('个人key')
  await app.press('新增个人Key')
  await app.press('提交')
  await app.sees('key不能为空')
  await typeKey(app, 'hush-hush-9z9z')
  await app.press('提交')
  await app.isOn('KeyListPage')
  await app.sees(`${mask}9z9z`)
  await app.press('返回')
  await app.isOn('UserRobotKeyPage')
  await app.sees(`${mask}9z9z`)

  expect(app.sent(Save)).toEqual(['', 'hush-hush-9z9z'].map(secretKey => ({ secretKey, chatAiPlatform: 1 })))
  const query = { pageIndex: 0, sortField: '', sortOrder: 1, chatAiPlatform: 0, status: 0 }
  expect(app.sent(List)).toContainEqual({ ...query, pageSize: 1000 })
  expect(app.sent(List)).toContainEqual({ ...query, pageSize: 10 })
  const written = JSON.stringify(vi.mocked(console.log).mock.calls)
  expect(written).toContain(Save)
  expect(written + app.texts()).not.toMatch(/hush|sample-key/)
})

test('the routes of a report name the edited key without its text; a deletion asks first', async () => {
  const app = await openScreen('KeyListPage')
  await app.within('c21d').press('编辑')
  await app.press('删除key')
  const reported = JSON.stringify(withoutSecrets(GlobalCache.currentRoutes))
  expect(reported).toContain('key2')
  expect(reported).not.toContain('sample-key')
  await app.sees('确定删除这条key？')
  await app.press('确定')
  await app.isOn('KeyListPage')
  await app.answered()
  expect([app.shows('7f3a'), app.shows('c21d')]).toEqual([true, false])
})

test.each([
  ['nothing typed', undefined, ''],
  ['a character of the mask deleted', `${mask}7f3`, ''],
  ['a character added to the mask', `${mask}7f3ax`, ''],
  ['a new key that ends like the old one', 'new-7f3a', 'new-7f3a'],
])('an edit with %s never sends the mask', async (_name, text, secretKey) => {
  const app = await openScreen('SettingRobotKeyPage', { isAdd: false, itemDic })
  await app.sees(`${mask}7f3a`)
  if (text) await typeKey(app, text, secretKey)
  await app.press('提交')
  await app.sees('保存成功')
  expect(app.sent(Save)).toEqual([{ chatAiKeyId: 'key1', secretKey, chatAiPlatform: 1 }])
})

test('the mask disappears on focus and comes back when nothing was typed', async () => {
  const app = await openScreen('SettingRobotKeyPage', { isAdd: false, itemDic })
  await app.sees(`${mask}7f3a`)
  match(field, 'type')?.focus()
  await app.isGone('7f3a')
  match(field, 'type')?.blur()
  await app.sees(`${mask}7f3a`)
})

test('a platform that is not offered stays until another is chosen; failed saves keep the typed key', async () => {
  const failures = [new Error('lost'), refuse('key无效')]
  const callback = vi.fn()
  const app = await openScreen(
    'SettingRobotKeyPage',
    { isAdd: false, itemDic: { ...itemDic, chatAiPlatform: 2 }, callback },
    { answers: { [Save]: () => failures.shift() } },
  )
  await typeKey(app, 'other')
  await app.press('Bard')
  await app.press('确定')
  await app.press('提交')
  await app.sees('网络异常')
  await app.choose('Bard', '智能机器人')
  await app.isGone('Bard')
  await app.press('提交')
  await app.sees('key无效')
  expect(app.sent(Save)).toEqual(
    [2, 1].map(chatAiPlatform => ({ chatAiKeyId: 'key1', secretKey: 'other', chatAiPlatform })),
  )
  expect(callback).not.toHaveBeenCalled()
})

test('the back key closes the choice of platforms, and then the screen', async () => {
  const app = await openScreen('SettingRobotKeyPage', { isAdd: true })
  await app.press('智能机器人')
  await app.sees('确定')
  app.host.emit('hardwareBackPress')
  await app.isGone('确定')
  expect(app.shows('使用平台')).toBe(true)
  app.host.emit('hardwareBackPress')
  await app.isGone('使用平台')
})

test('the mark switches a key off and on again', async () => {
  const app = await openScreen('KeyListPage')
  for (const toast of ['已停用', '已启用']) {
    await app.within('7f3a').press('使用这条key')
    await app.sees(toast)
    await app.answered()
  }
  expect(app.sent('v1/ChatAi/SecretKeyChangeStatus')).toEqual([2, 1].map(status => ({ id: 'key1', status })))
})

test('the public platform is saved, and a refused list of keys says nothing', async () => {
  const app = await openScreen('UserRobotKeyPage', {}, { answers: { [List]: () => refuse('没有权限') } })
  await app.sees('公共key')
  await app.answered()
  expect(app.shows('没有权限')).toBe(false)
  await app.press('智能机器人')
  await app.press('确定')
  await app.sees('保存成功')
  expect(app.sent('v1/ChatAi/PublicKeyPlatformSave')).toEqual([{ chatAiPlatform: 1 }])
})
