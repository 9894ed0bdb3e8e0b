import type { Save } from '../../../core/api/save'
import { assignManId, dayText, keepTimes } from '../../../core/text/formats'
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

/** The development phase has days of its own, but sends them under the same keys. */
const inDevelopment = (plan: Plan): Plan => ({
  ...plan,
  startTime: plan.developStartTime,
  endTime: plan.developEndTime,
})

export const developDays = (plan: Plan) => demandDays(inDevelopment(plan))

export const startingProgress = (progress?: number) => ({
  demandProgress: Math.min(100, Math.max(0, Math.trunc(Number(progress)) || 0)),
})

export const periodChecks = ({ startDate, endDate }: { startDate: string; endDate: string }): Checks => [
  [!startDate, '请选择开始时间'],
  [!endDate, '请选择结束时间'],
  [endDate < startDate, '结束时间不能早于开始时间'],
]

const isFinished = ({ demandProgress }: PlanActionValues) => demandProgress === 100

export const getDemandPlanScheduling: PlanRequest = (plan, values, planStage) => ({
  url: 'DemandPlanScheduling',
  check: periodChecks(values),
  body: () => keepTimes({ id: plan.id, planStage, startTime: values.startDate, endTime: values.endDate }, plan),
})

export const getSchedulingDevelop: PlanRequest = (plan, values) => {
  const { check, body } = getDemandPlanScheduling(inDevelopment(plan), values)
  const { developers, version } = values
  return {
    url: 'SchedulingDevelop',
    check: [...check, [!developers.length, '请选择开发人员'], [!version, '请选择所属版本']],
    body: () => ({ ...body(), versionId: version?.id, userId: assignManId(developers) }),
  }
}

export const getStartPlan: PlanRequest = (plan, values, planStage) => ({
  url: 'StartPlan',
  check: [
    ...periodChecks(values),
    [isFinished(values) && !values.finishDate, '请选择实际完成时间'],
    [isFinished(values) && values.finishDate < values.startDate, '实际完成时间不能早于开始时间'],
  ],
  body: () => ({
    id: plan.id,
    planStage,
    actualStartTime: values.startDate,
    ...keepTimes({ endTime: values.endDate }, plan),
    progress: values.demandProgress,
    productId: plan.productId,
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

export const getEditPlan: PlanRequest = (plan, values, planStage) => ({
  url: 'EditPlan',
  check: [...periodChecks(values), [!values.remark, '请填写变更原因']],
  body: () => ({
    planStage,
    id: plan.id,
    ...keepTimes({ startTime: values.startDate, endTime: values.endDate }, plan),
    why: values.remark,
  }),
})

export const getClosePlan: PlanRequest = ({ id }, { remark }) => ({
  url: 'ClosePlan',
  check: [[!remark, '请填写关闭原因']],
  body: () => ({ id, why: remark }),
})

/** The development phase has its own paths. */
const sentTo =
  (url: Save['url'], request: PlanRequest): PlanRequest =>
  (plan, values) => ({ ...request(inDevelopment(plan), values), url })

export const getStartDevelop = sentTo('StartDevelop', getStartPlan)
export const getStartDevelopProgress = sentTo('StartDevelopProgress', getStartProgress)
export const getSchedulingDevelopTime = sentTo('SchedulingDevelopTime', getEditPlan)
