import { type Choice, type Entry, entriesOf } from '../../core/host/pick'
import { PlanActionPage, type PlanActionSettings, plannedPeriod } from '../shared/actions/PlanActionPage'
import { getSchedulingDevelop } from '../shared/actions/planRequests'

export default class DevelopmentSchedulingPage extends PlanActionPage<'DevelopmentSchedulingPage'> {
  /** While they haven't arrived, a press on the row requests them again. */
  private versionAllList?: Entry[]

  private versions: Choice = {
    url: 'DemandVersionList',
    body: () => ({ id: this.plan.productId }),
    rows: ({ list }) => list,
  }

  override reload() {
    this.versionAllList = undefined
    entriesOf(this, this.versions, {}, versions => {
      this.versionAllList = versions
      if (!versions.length) this.showToast('数据为空')
      this.forceUpdate()
    })
  }

  override settings(): PlanActionSettings {
    const from = this.versionAllList ? { list: this.versionAllList } : this.versions
    return {
      title: '开发排期',
      sections: [
        plannedPeriod('开发计划时间'),
        {
          as: 'people',
          field: 'developers',
          label: '开发人员',
          section: true,
          many: true,
          channel: 'DevelopmentScheduling',
        },
        { as: 'choice', field: 'version', label: '所属版本', section: true, from },
      ],
      request: getSchedulingDevelop,
    }
  }
}
