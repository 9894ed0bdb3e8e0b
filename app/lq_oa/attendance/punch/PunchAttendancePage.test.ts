/*
 * Drives the punch screen as a user would and checks both what it shows and which requests it
 * sends. The answers of the test office can be replaced by path, and those of the phone through
 * app.host.answers. Only Date is faked, so the day is fixed while timers run for real. Waiting for
 * a text before the next step matters throughout, because responses and positions arrive on their
 * own time.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { gate } from '../../../../office/attendance/book'
import { type Answer, type Call, ok, refuse } from '../../../../office/protocol'
import { type App, openScreen, type Start, startApp } from '../../../../test/app'
import { callOnceInInterval } from '../../core/callOnceInInterval'
import { emit } from '../../core/events'
import { GlobalCache } from '../../core/globalCache'

// A Wednesday. The 14th has position reports, the 10th lacks its sign-out, and the 9th began late.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: new Date(2025, 0, 15, 8, 55) }))
// Brings the real Date back, also after tests that moved the clock with setSystemTime.
afterEach(() => void vi.useRealTimers())

const clockIn = 'v1/Attendance/ClockIn'
const dayRecord = 'v1/attendance/UserRecordDetailV3'
const shiftDetails = 'v1/Attendance/UserShiftDetails'
const marks = 'v1/attendance/userrecordv3'
const figures = 'v1/Attendance/MonthStatisticsByUser'
/**
 * What the screen shows as long as a test leaves the phone's location answer alone.
 */
const address = '浙江省杭州市西湖区环城西路88号岚雀大厦'

/**
 * Waits for the title only. The day, the figures and the position may still be on their way when
 * it returns.
 */
async function open(answers?: Start['answers'], props?: Start['props']) {
  const app = await openScreen('PunchAttendancePage', {}, { answers, props })
  await app.sees('考勤打卡')
  return app
}

/** Presses the button once the guard against double presses is open. */
async function punch(app: App) {
  // Tries the guard with an empty action until it lets one through, since a press in an earlier
  // test may still block it. The pause then lets the trial's own interval of 0 run out.
  await app.until(() => !!callOnceInInterval(() => true, 0), 'the guard to open')
  await app.pause(0)
  await app.press('立即打卡')
}

/** A response that arrives when the test says so. */
function held(response?: Answer) {
  // A promise runs its executor at once, so release already has its real function when it is
  // returned. Without a response it resolves to undefined, which leaves the answer to the test
  // office.
  let release = () => {}
  const promise = new Promise<Answer | undefined>(resolve => {
    release = () => resolve(response)
  })
  return { promise, release }
}

/**
 * Stands for the return of the app from the background, where the screen looks for a new position
 * and a new day.
 */
const foreground = () => document.dispatchEvent(new Event('visibilitychange'))

// The second press follows directly on the first message and falls within the 1500 ms of the
// guard, so one request is expected. The time 08:55 comes from the faked clock.
test('a punch at the gate is sent once and shows in the day; closing the screen stops location', async () => {
  const app = await open()
  await app.sees(address)
  await app.sees('岚雀大厦【限300米范围内】')
  await app.sees('无打卡记录')
  await punch(app)
  await app.sees('打卡成功')
  await app.press('立即打卡')
  await app.sees('08:55')
  await app.sees('(手机打卡)')
  expect(app.sent(clockIn)).toEqual([{ checkPlace: address, latitude: gate.latitude, longitude: gate.longitude }])

  await app.press('返回')
  await app.until(() => !GlobalCache.location, 'the position to go')
  // One start and one stop: a second start would mean that the screen published the position
  // twice.
  expect(app.host.calls.map(({ name }) => name).filter(name => /Location$/.test(name))).toEqual([
    'startLocation',
    'stopLocation',
  ])
})

/**
 * The gate moved to another latitude, as a place where the phone is not.
 */
const far = { ...gate, latitude: 31 }

