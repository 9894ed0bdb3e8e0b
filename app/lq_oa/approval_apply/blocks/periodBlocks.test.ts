import { expect, test } from 'vitest'
import { type Answer, ok, refuse } from '../../../../office/protocol'
import type { App } from '../../../../test/app'
import { copyOf, held, openForm, paths, refused, submitted } from '../../../../test/applicationForm'
import { overtimeBalanceText, overtimeMinutes } from './periods'

// A Wednesday.
const at = (time: string, day = '05') => `2031-03-${day} ${time}`
const morning = { startDate: at('09:00'), endDate: at('12:00') }
const firstValue = async (app: App) => (await submitted(app)).formsContent[0].value

async function pickPeriod(app: App, start: string, end: string) {
  await app.pickDate('开始时间', start)
  await app.pickDate('结束时间', end)
}

test('a leave shows its balance and duration, and is sent with them', async () => {
  const app = await openForm([[10, { title: '请假', isrestrict: true }]])
  await refused(app, '请选择开始与结束时间')
  await app.pickDate('开始时间', morning.startDate)
  await app.sees('请选择请假类型')
  await app.press('请假类型')
  await app.sees('病假(当前剩余')
  expect(app.shows('调休')).toBe(false)
  await app.press('年假(当前剩余')
  await app.sees('年假(您剩余请假时长:19.5小时,在2031-12-31前可用)')
  await app.pickDate('结束时间', morning.endDate)
  await app.sees('3.0小时')

  const leaveTimes = { totalTime: 3150, usedTime: 1980, remainingTime: 1170, expireTime: '2031-12-31' }
  expect((await submitted(app)).formsContent).toEqual([
    {
      controlType: 10,
      sort: 1,
      title: 3,
      value: { ...morning, hour: 180, isrestrict: true, enableLeaveBalance: true, leaveTimes },
    },
  ])
  expect(app.sent(paths.expires)).toEqual([
    {
      processId: 'p7',
      controlType: 10,
      userId: 'u1',
      startTime: morning.startDate,
      endTime: morning.endDate,
      leavesId: 'leave-3',
    },
  ])
})

test.each([
  [10, '请假类型', '年假', '3.0小时', 180],
  [11, '外出类型', '出差', '3.0小时', 180],
  [12, '加班类型', '加班申请', '3.00小时', 180],
])('control %i: picked after the dates, the type brings the duration', async (control, label, type, shown, hour) => {
  const app = await openForm([[control, { isMust: true }]])
  await pickPeriod(app, morning.startDate, morning.endDate)
  await refused(app, `请选择${label}`)
  expect(app.sent(paths.expires)).toEqual([])
  await app.choose(label, type)
  await app.sees(shown)
  expect(await firstValue(app)).toMatchObject({ ...morning, hour })
})

test('the balance of one leave type never stands under another', async () => {
  const responses = [ok({ totalTime: 600, remainingTime: 600 }), refuse('余额查询失败')]
  const app = await openForm([[10]], {
    params: copyOf([10, '3', morning]),
    answers: { 'v1/leavemanage/getleavetime': () => responses.shift() },
  })
  await app.sees('年假(您剩余请假时长:10.0小时)')
  await app.choose('请假类型', '病假')
  await app.sees('余额查询失败')
  expect(app.shows('您剩余请假时长')).toBe(false)
  expect(await firstValue(app)).not.toHaveProperty('leaveTimes')
})

test('a modified leave that moves to the next year goes out without the balance of the former one', async () => {
  const leaveTimes = { totalTime: 3150, usedTime: 1080, remainingTime: 2070, expireTime: '2031-12-31' }
  const app = await openForm([[10]], {
    params: { ...copyOf([10, 3, { ...morning, leaveTimes }]), type: 1 },
    answers: { 'v1/leavemanage/getleavetime': () => ok(), [paths.update]: () => ok() },
  })
  await app.sees('在2031-12-31前可用')
  await app.pickDate('结束时间', '2032-01-06 18:00')
  await app.pickDate('开始时间', '2032-01-06 09:00')
  await app.isGone('在2031-12-31前可用')
  expect((await submitted(app, paths.update)).formsContent[0].value).not.toHaveProperty('leaveTimes')
})

test('leave in natural time counts every minute; a user without leave types gets a note', async () => {
  const balances = [{ id: 'b', type: 6, typeJson: { name: '产假' }, accountingMethod: 2 }]
  const params = copyOf([10, 6, { startDate: at('09:00'), endDate: at('09:00', '06'), hour: 450 }])
  const app = await openForm([[10]], { params, answers: { [paths.balances]: () => ok(balances) } })
  expect(await firstValue(app)).toMatchObject({ hour: 1440 })

  const other = await openForm([[10]], { answers: { [paths.balances]: () => ok([]) } })
  await other.press('请假类型')
  await other.sees('您好,您的账号当前未设置假期信息,请联系管理员配置')
})

