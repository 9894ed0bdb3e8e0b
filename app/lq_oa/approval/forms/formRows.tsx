import { Component, type ReactNode } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native'
import { enumData, enumlist, min2hour } from '../../core/api/enums'
import type { ApprovalApplication, ApprovalFormControl } from '../../core/approvalForm'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { dateText, dayText, minus2hour } from '../../core/text/formats'
import { listIn, recordIn } from '../../core/text/json'
import { stringUtils } from '../../core/text/stringUtils'
import type { DateRangeValue } from '../shared/controls'
import { type AnyFile, FileLines } from './fileLines'

const { getW, getF } = screenMetrics

/** What a filled form is read from: one entry, its value taken as a record, and the application around it. */
export interface Filled {
  entry: ApprovalFormControl
  value: Record<string, unknown>
  application: ApprovalApplication
}

/** A row of a read-only form: its label, and the field that it shows or a function that renders it. */
export type FormRow = readonly [label: string, reads: string | ((filled: Filled) => ReactNode)]

/**
 * The read-only view of one type of form, from top to bottom:
 *
 *     const GoOutDetailView: FormView = { rows: [['外出类型', named('eBusinessTripType')], ['起止时间', period]] }
 */
export interface FormView {
  rows: FormRow[]
  /** What shows in the place of an empty value. */
  blank?: '无'
  /** The label of the entry's own attachments, which follow the rows. */
  files?: string
  /** What the approver added when agreeing: fields of `operating`, and no rows before there is any. */
  operating?: FormRow[]
  /** What no row can show, below the rows. */
  more?(filled: Filled): ReactNode
}

// The kinds of values.

/** The name of the entry's type, whose code is in `title`; empty until the service's names have loaded. */
export const named =
  (dictionary: string) =>
  ({ entry }: Filled) => (
    <Late
      load={then => enumData || enumlist(then)}
      render={() => enumData?.[dictionary]?.find(({ value }) => String(value) === String(entry.title))?.name}
    />
  )

/** Minutes as "1.50小时". */
export const hours = (field: string) => (filled: Filled) => min2hour(filled.value[field] as number)
/** Minutes as "1.5", and 0 for none. */
export const plainHours = (field: string) => (filled: Filled) => minus2hour(Number(filled.value[field]))
export const day = (field: string) => (filled: Filled) => dayText(filled.value[field] as string)
export const fixed = (text: string) => () => text

/** The texts of a list, one below the other. */
export const lines = (field: string) => (filled: Filled) => [filled.value[field] ?? []].flat().map(asText).join('\n')

/** A missing end leaves its side empty, so that the other one isn't taken for it. */
export const period = ({ value }: Filled) => {
  const ends = [value.startDate, value.endDate].map(date => dateText('YYYY-MM-DD HH:mm:ss', date as string))
  return ends.some(Boolean) ? ends.join(' ~ ') : ''
}

/** A field as a text; a record where none is expected shows as it came. */
export const asText = (value: unknown): string =>
  typeof value === 'object' && value !== null ? JSON.stringify(value) : String(value ?? '')

/** Renders from data that the whole app caches, and again when `load` had to request it first. */
export class Late extends Component<{ load(then: () => void): void; render(): ReactNode }> {
  private isAlive = true

  override componentDidMount() {
    this.props.load(() => this.isAlive && this.forceUpdate())
  }

  override componentWillUnmount() {
    this.isAlive = false
  }

  override render() {
    return this.props.render()
  }
}

// Rendering.

interface DetailRowProps {
  title?: ReactNode
  text?: ReactNode
  /** What shows in the place of an empty value; the number 0 counts as one. */
  blank?: '无' | ''
  textStyle?: StyleProp<TextStyle>
  children?: ReactNode
}

/** A label above its value: `<DetailRow title="出发地" text={value.origin} />`. Anything but a text is a child. */
export const DetailRow = ({ title, text, blank = '无', textStyle, children }: DetailRowProps) => (
  <View style={styles.row}>
    <Text style={styles.label}>{title}</Text>
    {children ?? <Text style={[styles.value, textStyle]}>{blank && stringUtils.isEmpty(text) ? blank : text}</Text>}
  </View>
)

const isBlank = (value: unknown) => value === undefined || value === null || value === ''

/** What a plain control holds, as a text. */
export function typecheck(value: unknown): string {
  const range = typeof value === 'string' ? undefined : recordIn<DateRangeValue>(value)
  if (range && ('startDate' in range || 'endDate' in range)) {
    const { startDate, endDate } = range
    return startDate || endDate ? `${asText(startDate)}\n${asText(endDate)}` : '无'
  }
  return isBlank(value) ? '无' : asText(value)
}

/** A text, a choice, a date or a start and an end. */
export const FieldDetailView = ({ dataDic }: { dataDic?: ApprovalFormControl }) =>
  dataDic ? <DetailRow title={asText(dataDic.title)} text={typecheck(dataDic.value)} textStyle={styles.plain} /> : null

interface AttachmentDetailViewProps {
  dataDic: { title?: string | number }
  dataTotal: { fileRecordList?: unknown }
}

/** Attachments under their label: those of the whole application, whichever control they came with. */
export function AttachmentDetailView({ dataDic, dataTotal }: AttachmentDetailViewProps) {
  const files = listIn<AnyFile>(dataTotal.fileRecordList)
  return <DetailRow title={asText(dataDic.title)}>{files.length ? <FileLines files={files} /> : undefined}</DetailRow>
}

/** A typed form, rendered by its table. */
export function TypedDetailView({ view, filled }: { view: FormView; filled: Filled }) {
  const { rows, blank = '', files, operating, more } = view
  const added = operating && recordIn(filled.application.operating)
  const renderRows = (list: FormRow[], from: Filled) =>
    list.map(([label, reads]) => (
      <DetailRow
        key={label}
        title={label}
        text={typeof reads === 'string' ? shown(from.value[reads]) : reads(from)}
        blank={blank}
      />
    ))
  return (
    <>
      {renderRows(rows, filled)}
      {files && (
        <AttachmentDetailView dataDic={{ title: files }} dataTotal={{ fileRecordList: filled.value.fileList }} />
      )}
      {added && renderRows(operating, { ...filled, value: added as Record<string, unknown> })}
      {more?.(filled)}
    </>
  )
}

/** A number stays a number: `DetailRow` shows `blank` for 0, but not for "0". */
const shown = (value: unknown) => (typeof value === 'number' ? value : asText(value))

const styles = StyleSheet.create({
  row: { marginTop: getW(20) },
  label: { marginBottom: getW(7), fontSize: getF(12), color: colors.faint },
  value: { fontSize: getF(14), color: colors.text },
  plain: { fontSize: getF(13), lineHeight: getF(getW(18)) },
})
