import { Component, type ReactNode } from 'react'
import { Image, StyleSheet, Text, TextInput, View } from 'react-native'
import type { Asker } from '../../core/api/ask'
import { colors } from '../../core/colors'
import type { AppEvent } from '../../core/events'
import type { UploadedFile } from '../../core/host/files'
import { type Choice, type Entry, entriesOf, entryName, pickPeople, pickRow } from '../../core/host/pick'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { assignManStr, autoDealEndTimeForStartTime, formatDate2 } from '../../core/text/formats'
import type { Typing } from '../../core/text/typing'
import type { PickedUser } from '../../core/types'
import { NoticeDialog } from '../dialogs/dialogs'
import { AttachmentPicker } from '../files/AttachmentPicker'
import type { BasePage } from '../page/BasePage'
import { SelectOptionSheet } from '../pickers/choiceSheets'
import { DateTimePickerSheet, TimeRangePickerDialog } from '../pickers/datePickers'
import { ProvinceCityAreaPicker } from '../pickers/ProvinceCityAreaPicker'
import { Tap } from '../Tap'
import { HtmlTextView } from '../text/HtmlTextView'
import { FieldRow, fieldText, placeholderColor } from './FieldRow'

const { getW, getF, getSmallDP } = screenMetrics

/** A row of a form over the values `V`: what stands at `at`, and how it is shown and changed. */
export type Row<V> = {
  field: keyof V & string
  label: string
  required?: boolean
  placeholder?: string
  /** Shown, but not to be changed now. */
  disabled?: boolean
  bold?: boolean
} & (
  | { as: 'fixed' }
  | { as: 'own'; render(): ReactNode }
  /** `lines`: a text of several lines beside the label, or in a box below it. */
  | { as: 'text'; lines?: boolean | 'box'; take?: Typing; keyboard?: 'numeric' }
  /**
   * An entry, held whole, from a wheel or a sheet. `early` asks for the list when the row appears; another pick empties
   * the rows in `resets`, whose entries belong to the old one.
   */
  | { as: 'choice'; from: Choice; by?: 'sheet'; early?: boolean; resets?: (keyof V & string)[] }
  /** A day as "2024-05-06", or with `mode` also its time; `sheet` offers days near today. */
  | { as: 'date'; mode?: 'datetime'; sheet?: boolean }
  /** Two days; the first new start moves the end along if the row says `follow`. */
  | { as: 'period'; to: keyof V & string; captions: [string, string]; follow?: boolean }
  /** A list of people, also for one. Under a channel nobody picked leaves the old ones. */
  | { as: 'people'; many?: boolean; channel?: AppEvent }
  /** Province, city and district. */
  | { as: 'region' }
  | { as: 'files' }
  /** HTML that opens on a page of its own. */
  | { as: 'html'; title?: string }
)

type RowOf<V, K extends Row<V>['as']> = Extract<Row<V>, { as: K }>

interface FormRowsProps<V> {
  page: Asker & Pick<BasePage<never>, 'open' | 'showAndHideLoading'>
  rows: Row<V>[]
  /** The values; `put` changes some of them and draws the form again. */
  values: V
  put(part: Partial<V>): void
}

/** The rows of a form, one table entry each; see `FormPage`. */
export class FormRows<V extends object> extends Component<FormRowsProps<V>> {
  /** Lists that came before somebody pressed. */
  private lists = new Map<string, Entry[]>()
  private hasMovedStart = false

  override componentDidMount() {
    this.askEarly([])
  }

  override componentDidUpdate(before: FormRowsProps<V>) {
    this.askEarly(before.rows)
  }

  /** For the rows that have just appeared. */
  private askEarly(before: Row<V>[]) {
    const { page, rows, values } = this.props
    for (const row of rows)
      if (row.as === 'choice' && row.early && !before.some(({ field }) => field === row.field))
        entriesOf(page, row.from, values, entries => this.lists.set(row.field, entries), {
          kind: `early ${row.field}`,
          overlay: false,
        })
  }

  /** What the rows put is of the kind that they show. */
  private put(part: { [at: string]: unknown }) {
    this.props.put(part as Partial<V>)
  }

  private value<T>(at: keyof V & string) {
    return this.props.values[at] as T | undefined
  }

