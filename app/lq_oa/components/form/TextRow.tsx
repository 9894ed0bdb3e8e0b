import { type KeyboardTypeOptions, StyleSheet, Text, TextInput, View } from 'react-native'
import { manyLines } from '../../../device/views/manyLines'
import { oneLine } from '../../../device/views/oneLine'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import type { Typing } from '../../core/text/typing'
import { FieldRow, type FieldRowProps, fieldText, placeholderColor, rowFrame, withoutColon } from './FieldRow'

const { getW, getF } = screenMetrics

export interface TextOptions {
  /** Several lines, beside the label or in a box below it. */
  lines?: boolean | 'box'
  /** What may be typed, such as `digits(4)`. */
  take?: Typing
  keyboard?: KeyboardTypeOptions
  maxLength?: number
  /** Shows how much of `maxLength` is used: "12/200". */
  counter?: boolean
  /** Stands after the input: "%", "天". */
  unit?: string
}

interface TextRowProps extends TextOptions, FieldRowProps {
  value: string
  disabled?: boolean
  onChange(text: string): void
}

/** A row to type in: `<TextRow label="备注" value={note} lines="box" onChange={note => ...} />`. */
export function TextRow(props: TextRowProps) {
  const { lines, take, keyboard, maxLength, counter, unit, disabled, onChange, ...frame } = props
  const { label = '', value, placeholder = '请输入', section } = frame
  if (disabled) return <FieldRow {...frame} value={value && value + (unit ?? '')} />
  const isBox = lines === 'box'
  // A stored text can be longer. Android would cut it to the limit as soon as it shows.
  const limit = maxLength && Math.max(maxLength, value.length)
  const input = (
    <TextInput
      style={isBox ? styles.box : [fieldText, section && styles.left]}
      {...(isBox ? { multiline: true } : lines ? manyLines : !section && oneLine)}
      placeholder={placeholder}
      placeholderTextColor={placeholderColor}
      aria-label={withoutColon(label) || undefined}
      keyboardType={keyboard}
      maxLength={limit}
      value={value}
      onChangeText={typed => {
        const next = take ? take(typed) : typed
        if (next !== undefined) onChange(next.slice(0, limit))
      }}
    />
  )
  const count = counter && <Text style={styles.counter}>{`${value.length}/${maxLength}`}</Text>
  if (!isBox)
    return (
      <FieldRow {...frame}>
        {input}
        {!!unit && <Text style={styles.unit}>{unit}</Text>}
        {count}
      </FieldRow>
    )
  return (
    <View style={styles.boxed}>
      <BlockLabel {...frame} />
      {input}
      {count && <View style={styles.belowBox}>{count}</View>}
    </View>
  )
}

/** The label above a box or a panel; without a text it leaves only a gap. */
export const BlockLabel = ({ label, star, section, titleStyle }: FieldRowProps) =>
  label ? (
    <FieldRow
      label={label}
      star={star}
      style={styles.blockLabel}
      labelStyle={styles.wide}
      titleStyle={[section && styles.heading, titleStyle]}
    />
  ) : (
    <View style={styles.noLabel} />
  )

const styles = StyleSheet.create({
  left: { textAlign: 'left' },
  unit: { marginLeft: getW(4), fontSize: getF(13), color: colors.text },
  counter: { marginLeft: getW(8), textAlign: 'right', fontSize: getF(11), color: colors.faint },
  boxed: { ...rowFrame, paddingBottom: getW(12) },
  blockLabel: { borderBottomWidth: 0 },
  wide: { maxWidth: '100%' },
  heading: { fontSize: getF(14), fontWeight: 'bold' },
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
  belowBox: { marginTop: getW(4), marginHorizontal: getW(12) },
})
