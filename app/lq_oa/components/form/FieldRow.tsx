import type { ReactNode } from 'react'
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { Tap } from '../Tap'

const { getW, getF, getSmallDP } = screenMetrics

export interface FieldRowProps {
  label?: string
  /** A red star says that the field must be filled in. */
  star?: unknown
  /** A read-only text; an input or anything else comes as a child instead. */
  value?: string
  placeholder?: string
  /** The label is a heading above the value instead of standing beside it. */
  section?: boolean
  /** What a press anywhere on the row opens; an arrow says so. */
  onPress?(): void
  /** Another image for the arrow, or none. */
  arrow?: ImageSourcePropType | false
  style?: StyleProp<ViewStyle>
  labelStyle?: StyleProp<ViewStyle>
  titleStyle?: StyleProp<TextStyle>
  valueStyle?: StyleProp<TextStyle>
  children?: ReactNode
}

/** One row of a form: `<FieldRow label="负责人" star value={names} placeholder="请选择" onPress={pick} />`. */
export function FieldRow(props: FieldRowProps) {
  const { label, star, value, placeholder, section, onPress, arrow, style, labelStyle, titleStyle, valueStyle } = props
  const content = (
    <>
      {section ? (
        <SectionLabel label={label} star={star} titleStyle={titleStyle} style={[styles.above, labelStyle]} />
      ) : (
        <View style={[styles.label, labelStyle]}>
          <Label label={label} star={star} titleStyle={titleStyle} />
        </View>
      )}
      <View style={section ? styles.below : styles.beside}>
        {props.children ?? (
          <Text style={[styles.value, section && styles.left, !value && styles.placeholder, valueStyle]}>
            {value || placeholder}
          </Text>
        )}
        {onPress && arrow !== false && (
          <Image source={arrow ?? images.ic_right_arrow()} style={styles.arrow} resizeMode="contain" />
        )}
      </View>
    </>
  )
  const rowStyle = [styles.row, !section && styles.oneLine, style]
  return onPress ? (
    <Tap style={rowStyle} onPress={onPress}>
      {content}
    </Tap>
  ) : (
    <View style={rowStyle}>{content}</View>
  )
}

type LabelProps = Pick<FieldRowProps, 'label' | 'star' | 'titleStyle'>

const Label = ({ label, star, titleStyle }: LabelProps) => (
  <Text style={[styles.title, titleStyle]}>
    {!!star && <Text style={styles.star}>*</Text>}
    {label}
  </Text>
)

/** The heading of the rows or files below it: `<SectionLabel label="附件" />`. */
export const SectionLabel = ({ style, titleStyle, ...label }: LabelProps & Pick<FieldRowProps, 'style'>) => (
  <View style={[styles.section, style]}>
    <Label {...label} titleStyle={[styles.heading, titleStyle]} />
  </View>
)

/** The style of an input in a row, which looks like a read-only value there. */
export const fieldText: TextStyle = {
  flex: 1,
  minWidth: 0,
  paddingVertical: getW(6),
  // Otherwise Android gives an input some, and what is typed stands out of line.
  paddingHorizontal: 0,
  textAlign: 'right',
  fontSize: getF(13),
  color: colors.text,
}
export const placeholderColor = '#BCBCBC'

/** The white background and the line below, for rows with a layout of their own. */
export const rowFrame: ViewStyle = {
  backgroundColor: colors.white,
  borderBottomWidth: getSmallDP(0.5),
  borderBottomColor: colors.divider,
}

/** Some labels end in a colon; toasts and screen readers name the field without it. */
export const withoutColon = (label: string) => label.replace(/[:：]$/, '')

const line: ViewStyle = { flexDirection: 'row', alignItems: 'center' }

const styles = StyleSheet.create({
  row: { ...rowFrame, paddingHorizontal: getW(12) },
  oneLine: { ...line, minHeight: getW(50) },
  label: { minWidth: getW(100), maxWidth: getW(140), marginRight: getW(12) },
  beside: { ...line, flex: 1 },
  section: { paddingHorizontal: getW(12), paddingTop: getW(14), paddingBottom: getW(8) },
  above: { paddingHorizontal: 0, paddingBottom: 0 },
  below: { ...line, minHeight: getW(42) },
  title: { fontSize: getF(13), color: colors.text },
  heading: { fontSize: getF(14), fontWeight: 'bold' },
  star: { color: colors.red },
  value: fieldText,
  left: { textAlign: 'left' },
  placeholder: { color: placeholderColor },
  arrow: { width: getW(7), height: getW(13), marginLeft: getW(8) },
})