  private text({
    field,
    label,
    required,
    placeholder = '请输入',
    disabled,
    bold,
    lines,
    take,
    keyboard,
  }: RowOf<V, 'text'>) {
    // A phone's field shows nothing for a number.
    const value = String(this.value(field) ?? '')
    if (disabled) return <FieldRow label={label} required={required} value={value} />
    const isBox = lines === 'box'
    const input = (
      <TextInput
        style={isBox ? styles.box : fieldText}
        multiline={!!lines}
        placeholder={placeholder}
        placeholderTextColor={placeholderColor}
        aria-label={withoutColon(label) || undefined}
        keyboardType={keyboard}
        value={value}
        onChangeText={typed => {
          const next = take ? take(typed) : typed
          if (next !== undefined) this.put({ [field]: next })
        }}
      />
    )
    return isBox ? (
      <View style={styles.boxed}>
        {label ? (
          <FieldRow label={label} required={required} style={styles.boxLabel} titleStyle={bold && styles.bold} />
        ) : (
          <View style={styles.noLabel} />
        )}
        {input}
      </View>
    ) : (
      <FieldRow label={label} required={required}>
        {input}
      </FieldRow>
    )
  }

  private choose({ field, from, by, resets = [] }: RowOf<V, 'choice'>) {
    const { page, values } = this.props
    const now = this.value<Entry>(field)
    const take = (entry: Entry) => {
      if (isSame(entry, now)) return this.put({ [field]: entry })
      for (const other of resets) this.lists.delete(other)
      this.put({ [field]: entry, ...Object.fromEntries(resets.map(other => [other, undefined])) })
    }
    const choose = (entries: Entry[]) => {
      const names = entries.map(entry => entryName(from, entry))
      if (by === 'sheet') this.openSheet(names, position => take(entries[position]))
      else pickRow(names, entryName(from, now), (_name, position) => take(entries[position]))
    }
    const known = this.lists.get(field)
    if (known?.length) choose(known)
    // A sheet that the service leaves empty tells the user whom to turn to.
    else
      entriesOf(page, from, values, choose, { onNetworkError: '网络异常', onFail: () => by === 'sheet' && choose([]) })
  }

  private openSheet(names: string[], done: (position: number) => void) {
    this.props.page.open(shut =>
      names.length ? (
        <SelectOptionSheet
          dataList={names.map((_selectValue, position) => ({ _selectValue, position }))}
          callback={({ position }) => {
            shut()
            done(position)
          }}
          cancle={shut}
        />
      ) : (
        <NoticeDialog text="当前选项数据不存在，请联系管理员处理！" callback={shut} />
      ),
    )
  }

  private askDate(done: (day: string) => void, mode?: 'datetime', sheet?: boolean) {
    this.props.page.open(shut => {
      const props = {
        cancle: shut,
        callback(start: string) {
          shut()
          done(formatDate2(mode ? 'YYYY-MM-DD HH:mm' : 'YYYY-MM-DD', start) as string)
        },
      }
      if (sheet) return <DateTimePickerSheet mode={mode ? 'YYYY-MM-DD-HH-MM' : 'YYYY-MM-DD'} {...props} />
      return <TimeRangePickerDialog mode={mode ?? 'date'} {...props} />
    })
  }

  private period({ field, to, label, required, captions, follow, disabled }: RowOf<V, 'period'>) {
    const start = this.value<string>(field) ?? ''
    const end = this.value<string>(to) ?? ''
    const takeStart = (day: string) => {
      const moved = autoDealEndTimeForStartTime(day, start, end, follow && !this.hasMovedStart)
      this.hasMovedStart = true
      this.put({ [field]: day, ...(moved && { [to]: moved }) })
    }
    const half = (day: string, caption: string, take: (day: string) => void) => (
      <Tap style={styles.half} disabled={disabled} onPress={() => this.askDate(take)}>
        <Text style={[styles.day, !day && styles.noDay]}>{day || '请选择'}</Text>
        <Text style={styles.caption}>{caption}</Text>
      </Tap>
    )
    return (
      <View style={styles.boxed}>
        <FieldRow label={label} required={required} style={styles.boxLabel} />
        <View style={styles.halves}>
          {half(start, captions[0], takeStart)}
          <Image source={images.jticonright()} style={styles.to} resizeMode="contain" />
          {half(end, captions[1], day => this.put({ [to]: day }))}
        </View>
      </View>
    )
  }

  private askPeople({ field, many, channel }: RowOf<V, 'people'>) {
    pickPeople(this.props.page, { channel, one: !many }, people => {
      if (people.length || !channel) this.put({ [field]: people })
    })
  }

