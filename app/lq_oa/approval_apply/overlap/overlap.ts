import { ControlType } from '../../approval/shared/controls'
import { type Ask, type Asker, ask } from '../../core/api/ask'
import { ApprovalStatus } from '../../core/approvalForm'
import { emit } from '../../core/events'
import { GlobalCache } from '../../core/globalCache'
import { listIn } from '../../core/text/json'
import type { Coded } from '../../core/types'
import { isPeriod } from '../blocks/periods'
import type { ApprovalFormControl } from '../form/types'

/** One of the user's applications whose period overlaps the one in the form. */
export interface OverlappingApplication {
  id?: string | number
  approvalStatus?: Coded | null
  controlType?: Coded | null
  startDate?: string
  endDate?: string
  createTime?: string
}

/** The control whose period counts: the first one that is about attendance. */
export const periodControl = (controls: ApprovalFormControl[]) =>
  controls.find(({ controlType }) => controlType >= ControlType.leave && controlType <= ControlType.abnormalElimination)

const isOneOf = (coded: Coded | null | undefined, ...codes: number[]) =>
  codes.some(code => String(code) === String(coded?.value))

/** The applications that block a period: all in process or agreed, but none unless a leave is among them. */
export function blocking(controlType: number, overlapping: OverlappingApplication[]) {
  const standing = overlapping.filter(({ approvalStatus }) =>
    isOneOf(approvalStatus, ApprovalStatus.inProcess, ApprovalStatus.agreed),
  )
  const hasLeave = standing.some(other => isOneOf(other.controlType, ControlType.leave, ControlType.compensatoryLeave))
  return isPeriod(controlType) && hasLeave ? standing : []
}

/** Requests what overlaps a control's period, and emits to its form whether it is blocked. */
export function checkOverlap(
  page: Asker,
  control: ApprovalFormControl | undefined,
  onList: (list: OverlappingApplication[]) => void,
  how: Pick<Ask, 'overlay' | 'onNetworkError'>,
) {
  if (!control?.startDate || !control.endDate) return
  ask(page, {
    url: 'ApprovalPeriodTimeDetail',
    body: { startTime: control.startDate, endTime: control.endDate, userId: GlobalCache.userInfo?.userId },
    quiet: true,
    ...how,
    onSuccess(data) {
      const list = blocking(control.controlType, listIn(data))
      onList(list)
      emit('approvalPostBtnDisble', { control, isBlocked: list.length > 0 })
    },
  })
}
