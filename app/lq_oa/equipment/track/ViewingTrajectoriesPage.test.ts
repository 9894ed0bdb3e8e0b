import { screen } from '@testing-library/react'
import dayjs from 'dayjs'
import { flushSync } from 'react-dom'
import { afterEach, expect, test, vi } from 'vitest'
import { ok, refuse } from '../../../../office/protocol'
import { type App, openScreen, type Start } from '../../../../test/app'
import { map } from '../../../../test/device'

const itemDic = { deviceIMEI: '1', userName: '甲一', locationTime: '2026-03-05 09:30:00' }
const pointAt = (i: number) => ({ latitude: 30 + i / 10_000, longitude: 120 })

function trackOf(length: number) {
  const tracks = Array.from({ length }, (_point, i) => pointAt(i))
  return () => ok({ tracks, stopPoints: tracks.slice(0, 3) })
}

async function open(answers: Start['answers']) {
  const app = await openScreen('ViewingTrajectoriesPage', { itemDic }, { answers })
  await app.sees('甲一')
  await app.answered()
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  return app
}
afterEach(() => void vi.useRealTimers())

function play(steps: number) {
  for (let step = 0; step < steps; step++) flushSync(() => vi.advanceTimersByTime(500))
}

/** Presses soon after another one are dropped. */
const start = (app: App) =>
  app.until(() => {
    flushSync(() => screen.queryByLabelText('播放')?.click())
    return app.shows('暂停')
  }, 'the playback')

test('the track of the day of the last fix is played to its last point, and then shows whole again', async () => {
  const app = await open({ 'v1/track/Tracks': trackOf(4) })
  expect(app.sent('v1/track/Tracks')).toEqual([
    { deviceIMEI: '1', beginTime: '2026-03-05 00:00:00', endTime: '2026-03-05 23:59:59' },
  ])
  expect([map.lines(), map.markers(), map.moves()]).toEqual([[4], ['', ''], [[pointAt(0), 17, 300]]])
  await start(app)
  play(1)
  expect(map.moves().at(-1)).toEqual([pointAt(0), 19, 300])
  play(3)
  expect([map.lines(), map.markers(), app.shows('暂停')]).toEqual([[4], ['', '', '甲'], true])
  play(1)
  expect([map.lines(), map.markers(), app.shows('暂停')]).toEqual([[4], ['', ''], false])
})

test('a stop without a position is skipped: the next one gets the start marker and the camera', async () => {
  const nowhere = { latitude: null, longitude: null }
  await open({ 'v1/track/Tracks': () => ok({ tracks: [], stopPoints: [nowhere, pointAt(1), pointAt(2)] }) })
  expect([screen.getAllByLabelText(/[起终]点/).length, map.moves()]).toEqual([2, [[pointAt(1), 17, 300]]])
})

test('the list pauses a playback, which resumes where it was; a paused one it ends', async () => {
  const app = await open({ 'v1/track/Tracks': trackOf(9) })
  const openAndCloseList = async () => {
    await app.press('展开设备列表')
    await app.press('收起设备列表')
    await app.sees('展开设备列表')
  }
  await start(app)
  play(3)
  await openAndCloseList()
  play(2)
  expect(map.lines()).toEqual([3])
  await start(app)
  play(2)
  await openAndCloseList()
  expect(map.lines()).toEqual([5])
  await openAndCloseList()
  expect(map.lines()).toEqual([9])
})

test('a step on a long track keeps the finished part of the line and the marker', async () => {
  const app = await open({ 'v1/track/Tracks': trackOf(10_000) })
  const drawn = () => [...screen.getAllByTestId('map-line').slice(0, 2), screen.getAllByTestId('map-marker').at(-1)]
  await start(app)
  play(205)
  const before = drawn()
  play(1)
  // Each piece starts at the last point of the one before.
  expect(map.lines()).toEqual([101, 101, 6])
  expect(drawn().map((element, i) => element === before[i])).toEqual([true, true, true])
})

test("neither a day's devices nor a device's track stay under another's name", async () => {
  const answers: Start['answers'] = {
    'v1/track/Tracks': trackOf(4),
    'v1/devices': () => ok({ list: [{ deviceIMEI: '2', userName: '乙二', locationTime: '2026-03-04 18:00:00' }] }),
  }
  const app = await open(answers)
  // The second tap falls on the device that has come up.
  await app.doubleTap('展开设备列表', '乙二')
  expect(app.shows('收起设备列表')).toBe(true)
  answers['v1/track/Tracks'] = () => new TypeError('Network request failed')
  await app.press('乙二')
  await app.sees('网络异常')
  expect([map.lines(), map.markers(), app.shows('甲一')]).toEqual([[], [], false])
  expect(app.sent('v1/track/Tracks')[1]).toMatchObject({ deviceIMEI: '2', beginTime: '2026-03-04 00:00:00' })

  await app.press('展开设备列表')
  await app.answered()
  answers['v1/devices'] = () => refuse('查询失败')
  const day = dayjs().subtract(1, 'day').format('YYYY-MM-DD')
  await app.pickDate('2026年03月04日', day)
  await app.sees('查询失败')
  expect([app.shows('乙二'), app.shows('当前数据为空哦')]).toEqual([false, false])
  expect(app.sent('v1/devices').map(body => [body.pageSize, body.locationStartTime, body.locationEndTime])).toEqual(
    ['2026-03-05', '2026-03-04', day].map(date => [100, `${date} 00:00:00`, `${date} 23:59:59`]),
  )
})

test('a device that was never located has no track to play, and one without an IMEI is not asked for', async () => {
  const app = await openScreen('ViewingTrajectoriesPage', { itemDic: { deviceIMEI: '860000000000006' } })
  await app.sees('当天暂无轨迹')
  expect([app.shows('播放'), map.moves()]).toEqual([false, []])
  app.push('ViewingTrajectoriesPage', { itemDic: {} })
  await app.sees('数据异常')
  expect(app.sent('v1/track/Tracks')).toMatchObject([{ beginTime: expect.stringMatching(/^[\d-]{10} 00:00:00$/) }])
})
