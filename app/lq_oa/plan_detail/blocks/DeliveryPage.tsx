import type { Info } from '../../components/list/InfoRows'
import { RecordPage } from '../../components/page/RecordPage'
import type { RouteName } from '../../core/navigation/routes'
import { type DemandPlanDetail, planDetails } from '../../demand/shared/records'
import type { StageParams } from '../records'
import { Facts, FactsView } from './facts'

/** The delivery of a plan, read-only for those who may not edit it. It loads the plan again. */
export abstract class DeliveryPage<R extends RouteName> extends RecordPage<R, DemandPlanDetail> {
  abstract readonly title: string
  abstract rows(plan: DemandPlanDetail): (Info | false)[]

  override source() {
    const { id, itemDic } = this.params as Partial<StageParams>
    return id && itemDic ? planDetails(id, { PlanStage: itemDic.planStageName?.value }) : undefined
  }

  override renderHeader() {
    return this.bar(this.title)
  }

  override renderRecord(plan: DemandPlanDetail) {
    return (
      <FactsView>
        <Facts rows={this.rows(plan)} />
      </FactsView>
    )
  }
}
