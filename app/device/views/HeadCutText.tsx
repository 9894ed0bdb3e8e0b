import { Text, type TextProps } from 'react-native'

/** One line with the ellipsis at its start, so that a file's suffix and size stay in view. */
export const HeadCutText = (props: TextProps) => <Text {...props} numberOfLines={1} ellipsizeMode="head" />
