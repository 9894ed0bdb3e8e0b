import type { Id } from '../../core/types'
import { CrmApprovalType } from '../records'

/** The number of customer management among the modules that bind approval processes. */
export const crmModuleType = 2

/** The process on which the service starts one of the two approvals. */
export interface CrmProcessBinding {
  approvalType: number
  id?: Id | null
  processName?: string | null
}

export const titleOf = (approvalType: number) => (approvalType === CrmApprovalType.initiation ? '立项流程' : '签约流程')
