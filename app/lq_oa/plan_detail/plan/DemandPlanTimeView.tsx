/*
 * Shows how far a plan is and when it was planned and done. The progress bar takes the higher of
 * the plan's two stage numbers, after dropping those for which `stageWord` finds nothing: 3 in
 * `planStageName` and 1 in `planStage` give 3, and two unusable values give 0. The same plan
 * supplies the badges inside the bar, and the two periods follow below it.
 */
import { StyleSheet, Text, View } from 'react-native'
import { withErrorBoundary } from '../../components/page/withErrorBoundary'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { dayText } from '../../core/text/formats'
import { ScheduleBadges } from '../../demand/shared/details/schedule'
import type { DemandPlan } from '../../demand/shared/records'
import { StageProgressStepper, type StageProgressStepperProps } from '../../project/shared/StageProgressStepper'
import { stageWord } from '../../project/shared/stages'

const { getW, getF, getSmallDP } = screenMetrics

/** If a plan's two fields have different stages, the later one counts. */
const laterStageOf = (plan?: DemandPlan) =>
  Math.max(0, ...[plan?.planStageName?.value, plan?.planStage].map(Number).filter(stageWord))

/** A stage's milestones and progress bar, with the badges for changes and delays between them. */
export const DemandStageProgressBar = (props: Omit<StageProgressStepperProps, 'stage' | 'children'>) => (
  <StageProgressStepper {...props} stage={laterStageOf(props.itemDic)}>
    <ScheduleBadges {...props.itemDic} />
  </StageProgressStepper>
)

/**
 * The start decides whether there is a period at all: without it the text is "-", even if an end
 * is set. A start of "2026-03-04 23:10:00" without an end gives "2026-03-04 至 当前".
 */
const actualPeriod = ({ actualStartTime, actualEndTime }: DemandPlan) =>
  actualStartTime ? `${dayText(actualStartTime)} 至 ${dayText(actualEndTime) || '当前'}` : '-'

interface DemandPlanTimeViewProps {
  /**
   * Without a plan nothing is drawn, not even the labels.
   */
  itemDic?: DemandPlan
  /** Of the line below the last row. */
  borderBottomColor?: string
}

/** A plan's progress with its planned and its actual period. */
export const DemandPlanTimeView = withErrorBoundary(
  ({ itemDic, borderBottomColor = colors.line }: DemandPlanTimeViewProps) =>
    itemDic ? (
      <View>
        <View style={styles.progress}>
          <DemandStageProgressBar itemDic={itemDic} demandProgress={itemDic.progress} disabled />
        </View>
        <View style={styles.row}>
          <Text style={styles.label}>计划时间:</Text>
          <Text style={styles.period}>{`${dayText(itemDic.startTime)} 至 ${dayText(itemDic.endTime)}`}</Text>
        </View>
        <View style={[styles.row, { borderBottomColor }]}>
          <Text style={styles.label}>实际时间:</Text>
          <Text style={styles.period}>{actualPeriod(itemDic)}</Text>
        </View>
      </View>
    ) : null,
)

/**
 * Shared by the progress block and both rows. The last row puts `borderBottomColor` after this
 * style, so a caller can hide that line with "transparent" while the ones above it stay.
 */
const ruled = { borderBottomWidth: getSmallDP(0.5), borderBottomColor: colors.line }
const styles = StyleSheet.create({
  progress: { ...ruled, paddingTop: getW(6), paddingBottom: getW(14) },
  row: { ...ruled, flexDirection: 'row', alignItems: 'center', gap: getW(10), minHeight: getW(44) },
  label: { fontSize: getF(14), color: colors.soft },
  period: { flex: 1, fontSize: getF(14), color: colors.text },
})
