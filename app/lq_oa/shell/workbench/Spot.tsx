import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Tap } from '../../components/Tap'

interface SpotProps {
  label?: string
  style?: StyleProp<ViewStyle>
  onPress?(): void
  children: ReactNode
}

/** A button, or a plain view without `onPress`, for the preview of the workbench. */
export const Spot = ({ onPress, label, ...rest }: SpotProps) =>
  onPress ? <Tap label={label} onPress={onPress} {...rest} /> : <View {...rest} />
