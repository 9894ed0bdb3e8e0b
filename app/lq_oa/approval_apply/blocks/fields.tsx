import { Component } from 'react'
import { Image, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native'
import { FieldRow } from '../../components/form/FieldRow'
import { FormDateField, FormSelectField, FormTextInput } from '../../components/form/FormFields'
import type { SelectOption } from '../../components/pickers/choiceSheets'
import { enumData, enumlist } from '../../core/api/enums'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { asText, dayText } from '../../core/text/formats'
import type { Amount, ApprovalFormControl } from '../form/types'

/** The rows that the typed blocks are made of. */

const { getW, getF } = screenMetrics

export const LabelValueRow = ({ title, text, isMust }: { title: string; text?: Amount | null; isMust?: boolean }) => (
  <FieldRow label={title} value={asText(text)} star={isMust} />
)

/** One input and the field of the record that it writes. */
export interface Field<R> {
  field: keyof R & string
  label: string
  /** A text by default. */
  as?: 'number' | 'datetime' | 'date'
  optional?: boolean
  placeholder?: string
}

interface FieldsProps<R> {
  record: R
  fields: Field<R>[]
  /** Called after the input has been written into the record. `typed` is its text. */
  onChange?(field: keyof R, typed: string): void
}

/** A column of inputs that write into a record: `<Fields record={line} fields={[{ field: 'reason', label: '用途' }]} />`. */
export const Fields = <R extends object>({ record, fields, onChange }: FieldsProps<R>) =>
  fields.map(({ field, label, as, optional, placeholder }) => {
    // An amount of 0 is one that was never entered.
    const stored = String(record[field] || '')
    const row = {
      value: as === 'date' ? dayText(stored) : stored,
      controlValue: { title: label, isMust: !optional, hintText: placeholder },
    }
    const take = (value: Amount) => {
      Object.assign(record, { [field]: value })
      onChange?.(field, row.value)
    }
    return as === 'date' || as === 'datetime' ? (
      <FormDateField key={field} dataDic={row} mode={as} callback={take} />
    ) : (
      <FormTextInput key={field} dataDic={row} keyboardType={as && 'numeric'} callback={take} />
    )
  })

export interface TypeOption extends SelectOption {
  code: number
  enableLeaveBalance?: unknown
}

export const enumOptions = (dictionary: string): TypeOption[] =>
  (enumData?.[dictionary] ?? []).map(({ name, value }) => ({ _selectValue: name, code: value }))

/** The name of a control's type: as picked, or looked up by its code in a copied application. */
export const typeName = ({ value, title }: ApprovalFormControl, known: TypeOption[]) =>
  value ?? known.find(({ code }) => String(code) === String(title))?._selectValue

interface TypeFieldProps {
  dataDic: ApprovalFormControl
  /** The enumeration that names the codes. */
  dictionary: string
  /** The options; the whole enumeration by default. */
  options?(): TypeOption[]
  tip?: string
  onPick?(option: TypeOption, isOther: boolean): void
}

/** Picks the type of a control, whose code becomes the control's `title`. */
export class TypeField extends Component<TypeFieldProps> {
  override componentDidMount() {
    if (!enumData) enumlist(() => this.forceUpdate())
  }

  private take = (option: TypeOption) => {
    const { dataDic, onPick } = this.props
    const isOther = String(dataDic.title) !== String(option.code)
    Object.assign(dataDic, { title: option.code, value: option._selectValue })
    onPick?.(option, isOther)
  }

  override render() {
    const { dataDic, dictionary, options, tip } = this.props
    const named = enumOptions(dictionary)
    const dataList = options?.() ?? named
    const value = typeName(dataDic, [...named, ...dataList])
    const { title, isMust, hintText } = dataDic.controlValue
    // The field reads its text only when it mounts, and the name of a restored type can arrive later.
    return (
      <FormSelectField
        key={value}
        dataDic={{ value, controlValue: { title, isMust, hintText } }}
        dataList={dataList}
        tip={tip}
        callback={this.take}
      />
    )
  }
}

interface NoticeBoxProps {
  icon?: ImageSourcePropType
  /** Stands before the text, in orange. */
  lead?: string
  text: string
}

export const NoticeBox = ({ icon = images.ap_tip(), lead, text }: NoticeBoxProps) => (
  <View style={styles.notice}>
    <Image source={icon} style={styles.icon} />
    <Text style={styles.text}>
      {!!lead && <Text style={styles.lead}>{lead}</Text>}
      {text}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  notice: {
    flexDirection: 'row',
    gap: getW(6),
    marginHorizontal: getW(12),
    marginVertical: getW(8),
    padding: getW(8),
    borderRadius: getW(4),
    backgroundColor: '#FFF8EC',
  },
  icon: { width: getW(14), height: getW(14), marginTop: getW(2) },
  text: { flex: 1, fontSize: getF(12), lineHeight: getF(18), color: colors.soft },
  lead: { color: '#FF6F29' },
})
