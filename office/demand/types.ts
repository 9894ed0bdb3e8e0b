/** The stored products, plans and work orders. Fields have the names under which they are sent; days are "YYYY-MM-DD". */

export interface Product {
  id: string
  name: string
  describe: string
  /** The project lead, and the product lead. */
  projectUserId: string
  userId: string
}

export interface Version {
  id: string
  productId: string
  name: string
  describe: string
}

export interface Module {
  id: string
  productId: string
  /** Empty at the top level. */
  parentId: string
  name: string
  reviser: string
  reviseTime: string
}

/** The status of a plan within its stage. */
export const Status = { toPlan: 1, toStart: 2, underWay: 3, done: 4, closed: 5 } as const

export interface PlanRecord {
  createTime: string
  instructions: string
  userName: string
  typeName: { value: number; name: string }
}

/**
 * One stage's plan, with an id of its own: a demand (stage 1, which the pool lists too), a task of a demand (2 to 4), or
 * a demand's going live (5).
 */
export interface Plan {
  id: string
  planName: string
  planStage: number
  status: number
  /** The pool's development phase, a `Status` too; it counts once the demand is done. */
  developStatus: number
  /** 1: a draft, which only its author sees. */
  planStatus: number
  /** For stages 2 to 5, the demand. */
  parentPlanId?: string
  /** For a sub task, its parent task. */
  parentTaskId?: string
  demandOrderId?: string
  productId?: string
  versionId?: string
  moduleId?: string
  /** 0 none, 1 new, 2 improvement, 3 bug. */
  planType: number
  priority: number
  describe: string
  progressNote: string
  /** Ids of stored files. */
  fileList: string[]
  /** The person in charge; several are joined by ",". */
  userId: string
  developUserIds: string[]
  submitUserId: string
  createTime: string

  startTime?: string
  endTime?: string
  actualStartTime?: string
  actualEndTime?: string
  progress: number
  change: number

  developStartTime?: string
  developEndTime?: string
  actualDevelopStartTime?: string
  actualDevelopEndTime?: string
  developProgress: number
  developmentChange: number

  /** Newest first. */
  records: PlanRecord[]
  /** Further fields of the detail, as they are sent: the stage's content, the delivery, the code review. */
  extra: Record<string, unknown>
}

export interface Order {
  id: string
  /** 1 a demand order, 2 a task order. */
  orderType: number
  title: string
  content: string
  background: string
  fileList: string[]
  submitUserId: string
  /** `userType`: 1 on a demand order; 2 design, 3 development, 4 test. */
  leads: { userId: string; userType: number }[]
  createTime: string
  /** Set by its first plan. */
  processingTime?: string
  planTime?: string
  approvalDesc: string
  /** The application that raised a demand order. */
  approvalId?: string
  /** The demand of a task order. */
  parentPlanId?: string
  versionId?: string
}
