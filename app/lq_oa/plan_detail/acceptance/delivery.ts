import type { Save } from '../../core/api/save'
import { dayText, keepTimes } from '../../core/text/formats'
import type { Id, PickedUser } from '../../core/types'
import type { DemandPlanDelivery, DemandPlanDetail } from '../../demand/shared/records'
import { chosenOption } from '../chosenOption'
import { deliveryStates } from '../records'

export const Delay = { onTime: 0, early: 1, late: 2 } as const

export const resultOptions = [
  [1, '可以交付'],
  [0, '不可以交付'],
] as const

export interface AcceptanceValues {
  acceptTime: string
  acceptStatus?: number
  people: PickedUser[]
  handOverTime: string
  handOverDelayed?: number
  /** Undefined until the user types a number. */
  days?: string
}

/** The body of `HandOverAccept`. */
interface HandOverAcceptance {
  demandPlanId?: Id
  handOverTime: string
  handOverDelayed?: number
  acceptTime: string
  acceptStatus: number | ''
  userIds: Id[]
  /** 0 with "正常". */
  handOverDelayedDays: string | 0
}

export const acceptanceOf = (plan: DemandPlanDelivery = {}): AcceptanceValues => ({
  acceptTime: dayText(plan.acceptTime),
  acceptStatus: chosenOption(resultOptions, plan.acceptStatusName),
  people: plan.testAcceptUserList ?? [],
  handOverTime: dayText(plan.handOverTime),
  handOverDelayed: chosenOption(deliveryStates, plan.handOverDelayedName),
  days: Number(plan.handOverDelayedDays) > 0 ? String(plan.handOverDelayedDays) : undefined,
})

export function handOverAccept(plan: DemandPlanDetail | undefined, values: AcceptanceValues): Omit<Save, 'after'> {
  const { acceptTime, acceptStatus = '', people, handOverTime, handOverDelayed, days } = values
  return {
    url: 'HandOverAccept',
    check: [
      [!acceptTime, '请选择验收日期'],
      [!handOverTime, '请选择实际交付日期'],
      [handOverDelayed === undefined, '请选择提前/延期日期'],
      [handOverDelayed === Delay.early && !days, '请输入提前天数'],
      [handOverDelayed === Delay.late && !days, '请输入延期天数'],
    ],
    body: () => {
      const accepted: HandOverAcceptance = {
        demandPlanId: plan?.demandPlanId,
        handOverTime,
        handOverDelayed,
        acceptTime,
        acceptStatus,
        userIds: people.map(({ id }) => id),
        handOverDelayedDays: handOverDelayed === Delay.onTime ? 0 : (days ?? 0),
      }
      return keepTimes(accepted, plan)
    },
  }
}
