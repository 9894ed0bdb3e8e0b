import { PlanActionPage, progressEntry, remarkRow } from '../shared/actions/PlanActionPage'
import { getStartProgress, startingProgress } from '../shared/actions/planRequests'

export default class UpdateDemandProgressPage extends PlanActionPage<'UpdateDemandProgressPage'> {
  override settings() {
    return {
      title: '上报需求进度',
      initial: startingProgress(this.plan.progress),
      sections: [progressEntry('当前需求进展'), remarkRow()],
      request: getStartProgress,
    }
  }
}
