import { act } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { ok } from '../../../../office/protocol'
import { type App, openScreen, type Start } from '../../../../test/app'
import { player, slideTo } from '../../../../test/device'
import { drag, touch } from '../../../../test/drag'
import { listen } from '../../core/events'
import { GlobalCache } from '../../core/globalCache'
import { navigationRef } from '../../core/navigation/navigation'
import { clockText, remainingText } from './playback'

const list = 'v1/Training/GetMeTrainingList'
const detail = 'v1/Training/GetTraining'
const complete = 'v1/Training/CompleteTraining'

afterEach(() => void vi.useRealTimers())

const holdClock = () => vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
const pass = (ms: number) => act(() => void vi.advanceTimersByTime(ms))
const turns = (app: App) => app.host.calls.filter(({ name }) => name === 'lockOrientation').map(({ args }) => args[0])

async function openVideo(id: string, status = 0, start?: Start) {
  const app = await openScreen('TrainingDetailPage', { id, status }, start)
  await app.sees('视频观看')
  await app.answered()
  return app
}

test('times show all their hours and minutes', () => {
  expect([65.4, 3725].map(clockText)).toEqual(['0:01:05', '1:02:05'])
  expect([undefined, 59, 3660].map(remainingText)).toEqual(['--分--秒', '00分:59秒', '61分:00秒'])
})

test('a completed training moves to the other tab, and a keyword stays behind', async () => {
  const app = await openScreen('TrainingNoticePage')
  await app.sees('消防安全培训')
  await app.search('办公')
  await app.isGone('消防安全培训')
  await app.press('办公系统使用入门')
  expect(await app.isOn('TrainingDetailPage')).toEqual({ isFormRn: 1, id: 'tr2', status: 0 })
  await app.sees('请认真阅读，当前可提交')
  await app.press('完成提交')
  await app.sees('当前数据为空哦')
  await app.press('已完成')
  await app.sees('新员工入职引导')
  await app.sees('办公系统使用入门')
  expect(app.value('请输入关键字')).toBe('')
  expect(app.sent(list).at(-1)).toEqual({ pageIndex: 0, pageSize: 10, sortOrder: 1, isComplete: 1 })
})

test('one minute of reading ends 61 seconds after the first load of the video', async () => {
  const app = await openVideo('tr1')
  expect(player.state().uri).toBe(`http://localhost/office/videos/training.webm?token=${GlobalCache.token}&os=android`)
  await app.sees('请认真阅读1分钟后提交（--分--秒）')
  holdClock()
  player.load(60)
  pass(1000)
  await app.sees('（00分:59秒）')
  player.load(60)
  pass(59_000)
  await app.sees('（00分:00秒）')
  await app.press('完成提交')
  await app.sees('时间未结束')
  expect(app.sent(complete)).toEqual([])
  pass(1000)
  vi.useRealTimers()
  await app.press('完成提交')
  await app.sees('培训已完成')
  expect(app.sent(complete)).toEqual([{ trainingId: 'tr1' }])
})

test('the reading time also runs without a video, and with a broken one', async () => {
  const app = await openScreen('TrainingDetailPage', { id: 'tr3', status: 0 })
  await app.sees('请认真阅读1分钟后提交（00分:')
  const other = await openVideo('tr1')
  player.fail()
  await other.sees('请认真阅读1分钟后提交（00分:')
  expect(other.shows('拼命加载中...')).toBe(true)
})

test('a video that has lost its connection plays on from there, without a new reading time', async () => {
  const app = await openVideo('tr1')
  player.load(120)
  player.progress(70)
  await app.sees('请认真阅读1分钟后提交（00分:')
  const [broken] = await player.mounted()
  player.fail()
  await app.press('暂停')
  await app.press('播放')
  expect(broken.isConnected).toBe(false)
  player.progress(0)
  player.load(120)
  expect(player.state()).toMatchObject({ paused: false, position: 70 })
  expect(app.shows('（--分--秒）')).toBe(false)
})

test.each([
  ['past its deadline', 'tr4', 0, ['提交时间已截止']],
  ['that is completed', 'tr1', 1, []],
])('a training %s cannot be completed', async (_what, id, status, shown) => {
  const app = await openVideo(id, status)
  expect(['完成提交', '请认真阅读', '提交时间已截止'].filter(app.shows)).toEqual(shown)
})

test('a video on a foreign host gets no login', async () => {
  await openVideo('tr1', 1, { answers: { [detail]: () => ok({ videoUrl: ['https://other.example/a.mp4'] }) } })
  expect(player.state().uri).toBe('https://other.example/a.mp4')
})

test('the controls seek, change the rate, and hide only while the video plays', async () => {
  const app = await openVideo('tr5', 1)
  holdClock()
  player.load(120)
  slideTo(50)
  await app.sees('0:00:50/0:02:00')
  await drag('video', 30)
  expect(player.state().position).toBe(50)
  const finger = await touch('video')
  finger.move(40)
  player.progress(60)
  finger.move(50)
  await app.sees('+20s')
  finger.release(50)
  expect(player.state().position).toBe(70)
  for (const rate of ['x1', 'x1.25', 'x1.5', 'x1.75']) await app.press(rate)
  await app.until(() => player.state().rate === 2, 'the highest rate')
  pass(5000)
  expect(app.shows('x2')).toBe(false)
  player.end()
  pass(5000)
  await app.sees('0:00:00/0:02:00')
  expect(player.state()).toMatchObject({ paused: true, position: 0 })
  expect(app.stack()).toEqual(['TrainingDetailPage'])
})

test.each([
  ['its button', (app: App) => app.press('退出全屏')],
  ['the end of the video', () => player.end()],
])('full screen goes on where the video was, and %s turns the screen back', async (_what, leave) => {
  const app = await openVideo('tr5', 1, { os: 'ios' })
  const ended = vi.fn()
  const listening = listen('change_company', ended)
  player.load(120)
  player.progress(95)
  await app.press('全屏')
  await app.sees('退出全屏')
  player.load(120)
  expect(player.state().position).toBe(95)
  expect(turns(app).at(-1)).toBe('landscape')
  // Only here the navigator lets an iPhone turn.
  expect(navigationRef.getCurrentOptions()).toMatchObject({ orientation: undefined })
  await leave(app)
  await app.isOn('TrainingDetailPage')
  expect(navigationRef.getCurrentOptions()).toMatchObject({ orientation: 'portrait' })
  await app.sees('播放')
  expect(turns(app).at(-1)).toBe('portrait')
  expect(app.host.calls.findLast(({ name }) => name === 'goToPage')?.args).toEqual([
    { name: 'Orientation', pageParam: 0 },
  ])
  expect(ended).toHaveBeenCalled()
  listening.remove()
})
