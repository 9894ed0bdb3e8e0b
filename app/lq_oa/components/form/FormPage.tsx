import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { type Ask, ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import type { RouteName } from '../../core/navigation/routes'
import { screenMetrics } from '../../core/screenMetrics'
import { type Action, Actions } from '../page/Actions'
import { BasePage, type ScreenProps } from '../page/BasePage'
import { Tap } from '../Tap'
import { withoutColon } from './FieldRow'
import { FormRows, type Rows } from './FormRows'

const { getW, getF } = screenMetrics

/**
 * A screen that fills a form and sends it. Its input lives in `values` alone, and starts anew with new params:
 *
 *     class CloseDemandPage extends FormPage<'CloseDemandPage', { why: string }> {
 *       override initialValues() { return { why: '' } }
 *       override title() { return '关闭需求' }
 *       override rows(): Rows<{ why: string }> {
 *         return [
 *           { as: 'info', label: '需求名称', value: this.params.itemDic?.planName, section: true },
 *           { as: 'text', field: 'why', label: '关闭原因', section: true },
 *         ]
 *       }
 *       override buttons(): Button[] { return [['确定', () => save(this, { check: this.blank('why'), ... })]] }
 *     }
 *
 * As a tab it has no route and no title: its props are its `params`, so the save step 'callback' calls that prop.
 */
export abstract class FormPage<R extends RouteName, V extends object, S = object, P = object> extends BasePage<
  R,
  S,
  P
> {
  /** A white title bar with dark text. */
  white = false
  /** The rows show also before the record of `source` has filled them. */
  showsUnfilled = false
  /** What the form held before the user changed any of it, and what it holds now. */
  private input?: { untouched: V; values: V }
  /** The record that fills the form has arrived. */
  protected isFilled = false
  /** Goes up with each new record. As the `key` of the rows it resets their state. */
  private recordCount = 0

  /** What the form starts with; it can read `this.params`. */
  abstract initialValues(): V
  /** Without one the form has no title bar, as on a tab. */
  title?(): string
  /** A button in the title bar. */
  right?(): [text: string, run: () => void]
  /** A record to load first; nothing shows before it has filled the form. */
  source?(): Ask | undefined
  fill?(record: unknown): Partial<V>
  /** The source's response was a success without a record. */
  onNoRecord?(): void
  /** What scrolls above the rows, such as the record's card. */
  renderHead?(): ReactNode
  /** A list of lists is rendered as white cards. */
  abstract rows(): Rows<V> | Rows<V>[]
  buttons(): Button[] {
    return []
  }

  override get params(): BasePage<R>['params'] {
    const { route } = this.props
    return (route ? (route.params ?? {}) : this.props) as BasePage<R>['params']
  }

  get values(): V {
    return this.started().values
  }

  /** Created on first use: a screen's own fields aren't set yet while this class is constructed. */
  private started() {
    if (!this.input) {
      const values = this.initialValues()
      this.input = { untouched: values, values }
    }
    return this.input
  }

  override componentDidMount() {
    super.componentDidMount()
    this.reload()
  }

  override componentDidUpdate(before: Readonly<P & ScreenProps>) {
    super.componentDidUpdate(before)
    if (!this.props.route && recordIdOf(before) !== recordIdOf(this.props)) this.paramsChanged()
  }

  override reload() {
    const source = this.source?.()
    if (!source) return
    this.hideNetWorkError()
    ask(this, {
      onNetworkError: 'view',
      ...source,
      onSuccess: (record, response) => {
        if (!record) return this.onNoRecord?.()
        this.isFilled = true
        const hadInput = this.values !== this.started().untouched
        this.put(this.fill?.(record) ?? {})
        // What was typed before the record came is still unsaved input.
        if (!hadInput) this.started().untouched = this.values
        source.onSuccess?.(record, response)
      },
    })
  }

  /** For another record the form starts anew, so that no input for the old one shows under the new one's name. */
  override paramsChanged() {
    this.isFilled = false
    this.recordCount += 1
    this.input = undefined
    this.dropPrevious()
    this.forceUpdate()
    this.reload()
  }

  override holdsInput() {
    return this.values !== this.started().untouched
  }

  put(part: Partial<V>) {
    this.started().values = { ...this.values, ...part }
    if (this.isAlive) this.forceUpdate()
  }

  /** For a form that stays open after a save: shows these values, which don't count as unsaved input. */
  startFrom(values: V) {
    this.input = { untouched: values, values }
    this.forceUpdate()
  }

  /** Checks for `save`: each of these fields must hold something other than blanks. */
  blank(...fields: (keyof V & string)[]): [isBad: boolean, toast: string][] {
    const rows = this.rows().flat()
    return fields.map(field => {
      const { label = '', as = 'text', missing } = rows.find(row => row && row.field === field) || {}
      return [isBlank(this.values[field]), missing ?? (as === 'text' ? '请输入' : '请选择') + withoutColon(label)]
    })
  }

  override renderHeader(): ReactNode {
    const [text, run] = this.right?.() ?? []
    const button = text && (
      <Tap style={styles.right} onPress={run}>
        <Text style={[styles.rightText, this.white && styles.dark]}>{text}</Text>
      </Tap>
    )
    return this.title && this.bar(this.title(), { white: this.white, right: button })
  }

  override renderContent(): ReactNode {
    if (!this.isFilled && !this.showsUnfilled && this.source?.()) return null
    const rows = this.rows()
    const isCards = rows.some(Array.isArray)
    const buttons = this.buttons()
    return (
      <>
        <ScrollView
          key={this.recordCount}
          style={styles.form}
          contentContainerStyle={styles.content}
          keyboardShouldPersistTaps="handled"
          automaticallyAdjustKeyboardInsets
        >
          {this.renderHead?.()}
          {(isCards ? (rows as Rows<V>[]) : [rows as Rows<V>]).map((card, i) => (
            <View key={i} style={isCards && card.some(Boolean) && styles.card}>
              <FormRows page={this} rows={card} values={this.values} put={part => this.put(part)} />
            </View>
          ))}
        </ScrollView>
        {buttons.length > 0 && (
          <Actions as="bar" items={buttons.map(([text, run, look = 'blue']) => ({ text, run, look }))} />
        )}
      </>
    )
  }
}

/** A button at the lower edge of a form. */
export type Button = [text: string, run: () => void, look?: Action['look']]

/** The id of the record in a tab's props. */
const recordIdOf = ({ id, itemDic }: { id?: unknown; itemDic?: { id?: unknown } } & ScreenProps) => itemDic?.id ?? id

/** A list is blank when all in it is, such as a region of which nothing was chosen. */
const isBlank = (value: unknown): boolean =>
  typeof value === 'string'
    ? !value.trim()
    : value === undefined || value === null || (Array.isArray(value) && value.every(isBlank))

const styles = StyleSheet.create({
  form: { flex: 1, backgroundColor: colors.background },
  content: { paddingBottom: getW(30) },
  card: { marginTop: getW(10), marginHorizontal: getW(12), borderRadius: getW(8), overflow: 'hidden' },
  right: { paddingHorizontal: getW(12), height: getW(45), justifyContent: 'center' },
  rightText: { fontSize: getF(15), color: colors.white },
  dark: { color: colors.text },
})
