import { isIos } from './host/platform'
import { screenMetrics } from './screenMetrics'
import { settings } from './settings'
import type {
  CurrentLocation,
  LeaveBalance,
  Named,
  QuickAction,
  RequestHeader,
  TodayShift,
  UserInfo,
  WorkbenchSection,
} from './types'

/** Filters that lists keep between visits, each with its values when nothing is filtered. */
export const emptyFilters = {
  demand: () => ({
    demand_startDate: '',
    demand_endDate: '',
    demand_title: '',
    demand_sourceDic: '' as '' | Named,
    demand_fzrDic: '' as '' | Named,
    demand_statusName: '' as '' | [string],
    demand_statusId: '' as '' | number,
    demand_versionName: '' as '' | [string],
    demand_versionId: '',
    demand_moduleName: '' as '' | [string],
    demand_moduleId: '',
    demand_dateType: '' as '' | number | string,
  }),
  bug: () => ({
    bug_startDate: '',
    bug_endDate: '',
    bug_title: '',
    bug_sourceDic: '' as '' | Named,
    bug_fzrDic: '' as '' | Named,
    bug_statusName: '',
    bug_statusId: 0,
    bug_versionName: '' as '' | [string],
    bug_versionId: '',
    bug_moduleName: '' as '' | [string],
    bug_moduleId: '',
    bug_dateType: '' as '' | number | string,
    bug_productId: '',
  }),
  workOrder: () => ({
    workOrder_fzrDic: '' as '' | Named,
    workOrder_statusName: '' as '' | [string],
    workOrder_statusId: '' as '' | number,
    workOrder_informant: '' as '' | Named,
    workOrder_handle_startTime: '',
    workOrder_assign_startTime: '',
    workOrder_handle_endTime: '',
    workOrder_assign_endTime: '',
    workOrder_dateType: '' as '' | number | string,
  }),
  device: () => ({ startDate: '', endDate: '', userList: [] as Named[], userType: -1, hardwareId: -1, statusType: -1 }),
  message: () => ({
    startDate_dymsg: '',
    endDate_dymsg: '',
    userList_dymsg: [] as Named[],
    userType_dymsg: -1,
    statusType_dymsg: -1,
  }),
}

const quickAction = (name: string, powerName: string, url: string, value: number): QuickAction => ({
  name,
  powerName,
  url,
  pageTypeName: { value },
})

/**
 * Initial values of the fields that belong to one company: its records, and list filters that refer to them. They are
 * reset when the user switches companies or signs out, so anything that a list keeps between visits belongs here.
 */
export const emptyCompany = () => ({
  holidayList: undefined as LeaveBalance[] | undefined,
  shiftOvertime: undefined as TodayShift | undefined,
  ...emptyFilters.demand(),
  ...emptyFilters.bug(),
  ...emptyFilters.workOrder(),
  ...emptyFilters.device(),
  ...emptyFilters.message(),
})

/** The workbench of a user who hasn't customised it. */
export const defaultWorkbench = () => ({
  themeColor: '#E0E3FF',
  themeContainer: [
    { key: 'noticeView', name: '公告区' },
    { key: 'waitDealView', name: '待办事项' },
    { key: 'commonFunctionsView', name: '常用功能区' },
    { key: 'quickActions', name: '快捷发布' },
  ] as WorkbenchSection[],
  /** The chosen common functions; the empty text until there are any. */
  commonFunctionsView: '' as unknown,
  quickActions: [
    quickAction('填写日报', 'WR-Day', 'MydailyPage', 0),
    quickAction('发起审批', '', 'NewApprovalListPage', 1),
    quickAction('提bug', '', 'Ev_submitBug', 1),
    quickAction('提需求', '', 'AddNewDemandPage', 1),
    quickAction('新增产品', '', 'Ev_addProduct', 1),
  ],
})

/**
 * Global state: the host's settings, the sign-in, and what lists keep between visits. A change triggers no re-render, so
 * read a field when you need it. Records that aren't loaded yet are undefined.
 */
export const GlobalCache = {
  // What the host gives at the start.
  pageName: '',
  statusBarBgColor: '#000000',
  statusBarFontStyle: isIos() ? 'dark-content' : 'light-content',
  baseUrl: '',
  baseUrlH5: settings.productionWeb,
  oaDownLoad: '',
  lq_h5_licence: '',
  img_host: '',
  approvalId: '',
  /** The host's debug switch; any value but false switches crash reports off. */
  debug: false as unknown,
  permissonJsonStr: undefined as string | undefined,
  messageJson: undefined as string | undefined,
  /** The host build's channel: 1 production, 2 test, 3 debug, -1 none. */
  loaderType: '-1' as string | number,

  // The sign-in.
  header: {} as RequestHeader,
  token: '',
  userInfo: undefined as UserInfo | undefined,
  organizationType: '',
  UserName: '',
  /** The last typed password, for the sign-in that follows a new enterprise. Never stored, never logged. */
  password: '',

  // The app.
  currentTabber: 0,
  baseColor: '#4692F6',
  currentRoutes: [] as { name: string; key: string; params?: object }[],
  planStage: 1,
  keyboardHeight: screenMetrics.getW(350),
  location: undefined as CurrentLocation | undefined,
  /** Hides the AI entries; see the settings. */
  ios_check: settings.ios_check,

  ...emptyCompany(),
  ...defaultWorkbench(),
}
