import { StyleSheet, Text, type TextProps, type TextStyle } from 'react-native'

/** A browser cuts where the line ends: this one runs from right to left, and the words in it as usual. */
export const HeadCutText = ({ style, children, ...rest }: TextProps) => (
  <Text {...rest} numberOfLines={1} style={[style, styles.line]}>
    <Text style={styles.words}>{children}</Text>
  </Text>
)

const styles = StyleSheet.create({
  line: { writingDirection: 'rtl', textAlign: 'left' },
  words: { writingDirection: 'ltr', unicodeBidi: 'isolate' } as TextStyle,
})
