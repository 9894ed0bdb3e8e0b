import { StyleSheet, Text, type TextProps, type TextStyle } from 'react-native'

/** Browsers put the ellipsis at a line's end, so the line runs from right to left, and the text in it left to right. */
export const HeadCutText = ({ style, children, ...rest }: TextProps) => (
  <Text {...rest} numberOfLines={1} style={[style, styles.line]}>
    <Text style={styles.words}>{children}</Text>
  </Text>
)

const styles = StyleSheet.create({
  line: { writingDirection: 'rtl', textAlign: 'left' },
  words: { writingDirection: 'ltr', unicodeBidi: 'isolate' } as TextStyle,
})
