import { FullPlanForm } from '../shared/forms/FullPlanForm'
import type { PlanLoads } from '../shared/forms/PlanForm'
import { planDetails } from '../shared/records'

export default class DemandDetailEditPage extends FullPlanForm<'DemandDetailEditPage'> {
  override assignsPeople = true

  override title() {
    return this.params.id ? '编辑需求' : '新增需求'
  }

  override loads(): PlanLoads {
    const { id, dataDic } = this.params
    return { plan: id ? planDetails(id) : undefined, versions: { productId: dataDic?.productId } }
  }
}
