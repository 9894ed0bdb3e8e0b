import type { FileRecord } from '../core/host/files'
import type { Coded, Id } from '../core/types'
import type { DemandActionButton, DemandPlan, DemandPlanDetail } from '../demand/shared/records'

/** The records that belong to a plan's stages, such as reviews and follow-ups. Any field can be missing. */

/** What the plan detail hands to the screens behind its rows. `callback` reloads the detail. */
export interface StageParams {
  id?: Id
  /** The plan as the detail has loaded it. */
  dataDic: DemandPlanDetail
  /** The list row from which the detail was opened. */
  itemDic?: DemandPlan
  callback?(): void
}

/** The params of a stage record's form: with `itemDic` it edits that record, without it adds one. */
export interface StageFormParams<Row> {
  dataDic: DemandPlanDetail
  itemDic?: Row
  callback?(): void
}

/** The params of a screen that loads one stage record by its `id`. */
export interface StageRecordParams {
  id: Id
  dataDic?: DemandPlanDetail
}

/** An issue that was raised on a demand, and solved. */
export interface DemandFollow {
  id: Id
  poseTime?: string
  resolveTime?: string
  content?: string
  createTime?: string
  /** The project principal. */
  realName?: string
  buttonList?: DemandActionButton[]
}

export const AuditStatus = { pending: 0, passed: 1, failed: 2 } as const

/** The review of a demand (stage 1) or of a design (stage 2). */
export interface DemandReview {
  id: Id
  planTime?: string
  actualTime?: string
  createTime?: string
  auditTime?: string
  /** An `AuditStatus`. */
  auditStatusName?: Coded
  /** Who submitted it. */
  applyUserName?: string
  /** The reviewer. */
  userId?: string
  realName?: string
  /** The participants, in stage 1. */
  userList?: { userId: string; realName: string }[]
  /** The demand's defects in stage 1, the problems with design standards in stage 2. */
  bug1?: string
  /** The problems with pages, in stage 2. */
  bug2?: string
  bugLevelName?: Coded
  /** The address of the mock-up or the design. */
  url?: string
  attachFiles?: FileRecord[]
  /** The signed-in user is the reviewer. */
  isAuditPrincipal?: boolean
  buttonList?: DemandActionButton[]
}

/** The delivery result as it is saved; days are "YYYY-MM-DD". */
export interface HandOverResult {
  rpIssueTime: string
  handOverTime: string
  handOverDelayed: number
}

/** The choices for `handOverDelayed`. */
export const deliveryStates: [value: number, label: string][] = [
  [0, '正常'],
  [1, '提前'],
  [2, '延期'],
]
