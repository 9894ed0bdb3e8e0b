import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { type Ask, ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import type { RouteName } from '../../core/navigation/routes'
import { screenMetrics } from '../../core/screenMetrics'
import { type Action, Actions } from '../page/Actions'
import { BasePage } from '../page/BasePage'
import { Tap } from '../Tap'
import { FormRows, type Row, withoutColon } from './FormRows'

const { getW, getF } = screenMetrics

/**
 * A screen that fills a form and sends it. What stands in it lives in `values` alone; leaving drops it:
 *
 *     class CloseDemandPage extends FormPage<'CloseDemandPage', { reason: string }> {
 *       override values = { reason: '' }
 *       override title() { return '关闭' }
 *       override rows(): Row<{ reason: string }>[] { return [{ field: 'reason', label: '关闭原因', as: 'text', lines: true }] }
 *       override buttons(): Button[] { return [['确定', () => save(this, { check: this.blank('reason'), ... })]] }
 *     }
 */
export abstract class FormPage<R extends RouteName, V extends object, S = object, P = object> extends BasePage<
  R,
  S,
  P
> {
  abstract values: V
  /** A white title bar with dark words. */
  white = false
  /** The record that fills the form has come. */
  private isFilled = false
  private empty?: V
  /** What the record filled in, before the user changed any of it. */
  private loaded?: V
  /** How many records the form has been opened for: the rows of one keep nothing for the next. */
  private records = 0

  /** Without one the form has no title bar, as on a tab. */
  title?(): string
  /** A button in the title bar. */
  right?(): [text: string, run: () => void]
  /** A record to load first; nothing shows before it has filled the form. */
  source?(): Ask
  // biome-ignore lint/suspicious/noExplicitAny: the record is what the form's own path answers
  fill?(record: any): Partial<V>
  /** Lists within the list stand on white cards. */
  abstract rows(): Row<V>[] | Row<V>[][]
  buttons(): Button[] {
    return []
  }

  override componentDidMount() {
    super.componentDidMount()
    this.empty = this.values
    this.reload()
  }

  override reload() {
    const source = this.source?.()
    if (!source) return
    this.hideNetWorkError()
    ask(this, {
      ...source,
      onSuccess: (record, answer) => {
        if (!record) return
        this.isFilled = true
        this.put(this.fill?.(record) ?? {})
        this.loaded = this.values
        source.onSuccess?.(record, answer)
      },
    })
  }

  /** Another record for the same form: nothing of the old one stays under its name. */
  override paramsChanged() {
    this.isFilled = false
    this.records += 1
    this.values = this.empty ?? this.values
    this.forceUpdate()
    this.reload()
  }

  override holdsInput() {
    return this.values !== this.empty && this.values !== this.loaded
  }

  put(part: Partial<V>) {
    this.values = { ...this.values, ...part }
    if (this.isAlive) this.forceUpdate()
  }

  /** Checks for `save`: each of these rows must hold something. */
  blank(...keys: (keyof V & string)[]): [isBad: boolean, toast: string][] {
    const rows = this.rows().flat()
    return keys.map(key => {
      const { label, as } = rows.find(({ field }) => field === key) ?? { label: '', as: 'text' }
      return [isBlank(this.values[key]), (as === 'text' ? '请输入' : '请选择') + withoutColon(label)]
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
    if (this.source && !this.isFilled) return null
    const rows = this.rows()
    const isCards = Array.isArray(rows[0])
    const buttons = this.buttons()
    return (
      <>
        <ScrollView
          key={this.records}
          style={styles.form}
          contentContainerStyle={styles.content}
          keyboardShouldPersistTaps="handled"
          automaticallyAdjustKeyboardInsets
        >
          {(isCards ? (rows as Row<V>[][]) : [rows as Row<V>[]]).map((card, i) => (
            <View key={i} style={isCards && card.length > 0 && styles.card}>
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
