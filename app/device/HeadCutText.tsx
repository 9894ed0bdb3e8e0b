import { Text, type TextProps } from 'react-native'

/** One line that loses its start when it is too long: a file's suffix and size stay in view. */
export const HeadCutText = (props: TextProps) => <Text {...props} numberOfLines={1} ellipsizeMode="head" />
