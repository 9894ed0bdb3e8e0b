import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { type Answer, ok } from '../../../../office/protocol'
import { copyOf, held, openForm, paths, refused, submitted } from '../../../../test/applicationForm'

const shift = 'v1/Attendance/UserShiftDetails'
const counts = 'v1/Attendance/GetFillRecord'
const [day, otherDay] = [40, 3].map(ago => dayjs().subtract(ago, 'day').format('YYYY-MM-DD'))
const late = {
  startRecordTime: '09:12',
  startName: { name: '迟到', value: 1 },
  endRecordTime: '18:00',
  endName: { name: '正常', value: 0 },
}
const params = { TimeTrackDic: { date: day } }

test('times of an abnormal day are added within the limits, checked one by one, and sent in their order', async () => {
  const app = await openForm([[14, { isCardLimit: true, cardTimes: 2, cardTimesMonth: 5 }]], {
    params,
    answers: { [shift]: () => ok({ timeList: [late] }), [counts]: () => ok({ quantity: 2 }) },
  })
  await app.sees('签到:09:12迟到， 签退:18:00正常')
  expect([app.value('申请日期'), app.sent(shift)]).toEqual([dayjs(day).format('MM月DD日'), [{ date: day }]])
  await refused(app, '请填写申请原因')
  await app.type('请输入补卡原因', '门禁故障')
  await refused(app, '请选择签到签离时间')

  await app.pickDate('添加补卡时间', '18:05')
  await app.pickDate('添加补卡时间', '18:05')
  await app.sees('已经选择过该补卡时间点')
  await app.pickDate('添加补卡时间', '09:00')
  await app.sees(`${dayjs(day).format('YYYY年MM月')}共补卡2条，还剩3条补卡机会`)
  await app.press('添加补卡时间')
  await app.sees('超出补卡限制条数')

  const timeList = [`${day} 18:05`, `${day} 09:00`]
  expect((await submitted(app)).formsContent[0].value).toMatchObject({ timeList, remark: '门禁故障' })
  expect(app.sent(paths.expires).map(({ startTime, endTime }) => [startTime, endTime])).toEqual(
    timeList.map(time => [time, time]),
  )
})

test('another day drops the times, the notice and the counts of the former one, also late ones', async () => {
  const count = held<Answer>()
  const app = await openForm([[14]], {
    params,
    answers: {
      [shift]: ({ body }) => (body.date === day ? ok({ timeList: [late] }) : new Error('offline')),
      [counts]: count.respond,
    },
  })
  await app.pickDate('添加补卡时间', '08:30')
  await app.pickDate('申请日期', day)
  await app.sees('08:30')
  await app.pickDate('申请日期', otherDay)
  await app.sees('网络异常')
  count.waiting[0](ok({ quantity: 2 }))
  await app.answered()
  expect(['08:30', '考勤异常', '共补卡'].filter(app.shows)).toEqual([])
  expect(app.sent(shift)).toEqual([{ date: day }, { date: otherDay }])
})

test('the first time outside the limit stops the checks; deleting it lets the rest go out', async () => {
  const timeList = ['08:00', '12:00', '18:00'].map(time => `${day} ${time}`)
  const app = await openForm([[14, { attendEndDays: 3 }]], {
    params: copyOf([14, '', { remark: '忘了', timeList }]),
    answers: { [paths.expires]: ({ body }) => ok(body.startTime !== timeList[1]) },
  })
  await refused(app, '申请日期须在3个工作日内,请检查签到/签退时间')
  expect(app.sent(paths.expires)).toHaveLength(2)
  await app.press('好的')
  await app.press('删除#2')
  expect((await submitted(app)).formsContent[0].value).toMatchObject({ timeList: [timeList[0], timeList[2]] })
})

test('a time that is added to a copied correction belongs to its day', async () => {
  const timeList = [`${day} 09:00`]
  const app = await openForm([[14]], { params: copyOf([14, '', { remark: '忘了', timeList }]) })
  expect(app.value('申请日期')).toBe(dayjs(day).format('MM月DD日'))
  await app.pickDate('添加补卡时间', '18:00')
  await app.sees('18:00')
  expect((await submitted(app)).formsContent[0].value).toMatchObject({ timeList: [...timeList, `${day} 18:00`] })
})