// The last three rows have an address, because an empty one already blocks the punch. In the last
// row the phone is at the second place of the list and is still refused: the first place decides.
test.each<[what: string, location: object, rules: object, toast: string]>([
  ['a fix without an address', { address: '' }, {}, '定位信息为空,无法提交'],
  ['a group without phone punches', { address: '门口' }, { isPhone: 0 }, '您所在的班组不允许手机打卡'],
  ['a phone beyond the radius', { address: '门口', latitude: 30.28 }, {}, '您所在位置不在打卡范围内'],
  ['a phone at the second place', { address: '门口' }, { locationList: [far, gate] }, '您所在位置不在打卡范围内'],
])('%s sends no punch', async (_what, location, rules, toast) => {
  // The row's rules are spread last, so they replace the defaults before them.
  const day = { record: { teamName: '车间' }, isPhone: 1, isLocation: 1, locationList: [gate], ...rules }
  const app = await open({ [dayRecord]: () => ok(day) })
  await app.sees(address)
  // The screen opens with the usual position and then gets the row's. Waiting for the old address
  // to go makes sure that the punch is checked against the new one.
  app.host.answers.location = location
  await app.isGone(address)
  await punch(app)
  await app.sees(toast)
  expect(app.sent(clockIn)).toEqual([])
})

// Starts the app by hand instead of with open, because the permission has to be refused before the
// screen mounts and asks for it.
test('a refused location permission gives a message, location stays off and no punch is sent', async () => {
  const app = await startApp({ as: 'staff', home: false })
  app.host.answers['permission:location'] = false
  app.push('PunchAttendancePage', {})
  await app.press('去授权')
  await app.sees('定位权限不可用,请检查')
  await punch(app)
  await app.sees('定位信息为空,无法提交')
  expect(app.host.calls.map(({ name }) => name)).not.toContain('startLocation')
  expect(app.sent(clockIn)).toEqual([])
})

// An Error as the answer stands for a lost connection, while refuse stands for a service that says
// no.
test('a failed punch gives a message and does not show in the day', async () => {
  const app = await open({ [clockIn]: () => new Error() })
  await app.sees(address)
  await punch(app)
  await app.sees('网络异常！')
  expect(app.shows('无打卡记录')).toBe(true)
})

test('after the app was in the background, the former position no longer counts', async () => {
  const app = await open()
  await app.sees(address)
  // The phone has no position to give now, so the screen must drop the one it had instead of
  // keeping it.
  app.host.answers.location = null
  foreground()
  await app.sees('定位中，请稍候...')
  await punch(app)
  await app.sees('定位信息为空,无法提交')
  // No second return to the foreground is needed: the screen is still waiting for a position and
  // takes this one.
  app.host.answers.location = { address: '东门' }
  await app.sees('东门')
})

test('a button left over from yesterday does not punch, and the screen moves to the new day', async () => {
  const app = await open()
  await app.sees(address)
  await app.answered()
  // One minute past midnight, without a return to the foreground, so the press itself is what
  // discovers the new day.
  vi.setSystemTime(new Date(2025, 0, 16, 0, 1))
  await punch(app)
  await app.sees('日期已变更，请重新打卡')
  await app.until(() => app.sent(dayRecord).at(-1).date === '2025-01-16', 'the new day')
  expect(app.sent(clockIn)).toEqual([])

  // Opens the sheet for an application, which has to close when the day changes below it. The next
  // change is found on the return to the foreground and also crosses into another month.
  await app.press('考勤处理')
  await app.sees('补卡申请')
  vi.setSystemTime(new Date(2025, 1, 1, 8, 0))
  foreground()
  await app.sees('2025年02月')
  await app.sees('立即打卡')
  // It would have started an application for the day before.
  expect(app.shows('补卡申请')).toBe(false)
})

test('a late response for another day neither shows nor goes into the application form', async () => {
  const late = held()
  // Only the response for the 9th is held back; undefined leaves the other days to the test
  // office.
  const app = await open({ [dayRecord]: ({ body }) => (body.date === '2025-01-09' ? late.promise : undefined) })
  await app.sees('立即打卡')
  await app.press('1月9日，存在异常')
  // The team's name belongs to the day shown before. It goes as soon as the 9th is selected,
  // although that day has no data yet.
  await app.isGone('总部考勤组')
  await app.press('1月10日，存在异常')
  await app.sees('08:50')
  late.release()
  await app.answered()
  // 09:24 is the late start of the 9th, and the button belongs to today alone; neither may show
  // under the 10th.
  expect(['09:24', '立即打卡'].filter(app.shows)).toEqual([])

  await app.press('考勤处理')
  await app.press('确定')
  await app.sees('请选择流程')
  await app.press('请假申请#2')
  await app.press('补卡申请#2')
  await app.press('确定')
  // The form must get the day that is shown, not the one whose response came last.
  expect(await app.isOn('NewApprovalDetailPage')).toMatchObject({
    processId: 'punch',
    TimeTrackDic: { date: '2025-01-10' },
  })
})

