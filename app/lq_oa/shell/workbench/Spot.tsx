import type { ReactNode } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Tap } from '../../components/Tap'

interface SpotProps {
  label?: string
  style?: StyleProp<ViewStyle>
  onPress?(): void
  children: ReactNode
}

/** A button where something happens on a press, else only its looks: the miniature workbench shows what it would be. */
export const Spot = ({ onPress, label, ...rest }: SpotProps) =>
  onPress ? <Tap label={label} onPress={onPress} {...rest} /> : <View {...rest} />
