import { Component, type ComponentType } from 'react'
import { type KeyboardTypeOptions, type StyleProp, TextInput, type TextStyle, type ViewStyle } from 'react-native'
import { manyLines } from '../../../device/views/manyLines'
import { emit, listen, type Subscription } from '../../core/events'
import { decimal, formatDate, formatDate2 } from '../../core/text/formats'
import { linesOf } from '../../core/text/html'
import { NoticeDialog } from '../dialogs/dialogs'
import { MultiSelectOptionSheet, optionLines, type SelectOption, SelectOptionSheet } from '../pickers/choiceSheets'
import { type DatePickerProps, TimeRangePickerDialog } from '../pickers/datePickers'
import { FieldRow, fieldText, placeholderColor } from './FieldRow'

/**
 * The fields of forms that the service defines. Each shows the value of its record when it is created and from then on
 * writes into that record, from which the form takes all values when it is sent:
 * `<FormTextInput dataDic={field} />`.
 */
export interface FormFieldRecord {
  controlValue?: { title?: string; isMust?: unknown; hintText?: string; optionSetStr?: string } | null
  value?: string | null
  startDate?: string
  endDate?: string
}

/** Star, label and placeholder as the record has them. */
const frameOf = ({ controlValue }: FormFieldRecord, placeholder: string) => ({
  label: controlValue?.title,
  star: controlValue?.isMust,
  placeholder: controlValue?.hintText || placeholder,
})

interface FormTextInputProps {
  dataDic?: FormFieldRecord
  /** A numeric field reports 0 for anything but a positive number. */
  callback?(text: string | 0): void
  keyboardType?: KeyboardTypeOptions
  bgstyle?: StyleProp<ViewStyle>
  inputStyle?: StyleProp<ViewStyle>
}

declare module '../../core/events' {
  interface Payloads {
    online_list_data: OnlineItem
  }
}

/** A plan that goes live. With `formsSet` only the form with those fields takes it. */
interface OnlineItem {
  planName?: string | null
  describe?: string | null
  formsSet?: FormFieldRecord[]
}

export class FormTextInput extends Component<FormTextInputProps, { text: string }> {
  // A native input shows nothing if its `value` is a number.
  override state = { text: String(this.props.dataDic?.value ?? '') }
  private subscription?: Subscription

  override componentDidMount() {
    this.subscription = listen('online_list_data', this.takeOnlineItem)
  }

  override componentWillUnmount() {
    this.subscription?.remove()
  }

  /** A go-live form is prefilled with its plan's name and description. */
  private takeOnlineItem = ({ planName, describe, formsSet }: OnlineItem) => {
    const { dataDic } = this.props
    if (!dataDic?.controlValue?.title?.includes('上线清单功能')) return
    // The event also reaches other forms that are open.
    if (formsSet && !formsSet.includes(dataDic)) return
    // A plan that was described on the web site holds HTML.
    const lines = linesOf(describe)
    this.take((planName ?? '') + (lines && `\n${lines}`))
  }

  private take = (typed: string) => {
    const { dataDic, callback, keyboardType } = this.props
    const isNumber = keyboardType === 'numeric'
    const text = isNumber ? decimal(typed) : typed
    this.setState({ text })
    if (dataDic) dataDic.value = text
    callback?.(isNumber && !(Number(text) > 0) ? 0 : text)
  }

  override render() {
    const { dataDic, keyboardType = 'default', bgstyle, inputStyle } = this.props
    if (!dataDic) return null
    const { placeholder, ...frame } = frameOf(dataDic, '请填写')
    return (
      <FieldRow {...frame} style={bgstyle} labelStyle={inputStyle}>
        <TextInput
          {...manyLines}
          style={fieldText}
          placeholder={placeholder}
          placeholderTextColor={placeholderColor}
          aria-label={frame.label}
          keyboardType={keyboardType}
          value={this.state.text}
          onChangeText={this.take}
        />
      </FieldRow>
    )
  }
}

interface FormSelectFieldProps<O> {
  dataDic?: FormFieldRecord
  /** The options; by default those of the record. */
  dataList?: O[]
  /** The notice shown when there are none. */
  tip?: string
  callback?(option: O): void
}

interface FormSelectFieldState<O> {
  text: string
  options: O[]
  isOpen: boolean
}

