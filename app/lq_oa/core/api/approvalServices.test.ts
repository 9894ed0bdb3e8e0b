import { expect, test, vi } from 'vitest'
import { startApp } from '../../../../test/app'
import { GlobalCache } from '../globalCache'
import { approvalServices } from './approvalServices'

/** How many log lines contain this text. A response or failure is logged in the same tick in which its callback runs. */
const logged = (words: string) =>
  vi.mocked(console.log).mock.calls.filter(([line]) => String(line).includes(words)).length

test('forms learn how much leave there is and how long a period counts', async () => {
  let late: { status: number; message: string; data: unknown } | undefined
  const app = await startApp({ as: 'staff', answers: { 'v1/Leaves/ListByCurrentUser': () => late } })
  await app.until(() => !!GlobalCache.token, 'the sign-in')
  const heard: unknown[] = []
  const hear = (answer?: unknown) => void heard.push(answer)
  approvalServices.getMonthOvertime(13, '2024-05-06 09:00:00', hear)
  await app.until(() => heard.length === 1, 'the overtime')
  expect(heard.pop()).toMatchObject({ totalTime: 960, remainingTime: expect.any(Number) })
  expect(app.sent('v1/attendance/monthOvertime')).toEqual([{ leaveType: '13', StartTime: '2024-05-06 09:00:00' }])

  // From Friday afternoon to Monday morning; then a time without work, for which the service has nothing.
  approvalServices.getworkinghours('2024-05-10 16:00', '2024-05-13 10:00', hear)
  await app.until(() => heard.length === 1, 'the hours')
  approvalServices.getworkinghours('2024-05-11 09:00', '2024-05-12 18:00', hear)
  await app.until(() => heard.length === 2, 'the hours of a weekend')
  expect(heard).toEqual([180, undefined])

  approvalServices.ListByCurrentUser(hear)
  await app.until(() => heard.length === 3, 'the balances')
  expect(GlobalCache.holidayList?.find(({ type }) => type === 3)).toMatchObject({ name: '年假', id: 'leave-3' })

  // The user switches to another company before the response arrives.
  late = { status: 1, message: 'of the former company', data: GlobalCache.holidayList }
  approvalServices.ListByCurrentUser(hear)
  Object.assign(GlobalCache, { holidayList: undefined, token: 'of another company' })
  await app.until(() => logged('of the former company') > 0, 'the late balances')
  expect(GlobalCache.holidayList).toBeUndefined()
})

test('a refusal shows a toast and a lost response does not; neither runs the callback', async () => {
  let answer: Error | { status: number; message: string; data: null } = new Error('offline')
  const app = await startApp({ answers: { 'v1/leavemanage/getleavetime': () => answer } })
  const heard: unknown[] = []
  approvalServices.getLeaveTime(3, '2024-05-06 09:00', data => heard.push(data))
  await app.until(() => logged('error===>') > 0, 'the failure')
  answer = { status: 0, message: '假期类型已停用', data: null }
  approvalServices.getLeaveTime(3, '2024-05-06 09:00', data => heard.push(data))
  await app.sees('假期类型已停用')
  expect(app.sent('v1/leavemanage/getleavetime')[0]).toEqual({
    leaveType: 3,
    startDate: '2024-05-06 09:00',
    endDate: '',
  })
  expect(heard).toEqual([])
})
