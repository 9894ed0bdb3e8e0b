import { PlanActionPage } from '../../demand/shared/actions/PlanActionPage'
import { demandDays, getEditPlan } from '../../demand/shared/actions/planRequests'
import { TimeChangePage, type TimeTabProps, timeChange } from '../../demand/shared/actions/TimeChangePage'
import { rowStageOf, stageWord } from '../shared/stages'
import { savedSteps } from './StagePage'

class ChangePlanTimeForm extends PlanActionPage<never, TimeTabProps> {
  override settings() {
    const planStage = rowStageOf(this.plan)
    return {
      name: { label: '任务名称' },
      initial: demandDays(this.plan),
      sections: timeChange(`${stageWord(planStage)}计划时间`),
      request: getEditPlan,
      planStage,
      after: savedSteps,
    }
  }
}

export default class PM_MainTabDemandPage extends TimeChangePage<'PM_MainTabDemandPage'> {
  override title = '变更时间'
  override TimeTab = ChangePlanTimeForm
}
