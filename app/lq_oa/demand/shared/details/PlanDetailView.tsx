import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Timeline, TimelineNote } from '../../../components/list/Timeline'
import { Tap } from '../../../components/Tap'
import { colors } from '../../../core/colors'
import { push } from '../../../core/navigation/navigation'
import { screenMetrics } from '../../../core/screenMetrics'
import { priorityColor } from '../../../core/text/statuses'
import type { DemandPlanDetail, RelatedDemand } from '../records'
import { DetailSection, DetailView, Fact, type SectionLink } from './detailParts'

const { getW, getF } = screenMetrics

interface PlanDetailViewProps {
  plan: DemandPlanDetail
  /** Under the plan's name. */
  description: ReactNode
  /** Under the present status. */
  progress: ReactNode
  /** Beside "基本信息" and "需求来源". */
  baseLink?: SectionLink | false
  sourceLink?: SectionLink | false
  /** The colour of the source order's name. */
  orderColor?: string
  /** How a tracking record's text is shown; as it comes by default. */
  recordText?(instructions?: string): string | undefined
}

const Related = ({ demand: { id, name, demandPlanStatusName }, place }: { demand: RelatedDemand; place: number }) => (
  <Tap style={styles.demand} onPress={() => push('DemandDetailPage', { id })}>
    <Text style={styles.text}>{`${place}.`}</Text>
    <Text style={[styles.text, styles.name]} numberOfLines={1}>
      {name}
    </Text>
    {!!demandPlanStatusName?.name && <Text style={styles.text}>{`<${demandPlanStatusName.name}>`}</Text>}
  </Tap>
)

/** One plan from its name to its source, as the details of the pool and of project management show it. */
export function PlanDetailView(props: PlanDetailViewProps) {
  const { plan, description, progress, baseLink, sourceLink, orderColor, recordText = text => text } = props
  return (
    <DetailView title={plan.planName} texts={description} files={plan.attachFiles}>
      <DetailSection title="基本信息" link={baseLink}>
        <View style={styles.row}>
          <View style={styles.left}>
            <Fact label="所属产品：" value={plan.productName} />
            <Fact label="所属版本：" value={plan.versionName} />
          </View>
          <View style={styles.right}>
            <Fact label="优先级：" value={plan.priority} color={priorityColor(plan.priority)} />
            <Fact label="负责人：" value={plan.userName} />
          </View>
        </View>
        <Fact label="开发人员：" value={plan.developUserName} />
      </DetailSection>
      <DetailSection title="需求状态">
        <Fact label="当前状态：" value={plan.demandPlanStatusName?.name} />
        {progress}
      </DetailSection>
      <DetailSection title="跟踪记录" isFlush>
        <Timeline
          entries={plan.record}
          renderEntry={entry => <TimelineNote time={entry.createTime} text={recordText(entry.instructions)} />}
        />
      </DetailSection>
      <DetailSection title="需求来源" link={sourceLink}>
        <Fact label="提报人：" value={plan.sourceUserName} />
        <Fact label="来源工单：" value={plan.demandOrderName} color={orderColor} />
        <View style={styles.row}>
          <Fact label="相关需求:" />
          <View style={styles.related}>
            {plan.related?.map((demand, i) => (
              <Related key={i} demand={demand} place={i + 1} />
            ))}
          </View>
        </View>
      </DetailSection>
    </DetailView>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: getW(8) },
  left: { flex: 3 },
  right: { flex: 2 },
  related: { flex: 1 },
  demand: { flexDirection: 'row', alignItems: 'center', gap: getW(3), minHeight: getW(32) },
  text: { fontSize: getF(14), color: colors.soft },
  name: { flexShrink: 1, color: colors.main },
})