test('the calendar goes back over the turn of the year, without the figures of the month before', async () => {
  // Only December's figures fail. January's have loaded by then and must not stay under the new
  // month.
  const inDecember = ({ body }: Call) => (body.year === '2024' ? new Error() : undefined)
  const app = await open({ [figures]: inDecember })
  await app.sees('迟到·1次')
  // 1 January 2025 is a Wednesday, so 31 December stands in the first week of January's calendar
  // and can be pressed only when the whole month is unfolded.
  await app.press('展开日历')
  await app.press('12月31日')
  await app.sees('2024年12月')
  await app.sees('08:54')
  await app.answered()
  // The label has no number now: January's 1 is gone and nothing has replaced it.
  expect(app.shows('迟到·次')).toBe(true)
  expect(app.shows('收起日历')).toBe(true)

  emit('refreshDoneToday', '')
  await app.until(() => app.sent(marks).length === 3, 'the marks')
  await app.answered()
  // Once at the opening, once for December and once for the refresh. toEqual tells '01' from 12,
  // so the form in which a month is sent is tested as well.
  expect(app.sent(marks).map(({ year, month }) => [year, month])).toEqual([
    ['2025', '01'],
    ['2024', 12],
    ['2024', 12],
  ])
  expect(app.sent(dayRecord).map(({ date }) => date)).toEqual(['2025-01-15', '2024-12-31', '2024-12-31'])
})

// Below an hour the minutes stay as they are; 90 minutes are 90 / 60 = 1.5 hours.
test.each([
  [59, ['59', '分钟']],
  [90, ['1.5', '小时']],
])('%i minutes of lateness read %s', async (actualLateTime, expected) => {
  const app = await open({ [figures]: () => ok({ statistics: { actualLateTime, actualLateNumber: 2 } }) })
  await app.sees('迟到·2次')
  // The number and its unit are the two texts just before the label.
  const at = app.texts().indexOf('迟到·2次')
  expect(app.texts().slice(at - 2, at)).toEqual(expected)
})

test('a punch area that was lost or refused can be loaded again; a group without a method gets a note', async () => {
  // Used up in this order: the lost request brings the retry button, the refused one leaves the
  // area empty, and choosing another day asks a third time.
  const responses = [new Error(), refuse(''), ok({ isPhone: { value: 0 }, isMachine: { value: 0 } })]
  const app = await open({ [shiftDetails]: () => responses.shift() })
  await app.press('点我重试')
  await app.isGone('点我重试')
  await app.answered()
  await app.press('1月16日')
  await app.sees('您所在的考勤组未设置考勤方式，请联系管理员')
  expect(app.shows('上下班打卡')).toBe(false)
})

test('the rules step from day to day, and never stay under a day that failed to load', async () => {
  // The keys have a time because the dialog asks with 00:00:00. The list behind it asks with the
  // bare date, so the 16th loads there and fails only in the dialog.
  const failures: Record<string, Answer | Error> = {
    '2025-01-13 00:00:00': new Error(),
    '2025-01-16 00:00:00': refuse('没有排班'),
  }
  const app = await open({ [dayRecord]: ({ body }) => failures[body.date] })
  await app.press('规则')
  await app.sees('休息时间：12:00 ~ 13:30')
  await app.press('前一天')
  await app.answered()
  await app.press('前一天')
  await app.sees('网络异常')
  // The step to the 13th failed, so the heading is back at the 14th.
  await app.sees('2025年01月14日')
  await app.within('班组').press('关闭')

  // A dialog whose first load fails closes itself.
  await app.press('1月16日')
  await app.answered()
  await app.press('规则')
  await app.sees('没有排班')
  await app.until(() => !document.querySelector('[aria-modal]'), 'the dialog to close')
})

test('the field tab lists only reports, and drops them when another day fails to load', async () => {
  const app = await open({
    'v1/Attendance/GetRealTimeLocation': ({ body }) => (body.date === '2025-01-08' ? new Error() : undefined),
  })
  await app.press('外出上报')
  await app.sees('立即上报')
  await app.press('1月14日')
  await app.sees('10:12:40')
  // Kinds are the texts in brackets. Three equal ones show that the day's other punches were left
  // out.
  expect(app.texts().filter(text => /^\(.+\)$/.test(text))).toEqual(Array(3).fill('(外出上报)'))
  expect(app.shows('立即上报')).toBe(false)
  await app.press('1月8日')
  await app.sees('网络异常')
  // The data of the 14th is still held but belongs to another day than the selected one, so it is
  // not drawn.
  expect(app.shows('10:12:40')).toBe(false)
})
