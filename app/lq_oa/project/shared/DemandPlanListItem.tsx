import { StyleSheet, Text, View } from 'react-native'
import { MoreMenu } from '../../components/dialogs/PopupMenu'
import { ListCard } from '../../components/list/ListCard'
import { Actions } from '../../components/page/Actions'
import { colors } from '../../core/colors'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { PlanTags, PriorityBadge } from '../../demand/shared/badges'
import { PlanScheduleStrip } from './PlanScheduleStrip'
import { type CardKind, type CardTarget, cardActions } from './planActions'
import { isPersonInCharge } from './stages'

const { getW, getF, getSmallDP } = screenMetrics

export interface PlanCardProps extends CardTarget {
  /** No action bar. The sub tasks under a plan keep theirs. */
  hideControl?: boolean
}

const red = '#F52729'
/** By status; all others are green. */
const statusColors = [red, red, red, colors.main, undefined, colors.main]

/** Outside the pressable part of the card, so that a tap between two buttons doesn't open the detail. */
function ActionBar({ kind, hideControl, ...target }: PlanCardProps & { kind: CardKind }) {
  if (hideControl || !isPersonInCharge(target.itemDic)) return null
  const { bar, menu } = cardActions(target, kind)
  if (!bar.length) return null
  return (
    <View style={styles.bar}>
      {menu.length > 0 && <MoreMenu items={menu} />}
      <View style={styles.buttons}>
        <Actions as="row" items={bar} />
      </View>
    </View>
  )
}

/** The card of a sub task: by itself in a list, or `isNested` in its parent's card. */
export function SubTaskListItem({ isNested, ...props }: PlanCardProps & { isNested?: boolean }) {
  const { itemDic } = props
  const { id, priority, planName, userName, demandPlanStatusName: status } = itemDic
  return (
    <View role="group" style={isNested ? styles.nested : styles.card}>
      <ListCard
        left={
          <>
            <Text style={styles.subMark}>子</Text>
            <PriorityBadge priority={priority} />
          </>
        }
        title={planName}
        style={styles.upper}
        onPress={() => push('Ev_demandDetail', { id, itemDic, hideSubTask: true })}
      >
        <Text style={styles.owner} numberOfLines={1}>{`${userName ?? ''}  |  ${status?.name ?? ''}`}</Text>
        <PlanScheduleStrip itemDic={itemDic} />
      </ListCard>
      <ActionBar kind="subTask" {...props} />
    </View>
  )
}

/** The card of a demand or task, with its sub tasks. Its list reloads on `refresh_demandMain_list`. */
export function DemandPlanListItem(props: PlanCardProps) {
  const { itemDic, getDelPlan } = props
  const { id, priority, planName, userName, demandPlanStatusName: status, children } = itemDic
  const color = statusColors[Number(status?.value)] ?? '#2DB71C'
  return (
    <View style={styles.card}>
      <View role="group">
        <ListCard
          left={<PriorityBadge priority={priority} />}
          title={planName}
          right={<Text style={[styles.status, { color }]}>{status?.name}</Text>}
          style={styles.upper}
          onPress={() => push('Ev_demandDetail', { id, itemDic })}
        >
          <PlanTags {...itemDic} />
          <Text style={styles.owner} numberOfLines={1}>{`负责人: ${userName ?? ''}`}</Text>
          <PlanScheduleStrip itemDic={itemDic} />
        </ListCard>
        <ActionBar kind="plan" {...props} />
      </View>
      {children?.map((child, i) => (
        <SubTaskListItem key={child.id ?? i} isNested itemDic={child} getDelPlan={getDelPlan} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { marginTop: getW(12), marginHorizontal: getW(12), borderRadius: getW(8), backgroundColor: colors.white },
  nested: { marginHorizontal: getW(8), marginBottom: getW(8), borderRadius: getW(6), backgroundColor: '#F8FAFC' },
  upper: { marginTop: 0, marginHorizontal: 0, padding: getW(12), backgroundColor: 'transparent' },
  status: { fontSize: getF(13) },
  owner: { marginTop: getW(8), fontSize: getF(13), color: colors.soft },
  subMark: {
    paddingHorizontal: getW(3),
    paddingVertical: getW(1),
    borderRadius: getW(3),
    overflow: 'hidden',
    fontSize: getF(11),
    color: colors.white,
    backgroundColor: colors.main,
  },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: getW(12),
    paddingVertical: getW(8),
    borderTopWidth: getSmallDP(0.5),
    borderTopColor: colors.line,
  },
  buttons: { flex: 1 },
})
