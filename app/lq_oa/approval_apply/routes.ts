import type { ShiftSegment } from '../attendance/shared/shiftDetails'
import type { ApprovalApplication } from '../core/approvalForm'
import type { Screens } from '../core/navigation/routes'

declare module '../core/navigation/routes' {
  interface RouteParams {
    NewApprovalListPage: { isFormRn?: number }
    NewApprovalListPage_Deprecated: { moduleName?: string }
    NewApprovalDetailPage: {
      processId?: string | number
      /** 0 copies `dataDetail`, 1 modifies it as `applyId`; anything else is a new application. */
      type?: 0 | 1 | 'add'
      dataDetail?: ApprovalApplication
      applyId?: string | number
      /** The demand plan whose go-live is to be accepted. After submitting, the list of projects opens. */
      itemDic?: { planName?: string | null; describe?: string | null }
      /** The day whose punches are to be corrected. */
      TimeTrackDic?: { date?: string | null; timeList?: ShiftSegment[] | null } | null
    }
  }
}

export const approvalApplyScreens: Screens = {}
