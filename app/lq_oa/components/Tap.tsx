import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native'
import { ignoreTaps, onTap } from '../../device/system/taps'

export interface TapProps extends Omit<PressableProps, 'style'> {
  /** What the control does, where it shows only an image. */
  label?: string
  style?: StyleProp<ViewStyle>
  /** The press moves something else below the finger, such as the next row with a button of the same kind. */
  shifts?: boolean
}

/** Anything that can be pressed: `<Tap label="返回" onPress={leave}><Image .../></Tap>`. */
export const Tap = ({ label, style, shifts, onPress, ...props }: TapProps) => (
  <Pressable
    role="button"
    aria-label={label}
    style={({ pressed }) => [style, pressed && { opacity: 0.6 }]}
    onPress={
      onPress &&
      onTap(press => {
        if (shifts) ignoreTaps()
        onPress(press)
      })
    }
    {...props}
  />
)
