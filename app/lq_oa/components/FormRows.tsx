/*
 * Draws the rows of a form from a table and hands what the user changes back to the owner. The
 * values live with the owner: a row reads its own from `form` by its key `at`, and a change goes
 * out through `put`, after which new props draw the form again. `draw` picks the look and the
 * press action by the row's `as`; what opens over the form or beside it puts its result when it is
 * done. Between draws FormRows itself keeps just the lists fetched ahead of a press and whether a
 * period's start has been changed.
 */
import { Component, type ReactNode } from 'react'
import { Image, StyleSheet, Text, TextInput, View } from 'react-native'
import type { Asker } from '../core/ask'
import { colors } from '../core/colors'
import type { UploadedFile } from '../core/files'
import { assignManStr, autoDealEndTimeForStartTime, formatDate2 } from '../core/formats'
import { images } from '../core/images'
import { push } from '../core/navigation'
import { type Choice, type Entry, entriesOf, entryName, pickPeople, pickRow } from '../core/pick'
import { screenMetrics } from '../core/screenMetrics'
import type { PickedUser } from '../core/types'
import type { Typing } from '../core/typing'
import { AttachmentPicker } from './AttachmentPicker'
import type { BasePage } from './BasePage'
import { SelectOptionSheet } from './choiceSheets'
import { DateTimePickerSheet, TimeRangePickerDialog } from './datePickers'
import { NoticeDialog } from './dialogs'
import { FieldRow, fieldText, hintColor } from './FieldRow'
import { HtmlTextView } from './HtmlTextView'
import { ProvinceCityAreaPicker } from './ProvinceCityAreaPicker'
import { Tap } from './Tap'

const { getW, getF, getSmallDP } = screenMetrics

/** A row of a form over the values `V`: what stands at `at`, and how it is shown and changed. */
export type Row<V> = {
  /**
   * The key of the row's value in the form. With `as` it also makes up the React key, so no two
   * rows of a table may share both.
   */
  at: keyof V & string
  label: string
  star?: boolean
  hint?: string
  /** Shown, but not to be changed now. */
  off?: boolean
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
  | { as: 'people'; many?: boolean; channel?: string }
  /** Province, city and district. */
  | { as: 'region' }
  | { as: 'files' }
  /** HTML that opens on a page of its own. */
  | { as: 'html'; title?: string }
)

/**
 * Narrows `Row` to one kind, so that a method can read the fields which that kind alone has, such
 * as `resets` of a choice.
 */
type RowOf<V, K extends Row<V>['as']> = Extract<Row<V>, { as: K }>

interface FormRowsProps<V> {
  page: Asker & Pick<BasePage<never>, 'open' | 'showAndHideLoading'>
  rows: Row<V>[]
  /** The values; `put` changes some of them and draws the form again. */
  form: V
  /**
   * Fields that are absent from `part` must keep their values, since a row passes nothing but what
   * it changes.
   */
  put(part: Partial<V>): void
}

/** The rows of a form, one table entry each; see `FormPage`. */
export class FormRows<V extends object> extends Component<FormRowsProps<V>> {
  /** Lists that came before somebody pressed. */
  private lists = new Map<string, Entry[]>()
  /**
   * One flag for the whole form: once any period has got a new start it stays true until the form
   * is unmounted.
   */
  private hasMovedStart = false

  /**
   * With no earlier rows, the whole table counts as new.
   */
  override componentDidMount() {
    this.askEarly([])
  }

  override componentDidUpdate(before: FormRowsProps<V>) {
    this.askEarly(before.rows)
  }

  /** For the rows that have just appeared. */
  private askEarly(before: Row<V>[]) {
    const { page, rows, form } = this.props
    // A row is new if no earlier row had its `at`, so typing in another field doesn't ask again,
    // but a row that went away and came back does. The list is kept outside the state because
    // nothing drawn depends on it.
    for (const row of rows)
      if (row.as === 'choice' && row.early && !before.some(({ at }) => at === row.at))
        entriesOf(page, row.from, form, entries => this.lists.set(row.at, entries), {
          kind: `early ${row.at}`,
          overlay: false,
        })
  }

  /** What the rows put is of the kind that they show. */
  private put(part: { [at: string]: unknown }) {
    // The cast is needed because a computed key widens the object's type; the compiler doesn't
    // check the value against the field.
    this.props.put(part as Partial<V>)
  }

  /**
   * `T` is the caller's claim and isn't checked, so it must fit the row's kind.
   */
  private value<T>(at: keyof V & string) {
    return this.props.form[at] as T | undefined
  }

