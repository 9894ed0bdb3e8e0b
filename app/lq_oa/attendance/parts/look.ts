import { StyleSheet } from 'react-native'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, getF, getSmallDP, addIpxBottomHeight } = screenMetrics

export const abnormalColor = '#F4463D'

/** The styles that most attendance screens use. */
export const look = StyleSheet.create({
  fill: { flex: 1 },
  white: { flex: 1, backgroundColor: colors.white },
  grey: { flex: 1, backgroundColor: colors.background },
  row: { flexDirection: 'row', alignItems: 'center', gap: getW(5) },
  cards: { padding: getW(12), paddingBottom: getW(12) + addIpxBottomHeight(), gap: getW(10) },
  card: { padding: getW(12), gap: getW(8), borderRadius: getW(6), backgroundColor: colors.white },
  rule: { height: getSmallDP(0.5), backgroundColor: '#e5e5e5' },
  bold: { fontSize: getF(15), fontWeight: 'bold', color: colors.text },
  text: { fontSize: getF(13), color: colors.text },
  note: { fontSize: getF(12), color: colors.faint },
  link: { fontSize: getF(13), color: colors.main },
  red: { color: abnormalColor },
  shrink: { flexShrink: 1 },
})
