import { PlanActionPage, plannedPeriod } from '../shared/actions/PlanActionPage'
import { demandDays, getDemandPlanScheduling } from '../shared/actions/planRequests'

export default class DemandSchedulingPage extends PlanActionPage<'DemandSchedulingPage'> {
  override settings() {
    return {
      title: '需求排期',
      initial: demandDays(this.plan),
      sections: [plannedPeriod('需求计划时间')],
      request: getDemandPlanScheduling,
    }
  }
}
