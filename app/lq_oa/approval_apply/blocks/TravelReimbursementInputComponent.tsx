import { ScrollView, StyleSheet } from 'react-native'
import { Actions } from '../../components/page/Actions'
import { BasePage } from '../../components/page/BasePage'
import { colors } from '../../core/colors'
import type { TravelLine } from '../form/types'
import { type Field, Fields, LabelValueRow } from './fields'
import { costs, newLine, numberAfter, subtotal, travelLine } from './travelLines'

const journey: Field<TravelLine>[] = [
  { field: 'dateTime', label: '日期', as: 'datetime' },
  { field: 'qqdd', label: '起止地址', placeholder: '请输入地址' },
  { field: 'ts', label: '天数', as: 'number', placeholder: '请输入天数' },
]

const amounts = costs.map(
  ([field, , label]): Field<TravelLine> => ({ field, label, as: 'number', optional: true, placeholder: '请输入金额' }),
)

/** Fills in one line of a travel claim and hands it back to the form. */
export default class TravelReimbursementInputComponent extends BasePage<'TravelReimbursementInputComponent'> {
  private line = this.firstLine()
  private isTouched = false
  /** The form's `key`. Each line gets a new one, because the inputs keep their text in their state. */
  private formKey = 0

  private firstLine(): TravelLine {
    const { type = newLine, dataDic } = this.params
    if (type !== newLine && dataDic) return { ...dataDic, ts: dataDic.ts || '' }
    return { ...travelLine({}, numberAfter(dataDic)), xj: 0 }
  }

  override paramsChanged() {
    this.line = this.firstLine()
    this.isTouched = false
    this.formKey += 1
    this.forceUpdate()
  }

  override holdsInput() {
    return this.isTouched
  }

  private journeyChanged = (field: keyof TravelLine, typed: string) => {
    this.isTouched = true
    // The field reports 0 for both, but 0 days are an entry and a cleared field is none.
    if (field === 'ts' && !typed) this.line.ts = ''
  }

  private amountChanged = () => {
    this.isTouched = true
    this.line.xj = subtotal(this.line)
    this.forceUpdate()
  }

  private save = () => {
    const { type = newLine, callback } = this.params
    const { line } = this
    if (!line.dateTime) return this.showToast('请填写日期')
    if (!line.qqdd) return this.showToast('请填写起止地点')
    if (line.ts === '') return this.showToast('请填写天数')
    callback?.(type, { ...line })
    this.leave()
  }

  override renderHeader() {
    return this.bar('填写报销单', { white: true })
  }

  override renderContent() {
    return (
      <>
        <ScrollView
          key={this.formKey}
          style={styles.form}
          keyboardShouldPersistTaps="handled"
          automaticallyAdjustKeyboardInsets
        >
          <Fields record={this.line} fields={journey} onChange={this.journeyChanged} />
          <Fields record={this.line} fields={amounts} onChange={this.amountChanged} />
          <LabelValueRow title="小计" text={this.line.xj} />
        </ScrollView>
        <Actions as="bar" items={[{ text: '保存', look: 'blue', run: this.save }]} />
      </>
    )
  }
}

const styles = StyleSheet.create({
  form: { flex: 1, backgroundColor: colors.white },
})