  private draw(row: Row<V>) {
    const { page } = this.props
    const { field, label, required, placeholder = '请选择', disabled, bold } = row
    const frame = { label, required, hint: disabled ? undefined : placeholder, titleStyle: bold && styles.bold }
    const opens = (open: () => void) => (disabled ? undefined : open)
    switch (row.as) {
      case 'own':
        return row.render()
      case 'fixed':
        return <FieldRow label={label} required={required} value={String(this.value(field) ?? '')} />
      case 'text':
        return this.text(row)
      case 'choice':
        return (
          <FieldRow {...frame} value={entryName(row.from, this.value(field))} onPress={opens(() => this.choose(row))} />
        )
      case 'date': {
        const ask = () => this.askDate(day => this.put({ [field]: day }), row.mode, row.sheet)
        return <FieldRow {...frame} value={this.value(field)} onPress={opens(ask)} />
      }
      case 'period':
        return this.period(row)
      case 'people': {
        const names = assignManStr(this.value<PickedUser[]>(field))
        return <FieldRow {...frame} value={names} onPress={opens(() => this.askPeople(row))} />
      }
      case 'region':
        return (
          <RegionRow
            {...frame}
            value={this.value(field)}
            disabled={disabled}
            onPick={region => this.put({ [field]: region })}
          />
        )
      case 'files':
        return (
          <View style={styles.files}>
            <AttachmentPicker
              dataList={this.value<UploadedFile[]>(field)}
              callback={files => this.put({ [field]: files })}
              showLoading={isShown => page.showAndHideLoading(isShown)}
            />
          </View>
        )
      case 'html': {
        const html = this.value<string>(field) ?? ''
        const title = row.title ?? withoutColon(label)
        return (
          <FieldRow label={label} onPress={() => push('Ev_htmlPage', { html, title })}>
            <HtmlTextView html={html} />
          </FieldRow>
        )
      }
    }
  }

  override render() {
    return this.props.rows.map(row => <View key={`${row.field} ${row.as}`}>{this.draw(row)}</View>)
  }
}

interface RegionRowProps {
  label: string
  required?: boolean
  placeholder?: string
  disabled?: boolean
  value?: string[]
  onPick(region: string[]): void
}

class RegionRow extends Component<RegionRowProps, { isOpen: boolean }> {
  override state = { isOpen: false }

  override render() {
    const { disabled, value = [], onPick, ...frame } = this.props
    const [province, city, area] = value
    return (
      <>
        <FieldRow
          {...frame}
          value={value.join(' ').trim()}
          onPress={disabled ? undefined : () => this.setState({ isOpen: true })}
        />
        <ProvinceCityAreaPicker
          openProvinceCityArea={this.state.isOpen}
          initData={{ province, city, area }}
          callback={address => {
            onPick([address.province, address.city, address.area])
            if (address.area) this.setState({ isOpen: false })
          }}
          close={() => this.setState({ isOpen: false })}
        />
      </>
    )
  }
}

const idOf = (entry?: Entry) => (typeof entry === 'object' ? (entry as { id?: unknown }).id : entry)
const isSame = (a: Entry, b?: Entry) => idOf(a) === idOf(b)

/** Some labels end in a colon; what speaks of the field doesn't. */
export const withoutColon = (label: string) => label.replace(/[:：]$/, '')

const styles = StyleSheet.create({
  boxed: {
    paddingBottom: getW(12),
    backgroundColor: colors.white,
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: colors.divider,
  },
  bold: { fontWeight: 'bold' },
  boxLabel: { borderBottomWidth: 0 },
  noLabel: { height: getW(12) },
  box: {
    minHeight: getW(100),
    maxHeight: getW(200),
    marginHorizontal: getW(12),
    padding: getW(8),
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: getW(4),
    textAlignVertical: 'top',
    fontSize: getF(13),
    color: colors.text,
  },
  halves: { flexDirection: 'row', alignItems: 'center' },
  half: { flex: 1, alignItems: 'center', paddingVertical: getW(6) },
  day: { fontSize: getF(15), color: colors.text },
  noDay: { color: placeholderColor },
  caption: { marginTop: getW(4), fontSize: getF(12), color: colors.faint },
  to: { width: getW(20), height: getW(20) },
  files: { paddingHorizontal: getW(12), backgroundColor: colors.white },
})
