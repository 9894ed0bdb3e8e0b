import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, getF } = screenMetrics

const kinds = { item_empty: { picture: images.ic_nodata_order, tip: '当前数据为空哦' } }

interface EmptyViewProps {
  type?: keyof typeof kinds
  style?: StyleProp<ViewStyle>
}

/** What stands where there is nothing to show. */
export function EmptyView({ type = 'item_empty', style }: EmptyViewProps) {
  const { picture, tip } = kinds[type]
  return (
    <View style={[styles.column, style]}>
      <Image source={picture()} style={styles.picture} />
      <Text style={styles.tip}>{tip}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', justifyContent: 'center' },
  picture: { width: getW(130), height: getW(130) },
  tip: { marginTop: 8, fontSize: getF(13), color: colors.text },
})
