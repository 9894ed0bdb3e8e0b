import { View, type ViewProps } from 'react-native'

interface GradientProps extends ViewProps {
  colors: readonly string[]
  /** "to right" unless said otherwise. */
  towards?: string
}

/** A view with a linear gradient as its background. */
export const Gradient = ({ colors, towards = 'to right', style, ...rest }: GradientProps) => (
  <View
    style={[{ experimental_backgroundImage: `linear-gradient(${towards}, ${colors.join(', ')})` }, style]}
    {...rest}
  />
)
