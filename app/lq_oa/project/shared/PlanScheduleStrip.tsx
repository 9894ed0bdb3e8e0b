import {
  actualText,
  ProgressLine,
  plannedText,
  ScheduleBadges,
  ScheduleLine,
} from '../../demand/shared/details/schedule'
import type { DemandPlan } from '../../demand/shared/records'

const length = (days?: number) => `(${Number(days) > 0 ? days : '-'}天)`

/** The progress and the schedule of the plan on a card. */
export function PlanScheduleStrip({ itemDic }: { itemDic?: DemandPlan }) {
  if (!itemDic) return null
  const { progress, workingHours, actualStartTime, actualWorkingHours, overdue } = itemDic
  return (
    <>
      <ProgressLine label="进度:" progress={progress} />
      <ScheduleLine label="计划:" text={plannedText(itemDic) + length(workingHours)} />
      <ScheduleLine label="实际:" text={actualText(itemDic) + (actualStartTime ? length(actualWorkingHours) : '')} />
      <ScheduleBadges {...itemDic} overdueDays={overdue} />
    </>
  )
}
