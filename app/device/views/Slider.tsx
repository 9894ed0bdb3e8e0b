import NativeSlider from '@react-native-community/slider'
import type { StyleProp, ViewStyle } from 'react-native'
import { os } from '../system/os'

export interface SliderProps {
  /** From 0 to `max`. */
  value: number
  max: number
  /** Any value in between by default. */
  step?: number
  disabled?: boolean
  /** The name for screen readers and tests. */
  label?: string
  /** The colours of the passed part, of the rest and of the thumb. */
  color?: string
  trackColor?: string
  thumbColor?: string
  style?: StyleProp<ViewStyle>
  /** A finger touches the slider, moves it, and lets it go. While it is down the thumb follows it, not `value`. */
  onStart?(): void
  onChange?(value: number): void
  onComplete?(value: number): void
}

/** A value that the user drags. */
export const Slider = ({ value, max, step, color = '#4692f6', trackColor = '#ddd', ...rest }: SliderProps) => (
  <NativeSlider
    style={rest.style}
    value={Math.min(value, max)}
    // The native view needs a range, also before a recording's length is known.
    maximumValue={max || 1}
    // Android's slider has 128 places by default, half a minute apart in an hour's recording.
    step={step ?? (os() === 'android' ? (max || 1) / 1000 : 0)}
    disabled={rest.disabled || !max}
    tapToSeek
    accessibilityLabel={rest.label}
    minimumTrackTintColor={color}
    maximumTrackTintColor={trackColor}
    thumbTintColor={rest.thumbColor ?? color}
    onSlidingStart={() => rest.onStart?.()}
    onValueChange={rest.onChange}
    onSlidingComplete={rest.onComplete}
  />
)
