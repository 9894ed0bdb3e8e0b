import type { ApprovalApplication, ApprovalHandleList, TravelExpenseLine } from '../core/approvalForm'
import type { Screens } from '../core/navigation/routes'
import ApprovalProcessingPage from './ApprovalProcessingPage'
import ArchiveDetailPage from './ArchiveDetailPage'
import ArchivePage from './ArchivePage'
import CompletedApprovalPage from './CompletedApprovalPage'
import CopyForMePage from './CopyForMePage'
import MyApplyPage from './MyApplyPage'
import ReimbursementDetailsListPage from './ReimbursementDetailsListPage'
import WaitingMeApprovalPage from './WaitingMeApprovalPage'

declare module '../core/navigation/routes' {
  interface RouteParams {
    /** `fromType` is the approval box that the application is opened from. */
    ArchiveDetailPage: { archiveId?: string | number; fromType?: number }
    ReimbursementDetailsListPage: { dataList: TravelExpenseLine[] }
    ApprovalProcessingPage: {
      dataDic: ApprovalApplication
      data: ApprovalHandleList
      isConfirm: boolean
      id: string | number
      isFixation?: boolean
    }
  }
}

export const approvalScreens: Screens = {
  ArchivePage: () => ArchivePage,
  ArchiveDetailPage: () => ArchiveDetailPage,
  ReimbursementDetailsListPage: () => ReimbursementDetailsListPage,
  MyApplyPage: () => MyApplyPage,
  WaitingMeApprovalPage: () => WaitingMeApprovalPage,
  CopyForMePage: () => CopyForMePage,
  CompletedApprovalPage: () => CompletedApprovalPage,
  ApprovalProcessingPage: () => ApprovalProcessingPage,
}
