import { PlanActionPage, progressEntry, remarkRow, startPeriod } from '../shared/actions/PlanActionPage'
import { demandDays, getStartPlan } from '../shared/actions/planRequests'

export default class StarDemandPage extends PlanActionPage<'StarDemandPage'> {
  override settings() {
    return {
      title: '启动需求',
      initial: demandDays(this.plan),
      sections: [startPeriod('需求时间'), progressEntry('当前需求进展'), remarkRow()],
      request: getStartPlan,
    }
  }
}
