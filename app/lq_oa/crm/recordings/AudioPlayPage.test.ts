import { expect, test } from 'vitest'
import { openScreen } from '../../../../test/app'
import { holdSlider, player, slideTo } from '../../../../test/device'

async function openPlayer() {
  const app = await openScreen('AudioPlayPage', {
    title: '洽谈.mp3',
    filepath: 'http://localhost/a.mp3',
    fileSize: '2MB',
  })
  await player.mounted()
  return app
}

test('a recording plays once loaded, jumps within its length and waits at its start after the end', async () => {
  const app = await openPlayer()
  expect(player.state()).toMatchObject({ uri: 'http://localhost/a.mp3', paused: true })
  player.load(3725.6)
  await app.sees('01:02:05')
  expect(player.state().paused).toBe(false)

  for (const [from, button, to] of [
    [10, '后退15秒', 0],
    [10, '前进15秒', 25],
    [3720, '前进15秒', 3725.6],
  ] as const) {
    player.progress(from)
    await app.press(button)
    await app.until(() => player.state().position === to, `the position ${to}`)
  }
  player.end()
  await app.sees('00:00:00')
  expect(player.state()).toMatchObject({ paused: true, position: 0 })
})

test('the player never takes the position from a finger, and a seek leaves it paused', async () => {
  const app = await openPlayer()
  player.load(120)
  const letGo = holdSlider(60)
  player.progress(3)
  expect(app.shows('00:01:00')).toBe(true)
  letGo()
  player.progress(61)
  await app.sees('00:01:01')

  await app.press('暂停')
  slideTo(30)
  await app.sees('00:00:30')
  expect(player.state()).toMatchObject({ paused: true, position: 30 })
})

test('when the phone pauses it, for a call or pulled headphones, the button offers to play on', async () => {
  const app = await openPlayer()
  player.load(120)
  await app.sees('00:02:00')
  player.interrupt()
  await app.press('播放')
  await app.until(() => !player.state().paused, 'the recording to go on')
})

test('a recording that fails to load says so, and the play button loads it anew', async () => {
  const app = await openPlayer()
  const [failed] = await player.mounted()
  player.fail()
  const alert = document.querySelector('dialog')
  expect(alert?.textContent).toBe('提示音频播放异常确定')
  alert?.querySelector('button')?.click()

  await app.press('播放')
  await app.until(() => !failed.isConnected, 'another player')
  player.load(20)
  await app.sees('00:00:20')
  expect(player.state().paused).toBe(false)

  await app.press('返回')
  await app.until(() => !document.querySelector('video'), 'the player to go')
})
