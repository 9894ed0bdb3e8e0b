import type { PlanActionSettings } from '../../demand/shared/actions/PlanActionPage'
import { getStartProgress, startingProgress } from '../../demand/shared/actions/planRequests'
import { MilestonePage } from './MilestonePage'

/** Reports the milestone that a started stage has reached. */
export default class PM_UpdateDemandProgressPage extends MilestonePage<'PM_UpdateDemandProgressPage'> {
  override stageSettings(stage: string): PlanActionSettings {
    return {
      title: `上报${stage}进度`,
      name: { section: false },
      initial: startingProgress(this.plan.progress),
      sections: [this.progressSection({ progress: `${stage}进度`, finish: '实际完成时间' })],
      request: getStartProgress,
    }
  }

  protected override handOver(openForm: () => void) {
    this.refreshLists()
    openForm()
  }
}
