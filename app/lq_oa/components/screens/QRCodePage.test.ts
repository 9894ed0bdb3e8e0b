import { expect, test, vi } from 'vitest'
import { openScreen } from '../../../../test/app'

test('the first code closes the page and reaches whoever asked for it, once', async () => {
  const callback = vi.fn()
  const app = await openScreen('QRCodePage', { callback })
  await app.type('请输入码的内容', ' LQ-0012 ')
  await Promise.all([app.press('确定'), app.press('确定')])
  await app.isGone('识别条形码/二维码')
  expect(callback).toHaveBeenCalledExactlyOnceWith('LQ-0012')
})

test('going back does not run the callback', async () => {
  const callback = vi.fn()
  const app = await openScreen('QRCodePage', { callback })
  await app.press('返回')
  await app.isGone('识别条形码/二维码')
  expect(callback).not.toHaveBeenCalled()
})
