import { RecordPage } from '../../components/page/RecordPage'
import { wrapStr } from '../../core/text/formats'
import { HtmlRow } from '../shared/details/detailParts'
import { PlanDetailView } from '../shared/details/PlanDetailView'
import { type DemandPlanDetail, planDetails } from '../shared/records'
import { DemandProgressView } from './DemandProgressView'

/** One plan of the pool, read-only. */
export default class DemandDetailPage extends RecordPage<'DemandDetailPage', DemandPlanDetail> {
  override source() {
    const { id } = this.params
    return id ? planDetails(id) : undefined
  }

  override renderHeader() {
    return this.bar('需求详情')
  }

  override renderRecord(plan: DemandPlanDetail) {
    return (
      <PlanDetailView
        plan={plan}
        description={<HtmlRow html={plan.describe} title="需求内容" />}
        progress={<DemandProgressView itemDic={plan} />}
        recordText={wrapStr}
      />
    )
  }
}
