import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, getF } = screenMetrics

/** The parts of the cards in the lists of a plan's records. */

/** Two children, at the left and the right end of a card's line. */
export const Ends = ({ children }: { children: ReactNode }) => <View style={styles.ends}>{children}</View>

export const CardNote = ({ text, color = colors.soft }: { text?: string; color?: string }) => (
  <Text style={[styles.note, { color }]}>{text}</Text>
)

/** The first lines of the record's text. */
export const CardContent = ({ text }: { text?: string }) => (
  <Text style={styles.content} numberOfLines={3}>
    {text}
  </Text>
)

const styles = StyleSheet.create({
  ends: { width: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: getW(8) },
  note: { flexShrink: 1, fontSize: getF(12) },
  content: { marginTop: getW(10), fontSize: getF(14), lineHeight: getF(21), color: colors.text },
})
