import type { Button } from '../../components/form/FormPage'
import type { Rows } from '../../components/form/FormRows'
import { SameTimeDemandView } from '../../components/form/SameTimeDemandView'
import { fileIdList } from '../../core/text/formats'
import {
  datesSection,
  filesSection,
  heading,
  nameRow,
  PlanForm,
  type PlanLoads,
  textSection,
} from '../shared/forms/PlanForm'
import { datedPlanKeys, emptyPlan, type PlanValues } from '../shared/forms/planValues'

/** Edits a plan that was added to a work order and still has the status 待规划. */
export default class EditWorkOrderDemand extends PlanForm<'EditWorkOrderDemand'> {
  override initialValues() {
    return emptyPlan
  }

  override title() {
    return '编辑工单需求'
  }

  override loads(): PlanLoads {
    const { id } = this.params
    return id ? { plan: { url: 'GetWaitingDemandPlanInfo', body: { id } }, orders: true } : {}
  }

  private submit = () => {
    const { startDate, endDate, dataList } = this.values
    this.savePlan({
      url: 'EditWaitingDemandPlan',
      required: ['planName', 'planType', 'productId', 'moduleId', 'demandOrderId', 'priority', 'describe'],
      check: [
        [!startDate, '请选择计划开始'],
        [!endDate, '请选择计划完成'],
        [endDate < startDate, '计划完成时间不能早于计划开始时间'],
      ],
      keys: [...datedPlanKeys, 'demandOrderId'],
      // Unlike the others, this path also takes an empty list of files.
      extra: { id: this.params.id ?? '', fileList: fileIdList(dataList) },
      after: ['toast', 'leave', 'callback'],
    })
  }

  override rows(): Rows<PlanValues> {
    const { type, product, module, priority, order } = this.choiceRows()
    const { startDate, endDate } = this.values
    return [
      heading('需求信息'),
      nameRow,
      type,
      product,
      module,
      priority,
      ...textSection('desc', '需求描述', '请输入需求描述'),
      ...filesSection(),
      { as: 'gap' },
      ...datesSection('需求计划时间', '计划完成'),
      { as: 'own', render: () => <SameTimeDemandView startTime={startDate} endTime={endDate} /> },
      order,
    ]
  }

  override buttons(): Button[] {
    return [
      ['取消', () => this.leave(), 'grey'],
      ['确定', this.submit],
    ]
  }
}
