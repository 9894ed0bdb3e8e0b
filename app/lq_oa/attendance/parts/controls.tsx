import { Image, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { look } from './look'

const { getW, getF } = screenMetrics

export const Icon = ({ source, size = 12 }: { source: ImageSourcePropType; size?: number }) => (
  <Image source={source} style={{ width: getW(size), height: getW(size) }} resizeMode="contain" />
)

interface IconButtonProps {
  label: string
  source: ImageSourcePropType
  size?: number
  onPress?(): void
}

export const IconButton = ({ label, onPress, ...icon }: IconButtonProps) => (
  <Tap label={label} style={styles.iconButton} onPress={onPress}>
    <Icon {...icon} />
  </Tap>
)

export const CloseButton = ({ onPress }: { onPress(): void }) => (
  <IconButton label="关闭" source={images.kqgb()} size={11} onPress={onPress} />
)

interface LinkProps {
  text: string
  icon?: ImageSourcePropType
  arrow?: ImageSourcePropType
  isGrey?: boolean
  onPress?(): void
}

/** A text button with an icon before it or an arrow after it. */
export const Link = ({ text, icon, arrow, isGrey, onPress }: LinkProps) => (
  <Tap style={[look.row, styles.link]} onPress={onPress}>
    {icon && <Icon source={icon} size={15} />}
    <Text style={[look.link, isGrey && styles.grey]}>{text}</Text>
    {arrow && <Icon source={arrow} size={10} />}
  </Tap>
)

export interface FigureProps {
  value: string | number
  unit?: string
  caption: string
  isRed?: boolean
}

/** A big number with its unit, over a caption. */
export const Figure = ({ value, unit, caption, isRed }: FigureProps) => (
  <View style={styles.figure}>
    <Text style={[styles.value, isRed && look.red]}>
      {value}
      <Text style={styles.unit}>{unit}</Text>
    </Text>
    <Text style={[look.note, styles.caption]}>{caption}</Text>
  </View>
)

const styles = StyleSheet.create({
  iconButton: { width: getW(36), height: getW(36), alignItems: 'center', justifyContent: 'center' },
  link: { minHeight: getW(36) },
  grey: { color: colors.soft },
  figure: { flex: 1, alignItems: 'center', gap: getW(4) },
  value: { fontSize: getF(20), fontWeight: 'bold', color: colors.text },
  unit: { fontSize: getF(11), fontWeight: 'normal', color: colors.soft },
  caption: { textAlign: 'center' },
})
