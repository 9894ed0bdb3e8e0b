/*
 * Sends calls to the in-memory office and checks the answers: refusals without a login, saves that
 * clear the fields they leave out, and two attendance paths that must agree on a day. The last
 * test reads many sample records in one session and compares them with one another, so a change to
 * the samples of one feature can fail it through another. One test fixes the clock; the others run
 * on today's date, so the year of a reminder has to be worked out.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { requestAs } from '../test/samples/sample'
import { createOffice } from './office'

test.each([
  ['constructor', '办公服务没有这个接口：constructor'],
  ['v1/user/info', '登录已失效，请重新登录'],
])('the path %s returns no data without a login', (path, message) => {
  // 'constructor' is a name that plain objects inherit, so it would be found in an ordinary table
  // of paths. The second path exists and gets as far as the login check.
  const call = { method: 'POST', path, query: {}, headers: {}, body: {} }
  expect(createOffice().answer(call)).toMatchObject({ message, data: null })
})

test.each([
  ['CustomerSave', { customId: 'customer2', customName: '明德', contacts: [] }, 'v1/Crm/CustomerInfo', 'business'],
  [
    'ClueSave',
    { projectId: 'clue1', customName: '绿洲', content: '排班', fileList: [] },
    'v1/Crm/ProjectInfo',
    'address',
  ],
  [
    'EditDemandPlan',
    { id: 'demand5', planName: '改版', productId: 'product1' },
    'v1/Demand/DemandPlanDetails',
    'versionId',
  ],
  [
    'AddUpdateDemandBug',
    { id: 'bug4', productId: 'product1', title: '闪退' },
    'v1/DemandBug/DemandBugDetail',
    'system',
  ],
])('%s empties what it leaves out', (name, body, read, field) => {
  const request = requestAs('staff')
  // The first property of the body is taken as the id, whatever its name, so it has to stay first
  // in the table above.
  const stored = () => request(read, { id: Object.values(body)[0] })[field]
  // Without this check, a sample that lacks the field from the start would pass the last line.
  expect(stored()).toBeTruthy()
  // Swaps the last part of the path: 'v1/Crm/CustomerInfo' becomes 'v1/Crm/CustomerSave'.
  request(read.replace(/\w+$/, name), body)
  expect(stored()).toBeUndefined()
})

afterEach(() => void vi.useRealTimers())

test.each([
  ['Friday', 12, '标准班'],
  ['Saturday', 13, '周末'],
])('the drawer and the punch page agree about a %s', (_name, date, shiftName) => {
  // Set before requestAs, so that whatever it dates sees the fixed day. Months count from 0, so 8
  // with 12 is Friday, 12 September 2025.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2025, 8, date, 10) })
  const request = requestAs('staff')
  expect(request('v1/attendance/ShiftOvertime').shiftTimeList).toHaveLength(shiftName === '周末' ? 0 : 2)
  const { record } = request('v1/attendance/UserRecordDetailV3', { date: `2025-09-${date}` })
  expect(record.shiftName).toBe(shiftName)
})

test('the sample records agree with each other', () => {
  const request = requestAs('staff')
  const all = { pageIndex: 0, pageSize: 99 }
  const rows = <Row>(path: string, fields = {}): Row[] => request(path, { ...all, ...fields }).list

  const orders = rows<{ createTime: string; processingTime?: string }>('v1/Demand/DemandOrderList')
  expect(orders.filter(order => order.processingTime && order.processingTime < order.createTime)).toEqual([])

  const holders = rows<{ realName: string; address: string }>('v1/track/LocationPage').filter(row => row.address)
  // A person with two addresses would count once in the set but twice in the list.
  expect(new Set(holders.map(({ realName }) => realName)).size).toBe(holders.length)

  const reminder = rows<{ messageContent: string }>('v1/Message/GetMessageList', { keyWord: '未打卡' })[0]
  const [, month, date] = /(\d+)月(\d+)日/.exec(reminder.messageContent) ?? []
  // Of this year, or of the last one in January.
  const year = new Date().getFullYear() - Number(Number(month) > new Date().getMonth() + 1)
  const { timeList } = request('v1/Attendance/UserShiftDetails', { date: `${year}-${month}-${date}` })
  // The array has to match in length too, so a second punch on that day would fail here.
  expect(timeList).toMatchObject([{ endRecordTime: '', endName: { name: '缺卡' } }])

  // Nobody is still to decide on what was withdrawn, and it isn't in the calendar.
  const { approvalStepList, formsContent } = request('v1/ApprovalApply/GetApplyInfo', { id: 'my-overtime' })
  expect(approvalStepList.map((step: { approvalStatus: number }) => step.approvalStatus)).toEqual([3, 3])
  const [{ value }] = JSON.parse(formsContent)
  expect(request('v1/attendance/UserRecordDetailV3', { date: value.startDate }).approvalList).toEqual([])

  const [bought] = rows<{ orderNo: string; payTime: string }>('v1/ChatAi/Package/PackageOrderPage')
  expect(bought.orderNo).toContain(bought.payTime.slice(0, 10).replaceAll('-', ''))

  // Beside its dates, no application repeats somebody else's.
  for (const id of ['purchase', 'leave', 'out', 'project', 'demand']) {
    // Digits are dropped first, so two applications that differ only in dates or amounts count as
    // the same.
    const [theirs, own] = [id, `my-${id}`].map(one =>
      request('v1/ApprovalApply/GetApplyInfo', { id: one }).formsContent.replace(/\d+/g, ''),
    )
    expect(own, id).not.toBe(theirs)
  }
})
