import { expect, test } from 'vitest'
import { type Answer, ok } from '../../../../office/protocol'
import { copyOf, held, openForm, paths, submitted } from '../../../../test/applicationForm'
import { blocking } from './overlap'

const other = (type: number, status: number) => ({
  id: 'my-leave',
  controlType: { value: type, name: `类型${type}` },
  approvalStatus: { value: status, name: `状态${status}` },
  startDate: `开始${type}`,
  endDate: `结束${type}`,
  createTime: `创建${type}`,
})
const period = { startDate: '2031-03-05 09:00', endDate: '2031-03-05 12:00', hour: 180 }
const params = copyOf([11, 1, period])

test.each([
  [10, [other(10, 0), other(11, 1), other(12, 2)], 2],
  [12, [other(13, 1)], 1],
  [12, [other(12, 1)], 0],
  [10, [other(10, 2), other(13, 3), other(11, 0)], 0],
  [14, [other(10, 0)], 0],
])('case %#: control %i', (controlType, overlapping, count) => {
  expect(blocking(controlType, overlapping)).toHaveLength(count)
})

test('an overlap blocks the form until its list finds the period free', async () => {
  let list = [other(10, 0), other(14, 1)]
  const app = await openForm([[11]], { params, answers: { [paths.overlap]: () => ok(list) } })
  await app.sees('条申请时段重叠')
  expect(app.sent(paths.overlap)[0]).toEqual({ startTime: period.startDate, endTime: period.endDate, userId: 'u1' })
  await app.press('确定')
  await app.answered()
  expect(app.sent(paths.expires)).toEqual([])

  await app.press('前往查看>>')
  await app.sees('类型14')
  expect(app.within('类型14').texts()).toEqual([
    '状态1',
    '类型14',
    '开始时间:',
    '-',
    '结束时间:',
    '-',
    '补卡时间:',
    '开始14\n结束14',
  ])
  await app.press('类型10')
  expect(await app.isOn('ArchiveDetailPage')).toEqual({ fromType: 1, archiveId: 'my-leave' })
  await app.sees('审批详情')
  list = []
  await app.press('返回')
  await app.sees('当前数据为空哦')
  await app.press('返回')
  await app.sees('填写审批')
  await app.isGone('条申请时段重叠')
  await submitted(app)
})

test('neither a late response nor a second form unlocks a blocked period', async () => {
  const late = held<Answer>()
  let respond: () => Answer | Error | Promise<Answer> = () => ok([])
  const app = await openForm([[11]], { params, answers: { [paths.overlap]: () => respond() } })
  respond = late.respond
  await app.pickDate('结束时间', '2031-03-05 13:00')
  await app.pickDate('结束时间', '2031-03-05 14:00')
  await app.until(() => late.waiting.length === 2, 'both requests')
  late.waiting[1](ok([other(10, 0)]))
  await app.sees('条申请时段重叠')
  late.waiting[0](ok([]))

  respond = () => ok([])
  app.push('NewApprovalDetailPage', { processId: 'p7', ...params })
  await app.sees(period.endDate)
  await app.answered()
  respond = () => new Error('offline')
  await app.press('取消')
  await app.sees('条申请时段重叠')
  await app.press('确定')
  await app.answered()
  expect(app.sent(paths.expires)).toEqual([])
})
