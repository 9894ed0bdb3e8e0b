import { type BalanceTimes, ControlType, overtimeSources } from '../../approval/shared/controls'
import { approvalServices, type DefaultHours, type How } from '../../core/api/approvalServices'
import type { Asker } from '../../core/api/ask'
import dayjs from '../../core/text/dayjs'
import { minus2hour } from '../../core/text/formats'
import { getleaves } from '../../core/text/statuses'
import type { ApprovalFormControl, ControlSettings } from '../form/types'

/** The rules of leave, going out, overtime and compensatory leave. All durations are minutes. */

export const isPeriod = (controlType: number) =>
  controlType >= ControlType.leave && controlType <= ControlType.compensatoryLeave

/** Compensatory leave has no types to pick. The copy of an application without one has a label or no title. */
export const lacksType = ({ controlType, title }: ApprovalFormControl) =>
  controlType !== ControlType.compensatoryLeave && Number.isNaN(Number.parseInt(String(title), 10))

export const endsTooEarly = '结束时间不能早于开始时间'

export const endsBeforeStart = ({ startDate, endDate }: ApprovalFormControl) =>
  !!startDate && !!endDate && dayjs(endDate).isBefore(startDate, 'minute')

/** The user's leave type that a control draws on. */
export function leaveTypeOf({ controlType, title, controlValue }: ApprovalFormControl) {
  // Compensatory leave is found by its label: the title 1 that a copy brings along is no leave type.
  const code = controlType === ControlType.compensatoryLeave ? undefined : Number(title)
  return getleaves({ formsSet: [{ controlType, title: code, controlValue }] }) || undefined
}

const naturalTime = 2

/** Some leave counts every minute of its period, working time or not. */
export const naturalMinutes = (control: ApprovalFormControl) =>
  control.controlType === ControlType.leave && Number(leaveTypeOf(control)?.accountingMethod) === naturalTime
    ? dayjs(control.endDate).diff(control.startDate, 'minute')
    : undefined

/** Overtime within the limits of the process; without limits of its own, from one hour to a working day. */
export function overtimeMinutes({ times, dayType }: DefaultHours, settings: ControlSettings) {
  const { isMinute, minute, isMaxMinutes, maxMinutes } = settings
  const worked = Number(times) || 0
  const most = isMaxMinutes ? Number(maxMinutes ?? worked) : 450
  let minutes = Math.min(worked, most)
  if (isMinute && worked < Number(minute)) minutes = 0
  if (!isMinute && worked < 60) minutes = 60
  return Number(dayType) === 1 ? Math.floor(minutes / 60) * 60 : minutes
}

export const endsTooLate = '选择的日期需要同一天'

/** Overtime may run into the next day, but no further. */
export const isTooLong = ({ controlType, startDate, endDate }: ApprovalFormControl) =>
  controlType === ControlType.overtime && dayjs(endDate).isAfter(dayjs(startDate).add(1, 'day'), 'day')

/** Requests the duration of a control's period. The control is without one until the newest response has come. */
export function requestDuration(page: Asker, control: ApprovalFormControl, onDuration: () => void, how: How) {
  const { controlType, controlValue, startDate = '', endDate = '' } = control
  Object.assign(control, { hour: undefined, isDurationDue: true })
  const take = (minutes: unknown) => {
    Object.assign(control, { hour: Number(minutes) || 0, isDurationDue: false })
    onDuration()
  }
  if (controlType === ControlType.overtime)
    approvalServices.GetlanqueDefaultHours(
      startDate,
      endDate,
      hours => take(hours && overtimeMinutes(hours, controlValue)),
      page,
      how,
    )
  else approvalServices.getworkinghours(startDate, endDate, take, page, how)
}

/** The control cannot be sent before its duration has been requested once more. */
export const lacksDuration = (control: ApprovalFormControl) =>
  !!control.isDurationDue && naturalMinutes(control) === undefined

export const leaveBalanceText = (name: string, { remainingTime, expireTime }: BalanceTimes) =>
  `${name}(您剩余请假时长:${minus2hour(remainingTime)}小时${expireTime ? `,在${expireTime}前可用` : ''})`

/** The used hours are worked out from the rounded ones, so that the line adds up. */
export function overtimeBalanceText(daysOffSet: unknown, { totalTime, remainingTime }: BalanceTimes) {
  const total = minus2hour(totalTime)
  const left = Number(minus2hour(remainingTime))
  const used = left ? (Number(total) - left).toFixed(1) : total
  const source = overtimeSources[String(daysOffSet)]
  return `调休(${source ? `您${source}的加班时间:` : ''}总共${total}小时,累计占用:${used}小时,剩余:${left ? left.toFixed(1) : 0}小时)`
}
