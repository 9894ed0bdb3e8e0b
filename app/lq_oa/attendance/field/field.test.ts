import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ok, refuse } from '../../../../office/protocol'
import { type App, openScreen, type Start, startApp } from '../../../../test/app'
import { map } from '../../../../test/device'

// The day before has three position reports.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date(2024, 1, 14, 11, 30) }))
afterEach(() => void vi.useRealTimers())

const report = 'v1/Attendance/PositionReport'
const details = 'v1/attendance/GetLocationDetails'
const client = { address: '客户园区', latitude: 30.3, longitude: 120.2 }

async function openReport(answers?: Start['answers']) {
  const app = await openScreen('PunchAttendancePage', {}, { answers })
  await app.press('外出上报')
  await app.press('立即上报')
  await app.isOn('ReportingLocationPage')
  return app
}

let uploads = 0
const stored = () => ok({ id: `photo-${++uploads}`, name: 'a.jpg', path: 'http://localhost/office/files/1/a.jpg' })

async function addPhotos(app: App, count: number) {
  app.willPickPhotos(...Array.from({ length: count }, (_, i) => `${i}.jpg`))
  await app.press('添加照片')
  await app.press('选取照片')
}

test('a report needs an address, a remark and a photo, survives a lost request, and shows in the list', async () => {
  const responses = [new Error()]
  uploads = 0
  const app = await openReport({ [report]: () => responses.shift(), 'v1/uploadsdb': stored })
  const refused = async (toast: string) => {
    await app.press('提交')
    await app.sees(toast)
  }
  app.host.answers.location = { address: '' }
  await app.sees('定位中，请稍候...')
  await refused('定位信息为空，请检查')
  app.host.answers.location = client
  await app.sees('客户园区')
  expect(map.moves().at(-1)).toEqual([{ latitude: 30.3, longitude: 120.2 }, 18, 50])
  await refused('备注说明未填写，请检查')
  await app.type('请输入备注说明', '设备巡检')
  await refused('现场照片为空，请检查')
  // Android's camera takes the app's place, and the phone has no new fix yet when it comes back.
  app.host.answers.location = null
  document.dispatchEvent(new Event('visibilitychange'))
  await addPhotos(app, 2)
  await app.sees('查看照片#2')
  expect(app.texts()).toEqual(expect.arrayContaining(['备注说明（4/500）', '现场照片（2/8）']))
  await refused('网络异常')

  await app.press('提交')
  await app.isOn('PunchAttendancePage')
  await app.sees('(外出上报)')
  const { address, ...place } = client
  const body = { checkPlace: address, ...place, instructions: '设备巡检', imgList: ['photo-1', 'photo-2'] }
  expect(app.sent(report)).toEqual([body, body])
})

test('who allows the position only for a report gets it there', async () => {
  const app = await startApp({ as: 'staff', home: false })
  app.host.answers['permission:location'] = false
  app.push('PunchAttendancePage', {})
  await app.press('取消')
  await app.press('外出上报')
  await app.press('立即上报')
  await app.sees('去授权')
  app.host.answers['permission:location'] = true
  await app.press('去授权')
  await app.sees('浙江省杭州市西湖区环城西路88号岚雀大厦')
})

test('a refused upload keeps the earlier photos and drops the rest; from eight on no more can be added', async () => {
  const responses = [stored(), refuse('图片过大')]
  const app = await openReport({ 'v1/uploadsdb': () => responses.shift() ?? stored() })
  await addPhotos(app, 3)
  await app.sees('图片过大')
  expect(app.sent('v1/uploadsdb')).toHaveLength(2)
  await addPhotos(app, 7)
  await app.sees('查看照片#8')
  expect(app.shows('添加照片')).toBe(false)
})

test("the month's list leads to a day's trajectory, whose panel folds", async () => {
  const app = await openScreen('FieldStatisticsPage', { date: '2024-02-05' })
  await app.press('最早：10:12:40  最晚：16:20:31')
  expect(app.sent('v1/attendance/statisticlist')).toEqual([{ startTime: '2024-02-01', endTime: '2024-02-29' }])
  expect(await app.isOn('FieldTrajectoryPage')).toEqual({ date: '2024-02-13' })
  await app.sees('杭州市拱墅区莫干山路111号')
  await app.until(() => map.markers().length === 3, 'the markers')
  expect(map.lines()).toEqual([3])
  expect(map.moves()).toEqual([[{ latitude: expect.closeTo(30.2739, 5), longitude: 120.1497 }, 15, 50]])

  await app.press('收起明细')
  await app.isGone('备注说明：')
  await app.press('展开查看明细')
  await app.press('查看照片')
  expect((await app.isOn('ImageShow')).images[0].url).toContain('?token=')
})

test('a day that fails to load shows nothing of the day before, and does not look empty', async () => {
  const app = await openScreen(
    'FieldTrajectoryPage',
    { date: '2024-02-13' },
    { answers: { [details]: ({ body }) => (body.date === '2024-02-12' ? new Error() : undefined) } },
  )
  await app.sees('备注说明：')
  await app.pickDate('2024年02月13日', '2024-02-12')
  await app.sees('网络异常')
  expect([map.markers(), map.lines(), ['备注说明：', '当前数据为空哦'].filter(app.shows)]).toEqual([[], [], []])
  await app.pickDate('2024年02月12日', '2024-02-11')
  await app.sees('当前数据为空哦')
  await app.press('返回')
  await app.until(() => !app.stack().length, 'the screen to close')
})

test('a report without a place is listed but not drawn, and a foreign photo gets no login', async () => {
  const location = [
    { checkTime: '2024-02-13 09:00:00', photo: ['https://example.com/a.jpg'] },
    { checkTime: '2024-02-13 10:00:00', checkPlace: '甲 乙 丙', latitude: '30.5', longitude: '120.5' },
  ]
  const answers = { [details]: () => ok({ location }) }
  const app = await openScreen('FieldTrajectoryPage', { date: '2024-02-13' }, { answers })
  await app.sees('定位未知')
  await app.sees('甲乙 丙')
  expect(map.markers()).toEqual(['10:00:00'])
  await app.press('查看照片')
  expect(await app.isOn('ImageShow')).toEqual({ images: [{ url: 'https://example.com/a.jpg' }] })
})
