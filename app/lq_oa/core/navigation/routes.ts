import type { ComponentType } from 'react'

/** The names of all screens. Each feature's `routes.ts` gives its screens and their params. */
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

/** The params of each screen that takes some. Each feature's `routes.ts` adds its own with `declare module`. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the features
export interface RouteParams {}

/** What the workbench and messages hand to any screen, whether it reads them or not. */
interface EntryParams {
  isFormRn?: number | string
  moduleName?: string
}

export type ParamsOf<N extends RouteName> = N extends keyof RouteParams ? RouteParams[N] : EntryParams

/** The params as an argument that may be left out only when the screen needs none of them. */
export type ParamsArgument<N extends RouteName> = N extends RouteName
  ? object extends ParamsOf<N>
    ? [params?: ParamsOf<N>]
    : [params: ParamsOf<N>]
  : never

// biome-ignore lint/suspicious/noExplicitAny: each screen has props of its own
export type Screen = ComponentType<any>

/** A feature's screens. Each is named inside a function, so that a phone evaluates its file only when it opens. */
export type Screens = Partial<Record<RouteName, () => Screen>>
