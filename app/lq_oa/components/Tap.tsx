import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native'
import { onTap } from '../../device/system/taps'

interface TapProps extends Omit<PressableProps, 'style'> {
  /** What the control does, where it shows only an image. */
  label?: string
  style?: StyleProp<ViewStyle>
}

/** Anything that can be pressed: `<Tap label="返回" onPress={leave}><Image .../></Tap>`. */
export const Tap = ({ label, style, onPress, ...props }: TapProps) => (
  <Pressable
    role="button"
    aria-label={label}
    style={({ pressed }) => [style, pressed && { opacity: 0.6 }]}
    onPress={onPress && onTap(onPress)}
    {...props}
  />
)
