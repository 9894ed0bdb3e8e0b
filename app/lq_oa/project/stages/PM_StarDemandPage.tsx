import { type PlanActionSettings, startPeriod } from '../../demand/shared/actions/PlanActionPage'
import { demandDays, getStartPlan } from '../../demand/shared/actions/planRequests'
import { MilestonePage } from './MilestonePage'

/** Starts a stage with its actual start, which is prefilled with the planned one, and a first progress. */
export default class PM_StarDemandPage extends MilestonePage<'PM_StarDemandPage'> {
  override stageSettings(stage: string): PlanActionSettings {
    return {
      title: `启动${stage}`,
      name: { label: this.nameLabel, section: false },
      initial: demandDays(this.plan),
      sections: [
        startPeriod(`${stage}时间`),
        this.progressSection({ progress: '上报进度', finish: `${stage}实际完成时间` }, true),
      ],
      request: getStartPlan,
    }
  }

  protected override handOver(openForm: () => void) {
    this.callBack()
    this.leave('home')
    // Not `later`: the timer has to outlive this screen.
    setTimeout(openForm, 300)
  }
}
