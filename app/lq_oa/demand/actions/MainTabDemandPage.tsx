import { PlanActionPage } from '../shared/actions/PlanActionPage'
import { demandDays, getEditPlan } from '../shared/actions/planRequests'
import { TimeChangePage, type TimeTabProps, timeChange } from '../shared/actions/TimeChangePage'

class UpdateDateDemandPage extends PlanActionPage<never, TimeTabProps> {
  override settings() {
    return { initial: demandDays(this.plan), sections: timeChange('需求计划时间'), request: getEditPlan }
  }
}

export default class MainTabDemandPage extends TimeChangePage<'MainTabDemandPage'> {
  override title = '变更需求时间'
  override TimeTab = UpdateDateDemandPage
}
