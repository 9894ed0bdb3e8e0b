import type { ReactNode } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { MoreMenu } from '../../components/dialogs/PopupMenu'
import { ListCard } from '../../components/list/ListCard'
import { type Action, Actions } from '../../components/page/Actions'
import { colors } from '../../core/colors'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { withoutTags } from '../../core/text/html'
import { openAction } from '../actions/openAction'
import { BugPriorityBadge, SeverityBadge } from '../badges'
import { type BugAction, statusLook } from '../shared/codes'
import type { DemandBug } from '../shared/records'

const { getW, getF } = screenMetrics

const looks: Partial<Record<BugAction, Action['look']>> = { 解决: 'line', 关闭: 'grey' }

const Line = ({ text, children }: { text: string; children?: ReactNode }) => (
  <View style={styles.line}>
    <Text style={styles.text} numberOfLines={1}>
      {text}
    </Text>
    {children}
  </View>
)

export function BugListItem({ itemDic: bug }: { itemDic: DemandBug }) {
  const { icon, color, buttons } = statusLook(bug.bugStatusName?.value)
  const action = (text: BugAction): Action => ({
    text,
    look: looks[text] ?? 'blue',
    run: () => openAction(text, bug.id, bug),
  })
  return (
    <ListCard
      title={withoutTags(bug.title)}
      footer={
        <>
          <MoreMenu items={[action('复制')]} />
          <Actions as="row" items={buttons.map(action)} />
        </>
      }
      onPress={() => push('Ev_lookBug', { id: bug.id, isFormRn: 1 })}
    >
      <View style={styles.columns}>
        <View style={styles.column}>
          <Line text="严重程度:">
            <SeverityBadge level={bug.bugLevel} />
          </Line>
          <Line text={`创建人:${bug.createUserName ?? ''}`} />
        </View>
        <View style={styles.column}>
          <Line text="优先级:">
            <BugPriorityBadge priority={bug.priority} />
          </Line>
          <Line text={`指派给:${bug.userName === null ? '无' : (bug.userName ?? '')}`} />
        </View>
        <View style={styles.statusColumn}>
          <Line text="状态：">
            <Image source={icon()} style={styles.icon} />
            <Text style={[styles.status, { color }]}>{bug.bugStatusName?.name}</Text>
          </Line>
        </View>
      </View>
    </ListCard>
  )
}

const styles = StyleSheet.create({
  columns: { flexDirection: 'row', gap: getW(4) },
  column: { flex: 1 },
  // Room for the label, the icon and a word of three characters, each 13 wide also where the system enlarges all letters.
  statusColumn: { minWidth: 6 * 13 + getW(22) },
  line: { flexDirection: 'row', alignItems: 'center', gap: getW(4), minHeight: getW(20), marginTop: getW(6) },
  text: { flexShrink: 1, fontSize: getF(13), color: colors.soft },
  icon: { width: getW(14), height: getW(14) },
  status: { fontSize: getF(13) },
})
