import { StyleSheet, Text } from 'react-native'
import { ListCard } from '../../components/list/ListCard'
import { colors } from '../../core/colors'
import { navigate } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { PlanTags, PriorityBadge } from '../shared/badges'
import type { DemandPlan } from '../shared/records'
import { DemandProgressView } from './DemandProgressView'

const { getW, getF } = screenMetrics

const red = '#F52729'
/** By pool state; all others are green. */
const statusColors = [red, red, '#FF6100', red, red, colors.main]

/** The card of one plan, in the pool and under a work order. */
export function DemandPoolPlanItem({ itemDic }: { itemDic: DemandPlan }) {
  const { id, priority, planName, demandPlanStatusName: status, userName } = itemDic
  const color = statusColors[Number(status?.value)] ?? '#2DB71C'
  return (
    <ListCard
      left={<PriorityBadge priority={priority} color={red} />}
      title={planName}
      right={<Text style={[styles.status, { color }]}>{status?.name}</Text>}
      onPress={() => navigate('DemandDetailPage', { id })}
    >
      <PlanTags {...itemDic} />
      <Text style={styles.owner} numberOfLines={1}>{`负责人: ${userName ?? ''}`}</Text>
      <DemandProgressView itemDic={itemDic} />
    </ListCard>
  )
}

const styles = StyleSheet.create({
  status: { fontSize: getF(13) },
  owner: { marginTop: getW(8), fontSize: getF(13), color: colors.soft },
})
