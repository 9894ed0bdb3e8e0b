import { StyleSheet, View } from 'react-native'
import { screenMetrics } from '../../core/screenMetrics'
import {
  actualText,
  type Phase,
  ProgressLine,
  plannedText,
  ScheduleBadges,
  ScheduleLine,
} from '../shared/details/schedule'
import { type DemandPlan, DemandPoolStatus } from '../shared/records'

const { getW } = screenMetrics

function developmentOf(plan: DemandPlan): Phase | undefined {
  const status = Number(plan.demandPlanStatusName?.value)
  if (!(status >= DemandPoolStatus.待开发) || status === DemandPoolStatus.待规划) return undefined
  return {
    progress: plan.developProgress,
    startTime: plan.developStartTime,
    endTime: plan.developEndTime,
    actualStartTime: plan.actualDevelopStartTime,
    actualEndTime: plan.actualDevelopEndTime,
    change: plan.developmentChange,
    overdueDays: plan.developOverdueDays,
  }
}

const Half = ({ label, phase }: { label: string; phase?: Phase }) => (
  <View style={styles.half}>
    {phase ? (
      <>
        <ProgressLine label={label} progress={phase.progress} />
        <ScheduleLine label="计划:" text={plannedText(phase)} />
        <ScheduleLine label="实际:" text={actualText(phase)} />
        <ScheduleBadges {...phase} />
      </>
    ) : (
      <ScheduleLine label={label} text="一" />
    )}
  </View>
)

/** The progress and the schedule of a plan's demand phase, and of its development once that is scheduled. */
export const DemandProgressView = ({ itemDic }: { itemDic: DemandPlan }) => (
  <>
    <Half label="需求进度:" phase={itemDic} />
    <Half label="开发进度:" phase={developmentOf(itemDic)} />
  </>
)

const styles = StyleSheet.create({ half: { marginTop: getW(6) } })
