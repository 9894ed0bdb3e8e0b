import type { ComponentProps } from 'react'
import { View, type ViewStyle } from 'react-native'
import type { Gradient as Phone } from './Gradient'

export const Gradient = ({ colors, towards = 'to right', style, ...rest }: ComponentProps<typeof Phone>) => (
  <View
    style={[{ backgroundImage: `linear-gradient(${towards}, ${colors.join(', ')})` } as ViewStyle, style]}
    {...rest}
  />
)
