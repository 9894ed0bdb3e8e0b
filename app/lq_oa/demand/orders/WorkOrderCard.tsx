import { Image, StyleSheet, Text, View } from 'react-native'
import { ListCard } from '../../components/list/ListCard'
import { type Action, Actions } from '../../components/page/Actions'
import { Tag } from '../../components/Tag'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { navigate, push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { delayHours, isAddPlan } from '../../core/text/formats'
import { PlanTags } from '../shared/badges'
import { isDemandOrder, type WorkOrder, WorkOrderStatus } from '../shared/records'

const { getW, getF } = screenMetrics

/** The first two plans, and how many there are when there are more. */
function planLines(plans?: { name?: string }[] | null) {
  if (!plans?.length) return ['无']
  const lines = plans.slice(0, 2).map(({ name }, i) => `${i + 1}. ${name ?? ''}`)
  return plans.length > 2 ? [...lines, `...共${plans.length}条`] : lines
}

/** Only those who may work on an unfinished order can reassign it. Task orders have their own screens. */
function actionsOf(itemDic: WorkOrder, callback: () => void): Action[] {
  const detail = isDemandOrder(itemDic) ? 'WorkOrderDetailPage' : 'PM_WorkOrderDetailPage'
  const reassignment = isDemandOrder(itemDic) ? 'ReassignmentPage' : 'ReassignmentPage_Task'
  const params = { id: itemDic.id, itemDic }
  if (Number(itemDic.finishedName?.value) !== 0 || !isAddPlan(itemDic))
    return [{ text: '查看', look: 'blue', run: () => navigate(detail, params) }]
  const isHandled = Number(itemDic.orderStatusName?.value) === WorkOrderStatus.已处理
  return [
    { text: '改派', run: () => push(reassignment, { itemDic, callback }) },
    { text: isHandled ? '查看' : '处理', look: 'blue', run: () => push(detail, params) },
  ]
}

export function WorkOrderCard({ order, onReassigned }: { order: WorkOrder; onReassigned(): void }) {
  const isWaiting = Number(order.orderStatusName?.value) === WorkOrderStatus.待处理
  return (
    <ListCard
      left={
        <Image
          source={isDemandOrder(order) ? images.xuqiu() : images.gongdan()}
          style={styles.kind}
          resizeMode="contain"
        />
      }
      title={order.title}
      footer={
        <View style={styles.footer}>
          <Image source={images.gditemicon()} style={styles.kind} resizeMode="contain" />
          <Actions as="row" items={actionsOf(order, onReassigned)} />
        </View>
      }
    >
      <PlanTags {...order} />
      <View style={styles.line}>
        <Text style={styles.text}>{`提报人：${order.submitUserName ?? ''}`}</Text>
        <Text style={[styles.text, styles.leads]} numberOfLines={1}>{`负责人：${order.userName ?? ''}`}</Text>
      </View>
      <Text style={[styles.line, styles.text]}>{`指派时间：${order.createTime ?? ''}`}</Text>
      <View style={styles.line}>
        <Text style={styles.text}>{`处理时间：${isWaiting ? '未处理' : (order.processingTime ?? '')}`}</Text>
        {isWaiting && !!delayHours(order.createTime) && (
          <Tag text="超48小时" color={colors.white} background="#D31B1C" style={styles.late} />
        )}
      </View>
      <View style={styles.line}>
        <Text style={styles.text}>需求计划：</Text>
        <View style={styles.plans}>
          {planLines(order.demandNameIdList).map(line => (
            <Text key={line} style={styles.text} numberOfLines={1}>
              {line}
            </Text>
          ))}
        </View>
      </View>
    </ListCard>
  )
}

const styles = StyleSheet.create({
  kind: { width: getW(20), height: getW(20) },
  line: { flexDirection: 'row', marginTop: getW(6) },
  text: { fontSize: getF(13), lineHeight: getF(19), color: colors.soft },
  leads: { flex: 1, marginLeft: getW(20) },
  late: { marginLeft: getW(8) },
  plans: { flex: 1 },
  footer: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
})
