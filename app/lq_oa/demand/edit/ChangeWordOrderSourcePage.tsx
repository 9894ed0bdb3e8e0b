import { type Button, FormPage } from '../../components/form/FormPage'
import type { Rows } from '../../components/form/FormRows'
import { save } from '../../core/api/save'
import { choices } from '../../core/host/pick'
import type { Listed } from '../shared/forms/planValues'

interface Values {
  order?: Listed
  reason: string
}

/** Links a plan to another work order. */
export default class ChangeWordOrderSourcePage extends FormPage<'ChangeWordOrderSourcePage', Values> {
  override initialValues(): Values {
    return { reason: '' }
  }

  override title() {
    return '变更来源工单'
  }

  private submit = () => {
    const { order, reason } = this.values
    save(this, {
      url: 'EditDemandPlanRelationOrder',
      check: [[!order, '请选择关联工单']],
      body: () => ({ id: this.params.id, demandOrderChangeDesc: reason, demandOrderId: order?.id }),
      // The source page's callback closes that page, so this one must have closed before.
      after: ['toast', 'leave', 'callback', ['refresh_workOrder_list', {}], ['refresh_demandMain_list', {}]],
    })
  }

  override rows(): Rows<Values> {
    return [
      { as: 'choice', field: 'order', label: '变更工单:', star: true, from: choices.order, early: true },
      { as: 'text', field: 'reason', label: '变更原因:', lines: 'box', placeholder: '请输入变更原因' },
    ]
  }

  override buttons(): Button[] {
    return [['保存', this.submit]]
  }
}
