import { expect, test } from 'vitest'
import { requestAs } from '../test/samples/sample'
import { createOffice } from './office'

test.each([
  ['constructor', '办公服务没有这个接口：constructor'],
  ['v1/user/info', '登录已失效，请重新登录'],
])('the path %s returns no data without a login', (path, message) => {
  const call = { method: 'POST', path, query: {}, headers: {}, body: {} }
  expect(createOffice().answer(call)).toMatchObject({ message, data: null })
})

test('the sample records agree with each other', () => {
  const request = requestAs('staff')
  const all = { pageIndex: 0, pageSize: 99 }
  const rows = <Row>(path: string, fields = {}): Row[] => request(path, { ...all, ...fields }).list

  const orders = rows<{ createTime: string; processingTime?: string }>('v1/Demand/DemandOrderList')
  expect(orders.filter(order => order.processingTime && order.processingTime < order.createTime)).toEqual([])

  const holders = rows<{ realName: string; address: string }>('v1/track/LocationPage').filter(row => row.address)
  expect(new Set(holders.map(({ realName }) => realName)).size).toBe(holders.length)

  const reminder = rows<{ messageContent: string }>('v1/Message/GetMessageList', { keyWord: '未打卡' })[0]
  const [, month, date] = /(\d+)月(\d+)日/.exec(reminder.messageContent) ?? []
  // Of this year, or of the last one in January.
  const year = new Date().getFullYear() - Number(Number(month) > new Date().getMonth() + 1)
  const { timeList } = request('v1/Attendance/UserShiftDetails', { date: `${year}-${month}-${date}` })
  expect(timeList).toMatchObject([{ endRecordTime: '', endName: { name: '缺卡' } }])

  // Beside its dates, no application repeats somebody else's.
  for (const id of ['purchase', 'leave', 'out', 'project', 'demand']) {
    const [theirs, own] = [id, `my-${id}`].map(one =>
      request('v1/ApprovalApply/GetApplyInfo', { id: one }).formsContent.replace(/\d+/g, ''),
    )
    expect(own, id).not.toBe(theirs)
  }
})
