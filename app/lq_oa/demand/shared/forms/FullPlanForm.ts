import type { Button } from '../../../components/form/FormPage'
import type { Rows } from '../../../components/form/FormRows'
import type { RouteName } from '../../../core/navigation/routes'
import type { EditParams } from '../records'
import { filesSection, heading, nameRow, PlanForm, textSection } from './PlanForm'
import { emptyPlan, type PlanValues } from './planValues'

type Values = PlanValues & { hasPickedDevelopers?: boolean }

/** Edits all fields of a plan, in the pool and in project management. */
export abstract class FullPlanForm<R extends RouteName> extends PlanForm<R, Values> {
  /** The person in charge can be changed, and developers are required. When false, these are sent only once picked. */
  abstract readonly assignsPeople: boolean

  override initialValues(): Values {
    return emptyPlan
  }

  private submit = () => {
    const { assignsPeople } = this
    const developers = (isWanted?: boolean) => (isWanted ? (['userIdList'] as const) : [])
    this.savePlan({
      url: 'EditDemandPlan',
      required: [
        'planName',
        'describe',
        'planType',
        'productId',
        'moduleId',
        'priority',
        'userId',
        ...developers(assignsPeople),
      ],
      keys: [
        'planName',
        'describe',
        'remark',
        'planType',
        'productId',
        'moduleId',
        'priority',
        'versionId',
        'userId',
        ...developers(assignsPeople || this.values.hasPickedDevelopers),
        'fileList',
      ],
      extra: { id: (this.params as EditParams).id ?? '' },
      after: ['toast', 'leave', 'callback', ['refresh_demandMain_list', {}]],
    })
  }

  override rows(): Rows<Values> {
    const { type, product, module, priority, version } = this.choiceRows()
    const people = { as: 'people', placeholder: '', arrow: type.arrow } as const
    return [
      heading('需求内容'),
      nameRow,
      { as: 'text', field: 'desc', label: '需求描述', lines: true, placeholder: '请输入需求描述' },
      heading('基本信息'),
      type,
      product,
      module,
      priority,
      { ...people, field: 'fzrDic', label: '负责人', channel: 'DemandBaseMsgFzr', disabled: !this.assignsPeople },
      {
        ...people,
        field: 'developList',
        label: '开发人员',
        channel: 'DemandBaseMsgDevelop',
        many: true,
        onChange: () => this.put({ hasPickedDevelopers: true }),
      },
      version,
      ...filesSection(),
      ...textSection('remark', '备注', '请输入备注'),
    ]
  }

  override buttons(): Button[] {
    return [['提交', this.submit]]
  }
}
