import { hostModule } from '../../device/system/host'
import { isIos } from './host/platform'
import { settings } from './settings'

/** Codes that several features share. Those that nothing here uses are kept for callers outside this repository. */
export const Constants = {
  get devBaseUrl() {
    return settings.devBaseUrl
  },
  /** Where picker replies and host events come from. */
  get nativeBridge() {
    return hostModule(isIos() ? 'NativeToJs' : 'SystemUtilModule')
  },
  /** Where push events come from, and where the location service lives. */
  get MapModule() {
    return hostModule(isIos() ? 'NativeToJs' : 'MapModule')
  },

  // Approval boxes.
  MY_APPLY: 1,
  WAITING_MY_APPLY: 2,
  COPY_FOR_ME: 3,
  MY_COMPLETED: 4,
  ARCHIVE: 5,
  DELETE: 6,

  // Kinds of dialogs.
  SingleSelectDialog: 1,
  MutilSelectDialog: 2,
  TimeSelectDialog: 3,
  TimeMutilSelectDialog: 4,
  SelectImageFileDialog: 5,

  // Stages of a plan.
  planStage_demand: 1,
  planStage_design: 2,
  planStage_develope: 3,
  planStage_test: 4,
  planStage_online: 5,

  // The fields of the bug form that open a picker.
  bugChoose_product: 0,
  bugChoose_version: 1,
  bugChoose_demand: 2,
  bugChoose_devPlan: 3,
  bugChoose_testPlan: 4,
  bugChoose_system: 5,
  bugChoose_browser: 6,
  bugChoose_module: 7,
  bugChoose_testStage: 10,
  bugChoose_bugType: 11,
  bugChoose_bugSeverity: 12,
  bugChoose_bugPriority: 13,
  bugChoose_time: 14,
  bugChoose_user: 15,

  // States of the speech input; texts, not numbers.
  speakStatus_default: '0',
  speakStatus_start: '1',
  speakStatus_end: '2',
  speakStatus_chunk: '3',
  speakStatus_error: '4',
  speakStatus_close: '5',
} as const

/**
 * The modules' codes in the service's permission tree. Kept for callers outside this repository; nothing here uses it.
 * Use `modulName`.
 */
export const PermissionNo = {
  OfficeSystem: 'OA',
  Attendance: 'OA-Attendance',
  ClientManage: 'OA-ClientManage',
  Contacts: 'OA-Contacts',
  DemandPool: 'OA-DemandPool',
  DailyApprovalNo: 'DA',
  ForMyApprovalNo: 'DA-WaitApproval',
  FinishTaskNo: 'DA-FinishTask',
  MyApplyNo: 'DA-MyApproval',
  CopyApprovalNo: 'DA-CopyApproval',
  ArchivedNo: 'DA-Archive',
  WorkReportNo: 'WR',
  DailyNo: 'WR-Day',
  WeeklyNo: 'WR-Week',
  MonthlyNo: 'WR-Month',
  DailyReadNo: 'WR-Day-001',
  WeeklyReadNo: 'WR-Week-001',
  MonthlyReadNo: 'WR-Month-001',
  TrainNo: 'TR',
  TrainingNotiNo: 'TR-Notifi',
  QuestionnaireSurveyNo: 'TR-QuestionSurvey',
  DocumentCenterNo: 'TR-DocumentCenter',
} as const

/** The codes of the workbench's functions. */
export const modulName = {
  OA_Attendance: 'OA-Attendance',
  OA_ClientManage: 'OA-ClientManage',
  OA_Contacts: 'OA-Contacts',
  Reporting_Requirements: 'Reporting_Requirements',
  WorkOrderManagementPage: 'WorkOrderManagementPage',
  MyDemandListPage: 'MyDemandListPage',
  DemandPoolMainListPage: 'DemandPoolMainListPage',
  ProjectManagementMainListPage: 'ProjectManagementMainListPage',
  XQ_BugManager: 'XQ_BugManager',
  DA_NewApproval: 'DA-NewApproval',
  DA_WaitApproval: 'DA-WaitApproval',
  DA_FinishTask: 'DA-FinishTask',
  DA_MyApproval: 'DA-MyApproval',
  DA_CopyApproval: 'DA-CopyApproval',
  DA_Archive: 'DA-Archive',
  WR_Day: 'WR-Day',
  WR_Week: 'WR-Week',
  WR_Month: 'WR-Month',
  DailyReviewManager: 'DailyReviewManager',
  WeekReviewManager: 'WeekReviewManager',
  MonthReviewManager: 'MonthReviewManager',
  TR_Notifi: 'TR-Notifi',
  TR_QuestionSurvey: 'TR-QuestionSurvey',
  TR_DocumentCenter: 'TR-DocumentCenter',
  GradeManagement: 'GradeManagement',
} as const