  private text({ at, label, star, hint = '请输入', off, bold, lines, take, keyboard }: RowOf<V, 'text'>) {
    // A phone's field shows nothing for a number.
    const value = String(this.value(at) ?? '')
    // A row that is off has no input at all, and an empty value shows no hint.
    if (off) return <FieldRow label={label} star={star} value={value} />
    const isBox = lines === 'box'
    const input = (
      <TextInput
        style={isBox ? styles.box : fieldText}
        multiline={!!lines}
        placeholder={hint}
        placeholderTextColor={hintColor}
        aria-label={withoutColon(label) || undefined}
        keyboardType={keyboard}
        value={value}
        onChangeText={typed => {
          // `take` can change or refuse what was typed. If "12" becomes "12a" and `take` returns
          // undefined, nothing is put and the input goes back to "12", since it is bound to the
          // value.
          const next = take ? take(typed) : typed
          if (next !== undefined) this.put({ [at]: next })
        }}
      />
    )
    // A box has its label above it, as a row without a lower line; an empty label leaves just a
    // gap. Otherwise the input shares the row with its label.
    return isBox ? (
      <View style={styles.boxed}>
        {label ? (
          <FieldRow label={label} star={star} style={styles.boxLabel} titleStyle={bold && styles.bold} />
        ) : (
          <View style={styles.noLabel} />
        )}
        {input}
      </View>
    ) : (
      <FieldRow label={label} star={star}>
        {input}
      </FieldRow>
    )
  }

  private choose({ at, from, by, resets = [] }: RowOf<V, 'choice'>) {
    const { page, form } = this.props
    const now = this.value<Entry>(at)
    const take = (entry: Entry) => {
      // The same entry picked again is stored anew, as its other fields may have changed, but the
      // dependent rows keep their values.
      if (isSame(entry, now)) return this.put({ [at]: entry })
      // The lists of the dependent rows were fetched for the old entry, so they go together with
      // the values. The next press on such a row asks for a list with the new form.
      for (const other of resets) this.lists.delete(other)
      this.put({ [at]: entry, ...Object.fromEntries(resets.map(other => [other, undefined])) })
    }
    // The pickers get names but answer with a position, so two entries of the same name stay
    // distinct. The order of `names` must therefore match that of `entries`.
    const choose = (entries: Entry[]) => {
      const names = entries.map(entry => entryName(from, entry))
      if (by === 'sheet') this.openSheet(names, position => take(entries[position]))
      else pickRow(names, entryName(from, now), (_name, position) => take(entries[position]))
    }
    // An early list that is empty or hasn't arrived counts as unknown, and the press asks the
    // service itself. That answer isn't kept, so a row without an early list asks at each press.
    const known = this.lists.get(at)
    if (known?.length) choose(known)
    // A sheet that the service leaves empty tells the user whom to turn to.
    else entriesOf(page, from, form, choose, { lost: '网络异常', fail: () => by === 'sheet' && choose([]) })
  }

