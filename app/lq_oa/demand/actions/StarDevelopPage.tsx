import { PlanActionPage, progressEntry, remarkRow, startPeriod } from '../shared/actions/PlanActionPage'
import { developDays, getStartDevelop } from '../shared/actions/planRequests'

export default class StarDevelopPage extends PlanActionPage<'StarDevelopPage'> {
  override settings() {
    return {
      title: '启动开发',
      initial: developDays(this.plan),
      sections: [startPeriod('开发时间', '计划完成'), progressEntry('当前开发进展'), remarkRow()],
      request: getStartDevelop,
    }
  }
}
