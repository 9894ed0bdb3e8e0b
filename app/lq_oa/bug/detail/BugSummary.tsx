import type { ReactNode } from 'react'
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native'
import { type Info, InfoRows } from '../../components/list/InfoRows'
import { UserAvatar } from '../../components/UserAvatar'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { getNameLastStr } from '../../core/text/formats'
import { withoutTags } from '../../core/text/html'
import { statusLook } from '../shared/codes'
import type { DemandBug } from '../shared/records'

const { getW, getF, getSmallDP } = screenMetrics

interface BugSummaryProps {
  bug: DemandBug
  statusWord?: string
  rows: Info[]
  children?: ReactNode
}

const Half = ({ sign, text, caption }: { sign: ReactNode; text?: string | null; caption: string }) => (
  <View role="group" style={styles.half}>
    {sign}
    <View style={styles.texts}>
      <Text style={styles.text}>{text}</Text>
      <Text style={styles.caption}>{caption}</Text>
    </View>
  </View>
)

/** A bug's title, status and assignee above rows of facts. */
export function BugSummary({ bug, statusWord, rows, children }: BugSummaryProps) {
  const { title, bugStatus, userName } = bug
  const letters = userName === null ? '无' : getNameLastStr(userName)
  const icon = <Image source={statusLook(bugStatus).icon()} style={styles.icon} />
  const badge = <UserAvatar userName={userName} letters={letters} size={36} textStyle={styles.letters} />
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.blocks}>
      <View style={styles.head}>
        <Text style={styles.title}>{withoutTags(title)}</Text>
        <View style={styles.halves}>
          <Half sign={icon} text={statusWord} caption="当前状态" />
          <View style={styles.divider} />
          <Half sign={badge} text={userName} caption="指派" />
        </View>
      </View>
      <InfoRows rows={rows} />
      {children}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.field },
  blocks: { gap: getW(10), paddingBottom: getW(30) },
  head: { padding: getW(15), backgroundColor: colors.white },
  title: { fontSize: getF(17), lineHeight: getF(24), fontWeight: 'bold', color: colors.text },
  halves: { flexDirection: 'row', gap: getW(15), marginTop: getW(15) },
  half: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: getW(10) },
  divider: { width: getSmallDP(1), backgroundColor: colors.line },
  icon: { width: getW(36), height: getW(36) },
  letters: { fontSize: getF(12) },
  texts: { flex: 1 },
  text: { fontSize: getF(15), color: colors.text },
  caption: { marginTop: getW(2), fontSize: getF(12), color: colors.faint },
})
