import type { FileRecord } from '../../core/host/files'
import type { Coded, Id } from '../../core/types'

/** A proposal for improving a plan in its design stage. */
export interface DemandOptimize {
  id: Id
  content?: string
  /** 1 adopted, 0 not. */
  optimizeStatusName?: Coded
  attachFiles?: FileRecord[]
  createTime?: string
  /** Only the detail has it. */
  reviseTime?: string
}
