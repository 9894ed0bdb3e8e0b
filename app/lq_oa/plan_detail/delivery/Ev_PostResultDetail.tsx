import type { Info } from '../../components/list/InfoRows'
import type { DemandPlanDetail } from '../../demand/shared/records'
import { DeliveryPage } from '../blocks/DeliveryPage'
import { dayOf } from '../blocks/facts'

/** The delivery result of a demand or a design, to be read. */
export default class Ev_PostResultDetail extends DeliveryPage<'Ev_PostResultDetail'> {
  readonly title = '交付结果'

  override rows(plan: DemandPlanDetail): Info[] {
    return [
      ['需求名称:', plan.planName],
      ['原型下发日期:', dayOf(plan.rpIssueTime)],
      ['实际交付日期:', dayOf(plan.handOverTime)],
      ['提前/延期日期:', plan.handOverDelayedName?.name],
    ]
  }
}
