import { type Button, FormPage } from '../../components/form/FormPage'
import type { Rows } from '../../components/form/FormRows'
import { save } from '../../core/api/save'
import { dayText, keepTimes } from '../../core/text/formats'
import { dayRow } from '../blocks/formRows'
import { chosenOption } from '../chosenOption'
import { deliveryStates, type HandOverResult } from '../records'

/** The project principal enters the delivery result. Early or late is chosen, not calculated from the dates. */
export default class Ev_AddPostResult extends FormPage<'Ev_AddPostResult', HandOverResult> {
  override initialValues() {
    const { rpIssueTime, handOverTime, handOverDelayedName } = this.params.dataDic ?? {}
    return {
      rpIssueTime: dayText(rpIssueTime),
      handOverTime: dayText(handOverTime),
      handOverDelayed: chosenOption(deliveryStates, handOverDelayedName) ?? 0,
    }
  }

  private submit = () =>
    save(this, {
      url: 'DemandHandOver',
      check: this.blank('rpIssueTime', 'handOverTime'),
      body: () => keepTimes({ demandPlanId: this.params.dataDic?.demandPlanId, ...this.values }, this.params.dataDic),
      after: ['toast', 'leave', 'callback'],
    })

  override title() {
    return '交付结果'
  }

  override rows(): Rows<HandOverResult> {
    return [
      { as: 'info', label: '需求名称:', value: this.params.dataDic?.planName },
      dayRow('rpIssueTime', '原型下发日期：'),
      dayRow('handOverTime', '实际交付日期：'),
      { as: 'radio', field: 'handOverDelayed', label: '提前/延期日期:', star: true, options: deliveryStates },
    ]
  }

  override buttons(): Button[] {
    return [['保存', this.submit]]
  }
}
