import type { Info } from '../../components/list/InfoRows'
import { dayText } from '../../core/text/formats'
import type { DemandPlanDetail } from '../../demand/shared/records'
import { DeliveryPage } from '../blocks/DeliveryPage'

/** The delivery result of a demand or a design, read-only. */
export default class Ev_PostResultDetail extends DeliveryPage<'Ev_PostResultDetail'> {
  readonly title = '交付结果'

  override rows(plan: DemandPlanDetail): Info[] {
    return [
      ['需求名称:', plan.planName],
      ['原型下发日期:', dayText(plan.rpIssueTime)],
      ['实际交付日期:', dayText(plan.handOverTime)],
      ['提前/延期日期:', plan.handOverDelayedName?.name],
    ]
  }
}
