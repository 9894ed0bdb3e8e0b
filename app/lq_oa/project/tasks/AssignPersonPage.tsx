import { type Button, FormPage } from '../../components/form/FormPage'
import type { Rows } from '../../components/form/FormRows'
import { save } from '../../core/api/save'
import { choices } from '../../core/host/pick'
import type { Id, Named } from '../../core/types'
import { type Leads, leadCheck, leadRows, leadsOf, userListOf } from '../../demand/shared/forms/leads'
import { orderSavedSteps } from '../stages/StagePage'

interface Values extends Leads {
  planFinishTime: string
  /** The plan's; its versions are offered. */
  product: { id?: Id }
  version?: Named
}

/** Assigns a finished demand to leads for development, design and test. */
export default class AssignPersonPage extends FormPage<'AssignPersonPage', Values> {
  override initialValues(): Values {
    return { ...leadsOf(), planFinishTime: '', product: { id: this.params.itemDic?.productId } }
  }

  private planAssign = () => {
    const { planFinishTime, version } = this.values
    save(this, {
      url: 'PlanAssign',
      check: [leadCheck(this.values), ...this.blank('planFinishTime')],
      body: () => ({
        id: this.params.itemDic?.id,
        userList: userListOf(this.values),
        planFinishTime,
        versionId: version?.id,
      }),
      after: orderSavedSteps,
    })
  }

  override title() {
    return '指派工单负责人'
  }

  override rows(): Rows<Values> {
    const { planName, productId, productName } = this.params.itemDic ?? {}
    return [
      { as: 'info', label: '需求名称', value: planName },
      ...leadRows<Values>(),
      { as: 'date', field: 'planFinishTime', label: '计划完成时间', placeholder: '请选择时间', star: true },
      {
        as: 'choice',
        field: 'version',
        label: '版本号',
        placeholder: '请选择版本',
        from: choices.version,
        by: 'search',
        title: '所属版本',
        addVersion: { productId, productName },
      },
    ]
  }

  override buttons(): Button[] {
    return [['确定', this.planAssign]]
  }
}
