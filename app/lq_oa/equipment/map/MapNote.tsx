import { StyleSheet, Text } from 'react-native'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'

const { getW, getF } = screenMetrics

/** Lies on a map and says why something is missing from it. */
export const MapNote = ({ text }: { text: string }) => <Text style={styles.note}>{text}</Text>

const styles = StyleSheet.create({
  note: {
    alignSelf: 'center',
    paddingHorizontal: getW(10),
    paddingVertical: getW(4),
    borderRadius: getW(12),
    overflow: 'hidden',
    backgroundColor: '#0009',
    fontSize: getF(12),
    color: colors.white,
  },
})
