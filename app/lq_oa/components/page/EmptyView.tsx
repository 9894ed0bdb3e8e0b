import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, getF } = screenMetrics

const kinds = { item_empty: { image: images.ic_nodata_order, tip: '当前数据为空哦' } }

interface EmptyViewProps {
  type?: keyof typeof kinds
  style?: StyleProp<ViewStyle>
}

/** The placeholder where there is nothing to show: `<EmptyView style={{ flex: 1 }} />`. */
export function EmptyView({ type = 'item_empty', style }: EmptyViewProps) {
  const { image, tip } = kinds[type]
  return (
    <View style={[styles.column, style]}>
      <Image source={image()} style={styles.image} />
      <Text style={styles.tip}>{tip}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', justifyContent: 'center' },
  image: { width: getW(130), height: getW(130) },
  tip: { marginTop: 8, fontSize: getF(13), color: colors.text },
})
