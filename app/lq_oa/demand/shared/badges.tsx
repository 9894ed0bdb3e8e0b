import { StyleSheet, Text, View } from 'react-native'
import { Tag } from '../../components/Tag'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { priorityColor } from '../../core/text/statuses'

const { getW, getF } = screenMetrics

interface PriorityBadgeProps {
  priority?: number | string | null
  /** Replaces the priority's own colour. */
  color?: string
  /** A white digit on a disc instead of a ring. */
  isFilled?: boolean
}

/** A priority as a digit in a ring; nothing without one. */
export function PriorityBadge({ priority, color = priorityColor(priority), isFilled }: PriorityBadgeProps) {
  if (!priority) return null
  return (
    <View style={[styles.ring, { borderColor: color }, isFilled && { backgroundColor: color }]}>
      <Text style={[styles.digit, { color: isFilled ? colors.white : color }]}>{priority}</Text>
    </View>
  )
}

/** The product and the version of a plan or work order, each only where there is one. */
export function PlanTags({ productName, versionName }: { productName?: string; versionName?: string }) {
  if (!productName && !versionName) return null
  return (
    <View style={styles.tags}>
      <Tag
        text={productName}
        icon={images.product_product_icon()}
        color="#5288D1"
        background="#F7FBFF"
        style={styles.product}
      />
      <Tag
        text={versionName}
        icon={images.product_version_icon()}
        color="#F2543F"
        background="#FCF8F6"
        style={styles.version}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  ring: {
    width: getW(18),
    height: getW(18),
    borderRadius: getW(9),
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  digit: { fontSize: getF(11) },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: getW(8), marginTop: getW(6) },
  product: { borderWidth: 1, borderColor: '#CEDFEF' },
  version: { borderWidth: 1, borderColor: '#E8DDD8' },
})
