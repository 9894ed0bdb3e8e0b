import { expect, test } from 'vitest'
import { openBlock } from '../../../test/app'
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
