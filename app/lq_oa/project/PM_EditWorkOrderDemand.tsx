/*
 * Adapts the full plan form to editing a demand, requesting the plan only with an id and a stage,
 * and the versions only with a product.
 */
import { FullPlanForm } from '../demand/shared/forms/FullPlanForm'
import type { PlanLoads } from '../demand/shared/forms/PlanForm'
import { planDetails } from '../demand/shared/records'

export default class PM_EditWorkOrderDemand extends FullPlanForm<'PM_EditWorkOrderDemand'> {
  override assignsPeople = false

  override title() {
    return '编辑需求'
  }

  override loads(): PlanLoads {
    const { id, planStage, productId } = this.params
    return {
      plan: id && planStage ? planDetails(id, { planStage }) : undefined,
      versions: !!productId && { productId },
    }
  }

  override rows() {
    // A row can be falsy when it is hidden, so it is tested before its kind is read.
    return super.rows().map(row => (row && row.as === 'files' ? { ...row, ifAllowed: true } : row))
  }
}
