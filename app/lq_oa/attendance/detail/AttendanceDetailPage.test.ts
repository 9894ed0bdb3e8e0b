import { expect, test } from 'vitest'
import { applicationsOf } from '../../../../office/applications'
import { openScreen } from '../../../../test/app'
import { emit } from '../../core/events'

const dataDic = { date: '2022-03-08' }

test('a day without punches opens on its applications, which reload after a new one', async () => {
  const app = await openScreen('AttendanceDetailPage', { dataDic, clockList: [], approvalList: [] })
  await app.sees('当前数据为空哦')
  await app.answered()
  const { company } = app.office
  const value = { timeList: ['2022-03-08 09:00', '2022-03-08 18:00'] }
  applicationsOf(company).file({ processId: 'punch', me: company.people[0], content: [{ controlType: 14, value }] })
  emit('refreshDoneToday', '')
  await app.sees('补卡时间: 03月08日 09:00  03月08日 18:00')
  expect(app.texts()).toEqual(expect.arrayContaining(['2022年03月08日', '审批中', '1']))
  expect(app.shows('当前数据为空哦')).toBe(false)
})

test('a day with punches opens on them, and a lost request keeps the applications it came with', async () => {
  const app = await openScreen(
    'AttendanceDetailPage',
    {
      dataDic,
      clockList: [{ checkTime: '2022-03-08 08:59:07', checkTypeJson: { name: '0' } }],
      approvalList: [{ controlTypeJson: { name: '加班' }, startDate: '2022-03-08 19:00', endDate: '2022-03-08 21:00' }],
    },
    { answers: { 'v1/attendance/UserRecordDetailV3': () => new Error() } },
  )
  await app.sees('网络异常')
  expect(['08:59:07', '(0)', '加班'].filter(app.shows)).toEqual(['08:59:07'])
  await app.press('考勤审批')
  await app.sees('加班时间: 03月08日 19:00 ~ 03月08日 21:00')
})
