import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Gradient } from '../../../device/views/Gradient'
import { ListCard } from '../../components/list/ListCard'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { type CrmCompany, mainContactOf } from '../records'

const { getW, getF } = screenMetrics

const badgeColors = {
  意向: ['#00C9AD', '#0BD2B6'],
  项目: [colors.main, colors.main],
  主营: ['orange', 'orange'],
}

interface CompanyRowProps {
  company: CrmCompany
  status?: string | null
  /** Says what `text` is. */
  badge: keyof typeof badgeColors
  text?: string | null
  footer: ReactNode
  onPress(): void
}

/** The card of a clue, a project or a customer in its list. */
export function CompanyRow({ company, status, badge, text, footer, onPress }: CompanyRowProps) {
  const { contactName, phone } = mainContactOf(company)
  return (
    <ListCard
      title={company.customName}
      right={<Text style={styles.status}>{status}</Text>}
      footer={footer}
      onPress={onPress}
    >
      <View style={styles.line}>
        <Gradient colors={badgeColors[badge]} style={styles.badge}>
          <Text style={styles.badgeText}>{badge}</Text>
        </Gradient>
        <Text style={[styles.text, styles.dark]} numberOfLines={2}>
          {text}
        </Text>
      </View>
      <View style={styles.line}>
        <Text style={styles.text} numberOfLines={1}>{`联系人：${contactName ?? ''}`}</Text>
        <Text style={styles.text} numberOfLines={1}>{`电话：${phone ?? ''}`}</Text>
      </View>
    </ListCard>
  )
}

const lineHeight = getW(19)
const styles = StyleSheet.create({
  status: { fontSize: getF(12), color: colors.faint },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: getW(8), marginTop: getW(8) },
  badge: { height: lineHeight, paddingHorizontal: getW(5), borderRadius: getW(3), justifyContent: 'center' },
  badgeText: { fontSize: getF(11), color: colors.white },
  text: { flex: 1, fontSize: getF(13), lineHeight: getF(lineHeight), color: colors.soft },
  dark: { color: colors.text },
})
