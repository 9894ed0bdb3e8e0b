import { PlanActionPage } from '../shared/actions/PlanActionPage'
import { developDays, getSchedulingDevelopTime } from '../shared/actions/planRequests'
import { TimeChangePage, type TimeTabProps, timeChange } from '../shared/actions/TimeChangePage'

class UpdateDateDevelopPage extends PlanActionPage<never, TimeTabProps> {
  override settings() {
    return { initial: developDays(this.plan), sections: timeChange('开发计划时间'), request: getSchedulingDevelopTime }
  }
}

export default class MainTabDevelopPage extends TimeChangePage<'MainTabDevelopPage'> {
  override title = '变更开发时间'
  override TimeTab = UpdateDateDevelopPage
}
