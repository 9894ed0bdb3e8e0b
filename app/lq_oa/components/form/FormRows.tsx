import { Component, type ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import type { Asker } from '../../core/api/ask'
import { colors } from '../../core/colors'
import type { UploadedFile } from '../../core/host/files'
import type { Entry } from '../../core/host/pick'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { assignManStr } from '../../core/text/formats'
import type { PickedUser } from '../../core/types'
import { HtmlTextView } from '../text/HtmlTextView'
import { DateRow, NearDateSheet, PeriodRow } from './dateRows'
import { FieldRow, type FieldRowProps, SectionLabel, withoutColon } from './FieldRow'
import { type FilesOptions, FilesRow } from './FilesRow'
import { type PeopleOptions, PeopleRow } from './peopleRows'
import { RadioGroup, type RadioGroupProps } from './RadioGroup'
import { RegionRow } from './RegionRow'
import { type SelectOptions, SelectRow } from './SelectRow'
import { type TextOptions, TextRow } from './TextRow'

const { getW, getF } = screenMetrics

type Field<V> = keyof V & string
type Look = Pick<FieldRowProps, 'placeholder' | 'section' | 'arrow' | 'valueStyle'> & {
  star?: boolean
  bold?: boolean
}

/** A row that shows and changes `values[field]`. */
type ValueRow<V> = Look & {
  field: Field<V>
  label: string
  /** Shown, but not to be changed now. */
  disabled?: boolean
  /** The toast of `blank`, where it isn't "请输入" or "请选择" and the label. */
  missing?: string
  /** Rendered in place of the value's text, such as a priority ring. */
  display?: ReactNode
  /** After the user has changed the row, with the new values. */
  onChange?(values: V): void
} & (
    | { as: 'fixed' }
    | ({ as: 'text' } & TextOptions)
    /** One entry of a list; the value is the whole record. Choosing another one clears the fields in `resets`. */
    | ({ as: 'choice'; resets?: Field<V>[] } & SelectOptions)
    | ({ as: 'radio' } & Pick<RadioGroupProps<unknown>, 'options' | 'marks'>)
    /** A day as "2024-05-06", or with `mode` also its time; `sheet` offers days near today. */
    | { as: 'date'; mode?: 'datetime'; sheet?: boolean }
    /** A start in `field` and an end in `to`, picked in one dialog and shown in one line. */
    | { as: 'range'; to: Field<V>; mode?: 'datetime'; sheet?: boolean }
    /** The same as a panel of two days, each picked by itself. With `follow` the first new start moves the end. */
    | { as: 'period'; to: Field<V>; captions: [string, string]; follow?: boolean }
    /** The value is a list, also for one person. */
    | ({ as: 'people' } & PeopleOptions)
    /** Province, city and district. */
    | { as: 'region' }
    | ({ as: 'files' } & FilesOptions)
    /** HTML that opens on a page of its own. */
    | { as: 'html'; title?: string }
  )

/** A row that needs no field. */
type PlainRow<V> = Look & { field?: Field<V>; label?: string; missing?: string } & (
    | { as: 'own'; render(): ReactNode }
    /** A read-only text, such as the record's name. */
    | { as: 'info'; value?: string | number | null; display?: ReactNode; onPress?(): void }
    /** The heading of the rows below it. */
    | { as: 'heading'; label: string }
    /** A small grey remark. */
    | { as: 'note'; text: string }
    | { as: 'gap' }
  )

export type Row<V> = ValueRow<V> | PlainRow<V>

/** Rows that don't apply now can stay in the list: `progress === 100 && { ... }`. */
export type Rows<V> = (Row<V> | false | null | undefined)[]

interface FormRowsProps<V> {
  page: Asker
  rows: Rows<V>
  values: V
  /** Changes some of the values and renders the form again. */
  put(part: Partial<V>): void
}

/**
 * The rows of a form, one table entry each. `FormPage` renders them; so can a dialog or a panel:
 * `<FormRows page={this} rows={[{ field: 'note', label: '备注', as: 'text' }]} values={values} put={this.put} />`.
 */
export class FormRows<V extends object> extends Component<FormRowsProps<V>> {
  private value<T>(field: Field<V>) {
    return (this.props.values[field] ?? undefined) as T | undefined
  }

  /** A native input shows nothing if its `value` is a number. */
  private text(field: Field<V>) {
    return String(this.value(field) ?? '')
  }

  private change(row: ValueRow<V>, value: unknown, others?: object) {
    const part = { [row.field]: value, ...others } as Partial<V>
    const values = { ...this.props.values, ...part }
    this.props.put(part)
    row.onChange?.(values)
  }

  private renderRow(row: Row<V>): ReactNode {
    const { label, star, placeholder, section, arrow, valueStyle, bold } = row
    const frame = { label, star, placeholder, section, arrow, valueStyle, titleStyle: bold && styles.bold }
    switch (row.as) {
      case 'own':
        return row.render()
      case 'info':
        return (
          <FieldRow {...frame} value={String(row.value ?? '')} onPress={row.onPress}>
            {displayed(row)}
          </FieldRow>
        )
      case 'heading':
        return <SectionLabel label={label} star={star} style={styles.heading} />
      case 'note':
        return <Text style={styles.note}>{row.text}</Text>
      case 'gap':
        return <View style={styles.gap} />
      default:
        return this.renderValueRow(row, frame)
    }
  }

  private renderValueRow(row: ValueRow<V>, frame: FieldRowProps): ReactNode {
    const { page, values } = this.props
    const { field, label, disabled } = row
    const change = (value: unknown) => this.change(row, value)
    const placeholder = row.placeholder ?? (disabled ? undefined : '请选择')
    const picker = { ...frame, placeholder, disabled, children: displayed(row) }
    switch (row.as) {
      case 'fixed':
        return (
          <FieldRow {...frame} value={this.text(field)}>
            {displayed(row)}
          </FieldRow>
        )
      case 'text':
        return <TextRow {...row} {...frame} value={this.text(field)} onChange={change} />
      case 'choice': {
        const pick = (entry: Entry) => {
          const stale = isSame(entry, this.value(field)) ? [] : (row.resets ?? [])
          this.change(row, entry, Object.fromEntries(stale.map(other => [other, undefined])))
        }
        return <SelectRow {...row} {...picker} page={page} values={values} entry={this.value(field)} onPick={pick} />
      }
      case 'radio':
        return (
          <FieldRow {...frame} labelStyle={styles.shortLabel}>
            <RadioGroup {...row} alignLeft={row.section} value={this.value(field)} onChange={change} />
          </FieldRow>
        )
      case 'date':
      case 'range': {
        const to = row.as === 'range' ? row.to : undefined
        const ends = [this.text(field), to && this.text(to)]
        return (
          <DateRow
            {...picker}
            value={ends.filter(Boolean).join(' - ')}
            withTime={!!row.mode}
            range={!!to}
            Dialog={row.sheet ? NearDateSheet : undefined}
            onPick={(start, end) => this.change(row, start, to ? { [to]: end } : {})}
          />
        )
      }
      case 'period':
        return (
          <PeriodRow
            {...row}
            {...frame}
            start={this.text(field)}
            end={this.text(row.to)}
            onPick={(start, end) => this.change(row, start, { [row.to]: end })}
          />
        )
      case 'people':
        return <PeopleRow {...row} {...picker} value={assignManStr(this.value<PickedUser[]>(field))} onPick={change} />
      case 'region':
        return <RegionRow {...picker} region={this.value(field)} onPick={change} />
      case 'files':
        return (
          <FilesRow
            {...row}
            {...frame}
            files={this.value<UploadedFile[]>(field) ?? []}
            onChange={change}
            onBusy={isBusy => page.countOverlay(isBusy ? 1 : -1)}
          />
        )
      case 'html': {
        const html = this.text(field)
        return (
          <FieldRow {...frame} onPress={() => push('Ev_htmlPage', { html, title: row.title ?? withoutColon(label) })}>
            <HtmlTextView html={html} webViewStyle={styles.html} textStyle={styles.htmlText} />
          </FieldRow>
        )
      }
    }
  }

  override render() {
    // A row keeps its key, and so its focus and state, while others come and go around it.
    const counts = new Map<string, number>()
    return this.props.rows.map(row => {
      if (!row) return null
      const name = `${row.as} ${row.field ?? row.label}`
      counts.set(name, (counts.get(name) ?? 0) + 1)
      return <View key={`${name} ${counts.get(name)}`}>{this.renderRow(row)}</View>
    })
  }
}

const displayed = ({ display, section }: { display?: ReactNode; section?: boolean }) =>
  display ? <View style={[styles.display, !section && styles.right]}>{display}</View> : undefined

/** Tasks have no `id`; a text stands for itself. */
function identityOf(entry?: Entry) {
  if (typeof entry !== 'object') return entry
  const { id, demandPlanId } = entry as { id?: unknown; demandPlanId?: unknown }
  return String(id ?? demandPlanId ?? JSON.stringify(entry))
}
const isSame = (a: Entry, b?: Entry) => identityOf(a) === identityOf(b)

const styles = StyleSheet.create({
  bold: { fontWeight: 'bold' },
  shortLabel: { minWidth: 0 },
  heading: { backgroundColor: colors.white },
  note: { padding: getW(12), fontSize: getF(12), color: colors.faint, backgroundColor: colors.white },
  html: { paddingVertical: getW(8) },
  htmlText: { textAlign: 'right', fontSize: getF(13) },
  gap: { height: getW(10) },
  display: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  right: { justifyContent: 'flex-end' },
})
