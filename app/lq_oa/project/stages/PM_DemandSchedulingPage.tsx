import { type PlanActionSettings, plannedPeriod } from '../../demand/shared/actions/PlanActionPage'
import { demandDays, getDemandPlanScheduling } from '../../demand/shared/actions/planRequests'
import { StagePage } from './StagePage'

/** Gives a stage its planned start and end. */
export default class PM_DemandSchedulingPage extends StagePage<'PM_DemandSchedulingPage'> {
  override stageSettings(stage: string): PlanActionSettings {
    return {
      title: `${stage}排期`,
      name: { label: this.nameLabel },
      initial: demandDays(this.plan),
      sections: [plannedPeriod('计划时间')],
      request: getDemandPlanScheduling,
    }
  }
}
