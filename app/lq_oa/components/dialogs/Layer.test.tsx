import { Text } from 'react-native'
import { expect, test, vi } from 'vitest'
import { openBlock, startApp } from '../../../../test/app'
import { pickRow } from '../../core/host/pick'
import { navigationRef } from '../../core/navigation/navigation'
import { ConfirmDialog } from './dialogs'

test('the back button is for the screen on top, not for a question on the page below', async () => {
  const app = await openBlock(() => <ConfirmDialog text="确定删除吗？" />)
  await app.sees('确定删除吗？')
  app.push('AboutMePage')
  await app.sees('关于我们')
  app.host.emit('hardwareBackPress')
  await app.isGone('关于我们')
  app.host.emit('hardwareBackPress')
  await app.pause(50)
  expect(app.shows('确定删除吗？')).toBe(true)
})

test('a screen that opens by itself is not hidden behind a sheet, which waits with what was chosen in it', async () => {
  const app = await startApp({ as: 'staff' })
  await app.sees('待办事项')
  // The bar hears presses a moment after it shows.
  await vi.waitUntil(async () => {
    await app.press('消息')
    return app.shows('待阅')
  }, 10_000)
  await app.press('筛选')
  await app.press('已读')
  await app.press('请选择')
  await app.sees('开始时间')
  const redirect = JSON.stringify({ type: 1, pageName: 'AboutMePage', param: {} })
  app.host.emit('pushOperation', JSON.stringify({ redirect }))
  await app.isGone('高级筛选')
  await app.sees('关于我们')
  expect(app.shows('开始时间')).toBe(false)
  // The back button is for the new screen, not for what waits.
  app.host.emit('hardwareBackPress')
  await app.sees('开始时间')
  app.host.emit('hardwareBackPress')
  await app.isGone('开始时间')
  expect(app.shows('高级筛选')).toBe(true)
  await app.press('提交')
  await app.until(() => app.sent('v1/Message/GetMessageList').at(-1).isRead === true, 'the narrowed list')
  expect(navigationRef.canGoBack()).toBe(false)
})

test('the wheel goes when another screen comes up over the one that asked', async () => {
  const app = await openBlock(() => <Text>分组</Text>)
  await app.sees('分组')
  const picked: string[] = []
  pickRow(['第一组', '第二组'], '第二组', text => picked.push(text))
  await app.sees('第一组')
  app.push('AboutMePage')
  await app.isGone('第一组')
  expect(picked).toEqual([])
})

test('the back button takes a question away and leaves its page, without the deed', async () => {
  const deed = vi.fn()
  const app = await openBlock(page => <Text onPress={() => page.confirm({ text: '确定删除吗？' }, deed)}>移除</Text>)
  await app.press('移除')
  await app.sees('确定删除吗？')
  app.host.emit('hardwareBackPress')
  await app.isGone('确定删除吗？')
  expect(app.shows('移除')).toBe(true)
  expect(deed).not.toHaveBeenCalled()
})
