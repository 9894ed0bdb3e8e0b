import type { FileRecord } from '../../core/host/files'
import type { Coded, Id } from '../../core/types'

/** One entry of what happened to a bug. */
export interface BugOperationRecord {
  userName?: string
  operateTypeName?: Coded
  createTime?: string
  /** HTML. */
  instructions?: string
}

/** A bug as a list row; its detail adds the fields from `content` on. Any field can be missing or null. */
export interface DemandBug {
  /** Only list rows are sure to have these three. */
  id?: Id
  bugStatusName?: Coded
  creator?: Id

  bugNo?: string
  /** May hold HTML. */
  title?: string
  productId?: Id
  /** The assignee; null while there is none. */
  userName?: string | null
  createUserName?: string
  createTime?: string
  /** The severity, 1 to 3. */
  bugLevel?: number
  /** 1 to 3; 0 for none. */
  priority?: number

  /** The steps to reproduce and the remark, both HTML. */
  content?: string
  remark?: string
  bugStatus?: number
  productName?: string
  versionId?: Id
  versionName?: string
  moduleId?: Id
  moduleName?: string
  parentDemandId?: Id
  parentDemandName?: string
  testPlanId?: Id
  testPlanName?: string
  devPlanId?: Id
  devPlanName?: string
  userId?: Id
  system?: string
  browser?: string
  /** The deadline. */
  endTime?: string
  testStage?: number
  bugType?: number
  resolveUserName?: string
  resolveTime?: string
  resolveScheme?: number
  closeUserName?: string
  closeTime?: string
  attachFiles?: FileRecord[]
  recordList?: BugOperationRecord[]
  /** The test tasks that it comes from. */
  taskList?: { name?: string }[]
  /** Related bugs. */
  bugList?: { name?: string }[]
}

/** The params of a screen about one bug. Openers add `isFormRn`, which no screen reads. */
export interface BugParams {
  id?: Id
  isFormRn?: number
}

/** The params of a form that moves a bug on; it doesn't load the bug. */
export type BugActionParams = BugParams & Pick<DemandBug, 'title' | 'bugNo'>

/** The request for one bug's full record. */
export const bugDetail = (id?: Id) => ({ url: 'DemandBugDetail' as const, body: { id } })
