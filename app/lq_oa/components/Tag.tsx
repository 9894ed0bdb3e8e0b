import { Image, type ImageSourcePropType, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { colors } from '../core/colors'
import { screenMetrics } from '../core/screenMetrics'

const { getW, getF } = screenMetrics

interface TagProps {
  /** An empty text renders nothing. */
  text?: string | number | null
  color?: string
  /** Without it the tag is outlined in its `color`. */
  background?: string
  icon?: ImageSourcePropType
  style?: StyleProp<ViewStyle>
}

/** A short word in a small box: `<Tag text="延期" color="#F4463D" background="#FFF5F4" />`. */
export function Tag({ text, color = colors.main, background, icon, style }: TagProps) {
  if (!text && text !== 0) return null
  return (
    <View
      style={[styles.tag, background ? { backgroundColor: background } : { borderWidth: 1, borderColor: color }, style]}
    >
      {icon && <Image source={icon} style={styles.icon} resizeMode="contain" />}
      <Text numberOfLines={1} style={[styles.text, { color }]}>
        {text}
      </Text>
    </View>
  )
}

/** A record's status, as a tag with round ends: `<StatusPill text="已同意" color="#08C55D" background="#E8FFF2" />`. */
export const StatusPill = ({ style, ...props }: TagProps) => <Tag {...props} style={[styles.pill, style]} />

const styles = StyleSheet.create({
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: '100%',
    minHeight: getW(18),
    paddingHorizontal: getW(5),
    borderRadius: getW(3),
  },
  pill: { minHeight: getW(22), paddingHorizontal: getW(8), borderRadius: getW(11) },
  icon: { width: getW(12), height: getW(12), marginRight: getW(4) },
  text: { flexShrink: 1, fontSize: getF(12) },
})