test('a late duration of an earlier period is dropped', async () => {
  const late = held<Answer>()
  const app = await openForm([[11]], { answers: { [paths.workingHours]: late.respond } })
  await app.choose('外出类型', '出差')
  await pickPeriod(app, at('09:00'), at('10:00'))
  await app.pickDate('结束时间', at('11:00'))
  await app.until(() => late.waiting.length === 2, 'both requests')
  late.waiting[1](ok(120))
  await app.sees('2.0小时')
  late.waiting[0](ok(60))
  await app.answered()
  expect((await submitted(app)).formsContent[0]).toMatchObject({ title: 2, value: { hour: 120 } })
})

test('after a failed duration none shows, and "确定" requests it again before sending', async () => {
  const responses = [ok(60), new Error('offline'), new Error('offline'), ok(120)]
  const app = await openForm([[11]], { answers: { [paths.workingHours]: () => responses.shift() } })
  await app.choose('外出类型', '出差')
  await pickPeriod(app, at('09:00'), at('10:00'))
  await app.sees('1.0小时')
  await app.pickDate('结束时间', at('11:00'))
  await app.isGone('小时')
  await refused(app, '网络异常')
  expect(app.sent(paths.add)).toEqual([])
  expect(await firstValue(app)).toMatchObject({ endDate: at('11:00'), hour: 120 })
})

test('overtime may run into the next day; a refused period and an empty response count 0', async () => {
  const responses = [ok({ times: 360, dayType: 2 }), ok({ times: 90, dayType: 2 }), ok(null)]
  const app = await openForm([[12]], { answers: { 'v1/Attendance/GetlanqueDefaultHours': () => responses.shift() } })
  await app.choose('加班类型', '加班申请')
  await pickPeriod(app, at('20:00'), at('02:00', '06'))
  await app.sees('6.00小时')
  await app.pickDate('结束时间', at('02:00', '07'))
  await app.sees('选择的日期需要同一天')
  await app.sees('0.00小时')
  // Otherwise the overtime would be filed without its hours.
  await app.answered()
  await app.press('确定')
  await app.answered()
  expect(app.sent(paths.expires)).toEqual([])
  await app.pickDate('结束时间', at('19:00'))
  await app.sees('结束时间不能早于开始时间')
  await app.pickDate('结束时间', at('21:30'))
  await app.sees('1.50小时')
  await app.pickDate('结束时间', at('22:00'))
  expect(await firstValue(app)).toMatchObject({ hour: 0 })
})

test.each([
  [30, 2, {}, 60],
  [30, 2, { isMinute: true, minute: 45 }, 0],
  [45, 2, { isMinute: true, minute: 45 }, 45],
  [500, 2, {}, 450],
  [500, 2, { isMaxMinutes: true, maxMinutes: 480 }, 480],
  [150, 1, {}, 120],
  [50, 1, { isMinute: true, minute: 20 }, 0],
])('%i minutes of overtime on a day of type %i with %j count %i', (times, dayType, settings, minutes) => {
  expect(overtimeMinutes({ times, dayType }, settings)).toBe(minutes)
})

test.each([
  [2, 150, '调休(您本月的加班时间:总共10.0小时,累计占用:7.5小时,剩余:2.5小时)'],
  [9, -30, '调休(总共10.0小时,累计占用:10.0小时,剩余:0小时)'],
])('overtime of source %i with %i minutes left reads %s', (daysOffSet, remainingTime, text) => {
  expect(overtimeBalanceText(daysOffSet, { totalTime: 600, remainingTime })).toBe(text)
})

test('a copied compensatory leave draws on overtime, not on the leave type that shares its title', async () => {
  const app = await openForm([[13, { daysOffSet: 4 }]], { params: copyOf([13, 1, morning]) })
  await app.sees('调休(您累计的加班时间:')
  expect(app.sent('v1/attendance/monthOvertime')).toEqual([{ leaveType: '4', StartTime: morning.startDate }])
  expect(await firstValue(app)).toMatchObject({ hour: 180, daysOffSet: 4, overTimes: { totalTime: 960 } })
  expect(app.sent(paths.expires)[0].leavesId).toBe('leave-13')
})

test.each([
  [3, '请假开始后5个工作日内提交申请,请检查起止时间'],
  [77, '请在规定时间内提交申请,请检查起止时间'],
])('a leave of type %i outside the time limit is held back with "%s"', async (type, tip) => {
  const app = await openForm([[10]], {
    params: copyOf([10, type, morning]),
    answers: { [paths.expires]: () => ok(false) },
  })
  await refused(app, tip)
  await app.press('好的')
  await app.isGone('温馨提示')
  expect(app.sent(paths.add)).toEqual([])
})
