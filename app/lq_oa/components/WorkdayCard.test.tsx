import { render } from '@testing-library/react'
import { expect, test } from 'vitest'
import type { MonthOvertime } from '../core/api/approvalServices'
import type { TodayShift } from '../core/types'
import { WorkdayCard } from './WorkdayCard'

const period = (timeType: number, startTime: string, endTime: string) => ({ timeType, startTime, endTime })

test.each<[TodayShift | undefined, string]>([
  [undefined, '周末'],
  [{ shiftTimeList: [] }, '周末'],
  [{ shiftTimeList: null }, '周末'],
  [
    { shiftTimeList: [period(1, '09:00', '12:00'), period(2, '12:00', '13:30'), period(1, '13:30', '18:00')] },
    '上班09:00/13:30下班12:00/18:00',
  ],
])('the periods %j of a day', (shift, expected) => {
  const { container } = render(<WorkdayCard title="" shift={shift} />)
  expect(container.textContent).toContain(expected)
})

test.each<[number | undefined, number, string]>([
  [95, 95, '总共1.6小时,剩余1.60小时'],
  [60, 2, '总共1.0小时,剩余0小时'],
  [undefined, -30, '总共0小时,剩余0小时'],
])('%s minutes of overtime, %s of them left', (totalTime, remainingTime, expected) => {
  const { container } = render(<WorkdayCard title="" overtime={{ totalTime, remainingTime } as MonthOvertime} />)
  expect(container.textContent).toContain(expected)
})
