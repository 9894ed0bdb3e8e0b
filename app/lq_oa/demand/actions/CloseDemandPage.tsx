import { PlanActionPage, remarkRow } from '../shared/actions/PlanActionPage'
import { getClosePlan } from '../shared/actions/planRequests'

export default class CloseDemandPage extends PlanActionPage<'CloseDemandPage'> {
  override settings() {
    return {
      title: '关闭需求',
      sections: [remarkRow('关闭原因', '请输入关闭的原因')],
      request: getClosePlan,
    }
  }
}
