import { type Button, FormPage } from '../../components/form/FormPage'
import type { Rows } from '../../components/form/FormRows'
import { save } from '../../core/api/save'
import { dayText, keepTimes } from '../../core/text/formats'
import { boxRow, dayRow } from '../blocks/formRows'

interface Values {
  poseTime: string
  resolveTime: string
  content: string
}

/** Adds a follow-up to a plan, or edits the one in `itemDic`. */
export default class Ev_AddFollowUp extends FormPage<'Ev_AddFollowUp', Values> {
  override initialValues() {
    const { poseTime, resolveTime, content } = this.params.itemDic ?? {}
    return { poseTime: dayText(poseTime), resolveTime: dayText(resolveTime), content: content ?? '' }
  }

  private submit = () => {
    const { dataDic, itemDic } = this.params
    save(this, {
      url: 'AddUpdateDemandFollow',
      check: [...this.blank('poseTime', 'resolveTime'), [!this.values.content, '请输入需求问题描述']],
      body: () => keepTimes({ id: itemDic?.id, demandPlanId: dataDic?.demandPlanId, ...this.values }, itemDic),
      after: ['toast', 'leave', 'callback'],
    })
  }

  override title() {
    return this.params.itemDic ? '编辑跟进' : '新建跟进'
  }

  override rows(): Rows<Values> {
    return [
      { as: 'info', label: '需求名称:', value: this.params.dataDic?.planName },
      dayRow('poseTime', '问题提出日期：'),
      dayRow('resolveTime', '问题解决日期：'),
      boxRow('content', '需求问题描述', true),
    ]
  }

  override buttons(): Button[] {
    return [['保存', this.submit]]
  }
}
