import type { ApprovalApplication } from '../core/approvalForm'
import type { Screens } from '../core/navigation/routes'
import TravelReimbursementInputComponent from './blocks/TravelReimbursementInputComponent'
import NewApprovalDetailPage from './form/NewApprovalDetailPage'
import type { ApprovalFormControl, TimeTrack, TravelLine } from './form/types'
import type { OverlappingApplication } from './overlap/overlap'
import SameTimeApprovalPage from './overlap/SameTimeApprovalPage'
import NewApprovalListPage from './processes/NewApprovalListPage'
import NewApprovalListPage_Deprecated from './processes/NewApprovalListPage_Deprecated'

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
      TimeTrackDic?: TimeTrack | null
      /** Called once the application has been submitted. */
      callback?(): void
    }
    TravelReimbursementInputComponent: {
      /** -1 for a new line, otherwise the position of the edited one. */
      type: number
      /** The line to edit, or the last one before a new line. */
      dataDic?: TravelLine
      callback(type: number, line: TravelLine): void
    }
    SameTimeApprovalPage: { sameTimeApprocalBeanList: OverlappingApplication[]; formsSetBean: ApprovalFormControl | '' }
  }
}

declare module '../core/events' {
  interface Payloads {
    /** Whether the period of this control can't be applied for. Two forms can be open; each finds its own by the control. */
    approvalPostBtnDisble: { control: ApprovalFormControl; isBlocked: boolean }
  }
}

export const approvalApplyScreens: Screens = {
  NewApprovalListPage: () => NewApprovalListPage,
  NewApprovalListPage_Deprecated: () => NewApprovalListPage_Deprecated,
  NewApprovalDetailPage: () => NewApprovalDetailPage,
  TravelReimbursementInputComponent: () => TravelReimbursementInputComponent,
  SameTimeApprovalPage: () => SameTimeApprovalPage,
}
