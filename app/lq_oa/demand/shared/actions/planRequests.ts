import type { Save } from '../../../core/api/save'
import { assignManId, dayText } from '../../../core/text/formats'
import type { Id, PickedUser } from '../../../core/types'
import type { DemandPlan } from '../records'

/** What the screens that act on one plan hold, check and send. Project management adds the plan's stage to a request. */

/** Days are "YYYY-MM-DD" or empty, so they compare as texts. */
export interface PlanActionValues {
  startDate: string
  endDate: string
  demandProgress: number
  /** Kept while the progress is below 100, but sent only at 100. */
  finishDate: string
  /** The note of a report, or the reason of a change. */
  remark: string
  developers: PickedUser[]
  version?: { id: Id; name: string }
}

export const noInput: PlanActionValues = {
  startDate: '',
  endDate: '',
  demandProgress: 0,
  finishDate: '',
  remark: '',
  developers: [],
}

type Plan = Partial<DemandPlan>
type Checks = NonNullable<Save['check']>

export type PlanRequest = (
  plan: Plan,
  values: PlanActionValues,
  planStage?: number,
) => { url: Save['url']; check: Checks; body(): object }

export const demandDays = (plan: Plan) => ({ startDate: dayText(plan.startTime), endDate: dayText(plan.endTime) })
export const developDays = (plan: Plan) =>
  demandDays({ startTime: plan.developStartTime, endTime: plan.developEndTime })

export const startingProgress = (progress?: number) => ({
  demandProgress: Math.min(100, Math.max(0, Math.trunc(Number(progress)) || 0)),
})

export const periodChecks = ({ startDate, endDate }: { startDate: string; endDate: string }): Checks => [
  [!startDate, '请选择开始时间'],
  [!endDate, '请选择结束时间'],
  [endDate < startDate, '结束时间不能早于开始时间'],
]

const isFinished = ({ demandProgress }: PlanActionValues) => demandProgress === 100

export const getDemandPlanScheduling: PlanRequest = ({ id }, values, planStage) => ({
  url: 'DemandPlanScheduling',
  check: periodChecks(values),
  body: () => ({ id, planStage, startTime: values.startDate, endTime: values.endDate }),
})

export const getSchedulingDevelop: PlanRequest = (plan, values) => {
  const { check, body } = getDemandPlanScheduling(plan, values)
  const { developers, version } = values
  return {
    url: 'SchedulingDevelop',
    check: [...check, [!developers.length, '请选择开发人员'], [!version, '请选择所属版本']],
    body: () => ({ ...body(), versionId: version?.id, userId: assignManId(developers) }),
  }
}

export const getStartPlan: PlanRequest = ({ id, productId }, values, planStage) => ({
  url: 'StartPlan',
  check: [
    ...periodChecks(values),
    [isFinished(values) && !values.finishDate, '请选择实际完成时间'],
    [isFinished(values) && values.finishDate < values.startDate, '实际完成时间不能早于开始时间'],
  ],
  body: () => ({
    id,
    planStage,
    actualStartTime: values.startDate,
    endTime: values.endDate,
    progress: values.demandProgress,
    productId,
    progressNote: values.remark,
    actualEndTime: isFinished(values) ? values.finishDate : undefined,
  }),
})

export const getStartProgress: PlanRequest = ({ id }, values, planStage) => ({
  url: 'StartProgress',
  check: [[isFinished(values) && !values.finishDate, '请选择实际完成时间']],
  body: () => ({
    id,
    planStage,
    progress: values.demandProgress,
    progressNote: values.remark,
    actualEndTime: isFinished(values) ? values.finishDate : undefined,
  }),
})

export const getEditPlan: PlanRequest = ({ id }, values, planStage) => ({
  url: 'EditPlan',
  check: [...periodChecks(values), [!values.remark, '请填写变更原因']],
  body: () => ({ planStage, id, startTime: values.startDate, endTime: values.endDate, why: values.remark }),
})

export const getClosePlan: PlanRequest = ({ id }, { remark }) => ({
  url: 'ClosePlan',
  check: [[!remark, '请填写关闭原因']],
  body: () => ({ id, why: remark }),
})

/** The development phase has its own paths, but sends its dates under the same keys. */
const sentTo =
  (url: Save['url'], request: PlanRequest): PlanRequest =>
  (plan, values) => ({ ...request(plan, values), url })

export const getStartDevelop = sentTo('StartDevelop', getStartPlan)
export const getStartDevelopProgress = sentTo('StartDevelopProgress', getStartProgress)
export const getSchedulingDevelopTime = sentTo('SchedulingDevelopTime', getEditPlan)
