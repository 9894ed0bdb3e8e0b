import type { ReactNode } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { AttachmentPreviewList } from '../../components/files/FileList'
import { type Info, InfoRows } from '../../components/list/InfoRows'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import type { FileRecord } from '../../core/host/files'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { type CrmCompany, mainContactOf } from '../records'

const { getW, getF, getSmallDP } = screenMetrics

export const CompanyCard = ({ company, afterName }: { company: CrmCompany; afterName?: Info }) => (
  <InfoRows
    card
    rows={[
      ['企业名称', company.customName],
      afterName ?? false,
      ['所在行业', company.industry],
      ['所在地址', company.address],
      ['主营业务', company.business],
    ]}
  />
)

export function ContactCard({ company }: { company: CrmCompany }) {
  const { contactName, post, phone } = mainContactOf(company)
  return (
    <InfoRows
      card
      rows={[
        ['联系人名', contactName],
        ['联系职务', post],
        ['联系电话', phone],
      ]}
    />
  )
}

interface CountedCardProps {
  label: string
  /** What the children show. */
  list?: unknown[] | null
  /** Follows the number: "件", "条". */
  unit: string
  button?: ReactNode
  children: ReactNode
}

/** A card that counts what it lists. */
export const CountedCard = ({ label, list, unit, button, children }: CountedCardProps) => (
  <View style={[styles.card, !!list?.length && styles.filled]}>
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      <Text style={styles.text}>{`${list?.length ?? 0}${unit}`}</Text>
      {button}
    </View>
    {children}
  </View>
)

export const AttachmentCard = ({ files }: { files?: FileRecord[] | null }) => (
  <CountedCard label="附件" list={files} unit="件">
    <AttachmentPreviewList dataList={files} />
  </CountedCard>
)

/** A row of a `CountedCard` that leads to another record. */
export const LinkRow = ({ text, time, onPress }: { text?: string | null; time?: string | null; onPress(): void }) => (
  <Tap style={[styles.row, styles.rule]} onPress={onPress}>
    <Text style={[styles.text, styles.wide]} numberOfLines={1}>
      {text}
    </Text>
    <Text style={styles.time}>{time}</Text>
    <Image source={images.rightjt()} style={styles.arrow} />
  </Tap>
)

const styles = StyleSheet.create({
  card: { marginHorizontal: getW(12), marginTop: getW(10), borderRadius: getW(8), backgroundColor: colors.white },
  filled: { paddingBottom: getW(8) },
  row: { flexDirection: 'row', alignItems: 'center', gap: getW(8), minHeight: getW(46), marginHorizontal: getW(15) },
  rule: { borderTopWidth: getSmallDP(0.5), borderTopColor: colors.line },
  label: { flex: 1, fontSize: getF(14), color: colors.soft },
  text: { fontSize: getF(14), color: colors.text },
  wide: { flex: 1 },
  time: { fontSize: getF(11), color: colors.faint },
  arrow: { width: getW(7), height: getW(13) },
})
