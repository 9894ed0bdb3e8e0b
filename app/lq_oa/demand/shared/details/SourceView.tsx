import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { Actions } from '../../../components/page/Actions'
import { Tap } from '../../../components/Tap'
import { colors } from '../../../core/colors'
import { screenMetrics } from '../../../core/screenMetrics'
import { DetailSection } from './detailParts'

const { getW, getF, getSmallDP } = screenMetrics

interface SourceViewProps {
  /** Each a label with its own colon, and a name. */
  reporter: [label: string, name?: string]
  source: [label: string, name?: string]
  /** A press on "变更". */
  onChange(): void
  relatedTitle: string
  related: { name?: string; status?: string; onPress?(): void }[]
}

/** Where a plan or a bug comes from, and the numbered list of those related to it. */
export const SourceView = ({ reporter, source, onChange, relatedTitle, related }: SourceViewProps) => (
  <ScrollView style={styles.page}>
    <View style={styles.block}>
      <View style={styles.row}>
        <Text style={styles.label}>{reporter[0]}</Text>
        <Text style={styles.name}>{reporter[1]}</Text>
      </View>
      <View style={[styles.row, styles.rule]}>
        <Text style={styles.label}>{source[0]}</Text>
        <Text style={styles.name}>{source[1]}</Text>
        <Actions as="row" items={[{ text: '变更', run: onChange }]} />
      </View>
    </View>
    <DetailSection title={relatedTitle} isFlush>
      <View style={styles.block}>
        {related.map(({ name, status, onPress }, i) => (
          <Tap
            key={i}
            disabled={!onPress}
            role={onPress ? 'button' : 'none'}
            style={[styles.row, styles.rule]}
            onPress={onPress}
          >
            <Text style={styles.number}>{`${i + 1}.`}</Text>
            <Text style={[styles.name, onPress && styles.link]}>{name}</Text>
            {!!status && <Text style={styles.status}>{`<${status}>`}</Text>}
          </Tap>
        ))}
      </View>
    </DetailSection>
  </ScrollView>
)

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.field },
  block: { paddingHorizontal: getW(15), backgroundColor: colors.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: getW(6), minHeight: getW(50), paddingVertical: getW(8) },
  rule: { borderTopWidth: getSmallDP(0.5), borderTopColor: colors.line },
  label: { minWidth: getW(60), fontSize: getF(14), color: colors.soft },
  number: { fontSize: getF(14), color: colors.text },
  name: { flex: 1, fontSize: getF(14), color: colors.text },
  link: { color: colors.main },
  status: { fontSize: getF(13), color: colors.faint },
})
