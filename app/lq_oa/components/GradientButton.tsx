import { type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native'
import { Gradient } from '../../device/views/Gradient'
import { colors } from '../core/colors'
import { screenMetrics } from '../core/screenMetrics'
import { Tap } from './Tap'

const { getW, getF } = screenMetrics

interface Look {
  colors: readonly [string, string]
  title: string
  border?: string
  size?: number
}

const looks = {
  primary: { colors: ['#F30600', '#FF2F08'], title: colors.white },
  explain: { colors: [colors.white, colors.white], title: '#F30600', border: '#F30600' },
  warn: { colors: ['#FFA700', '#FFB300'], title: colors.white },
  white: { colors: [colors.white, colors.white], title: colors.soft, border: '#d7d7d7' },
  orange: { colors: [colors.white, colors.white], title: '#FF6612', border: '#FF6612' },
  green: { colors: [colors.white, colors.white], title: '#3AC017', border: '#3AC017' },
  addCart: { colors: ['#FF8935', '#FF7A1F'], title: colors.white, size: 16 },
  buyNow: { colors: ['#238DF1', '#3BA0FF'], title: colors.white, size: 16 },
  buyNowSmall: { colors: ['#238DF1', '#3BA0FF'], title: colors.white },
  notBuy: { colors: [colors.faint, colors.faint], title: colors.white, size: 16 },
  delete: { colors: ['#f32e2e', '#ed2727'], title: colors.white, size: 14 },
  startPerson: { colors: ['#DDBC69', '#DDBC69'], title: '#FEFEFE', size: 14 },
} satisfies Record<string, Look>

/** Inner space and title size. */
const sizes = { normal: { space: 20, title: 16 }, middle: { space: 12, title: 14 }, small: { space: 8, title: 12 } }

interface GradientButtonProps {
  title: string
  type?: keyof typeof looks
  size?: keyof typeof sizes
  /** Slightly round corners, or ends like a pill. */
  corner?: boolean
  radius?: boolean
  /** As wide as its place, without inner space. */
  needWidth?: boolean
  fontSize?: number
  textStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
  onPress?(): void
}

/**
 * A button with a gradient background, in one of twelve looks: `<GradientButton title="点我重试" type="buyNow"
 * onPress={retry} />`.
 */
export function GradientButton(props: GradientButtonProps) {
  const {
    title,
    type = 'primary',
    size = 'normal',
    corner,
    radius,
    needWidth,
    fontSize,
    textStyle,
    style,
    onPress,
  } = props
  const look: Look = looks[type]
  const { space, title: titleSize } = sizes[size] ?? sizes.small
  return (
    <Tap style={style} onPress={onPress}>
      <Gradient
        colors={look.colors}
        style={[
          styles.background,
          needWidth ? styles.wide : { paddingHorizontal: getW(space) },
          corner && { borderRadius: getW(5) },
          radius && { borderRadius: getW(50) },
          !!look.border && { borderWidth: 1, borderColor: look.border },
        ]}
      >
        <Text
          style={[styles.title, { color: look.title, fontSize: getF(fontSize ?? look.size ?? titleSize) }, textStyle]}
        >
          {title}
        </Text>
      </Gradient>
    </Tap>
  )
}

const styles = StyleSheet.create({
  background: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  wide: { width: '100%' },
  title: { textAlign: 'center', includeFontPadding: false },
})
