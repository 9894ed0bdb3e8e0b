import type { ApprovalApplication, ApprovalHandleList, TravelExpenseLine } from '../core/approvalForm'
import type { Screens } from '../core/navigation/routes'
import ArchivePage from './boxes/ArchivePage'
import CompletedApprovalPage from './boxes/CompletedApprovalPage'
import CopyForMePage from './boxes/CopyForMePage'
import MyApplyPage from './boxes/MyApplyPage'
import WaitingMeApprovalPage from './boxes/WaitingMeApprovalPage'
import ArchiveDetailPage from './detail/ArchiveDetailPage'
import ReimbursementDetailsListPage from './forms/ReimbursementDetailsListPage'
import ApprovalProcessingPage from './processing/ApprovalProcessingPage'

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
