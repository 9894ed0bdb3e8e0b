import { settings } from './settings'

/**
 * The service's paths by name; `baseUrl` goes in front. Letter for letter as the service knows them, odd spellings and
 * mixed case included.
 */

/** Names that equal the last piece of their path. */
const under = <const K extends string>(folder: string, ...names: K[]) =>
  Object.fromEntries(names.map(name => [name, folder + name])) as Record<K, string>

/** The enumerations that the app shows by name. */
const enumTypes = [
  'ExportType', 'eApplyForType', 'eAuditStatus', 'eSex', 'eEducation', 'eIsfreeze', 'eDeptType', 'ePositionlevel',
  'eIdType', 'eIsPositive', 'eLeaveOfficeType', 'ePlaceBirthType', 'eMarriageType', 'eFertilityType', 'eAskLeaveType',
  'eBusinessTripType', 'eWorkOvertimeType', 'ePaidLeaveType', 'eGenerationType', 'eCompanyType', 'eRecruitEducation',
  'eWorkType', 'eChannel', 'eRecruitReason', 'eScenarioType', 'eChooseType', 'eProjectStatus',
]

export const urls = {
  ...under(
    'v1/Demand/',
    'DemandPlanList', 'DemandOrderList', 'DemandOrderSend', 'StartPlan', 'StartDevelop', 'StartProgress',
    'StartDevelopProgress', 'ClosePlan', 'DemandVersionList', 'SchedulingDevelop', 'EditPlan', 'DemandRecordList',
    'SchedulingDevelopTime', 'DemandPlanDetails', 'AllProductList', 'DemandProductModuleList', 'AllVersionList',
    'EditMeDemandPlan', 'DemandOrderDetails', 'CheckDemandPlanTime', 'AddDemandPlan', 'MeDemandPlanList',
    'AddMeDemandPlan', 'EditDemandPlan', 'EditWaitingDemandPlan', 'DemandOrderSelect', 'GetWaitingDemandPlanInfo',
    'DemandPlanScheduling', 'DelPlan', 'EditDemandPlanRelationOrder', 'ProjectDemanPlanListCount',
    'ProjectDemandPlanList', 'TaskSubDemandPlanDetails', 'TaskDemandOrderSend', 'TaskDemandOrderDetails',
    'PlanAssign', 'AddSubTaskDemandPlans', 'ChangeDemandUser', 'AddMainTaskDemandPlans', 'MainDemandPlanList',
    'AddUpdateDemandReview', 'GetDemandReviewList', 'GetDemandReview', 'DeleteDemandReview', 'AuditDemandReview',
    'GetDemandFollowList', 'AddUpdateDemandFollow', 'DeleteDemandFollow', 'GetDemandFollow', 'GetDemandOptimizeList',
    'DeleteDemandOptimize', 'AddUpdateDemandOptimize', 'GetDemandOptimize', 'SubTaskDemandPlanDetails',
    'GetCodeAuditDemandPlanList', 'CodeAudit', 'GetDemandFeedbackList', 'GetDemandFeedback', 'HandOverAccept',
  ),
  ...under(
    'v1/ChatAi/',
    'AudioTranscription', 'ChatAiServiceEnabled', 'Conversation', 'ConversationSave', 'ConversationPage',
    'ConversationDelete', 'ConversationMessageList', 'CommontopicsPage', 'ChatAiServiceStatus', 'ImagePage',
    'ImageInfoDelete', 'ImagesGenerations', 'SecretKeySaveByPersonal', 'SecretKeyPageByPersonal', 'SecretKeyDelete',
    'SecretKeyChangeStatus', 'GetPublicKeyPlatform', 'PublicKeyPlatformSave', 'CurrentUserConfigInfo',
    'UserConfigSave', 'MessageCopySave', 'ResidueCount', 'VerifyChatAiResidue', 'PreCheck',
  ),
  ...under(
    'v1/Crm/',
    'ClueSave', 'CluePage', 'ProjectInfo', 'ProjectAssign', 'SummarySave', 'ProjectInitiation', 'ProjectPage',
    'SummaryInfo', 'ProjectSign', 'TeamworkSave', 'TeamworkInfo', 'ProjectStatus', 'CustomerPage', 'CustomerInfo',
    'TeamworkDelete', 'SummaryDelete', 'ProjectSave', 'CustomerSave',
  ),
  ...under(
    'v1/ApprovalApply/',
    'GetApprovalApplyList', 'GetApprovalList', 'GetApprovalCopyToList', 'GetArchiveList', 'GetRecycledList',
    'RestoreApply', 'GetApplyInfo', 'remarkapply', 'UpdateApplyStatus', 'ApplyCopyTo', 'GetApprovalHandleList',
    'AddApprovalArchive', 'GetApprovalProcessList', 'GetApprovalProcessOftenList', 'ApprovalExpires',
    'EditApprovalProcessOften', 'GetAttendanceApprovalProcess',
  ),
  ...under(
    'v1/DemandBug/',
    'AddUpdateDemandBug', 'DemandBugList', 'DemandBugDetail', 'ChangeBugUser', 'ResolveDemandBug', 'CloseDemandBug',
    'DeleteDemandBug', 'ChangeBugRelation', 'ActiveDemandBug', 'BugMainDemandPlanList', 'GetTaskDemandPlanList',
  ),
  ...under(
    'v1/ChatAi/Package/',
    'PackagePage', 'PackageOrderPage', 'PackageUsagePage', 'UserPackage', 'UserPackageInfo', 'PackageOrderSave',
    'PrepareAppSign', 'PrepareH5OtherSign', 'PackageOrderStatus',
  ),
  ...under(
    'v1/login/',
    'FrontToken', 'FindForgotPasswordSmsImageCode', 'FindForgotPasswordSendSms', 'FindForgotPasswordUpdate',
    'CreateTenantByPersonal', 'SendSms', 'loginout', 'PersonalCreateEnterpriseTenant', 'AccountTenantStatus',
  ),
  ...under(
    'v1/Documents/',
    'DocumentPage', 'DocumentFolderListAuth', 'DelDocument', 'EditDocument', 'DocumentAuthSet', 'DocumentMove',
    'CheckDocumentPassword', 'DocumentPasswordUpdate',
  ),
  ...under(
    'v1/attendance/',
    'getworkinghours', 'monthOvertime', 'ShiftOvertime', 'UserRecordDetailV3', 'statisticlist', 'GetLocationDetails',
    'donetodaytenant',
  ),
  ...under('v1/', 'login', 'LoginBySms', 'uploadsdb', 'PreLogin', 'devices', 'device'),
  ...under('v1/user/', 'picture', 'UserCancellation', 'updatepwd', 'GetUserTenant', 'SwitchTenantLogin', 'updateemail'),
  ...under(
    'v1/Attendance/',
    'GetlanqueDefaultHours', 'GetRealTimeLocation', 'GetFillRecord', 'MonthStatisticsByUser', 'PositionReport',
  ),
  ...under('v1/Message/', 'GetMessageList', 'SetReadMessage', 'SetReadMessageAll', 'GetUnReadMessageCount'),
  ...under('v1/Mutual/', 'GetMutualTypeList', 'GetMutualScoreList', 'GetMutualScore', 'AddMutualScore'),
  ...under('v1/Training/', 'GetMeQuestionnaireList', 'AddMeQuestionnaire', 'GetMeTrainingList', 'CompleteTraining'),
  ...under('v1/device/', 'statistics', 'receive', 'return', 'changeuser'),
  ...under('v1/Approval/', 'ProcessByApprovalType', 'AddApprovalSet', 'ProcessListByModuleType'),
  ...under('v1/utils/', 'GetCommonDictCodeList', 'SetCommonDictCode', 'GetCommonDictCode'),
  ...under('v1/AddressBook/', 'GetAddressBookList', 'GetUsersAddressBooks'),
  ...under('v1/Leaves/', 'ListByCurrentUser', 'LeavesBalanceSheetList'),
  ...under('v1/approval/', 'getapprovaltypelist', 'getprocessinfoadd'),
  ...under('v1/leavemanage/', 'getleavetype', 'getleavetime'),
  ...under('v1/track/', 'LocationPage', 'Tracks'),
  ...under('fastloader/uploader/', 'chunk'),
  ...under('v1/AiAssistant/', 'SetRead'),
  ...under('v1/AiAssistantManage/', 'PromptList'),
  ...under('v1/AiAssistantTask/', 'GetTaskList'),
  ...under('v1/Daily/', 'GetDailyList'),
  ...under('v1/Version/', 'GetAppVersion'),
  ...under('v1/approvalapply/', 'approvaldispose'),
  ...under('v1/upload/', 'filesave'),

  userInfo: 'v1/user/info',
  clockIn: 'v1/Attendance/ClockIn',
  GetUserShiftDetails: 'v1/Attendance/UserShiftDetails',
  GetUserShift: 'v1/Attendance/usershift',
  GetUserRecord: 'v1/attendance/userrecordv3',
  SUBMIT_APPROCAL: 'v1/approvalapply/add',
  Update_APPROCAL: 'v1/ApprovalApply/Update',
  ApprovalPeriodTimeDetail: 'v1/ApprovalApply/ApprovalPeriodTime',
  GetDocumentInfo: 'v1/Documents/DocumentInfo',
  GetCommentrecord: 'v1/commentrecord/list',
  AddCommentrecord: 'v1/commentrecord/add',
  GetReadDocumentLog: 'v1/Documents/ReadDocumentLog',
  getCarList: 'v1/Car/AllCarList',
  StatisticalOverview: 'v1/Demand/DemanPlanListCount',
  GetDoneToday: 'v1/Attendance/donetoday',
  GetPermission: 'User/GetCurrentUserModuleTreeV2',
  GetMessageDetail: 'v1/Message/Message',
  agreement: 'static/agreement.html',
  privacy_agreement: 'static/privacy-agreement.html',
  license: 'license.html#/list',
  KNoticeListPath: 'v1/Notices/GetNoticeList',
  KNoticeCategoryNamePath: 'v1/Notices/GetCategoryNameList',
  KMyAttentionPath: 'v1/Notices/GetNoticeAttentionList',
  KNoticeDetailPath: 'v1/Notices/GetNotice',
  KNoticeAddAttentionPath: 'v1/Notices/AttentionNotice',
  GetMeQuestionnaireDetail: 'v1/Training/GetMeQuestionnaire',
  GetTrainingDetail: 'v1/Training/GetTraining',
  BatchAdddBug: 'v1/DemandBug/BatchAddDemandBug',
  DemandProductList: 'v1/Demand/ProductList',
  DemandAddProduct: 'v1/Demand/AddProduct',
  DemandEditProduct: 'v1/Demand/EditProduct',
  DemandDelProduct: 'v1/Demand/DelProduct',
  DemandAddVersion: 'v1/Demand/AddVersion',
  DemandEditVersion: 'v1/Demand/EditVersion',
  DemandDelVersion: 'v1/Demand/DelVersion',
  DemandAddModule: 'v1/Demand/AddModule',
  DemandEditModule: 'v1/Demand/EditModule',
  DemandDelModule: 'v1/Demand/DelModule',
  GetSystemBrowser: 'v1/DemandBug/SystemBrowser',
  GetDemandProductModuleList: 'v1/Demand/DemandProductModuleList',
  DemandHandOver: 'v1/Demand/v1/DemandHandOver',
  AiAssistantConversationPage: 'v1/AiAssistant/ConversationPage',
  AiAssistantConversation: 'v1/AiAssistant/Conversation',
  enumlist: `v1/utils/enumlist/${enumTypes.join('-')}`,
  /** Whole addresses; the file's own address follows the first. */
  get onlinePreview() {
    return `${settings.documentPreview}preview/view?url=`
  },
  get apk_android() {
    return settings.androidInstaller
  },
}

export type Url = keyof typeof urls
