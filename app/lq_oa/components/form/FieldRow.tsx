import type { ReactNode } from 'react'
import { Image, type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { Tap } from '../Tap'

const { getW, getF, getSmallDP } = screenMetrics

interface FieldRowProps {
  label?: string
  /** A red star says that the field must be filled in. */
  required?: unknown
  /** A text that can't be typed; an input or anything else comes as a child instead. */
  value?: string
  placeholder?: string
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
  const { label, required, value, placeholder, onPress, style, labelStyle, titleStyle, valueStyle, children } = props
  const row = (
    <>
      <View style={[styles.label, labelStyle]}>
        <Text style={[styles.title, titleStyle]}>
          {!!required && <Text style={styles.star}>*</Text>}
          {label}
        </Text>
      </View>
      {children ?? <Text style={[styles.value, !value && styles.hint, valueStyle]}>{value || placeholder}</Text>}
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
export const placeholderColor = '#BCBCBC'

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: getW(50),
    paddingHorizontal: getW(12),
    backgroundColor: colors.white,
    borderBottomWidth: getSmallDP(0.5),
    borderBottomColor: colors.divider,
  },
  label: { width: getW(100), marginRight: getW(12) },
  title: { fontSize: getF(13), color: colors.text },
  star: { color: colors.red },
  value: fieldText,
  hint: { color: placeholderColor },
  arrow: { width: getW(7), height: getW(13), marginLeft: getW(8) },
})
