import type { ReactNode } from 'react'
import { Image, type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { colors } from '../core/colors'
import { images } from '../core/images'
import { screenMetrics } from '../core/screenMetrics'
import { Tap } from './Tap'

const { getW, getF, getSmallDP } = screenMetrics

interface FieldRowProps {
  label?: string
  /** A red star says that the field must be filled in. */
  star?: unknown
  /** A text that can't be typed; an input or anything else comes as a child instead. */
  value?: string
  hint?: string
  /** What a press anywhere on the row opens; an arrow says so. */
  onPress?(): void
  style?: StyleProp<ViewStyle>
  labelStyle?: StyleProp<ViewStyle>
  titleStyle?: StyleProp<TextStyle>
  valueStyle?: StyleProp<TextStyle>
  children?: ReactNode
}

/** One row of a form: `<FieldRow label="负责人" star value={names} hint="请选择" onPress={pick} />`. */
export function FieldRow(props: FieldRowProps) {
  const { label, star, value, hint, onPress, style, labelStyle, titleStyle, valueStyle, children } = props
  const row = (
    <>
      <View style={[styles.label, labelStyle]}>
        <Text style={[styles.title, titleStyle]}>
          {!!star && <Text style={styles.star}>*</Text>}
          {label}
        </Text>
      </View>
      {children ?? <Text style={[styles.value, !value && styles.hint, valueStyle]}>{value || hint}</Text>}
      {onPress && <Image source={images.ic_right_arrow()} style={styles.arrow} resizeMode="contain" />}
    </>
  )
  return onPress ? (
    <Tap style={[styles.row, style]} onPress={onPress}>
      {row}
    </Tap>
  ) : (
    <View style={[styles.row, style]}>{row}</View>
  )
}

/** An input in a row looks like a text there. */
export const fieldText: TextStyle = {
  flex: 1,
  paddingVertical: getW(6),
  textAlign: 'right',
  fontSize: getF(13),
  color: colors.text,
}
export const hintColor = '#BCBCBC'

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: getW(50),
    paddingHorizontal: getW(12),
    backgroundColor: '#fff',
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: '#f2f2f2',
  },
  label: { width: getW(100), marginRight: getW(12) },
  title: { fontSize: getF(13), color: colors.text },
  star: { color: '#F3231E' },
  value: fieldText,
  hint: { color: hintColor },
  arrow: { width: getW(7), height: getW(13), marginLeft: getW(8) },
})
