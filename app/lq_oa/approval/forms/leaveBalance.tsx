import { Text } from 'react-native'
import { approvalServices, type LeaveTime } from '../../core/api/approvalServices'
import { GlobalCache } from '../../core/globalCache'
import { minus2hour } from '../../core/text/formats'
import { listIn, recordIn } from '../../core/text/json'
import type { LeaveBalance } from '../../core/types'
import { overtimeSources } from '../shared/controls'
import { DetailRow, type Filled, Late, named } from './formRows'

/** What was left of a leave when somebody applied for it, and what is left with this application. */

export const leaveName = named('eAskLeaveType')

/** Rounded to tenths before the arithmetic, so that the shown figures add up. */
const hoursOf = (minutes: unknown) => Number(minus2hour(Number(minutes)))

/** "总共120.0小时，累计占用88.0小时，剩余32.0小时"; below 0 when the application asks for more than was left. */
function balance(times: unknown, minutes: unknown): string {
  const { totalTime, remainingTime: left } = recordIn<Partial<LeaveTime>>(times) ?? {}
  const cumulative0ccupancy = (hoursOf(totalTime) - hoursOf(left) + hoursOf(minutes)).toFixed(1)
  const remainingTime = hoursOf(left) && (hoursOf(left) - hoursOf(minutes)).toFixed(1)
  return `总共${minus2hour(Number(totalTime))}小时，累计占用${cumulative0ccupancy}小时，剩余${remainingTime}小时`
}

const expireTimeStr = (times: unknown) => {
  const { expireTime } = recordIn<Partial<LeaveTime>>(times) ?? {}
  return expireTime ? `(${expireTime}前可用)` : ''
}

/** Only sick and annual leave show a balance, and only if the company keeps one for the current user. */
function dealCurrentHoliday(leaveType: unknown): boolean {
  const kept = listIn<LeaveBalance>(GlobalCache.holidayList).find(({ type }) => String(type) === String(leaveType))
  return [1, 3].includes(Number(leaveType)) && kept?.balanceAllowed === true && kept.balanceGrantingMethod !== 5
}

export function leaveBalance(filled: Filled) {
  const { leaveTimes, hour } = filled.value
  return (
    <Late
      load={then => GlobalCache.holidayList?.length || approvalServices.ListByCurrentUser(then)}
      render={() =>
        dealCurrentHoliday(filled.entry.title) && (
          <DetailRow
            title={<Text>{leaveName(filled)}余额</Text>}
            text={balance(leaveTimes, hour) + expireTimeStr(leaveTimes)}
          />
        )
      }
    />
  )
}

export const overtimeBalance = ({ value: { daysOffSet, overTimes, hour } }: Filled) => (
  <DetailRow title={`${overtimeSources[String(daysOffSet)] ?? '上月'}加班时间`} text={balance(overTimes, hour)} />
)
