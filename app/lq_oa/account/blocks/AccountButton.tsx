/*
 * Draws a wide, rounded button with a title, filled in the main colour unless `look` picks an
 * outlined form. The same `look` selects the frame's style and the text's colour, and the caller's
 * own style comes last, so it wins over both.
 */
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, getF } = screenMetrics

interface AccountButtonProps {
  title: string
  /** Outlined: in the main colour, or grey for a cancel button. */
  look?: 'line' | 'grey'
  style?: StyleProp<ViewStyle>
  onPress(): void
}

/** The big button below the fields of the account's forms. */
export const AccountButton = ({ title, look, style, onPress }: AccountButtonProps) => (
  <Tap style={[styles.button, look && styles[look], style]} onPress={onPress}>
    <Text style={[styles.text, look && texts[look]]}>{title}</Text>
  </Tap>
)

const styles = StyleSheet.create({
  button: {
    height: getW(46),
    borderRadius: getW(23),
    borderWidth: 1,
    borderColor: colors.main,
    backgroundColor: colors.main,
    alignItems: 'center',
    justifyContent: 'center',
  },
  line: { backgroundColor: colors.white },
  grey: { backgroundColor: colors.white, borderColor: '#d7d7d7' },
  text: { fontSize: getF(17), color: colors.white },
})
/**
 * Needs the same keys as the looks in `styles`, because `look` indexes both. A new look has to be
 * added in the two places and in the type.
 */
const texts = StyleSheet.create({ line: { color: colors.main }, grey: { color: colors.soft } })
