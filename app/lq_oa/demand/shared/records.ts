import type { FileRecord } from '../../core/host/files'
import type { Coded, Id, PickedUser } from '../../core/types'

/** The records that the demand pool, project management, the plan detail and bug tracking share. Any field can be missing. */

/** The states of a plan in the pool, in the order in which it passes them: the first one has the highest code. */
export const DemandPoolStatus = {
  待规划: 8,
  待开始: 1,
  需求中: 2,
  待排期: 3,
  待开发: 4,
  开发中: 5,
  已完成: 6,
  已关闭: 7,
} as const

/** The code of a status that is chosen by its word; none for a word that the pool doesn't have. */
export const poolStatusCode = (word: string) => (DemandPoolStatus as Record<string, number | undefined>)[word]

export const WorkOrderStatus = { 待处理: 1, 已处理: 2 } as const

/** The role of a work order's lead. It is also the stage of the plans that this person adds. */
export const LeadUserType = { design: 2, development: 3, test: 4 } as const

export const OwnDemandStatus = { draft: 1, submitted: 2 } as const

export const priorities = ['1', '2', '3', '4', '5', '6']

/** The development phase of a plan in the pool. */
export interface DemandPlanDevelopFields {
  developStartTime?: string
  developEndTime?: string
  actualDevelopStartTime?: string
  actualDevelopEndTime?: string
  developProgress?: number
  developmentChange?: number
  developOverdueDays?: number
}

/** A demand plan or task as the lists carry it. */
export interface DemandPlan extends DemandPlanDevelopFields {
  id: Id
  planNo?: string
  planName?: string
  /** HTML. */
  describe?: string
  priority?: number
  productId?: Id
  productName?: string
  versionName?: string
  /** The person in charge. */
  userId?: Id
  userName?: string
  /** A `DemandPoolStatus` in the pool; in project management the status within the stage, 1 to 4. */
  demandPlanStatusName?: Coded
  /** When it was submitted. Not every response has it. */
  createTime?: string
  startTime?: string
  endTime?: string
  actualStartTime?: string
  actualEndTime?: string
  progress?: number
  /** How often the planned time was changed. */
  change?: number
  overdueDays?: number

  // Project management.
  /** Some responses carry only one of the two. */
  planStage?: number
  planStageName?: Coded
  /** The number of related tasks. */
  planCount?: number
  /** 0 while the plan's work order is not assigned. */
  assignStatusName?: Coded
  /** The sub tasks. */
  children?: DemandPlan[]
  /** For a task, the demand that it belongs to. */
  parentPlanId?: Id
  demandOrderName?: string
  /** These two are days, despite their names. */
  workingHours?: number
  actualWorkingHours?: number
  /** What the list rows of project management carry in place of `overdueDays`. */
  overdue?: number
}

/** One change or tracking record of a plan. */
export interface DemandRecord {
  createTime?: string
  /** May hold "<br/>". */
  instructions?: string
  userName?: string
  typeName?: Coded
}

export interface RelatedDemand {
  id: Id
  name?: string
  demandPlanStatusName?: Coded
}

/** An action that the service grants the user on a plan. */
export interface DemandActionButton {
  value: number
  name: string
}

/** What the stages add to a plan's content. */
export interface DemandPlanContent {
  rpExplainTime?: string
  hasDocName?: Coded
  /** The mock-up's address in stages 1 and 5, the design's in stage 2. */
  svnUrl?: string
  /** Pages in stage 2, test cases in stage 4. */
  designPageCount?: number
  debugStatusName?: Coded
  testCaseTime?: string
  testFuncTime?: string
  hasAutoTestName?: Coded
}

export interface DemandPlanDelivery {
  rpIssueTime?: string
  handOverTime?: string
  /** 0 on time, 1 early, 2 late. */
  handOverDelayedName?: Coded
  handOverDelayedDays?: number
  acceptTime?: string
  acceptStatusName?: Coded
  testAcceptUserList?: PickedUser[]
}

/** The full record of one plan. */
export interface DemandPlanDetail extends DemandPlan, DemandPlanContent, DemandPlanDelivery {
  /** The plan's id as the requests of its stage records send it. */
  demandPlanId?: Id
  title?: string
  /** The name "0" stands for a plan without a type. */
  planTypeName?: Coded
  moduleId?: Id
  moduleName?: string
  versionId?: Id
  demandOrderId?: Id
  attachFiles?: FileRecord[]
  /** The remark, HTML. */
  progressNote?: string
  developUserName?: string
  developUserNameIdList?: PickedUser[]
  record?: DemandRecord[]
  /** Who reported the demand. */
  sourceUserName?: string
  related?: RelatedDemand[]
  buttonList?: DemandActionButton[]
  isPrincipal?: boolean
  isProjectPrincipal?: boolean
  codeLevelName?: Coded & { description?: string }
  matchDegree?: number
}

/** A row of the user's own drafted and submitted demands. */
export interface OwnDemandPlan {
  id: Id
  planName?: string
  priority?: number
  createTime?: string
  /** An `OwnDemandStatus`. */
  planStatusName?: Coded
}

export interface Lead extends PickedUser {
  /** A `LeadUserType`. */
  userType?: number
}

/** A work order as a list row; its detail adds the fields from `content` on. */
export interface WorkOrder {
  id: Id
  /** 1 a demand order, anything else a task order. */
  orderType?: number
  title?: string
  productName?: string
  versionName?: string
  submitUserId?: Id
  submitUserName?: string
  userName?: string
  userNameIdList?: Lead[]
  /** When it was assigned. */
  createTime?: string
  processingTime?: string
  /** A `WorkOrderStatus`. */
  orderStatusName?: Coded
  /** 0 while it is not finished. */
  finishedName?: Coded
  demandNameIdList?: { name?: string }[]

  /** These two are HTML. */
  content?: string
  background?: string
  attachFiles?: FileRecord[]
  planTime?: string
  approvalDesc?: string
  demandPlanDetails?: DemandPlan[]

  // Task orders.
  developUserName?: string
  designUserName?: string
  testUserName?: string
  /** The demand that the order belongs to. The spelling is the service's. */
  parentDemondPlan?: Partial<DemandPlan>
}

/** The code also comes as a text. */
export const isDemandOrder = ({ orderType }: WorkOrder) => Number(orderType) === 1

/** The params of a screen that acts on a row of a list; `callback` runs after a save, once the screen has closed. */
export interface ActionParams<Row = DemandPlan> {
  itemDic: Row
  callback?(): void
}

/** The params of a screen that edits a plan whose detail the opener has loaded. */
export interface EditParams {
  id?: Id
  dataDic?: DemandPlanDetail
  callback?(): void
}

/** The request for one plan's full record. The screens of a stage add it, some as `PlanStage` and some as `planStage`. */
export const planDetails = (id?: Id, stage: { PlanStage?: number } | { planStage?: number } = {}) => ({
  url: 'DemandPlanDetails' as const,
  body: { id, ...stage },
})
