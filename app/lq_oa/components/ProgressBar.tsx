import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { screenMetrics } from '../core/screenMetrics'

const { getW } = screenMetrics

interface ProgressBarProps {
  value?: number | string | null
  max?: number
  color?: string
  trackColor?: string
  /** The name for screen readers. */
  label?: string
  /** In a row the bar needs a width or `flex: 1`. */
  style?: StyleProp<ViewStyle>
}

/** Shows how much is done or used: `<ProgressBar value={plan.progress} style={{ flex: 1 }} />`. */
export function ProgressBar(props: ProgressBarProps) {
  const { value, max = 100, color = '#027EFE', trackColor = '#EDF2F7', label = '进度', style } = props
  const percent = max > 0 ? Math.min(100, Math.max(0, ((Number(value) || 0) * 100) / max)) : 0
  return (
    <View
      accessible
      role="meter"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(percent)}
      style={[styles.track, { backgroundColor: trackColor }, style]}
    >
      <View style={[styles.fill, { width: `${percent}%`, backgroundColor: color }]} />
    </View>
  )
}

const styles = StyleSheet.create({
  track: { height: getW(6), borderRadius: getW(3), overflow: 'hidden' },
  fill: { height: '100%', borderRadius: getW(3) },
})
