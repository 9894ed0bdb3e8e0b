import { type Button, FormPage } from '../../components/form/FormPage'
import type { Rows } from '../../components/form/FormRows'
import { decimal } from '../../core/text/formats'
import type { Amount, TravelLine } from '../form/types'
import { costs, newLine, numberAfter, subtotal, travelLine } from './travelLines'

const withNumbers = (line: TravelLine, change: (number: Amount) => Amount): TravelLine => ({
  ...line,
  ...Object.fromEntries(costs.map(([cost]) => [cost, change(line[cost])])),
  ts: change(line.ts),
})

const number = { as: 'text', keyboard: 'numeric', take: decimal, lines: true } as const

/** Fills in one line of a travel claim and hands it back to the form. */
export default class TravelReimbursementInputComponent extends FormPage<
  'TravelReimbursementInputComponent',
  TravelLine
> {
  override white = true

  /** A number of 0 is one that was never entered, so its field is empty. */
  override initialValues() {
    const { type = newLine, dataDic } = this.params
    const line = type !== newLine && dataDic ? dataDic : { ...travelLine({}, numberAfter(dataDic)), xj: 0 }
    return withNumbers(line, number => number || '')
  }

  override put(part: Partial<TravelLine>) {
    const isCost = costs.some(([cost]) => cost in part)
    super.put(isCost ? { ...part, xj: subtotal({ ...this.values, ...part }) } : part)
  }

  private save = () => {
    const { type = newLine, callback } = this.params
    const { dateTime, qqdd, ts } = this.values
    if (!dateTime) return this.showToast('请填写日期')
    if (!qqdd) return this.showToast('请填写起止地点')
    if (ts === '') return this.showToast('请填写天数')
    callback?.(
      type,
      withNumbers(this.values, number => (Number(number) ? number : 0)),
    )
    this.leave()
  }

  override title() {
    return '填写报销单'
  }

  override rows(): Rows<TravelLine> {
    return [
      { as: 'date', mode: 'datetime', field: 'dateTime', label: '日期', star: true },
      { as: 'text', field: 'qqdd', label: '起止地址', star: true, lines: true, placeholder: '请输入地址' },
      { ...number, field: 'ts', label: '天数', star: true, placeholder: '请输入天数' },
      ...costs.map(([field, , label]) => ({ ...number, field, label, placeholder: '请输入金额' })),
      { as: 'info', label: '小计', value: this.values.xj },
    ]
  }

  override buttons(): Button[] {
    return [['保存', this.save]]
  }
}
