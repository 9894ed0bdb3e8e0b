import { PlanActionPage, progressEntry, remarkRow } from '../shared/PlanActionPage'
import { getStartDevelopProgress, startingProgress } from '../shared/planRequests'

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
