import { type Button, FormPage } from '../../components/form/FormPage'
import type { Rows } from '../../components/form/FormRows'
import { save } from '../../core/api/save'
import { orderSavedSteps } from '../stages/StagePage'
import { type Owned, ownerId, ownerRow, signedInOwner } from './owner'

interface Values extends Owned {
  remark: string
}

/** Assigns a plan or task to another person in charge. If nobody is picked, the service decides. */
export default class TaskPersonAssign extends FormPage<'TaskPersonAssign', Values> {
  override initialValues(): Values {
    return { ...signedInOwner(), remark: '' }
  }

  private send = () => {
    const { demandName: planName, demandPlanId } = this.params
    save(this, {
      url: 'ChangeDemandUser',
      body: () => ({ planName, demandPlanId, userId: ownerId(this.values), why: this.values.remark }),
      after: orderSavedSteps,
    })
  }

  override title() {
    return '负责人指派'
  }

  override rows(): Rows<Values> {
    return [
      { as: 'info', label: '任务名称', value: this.params.demandName },
      ownerRow<Values>(true),
      { as: 'text', field: 'remark', label: '备注', placeholder: '请输入', lines: true },
    ]
  }

  override buttons(): Button[] {
    return [
      ['取消', () => this.leave(), 'line'],
      ['保存', this.send],
    ]
  }
}
