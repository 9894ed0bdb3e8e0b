import { PlanActionPage, progressEntry, remarkRow } from '../shared/actions/PlanActionPage'
import { getStartDevelopProgress, startingProgress } from '../shared/actions/planRequests'

export default class UpdateDevelopProgressPage extends PlanActionPage<'UpdateDevelopProgressPage'> {
  override settings() {
    return {
      title: '上报开发进度',
      initial: startingProgress(this.plan.developProgress),
      sections: [progressEntry('当前开发进展'), remarkRow()],
      request: getStartDevelopProgress,
    }
  }
}
