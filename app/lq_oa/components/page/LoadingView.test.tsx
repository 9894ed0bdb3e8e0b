import { fireEvent } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { openBlock, openScreen } from '../../../../test/app'
import { found } from '../../../../test/dom'
import { Tap } from '../Tap'
import { LoadingModal } from './LoadingModal'

test.each([
  { what: 'who scrolls on while the next rows load can press one at once', end: 150, presses: 1 },
  { what: 'who taps while the next rows load presses none at once', end: 398, presses: 0 },
])('$what', async ({ end, presses }) => {
  const press = vi.fn()
  let hideLoading = () => {}
  const app = await openBlock(page => {
    hideLoading = () => page.hideLoading()
    return (
      <>
        <Tap label="滚动" onPress={() => page.showLoading()} />
        <Tap label="第1行" onPress={press} />
      </>
    )
  })
  await app.sees('第1行')
  // In the past, so that the next test's presses count.
  const clock = vi.spyOn(performance, 'now').mockReturnValue(performance.now() - 5000)
  onTestFinished(() => clock.mockRestore())
  await app.press('滚动')
  const area = await found(() => document.querySelector('[role=progressbar]') ?? undefined, 'the overlay')
  await app.until(() => '__reactResponderId' in area, 'the overlay to take touches')
  fireEvent.mouseDown(area, { clientY: 400, buttons: 1 })
  // In a browser a press begins 50 ms after the touch.
  await app.pause(60)
  fireEvent.mouseMove(area, { clientY: end, buttons: 1 })
  fireEvent.mouseUp(area, { clientY: end })
  fireEvent.click(area, { clientY: end })
  hideLoading()
  await app.isGone('加载中')
  await app.press('第1行')
  expect(press).toHaveBeenCalledTimes(presses)
})

test('who leaves a screen while it loads opens the next row with the first tap', async () => {
  const answers = { 'v1/Notices/GetNotice': () => new Promise<undefined>(() => {}) }
  const app = await openScreen('NoticePage', {}, { answers })
  await app.press('吴承宇任研发部技术总监')
  await app.isOn('NoticeDetail')
  await app.press('加载中')
  app.host.emit('hardwareBackPress')
  await app.isOn('NoticePage')
  await app.press('年度体检预约开始')
  await app.isOn('NoticeDetail')
})

test('who hides the overlay of an upload with the back key can press at once', async () => {
  const press = vi.fn()
  const app = await openBlock(() => (
    <>
      <Tap label="第1行" onPress={press} />
      <LoadingModal showDialog />
    </>
  ))
  await app.press('加载中')
  await app.back()
  await app.isGone('加载中')
  await app.press('第1行')
  expect(press).toHaveBeenCalledTimes(1)
})
