import { StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import type { ProgressStep } from './steps'

const { getW, getF } = screenMetrics

/** The status of a clue or project, above the steps of its life. */
export const ProgressCard = ({ status, steps }: { status?: string; steps: ProgressStep[] }) => (
  <View style={styles.card}>
    <Text style={styles.status}>{status}</Text>
    <View style={styles.row}>
      {steps.map(({ label, isDotLit, isLabelLit }, i) => (
        <View key={i} style={styles.step}>
          <View style={[styles.row, styles.track]}>
            <HalfLine to={i ? steps[i] : undefined} />
            <View style={[styles.dot, isDotLit && styles.litDot]} />
            <HalfLine to={steps[i + 1]} />
          </View>
          <Text style={[styles.label, isLabelLit && styles.litLabel]}>{label}</Text>
        </View>
      ))}
    </View>
  </View>
)

/** Each step renders half of the lines beside it, so that its label stands right under its dot. */
const HalfLine = ({ to }: { to?: ProgressStep }) => (
  <View style={[styles.line, to && { backgroundColor: to.isLineLit ? colors.main : colors.faint }]} />
)

const styles = StyleSheet.create({
  card: {
    marginHorizontal: getW(12),
    marginTop: getW(10),
    paddingVertical: getW(15),
    paddingHorizontal: getW(4),
    borderRadius: getW(8),
    backgroundColor: colors.white,
  },
  status: { marginLeft: getW(11), marginBottom: getW(14), fontSize: getF(16), fontWeight: 'bold', color: colors.main },
  row: { flexDirection: 'row' },
  step: { flex: 1 },
  track: { alignItems: 'center' },
  line: { flex: 1, height: 2 },
  dot: { width: getW(12), height: getW(12), borderRadius: getW(6), borderWidth: 2, borderColor: colors.faint },
  litDot: { borderColor: colors.main },
  // A step is a little narrower than "立项不通过".
  label: {
    marginTop: getW(8),
    marginHorizontal: getW(-5),
    textAlign: 'center',
    fontSize: getF(10),
    color: colors.text,
  },
  litLabel: { color: colors.main },
})