  private openSheet(names: string[], done: (position: number) => void) {
    this.props.page.open(shut =>
      names.length ? (
        <SelectOptionSheet
          dataList={names.map((_selectValue, position) => ({ _selectValue, position }))}
          callback={({ position }) => {
            // The sheet closes before the pick is passed on, so what follows doesn't run under an
            // open sheet.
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
    // Both pickers share the same callbacks; `sheet` decides which one opens. Whatever the picker
    // reports is brought to one format, with hours and minutes if there is a `mode`.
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

  private period({ at, to, label, star, captions, follow, off }: RowOf<V, 'period'>) {
    const start = this.value<string>(at) ?? ''
    const end = this.value<string>(to) ?? ''
    const takeStart = (day: string) => {
      // The last argument is true just for the first new start of a row with `follow`. The end is
      // changed only if a value comes back; otherwise the user's end stays.
      const moved = autoDealEndTimeForStartTime(day, start, end, follow && !this.hasMovedStart)
      this.hasMovedStart = true
      // Start and end go out in one `put`, so the form is never drawn with the new start beside
      // the old end.
      this.put({ [at]: day, ...(moved && { [to]: moved }) })
    }
    // One of the two days, with its caption below. The start passes through `takeStart`, while a
    // new end is put as it is and leaves the start alone.
    const half = (day: string, caption: string, take: (day: string) => void) => (
      <Tap style={styles.half} disabled={off} onPress={() => this.askDate(take)}>
        <Text style={[styles.day, !day && styles.noDay]}>{day || '请选择'}</Text>
        <Text style={styles.caption}>{caption}</Text>
      </Tap>
    )
    return (
      <View style={styles.boxed}>
        <FieldRow label={label} star={star} style={styles.boxLabel} />
        <View style={styles.halves}>
          {half(start, captions[0], takeStart)}
          <Image source={images.jticonright()} style={styles.to} resizeMode="contain" />
          {half(end, captions[1], day => this.put({ [to]: day }))}
        </View>
      </View>
    )
  }

  private askPeople({ at, many, channel }: RowOf<V, 'people'>) {
    pickPeople(this.props.page, { channel, one: !many }, people => {
      // Without a channel an empty list is a valid answer and clears the field.
      if (people.length || !channel) this.put({ [at]: people })
    })
  }

  private draw(row: Row<V>) {
    const { page } = this.props
    const { at, label, star, hint = '请选择', off, bold } = row
    // A row that is off loses its hint, as there is nothing to choose.
    const frame = { label, star, hint: off ? undefined : hint, titleStyle: bold && styles.bold }
    // Without a handler `FieldRow` draws a plain view and no arrow, so leaving out the handler is
    // what disables the row.
    const opens = (open: () => void) => (off ? undefined : open)
    switch (row.as) {
      // The row draws itself; its label, star and hint are used only if its own `render` uses
      // them.
      case 'own':
        return row.render()
      case 'fixed':
        return <FieldRow label={label} star={star} value={String(this.value(at) ?? '')} />
      case 'text':
        return this.text(row)
      case 'choice':
        return (
          <FieldRow {...frame} value={entryName(row.from, this.value(at))} onPress={opens(() => this.choose(row))} />
        )
      case 'date': {
        const ask = () => this.askDate(day => this.put({ [at]: day }), row.mode, row.sheet)
        return <FieldRow {...frame} value={this.value(at)} onPress={opens(ask)} />
      }
      case 'period':
        return this.period(row)
      case 'people': {
        const names = assignManStr(this.value<PickedUser[]>(at))
        return <FieldRow {...frame} value={names} onPress={opens(() => this.askPeople(row))} />
      }
      case 'region':
        return <RegionRow {...frame} value={this.value(at)} off={off} onPick={region => this.put({ [at]: region })} />
      case 'files':
        return (
          <View style={styles.files}>
            <AttachmentPicker
              dataList={this.value<UploadedFile[]>(at)}
              callback={files => this.put({ [at]: files })}
              showLoading={isShown => page.showAndHideLoading(isShown)}
            />
          </View>
        )
      case 'html': {
        const html = this.value<string>(at) ?? ''
        // The page's title drops the colon of the label: "备注：" becomes "备注".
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
    // The key changes with the row's kind, so a field that turns from text into a choice is
    // mounted anew instead of reusing the old elements.
    return this.props.rows.map(row => <View key={`${row.at} ${row.as}`}>{this.draw(row)}</View>)
  }
}

interface RegionRowProps {
  label: string
  star?: boolean
  hint?: string
  off?: boolean
  value?: string[]
  onPick(region: string[]): void
}

/**
 * A component of its own because the picker is always mounted and opens by a flag, which has to be
 * kept for each region row.
 */
class RegionRow extends Component<RegionRowProps, { isOpen: boolean }> {
  override state = { isOpen: false }

  override render() {
    const { off, value = [], onPick, ...frame } = this.props
    // The order is fixed: province, city, district. With no value all three are undefined, and the
    // row shows its hint because the joined text is empty.
    const [province, city, area] = value
    return (
      <>
        <FieldRow
          {...frame}
          value={value.join(' ').trim()}
          onPress={off ? undefined : () => this.setState({ isOpen: true })}
        />
        <ProvinceCityAreaPicker
          openProvinceCityArea={this.state.isOpen}
          initData={{ province, city, area }}
          callback={address => {
            // An address without a district is stored too, but the picker stays open until a
            // district has been picked or the user closes it.
            onPick([address.province, address.city, address.area])
            if (address.area) this.setState({ isOpen: false })
          }}
          close={() => this.setState({ isOpen: false })}
        />
      </>
    )
  }
}

/**
 * Entries are compared by id because a list that is fetched again holds new objects. An entry that
 * is a plain value stands for itself, and with nothing chosen yet the result is undefined.
 */
const idOf = (entry?: Entry) => (typeof entry === 'object' ? (entry as { id?: unknown }).id : entry)
const isSame = (a: Entry, b?: Entry) => idOf(a) === idOf(b)

/** Some labels end in a colon; what speaks of the field doesn't. */
export const withoutColon = (label: string) => label.replace(/[:：]$/, '')

/**
 * `boxed` draws the lower line around label and content together, so `boxLabel` has to remove the
 * one that `FieldRow` brings, or a line would part the two.
 */
const styles = StyleSheet.create({
  boxed: {
    paddingBottom: getW(12),
    backgroundColor: '#fff',
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: '#f2f2f2',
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
  noDay: { color: hintColor },
  caption: { marginTop: getW(4), fontSize: getF(12), color: colors.faint },
  to: { width: getW(20), height: getW(20) },
  files: { paddingHorizontal: getW(12), backgroundColor: '#fff' },
})
