import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { withoutTags } from '../../core/text/html'
import { withErrorBoundary } from '../page/withErrorBoundary'

const { getW, getF } = screenMetrics

interface HtmlTextViewProps {
  html?: string | null
  numberOfLines?: number
  webViewStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

/** The first lines of an HTML text without its tags. `HtmlFrame` shows the text as it was written. */
export const HtmlTextView = withErrorBoundary(({ html, numberOfLines, webViewStyle, textStyle }: HtmlTextViewProps) =>
  html ? (
    <View style={[styles.block, webViewStyle]}>
      <Text style={[styles.text, textStyle]} numberOfLines={numberOfLines || 3}>
        {withoutTags(html)}
      </Text>
    </View>
  ) : (
    <View style={styles.empty} />
  ),
)

const styles = StyleSheet.create({
  block: { flex: 1, justifyContent: 'center', backgroundColor: colors.white },
  // In a row, what follows stays at the right end.
  empty: { marginRight: 'auto' },
  text: { fontSize: getF(14), lineHeight: getF(getW(18)), color: colors.text },
})
