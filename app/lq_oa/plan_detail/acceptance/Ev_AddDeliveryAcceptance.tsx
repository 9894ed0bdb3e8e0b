import { type Button, FormPage } from '../../components/form/FormPage'
import type { Rows } from '../../components/form/FormRows'
import { save } from '../../core/api/save'
import { digits } from '../../core/text/typing'
import { dayRow } from '../blocks/formRows'
import { deliveryStates } from '../records'
import { type AcceptanceValues, acceptanceOf, Delay, handOverAccept, resultOptions } from './delivery'

/** The project's lead records when a development or test task was delivered, and who accepted it. */
export default class Ev_AddDeliveryAcceptance extends FormPage<'Ev_AddDeliveryAcceptance', AcceptanceValues> {
  override initialValues() {
    return acceptanceOf(this.params.dataDic)
  }

  private submit = () =>
    save(this, { ...handOverAccept(this.params.dataDic, this.values), after: ['toast', 'leave', 'callback'] })

  override title() {
    return '交付验收'
  }

  override rows(): Rows<AcceptanceValues> {
    const { handOverDelayed } = this.values
    return [
      { as: 'info', label: '需求名称:', value: this.params.dataDic?.planName },
      { as: 'gap' },
      { as: 'heading', label: '验收' },
      dayRow('acceptTime', '验收日期：'),
      { as: 'radio', field: 'acceptStatus', label: '验收结果:', options: resultOptions },
      { as: 'people', field: 'people', label: '验收人员', placeholder: '请选择验收人员', many: true },
      { as: 'gap' },
      { as: 'heading', label: '交付' },
      dayRow('handOverTime', '实际交付日期：'),
      { as: 'radio', field: 'handOverDelayed', label: '提前/延期日期:', options: deliveryStates, star: true },
      handOverDelayed !== Delay.onTime && {
        as: 'text',
        field: 'days',
        label: handOverDelayed === Delay.early ? '提前天数:' : '延期天数:',
        take: digits(),
        maxLength: 4,
        keyboard: 'number-pad',
        unit: '天',
        star: true,
      },
    ]
  }

  override buttons(): Button[] {
    return [['保存', this.submit]]
  }
}
