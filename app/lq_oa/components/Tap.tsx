import { NavigationContext } from '@react-navigation/native'
import { useContext } from 'react'
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native'

interface TapProps extends Omit<PressableProps, 'style'> {
  /** What the control does, where it shows only an image. */
  label?: string
  style?: StyleProp<ViewStyle>
}

/**
 * Anything that can be pressed: `<Tap label="返回" onPress={leave}><Image .../></Tap>`. A hasty second press,
 * while another screen comes up over this one, does nothing.
 */
export function Tap({ label, style, onPress, ...props }: TapProps) {
  const screen = useContext(NavigationContext)
  return (
    <Pressable
      role="button"
      aria-label={label}
      style={({ pressed }) => [style, pressed && { opacity: 0.6 }]}
      onPress={onPress && (press => screen?.isFocused() !== false && onPress(press))}
      {...props}
    />
  )
}
