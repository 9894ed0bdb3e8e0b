import type { ApprovalApplication, ApprovalHandleList, TravelExpenseLine } from './approvalForm'

/**
 * The names of all screens and what each is opened with. The screens themselves stand in the route table, which
 * nobody but the navigator's root imports.
 */
export const routeNames = [
  // Shared
  'WebViewPage',
  'ImageShow',
  'QRCodePage',
  // Accounts and personal centre
  'LoginPage',
  'ReadInitRoutePage',
  'RegisterPage',
  'RegisterSuccessPage',
  'ResetPassword',
  'PersonalCenterPage',
  'UserSetPage',
  'AboutMePage',
  'PersonMsgPage',
  'UpdatePasswordPage',
  'CancellationPage',
  'EnterpriseAccountPage',
  'EnterPriseSuccessPage',
  'SystemPermissionsPage',
  'UpdateEmail',
  // Home
  'TabBar',
  'TabBarPersonal',
  'WorkItemList',
  'MessageCenter',
  'MessageDetail',
  'NoticeDetail',
  'NoticePage',
  'AddressBookPage',
  'AddressBookDetailPage',
  'AddressBookEnpterDetailPage',
  'workReportList',
  'WorkbenchSettingsPage',
  'OpenPlatformPage',
  'OAWebPage',
  'WebViewPage_downLoad',
  // Approvals
  'ArchivePage',
  'ArchiveDetailPage',
  'ReimbursementDetailsListPage',
  'MyApplyPage',
  'WaitingMeApprovalPage',
  'CopyForMePage',
  'CompletedApprovalPage',
  'ApprovalProcessingPage',
  // Applications for approval
  'NewApprovalListPage',
  'NewApprovalListPage_Deprecated',
  'NewApprovalDetailPage',
  'TravelReimbursementInputComponent',
  'SameTimeApprovalPage',
  // Attendance
  'PunchAttendancePage',
  'MonthlyStatisticsPage',
  'AbnormalHandlePage',
  'AttendanceStatisticsPage',
  'AttendanceStatisticsDetailPage',
  'AttendanceDetailPage',
  'ReportingLocationPage',
  'FieldStatisticsPage',
  'FieldTrajectoryPage',
  'MyHolidaysPage',
  'MyHolidaysDetailPage',
  // Demand pool and work orders
  'DemandPoolMainListPage',
  'WorkOrderManagementPage',
  'ReassignmentPage',
  'WorkOrderDetailPage',
  'StarDemandPage',
  'StarDevelopPage',
  'UpdateDemandProgressPage',
  'UpdateDevelopProgressPage',
  'CloseDemandPage',
  'DevelopmentSchedulingPage',
  'MainTabDemandPage',
  'MainTabDevelopPage',
  'DemandDetailPage',
  'DemandBaseMessagePage',
  'AddDemandPlanPage',
  'MyDemandListPage',
  'AddNewDemandPage',
  'EditWorkOrderDemand',
  'DemandSchedulingPage',
  'ChangeWordOrderSourcePage',
  'DemandDetailEditPage',
  // Project management
  'ProjectManagementMainListPage',
  'PM_MainTabDemandPage',
  'PM_DemandDetailPage',
  'PM_AddDemandPlanPage',
  'PM_EditWorkOrderDemand',
  'PM_DemandSchedulingPage',
  'PM_StarDemandPage',
  'PM_UpdateDemandProgressPage',
  'PM_WorkOrderDetailPage',
  'ReassignmentPage_Task',
  'OverallTaskPage',
  'AssignPersonPage',
  'AddSubTask',
  'AddParentTask',
  'TaskPersonAssign',
  // Plan detail and delivery records
  'Ev_demandDetail',
  'Ev_EditDemandContent',
  'Ev_DemandContent',
  'Ev_htmlPage',
  'Ev_reviewPage',
  'Ev_addNewReviewPage',
  'Ev_reviewDetail',
  'Ev_reviewExamine',
  'Ev_AddFollowUp',
  'Ev_FollowUpList',
  'Ev_FollowDetail',
  'Ev_AddPostResult',
  'Ev_PostResultDetail',
  'Ev_DesignProposalList',
  'Ev_DesignProposal',
  'Ev_DesignProposalDetail',
  'Ev_subTask',
  'Ev_CodeReviewList',
  'Ev_CodeReviewSub',
  'Ev_TestFeedBackList',
  'Ev_TestFeedBackDetail',
  'Ev_deliveryAcceptance',
  'Ev_AddDeliveryAcceptance',
  'Ev_record',
  'Ev_demandSourcePage',
  // Bugs and products
  'Ev_bugManagement',
  'Ev_submitBug',
  'Ev_lookBug',
  'Ev_bugDetail',
  'Ev_assignBug',
  'Ev_solveBug',
  'Ev_closeBug',
  'Ev_activateBug',
  'Ev_repeatSteps',
  'Ev_bugLifeTime',
  'Ev_operatingRecord',
  'Ev_demandSource',
  'Ev_bugSourceChange',
  'Ev_productManagement',
  'Ev_productMainListPage',
  'Ev_productPoolMainListPage',
  'Ev_addProduct',
  'Ev_productVersionList',
  'Ev_addVersion',
  'Ev_productModuleList',
  'Ev_ModuleMainList',
  'Ev_addModule',
  // Training, documents, grades
  'DocumentMainList',
  'DocumentDetail',
  'DocumentEditPage',
  'DocumentMovePage',
  'UpdateDocumentPassword',
  'QuestionSurveyPage',
  'QuestionSurveyDetailPage',
  'SurveyFinishedListPage',
  'SurveyUnFinishedListPage',
  'SurveyTemporaryListPage',
  'TrainingNoticePage',
  'TrainingDetailPage',
  'TrainingFinishedListPage',
  'TrainingUnFinishedListPage',
  'VideoFullScreenPage',
  'GradeListManagement',
  'GradeAnnualDetail',
  // AI assistant and packages
  'AItypeListPage',
  'MessageListContainPage',
  'TopicListPage',
  'TopicEditPage',
  'TopicListDrawPage',
  'DrawListPage',
  'AIDraw_imgList_topList',
  'AIDrawSettingPage',
  'SettingRobotKeyPage',
  'UserRobotKeyPage',
  'KeyListPage',
  'MemberPackageTabPage',
  'H5Pay',
  'PaySuccessPage',
  // Customers
  'CustomerManagementMainPage',
  'AddCluePage',
  'ClueDetailPage',
  'EditCluePage',
  'AddSummaryPage',
  'SummaryDetailPage',
  'EditSummaryPage',
  'AddProjectPage',
  'ProjectDetailPage',
  'ProjectInitiation',
  'ProjectSign',
  'UpdateStatusPage',
  'AddCollaborativePage',
  'CollaborativeDetailPage',
  'EditCollaborativePage',
  'CustomerDetailPage',
  'EditCustomerPage',
  'CustomerManagementSetProgrePage',
  'AudioPlayPage',
  // Field equipment
  'IntelligentEngineeringPage',
  'CollectingEquipmentPage',
  'CollectingEquipmentManagePage',
  'CollectingEquipmentListPage',
  'ViewingTrajectoriesPage',
] as const

