import { dayText } from '../../core/text/formats'
import type { PlanActionSettings } from '../../demand/shared/actions/PlanActionPage'
import { getStartProgress, type PlanRequest, startingProgress } from '../../demand/shared/actions/planRequests'
import { MilestonePage } from './MilestonePage'

const report: PlanRequest = (plan, values, planStage) => {
  const request = getStartProgress(plan, values, planStage)
  const isTooEarly = values.demandProgress === 100 && values.finishDate < dayText(plan.actualStartTime)
  return { ...request, check: [...request.check, [isTooEarly, '实际完成时间不能早于时间开始时间']] }
}

/** Reports the milestone that a started stage has reached. */
export default class PM_UpdateDemandProgressPage extends MilestonePage<'PM_UpdateDemandProgressPage'> {
  override stageSettings(stage: string): PlanActionSettings {
    return {
      title: `上报${stage}进度`,
      name: { section: false },
      initial: startingProgress(this.plan.progress),
      sections: [this.progressSection({ progress: `${stage}进度`, finish: '实际完成时间' })],
      request: report,
    }
  }

  protected override handOver(openForm: () => void) {
    this.refreshLists()
    openForm()
  }
}
