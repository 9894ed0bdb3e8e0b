import type { Rows } from '../../components/form/FormRows'
import { choices } from '../../core/host/pick'
import type { Named } from '../../core/types'
import { noPlan, OrderPlanForm, type OrderPlanValues } from '../shared/forms/OrderPlanForm'
import { priorities } from '../shared/records'

interface Values extends OrderPlanValues {
  product?: Named
}

/** A new demand plan under a demand order. */
export default class AddDemandPlanPage extends OrderPlanForm<'AddDemandPlanPage', Values> {
  override initialValues() {
    return noPlan
  }

  override productId() {
    return this.values.product?.id
  }

  override title() {
    return '新增需求计划'
  }

  override rows(): Rows<Values> {
    return [
      { as: 'text', field: 'demandName', label: '需求名称', section: true },
      { as: 'choice', field: 'product', label: '所属产品', section: true, from: choices.product, early: true },
      {
        as: 'period',
        field: 'startDate',
        to: 'endDate',
        label: '需求计划时间',
        section: true,
        captions: ['计划开始', '计划结束'],
        onChange: this.onDates,
      },
      this.samePeriodRow(),
      { as: 'choice', field: 'priority', label: '优先级', section: true, from: { list: priorities } },
    ]
  }
}
