import type { Button } from '../../components/form/FormPage'
import type { Rows } from '../../components/form/FormRows'
import { datesSection, filesSection, nameRow, PlanForm, type PlanLoads, textSection } from '../shared/forms/PlanForm'
import { datedPlanKeys, emptyPlan, type PlanValues } from '../shared/forms/planValues'
import { OwnDemandStatus, planDetails } from '../shared/records'

/** A new demand of the user, or a draft to go on with. It is saved as a draft or submitted. */
export default class AddNewDemandPage extends PlanForm<'AddNewDemandPage'> {
  override initialValues() {
    return emptyPlan
  }

  override title() {
    return this.params.id ? '编辑需求' : '新增需求'
  }

  override loads(): PlanLoads {
    const { id } = this.params
    return id ? { plan: planDetails(id) } : {}
  }

  private getAddMeDemandPlan(planStatus: number) {
    const { id } = this.params
    const { startDate, endDate } = this.values
    const isSubmit = planStatus === OwnDemandStatus.submitted
    // An edited draft stays on screen: whatever is typed next is saved under its id.
    const goOn = () => this.startFrom(this.params.id ? this.values : emptyPlan)
    this.savePlan({
      url: id ? 'EditMeDemandPlan' : 'AddMeDemandPlan',
      required: ['planName', 'planType', 'productId', 'priority', 'describe'],
      check: [
        [isSubmit && !startDate, '请选择开始时间'],
        [isSubmit && !endDate, '请选择结束时间'],
        [startDate && endDate && endDate < startDate, '结束时间不能早于开始时间'],
      ],
      keys: [...datedPlanKeys, 'fileList'],
      extra: { planStatus, id: id || undefined },
      after: isSubmit ? ['toast', 'leave', 'callback', ['refresh_demandMain_list', {}]] : ['toast', goOn, 'callback'],
    })
  }

  override rows(): Rows<PlanValues> {
    const { type, product, module, priority } = this.choiceRows()
    return [
      nameRow,
      type,
      product,
      module,
      priority,
      ...textSection('desc', '需求描述', '请输入内容'),
      ...filesSection('点击上传附件'),
      ...datesSection('预计时间', '计划结束'),
    ]
  }

  override buttons(): Button[] {
    return [
      ['保存草稿', () => this.getAddMeDemandPlan(OwnDemandStatus.draft), 'line'],
      ['提交', () => this.getAddMeDemandPlan(OwnDemandStatus.submitted)],
    ]
  }
}
