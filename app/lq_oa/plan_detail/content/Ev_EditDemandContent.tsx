import type { Button } from '../../components/form/FormPage'
import type { Rows } from '../../components/form/FormRows'
import { demandText } from '../../core/text/statuses'
import { PriorityBadge } from '../../demand/shared/badges'
import { PlanForm, type PlanLoads } from '../../demand/shared/forms/PlanForm'
import { emptyPlan, type PlanValues, planTypeNameList, planValuesOf } from '../../demand/shared/forms/planValues'
import { type DemandPlanDetail, planDetails } from '../../demand/shared/records'
import { isDemandStage, stageOf } from '../../project/shared/stages'
import { type StageValues, stageFields, stageValuesOf } from './stageFields'

type Values = PlanValues & StageValues

/** Edits the fields that every plan has and those of its stage. */
export default class Ev_EditDemandContent extends PlanForm<'Ev_EditDemandContent', Values> {
  override showsUnfilled = false
  override loadsListsQuietly = true

  override initialValues(): Values {
    return { ...emptyPlan, ...stageValuesOf({}) }
  }

  override loads(): PlanLoads {
    const { id, planStage, productId } = this.params
    return { plan: planDetails(id, { planStage }), versions: !!productId && { productId } }
  }

  override fill(plan: DemandPlanDetail): Values {
    return { ...planValuesOf(plan), ...stageValuesOf(plan) }
  }

  private get stage() {
    return Number(this.params.planStage) || stageOf(this.values.plan)
  }

  private get priority() {
    return this.values.priority?.value ?? '0'
  }

  private submit = () => {
    const { planName, planTypeName = '' } = this.values
    const { check = [], body } = stageFields(this.stage, this.values)
    this.savePlan({
      url: 'EditDemandPlan',
      check: [
        [!planName, '需求名称为空'],
        // Tasks are made without a type, and their form has no row for one.
        [isDemandStage(this.stage) && !planTypeNameList.includes(planTypeName), '请选择需求类型'],
        ...check,
      ],
      keys: ['planName', 'planType', 'productId', 'moduleId', 'versionId', 'fileList'],
      extra: { id: this.params.id, priority: this.priority, ...body },
      after: ['toast', 'leave', 'callback', ['refresh_demand_detail', null], ['refresh_demandMain_list', {}]],
    })
  }

  override title() {
    return `编辑${demandText(this.stage)}`
  }

  override rows(): Rows<Values> {
    const { type, product, module, priority, version } = this.choiceRows(':')
    return [
      isDemandStage(this.stage) && type,
      product,
      module,
      { ...priority, display: <PriorityBadge priority={this.priority} /> },
      version,
      ...stageFields(this.stage, this.values).rows,
      { as: 'files', field: 'dataList', label: '附件:', arrow: type.arrow },
    ]
  }

  override buttons(): Button[] {
    return [['保存', this.submit]]
  }
}
