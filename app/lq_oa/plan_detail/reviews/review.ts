import type { Rows } from '../../components/form/FormRows'
import { type UploadedFile, uploaded } from '../../core/host/files'
import { assignManId, dayText, fileIdList, getUserListName } from '../../core/text/formats'
import type { PickedUser } from '../../core/types'
import { PlanStage } from '../../project/shared/stages'
import { boxRow } from '../blocks/formRows'
import { AuditStatus, type DemandReview } from '../records'

/** What the screens of a review share: labels, form values and request bodies. */

/** A review that comes without a status waits for its audit. */
export const auditStatusOf = (review: DemandReview) => Number(review.auditStatusName?.value ?? AuditStatus.pending)

export const isAudited = (review: DemandReview) => auditStatusOf(review) !== AuditStatus.pending

export const participantsOf = (review: DemandReview) => getUserListName(review.userList ?? [])

export const addressLabel = (stage?: number) => (stage === PlanStage.demand ? '原型地址:' : '设计地址:')

export interface Findings {
  bug1: string
  bug2: string
}

/** The fields for the findings of a stage's review, with their names. */
export function findingsOf(stage?: number): [field: keyof Findings, name: string][] {
  if (stage === PlanStage.demand) return [['bug1', '需求设计缺陷']]
  if (stage !== PlanStage.design) return []
  return [
    ['bug1', '设计规范问题'],
    ['bug2', '设计页面问题'],
  ]
}

export const findingRows = <V extends Findings>(stage?: number, star?: boolean): Rows<V> =>
  findingsOf(stage).map(([field, name]) => boxRow<V>(field, name, star))

const findingFields = (values: Findings, stage?: number) =>
  Object.fromEntries(findingsOf(stage).map(([field]) => [field, values[field]]))

export interface ReviewValues extends Findings {
  planTime: string
  reviewer: PickedUser[]
  /** Unset on a new review until the picker has been used. */
  players?: PickedUser[]
  files: UploadedFile[]
}

export const reviewValues = (review?: DemandReview): ReviewValues => ({
  planTime: dayText(review?.planTime),
  reviewer: review?.userId ? [{ id: review.userId, name: review.realName ?? '' }] : [],
  players: review && (review.userList ?? []).map(({ userId, realName }) => ({ id: userId, name: realName })),
  bug1: review?.bug1 ?? '',
  bug2: review?.bug2 ?? '',
  files: (review?.attachFiles ?? []).map(uploaded),
})

export const reviewBody = (values: ReviewValues, stage?: number) => ({
  planTime: values.planTime,
  userId: values.reviewer[0]?.id,
  ...(stage === PlanStage.demand && { playerIds: assignManId(values.players) }),
  ...findingFields(values, stage),
  ...(values.files.length > 0 && { fileList: fileIdList(values.files) }),
})

export interface AuditValues extends Findings {
  review?: DemandReview
  actualTime: string
  bugLevel?: string
}

/** The reviewer of a design edits the submitter's texts; the reviewer of a demand starts with empty ones. */
export const auditValues = (review: DemandReview, stage?: number): Partial<AuditValues> => ({
  review,
  actualTime: dayText(review.planTime),
  ...(stage === PlanStage.design && { bug1: review.bug1 ?? '', bug2: review.bug2 ?? '' }),
})

export const auditBody = (values: AuditValues, auditStatus: number, stage?: number) => ({
  actualTime: values.actualTime,
  auditStatus,
  ...(stage === PlanStage.demand && { bugLevel: values.bugLevel }),
  ...findingFields(values, stage),
})