export type RouteName = (typeof routeNames)[number]

/** For names that come from elsewhere: messages, links, records of the service. */
export const isRoute = (name: unknown): name is RouteName => (routeNames as readonly unknown[]).includes(name)

/** The params of each screen that takes some. */
export interface RouteParams {
  /** `fromType` is the approval box that the application is opened from. */
  ArchiveDetailPage: { archiveId?: string | number; fromType?: number }
  ApprovalProcessingPage: {
    dataDic: ApprovalApplication
    data: ApprovalHandleList
    isConfirm: boolean
    id: string | number
    isFixation?: boolean
  }
  ReimbursementDetailsListPage: { dataList: TravelExpenseLine[] }
  MessageDetail: { messageId: string; isFormRn?: number }
  NoticeDetail: { id: string; isFormRn?: number }
  /** A record of the address book. */
  AddressBookDetailPage: { itemDic: Record<string, string | undefined> }
  AddressBookEnpterDetailPage: { itemDic: Record<string, string | undefined> }
  Ev_htmlPage: { html: string; title?: string }
  /** The first picture shows. Its address carries the login where the file server wants it. */
  ImageShow: { images: { url: string }[] }
  QRCodePage: { callback?(text: string): void }
  WebViewPage: { uri: string; title?: string }
  WebViewPage_downLoad: { uri: string; title?: string }
  RegisterSuccessPage: { phoneNumber: string; password: string }
  /** `fromLogin`: right after the registration, before the first sign-in. */
  EnterpriseAccountPage: { fromLogin?: boolean }
  EnterPriseSuccessPage: { tenantId: string; fromLogin?: boolean }
  UpdateEmail: { callback?(): void }
}