export class FormSelectField<O extends SelectOption = SelectOption> extends Component<
  FormSelectFieldProps<O>,
  FormSelectFieldState<O>
> {
  override state: FormSelectFieldState<O> = {
    text: this.props.dataDic?.value ?? '',
    options: optionLines(this.props.dataDic?.controlValue?.optionSetStr).map(_selectValue => ({ _selectValue }) as O),
    isOpen: false,
  }

  static getDerivedStateFromProps = ({ dataList }: FormSelectFieldProps<SelectOption>) =>
    dataList?.length ? { options: dataList } : null

  private close = () => this.setState({ isOpen: false })

  private take = (option: O) => {
    const { dataDic, callback } = this.props
    this.setState({ text: option._selectValue, isOpen: false })
    if (dataDic) dataDic.value = option._selectValue
    callback?.(option)
  }

  override render() {
    const { dataDic, tip } = this.props
    const { text, options, isOpen } = this.state
    if (!dataDic) return null
    return (
      <>
        <FieldRow {...frameOf(dataDic, '请选择')} value={text} onPress={() => this.setState({ isOpen: true })} />
        {isOpen &&
          (options.length ? (
            <SelectOptionSheet dataList={options} callback={this.take} cancle={this.close} />
          ) : (
            <NoticeDialog modal text={tip || '当前选项数据不存在，请联系管理员处理！'} callback={this.close} />
          ))}
      </>
    )
  }
}

interface FormMultiSelectFieldProps {
  dataDic?: FormFieldRecord
}

export class FormMultiSelectField extends Component<FormMultiSelectFieldProps, { text: string; isOpen: boolean }> {
  override state = { text: this.props.dataDic?.value ?? '', isOpen: false }

  private take = (texts: string[]) => {
    const { dataDic } = this.props
    this.setState({ isOpen: false })
    if (!texts.length || !dataDic) return
    dataDic.value = texts.join('，')
    this.setState({ text: dataDic.value })
  }

  override render() {
    const { dataDic } = this.props
    if (!dataDic) return null
    return (
      <>
        <FieldRow
          {...frameOf(dataDic, '请选择')}
          value={this.state.text}
          onPress={() => this.setState({ isOpen: true })}
        />
        {this.state.isOpen && (
          <MultiSelectOptionSheet
            dataDic={dataDic}
            callback={this.take}
            cancle={() => this.setState({ isOpen: false })}
          />
        )}
      </>
    )
  }
}

interface FormDateFieldProps {
  dataDic?: FormFieldRecord
  /** A start and an end. */
  mutil?: boolean
  /** "date" leaves the time out. */
  mode?: string
  /** Another date dialog than the usual one. */
  Dialog?: ComponentType<DatePickerProps>
  callback?(start: string, end: string): void
  style?: StyleProp<ViewStyle>
  titleStyle?: StyleProp<TextStyle>
  textInputStyle?: StyleProp<TextStyle>
}

export class FormDateField extends Component<FormDateFieldProps, { text: string; isOpen: boolean }> {
  override state = { text: firstDates(this.props.dataDic), isOpen: false }

  private take = (...ends: [string, string]) => {
    const { dataDic, mutil, mode = '', callback } = this.props
    const [start, end] = ends.map(text => formatDate(mode, formatDate2('YYYY-MM-DD HH:mm', text)) as string)
    this.setState({ text: mutil ? `${start}\n${end}` : start, isOpen: false })
    if (dataDic) Object.assign(dataDic, mutil ? { startDate: start, endDate: end } : { value: start })
    callback?.(start, end)
    emit('approvalSameTime')
  }

  override render() {
    const { dataDic, mutil, mode, Dialog = TimeRangePickerDialog, style, titleStyle, textInputStyle } = this.props
    if (!dataDic) return null
    return (
      <>
        <FieldRow
          {...frameOf(dataDic, '请选择')}
          value={this.state.text}
          onPress={() => this.setState({ isOpen: true })}
          style={style}
          titleStyle={titleStyle}
          valueStyle={textInputStyle}
        />
        {this.state.isOpen && (
          <Dialog mutil={mutil} mode={mode} callback={this.take} cancle={() => this.setState({ isOpen: false })} />
        )}
      </>
    )
  }
}

const firstDates = ({ value, startDate, endDate }: FormFieldRecord = {}) =>
  startDate && endDate ? `${startDate}\n${endDate}` : (value ?? '')
