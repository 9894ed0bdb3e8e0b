import { Text } from 'react-native'
import { expect, test, vi } from 'vitest'
import { openBlock, startApp } from '../../../../test/app'
import { pickRow } from '../../core/host/pick'
import { navigationRef } from '../../core/navigation/navigation'
import { ConfirmDialog } from './dialogs'

test('the back button closes the screen on top, not a dialog on the page below it', async () => {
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

test('a sheet is hidden while a push notice has opened another screen, and keeps what was chosen in it', async () => {
  const app = await startApp({ as: 'staff' })
  await app.sees('待办事项')
  // The tab bar responds to presses only a moment after it is rendered.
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
  // The back button closes the new screen, not the hidden sheet.
  app.host.emit('hardwareBackPress')
  await app.sees('开始时间')
  app.host.emit('hardwareBackPress')
  await app.isGone('开始时间')
  expect(app.shows('高级筛选')).toBe(true)
  await app.press('提交')
  await app.until(() => app.sent('v1/Message/GetMessageList').at(-1).isRead === true, 'the narrowed list')
  expect(navigationRef.canGoBack()).toBe(false)
})

test('the wheel closes when another screen opens above its own', async () => {
  const app = await openBlock(() => <Text>分组</Text>)
  await app.sees('分组')
  const picked: string[] = []
  pickRow(['第一组', '第二组'], '第二组', text => picked.push(text))
  await app.sees('第一组')
  app.push('AboutMePage')
  await app.isGone('第一组')
  expect(picked).toEqual([])
})

test('a row that is no text costs only the wheel, and the next wheel opens', async () => {
  // React reports what a boundary catches.
  const reported = vi.spyOn(console, 'error').mockImplementation(() => {})
  const app = await openBlock(() => <Text>分组</Text>)
  await app.sees('分组')
  pickRow(['第一组', { name: '第二组' } as unknown as string], 0, () => {})
  await app.sees('选择器发生异常')
  expect(['分组', '第一组'].filter(app.shows)).toEqual(['分组'])
  expect(reported).toHaveBeenCalled()
  pickRow(['第三组'], 0, () => {})
  await app.sees('第三组')
})

test('the back button cancels a confirmation and keeps its page open', async () => {
  const remove = vi.fn()
  const app = await openBlock(page => <Text onPress={() => page.confirm({ text: '确定删除吗？' }, remove)}>移除</Text>)
  await app.press('移除')
  await app.sees('确定删除吗？')
  app.host.emit('hardwareBackPress')
  await app.isGone('确定删除吗？')
  expect(app.shows('移除')).toBe(true)
  expect(remove).not.toHaveBeenCalled()
})
