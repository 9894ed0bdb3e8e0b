import { afterEach, expect, test, vi } from 'vitest'
import { type App, openScreen, startApp } from '../../../../test/app'
import * as permissions from '../../../device/system/permissions'
import { defaultWorkbench } from '../../core/globalCache'

/** Opens every screen that the sample company offers on the home, with its sample records. */

/** The workbench shows three quick actions; the others appear once the user has moved them up. */
const dictValue = JSON.stringify({ quickActions: defaultWorkbench().quickActions.reverse() })

const starts = {
  function: () => openScreen('WorkItemList'),
  home: () => startApp({ as: 'staff' }),
  reordered: () =>
    startApp({
      as: 'staff',
      answers: { 'v1/utils/GetCommonDictCode': () => ({ status: 1, message: '', data: { dictValue } }) },
    }),
  message: () => openScreen('MessageCenter'),
}

/** The page on which the tap happens, the tapped text, and the screen that opens. */
const screens: [start: keyof typeof starts, text: string, screen: string][] = [
  ['function', '考勤打卡', 'PunchAttendancePage'],
  ['function', '通讯录', 'AddressBookPage'],
  ['function', '客户管理', 'CustomerManagementMainPage'],
  ['function', '个人月统计', 'MonthlyStatisticsPage'],
  ['function', '处理异常', 'AbnormalHandlePage'],
  ['function', '消息中心', 'MessageCenter'],
  ['function', '发起审批', 'NewApprovalListPage'],
  ['function', '待我审批', 'WaitingMeApprovalPage'],
  ['function', '我的申请', 'MyApplyPage'],
  ['function', '抄送我的', 'CopyForMePage'],
  ['function', '我已审批', 'CompletedApprovalPage'],
  ['function', '归档', 'ArchivePage'],
  ['function', '需求池', 'DemandPoolMainListPage'],
  ['function', '我的需求', 'MyDemandListPage'],
  ['function', '提报需求', 'AddNewDemandPage'],
  ['function', '工单管理', 'WorkOrderManagementPage'],
  ['function', '项目管理', 'ProjectManagementMainListPage'],
  ['function', 'Bug管理', 'Ev_bugManagement'],
  ['function', '产品管理', 'Ev_productManagement'],
  ['function', '模板管理', 'Ev_productModuleList'],
  ['function', '培训通知', 'TrainingNoticePage'],
  ['function', '问卷调查', 'QuestionSurveyPage'],
  ['function', '文档中心', 'DocumentMainList'],
  ['function', '成绩管理', 'GradeListManagement'],
  ['function', 'AI应用', 'AItypeListPage'],
  ['function', '会员套餐', 'MemberPackageTabPage'],
  ['function', '智能工务', 'IntelligentEngineeringPage'],
  ['function', '设备管理', 'CollectingEquipmentManagePage'],
  ['home', '待我审批', 'WaitingMeApprovalPage'],
  ['home', '我的申请', 'MyApplyPage'],
  ['home', '抄送我的', 'CopyForMePage'],
  ['home', '考勤异常', 'AttendanceStatisticsPage'],
  ['home', '我的问卷', 'QuestionSurveyPage'],
  ['home', '我的培训', 'TrainingNoticePage'],
  ['home', '发起审批', 'NewApprovalListPage'],
  ['home', '提bug', 'Ev_submitBug'],
  ['reordered', '提需求', 'AddNewDemandPage'],
  ['reordered', '新增产品', 'Ev_addProduct'],
  ['message', '您有一条待审批的申请', 'ArchiveDetailPage'],
  ['message', '考勤异常提醒', 'PunchAttendancePage'],
  ['message', '需求进度有更新', 'MyDemandListPage'],
  ['message', '您被指派了一项任务', 'ProjectManagementMainListPage'],
]

afterEach(() => void vi.restoreAllMocks())

const failures = (app: App) => app.texts().filter(text => /网络或服务器异常|网络异常|不存在/.test(text))

test.each(screens)('%s "%s" opens %s, which loads', async (start, text, screen) => {
  const app = await starts[start]()
  await app.press(text)
  if (start === 'message') await app.press('查看详情')
  await app.until(() => app.route().name === screen, screen)
  await app.answered()
  expect(app.route().name).toBe(screen)
  expect(failures(app)).toEqual([])
})

test('a double press opens the punch screen once', async () => {
  const answers: (() => void)[] = []
  vi.spyOn(permissions, 'isGranted').mockImplementation(() => new Promise(done => answers.push(() => done(true))))
  const app = await starts.function()
  await app.doubleTap('考勤打卡')
  for (const answer of answers.splice(0)) answer()
  await app.isOn('PunchAttendancePage')
  expect(app.stack()).toEqual(['WorkItemList', 'PunchAttendancePage'])
})

test.each([
  ['日报', 'WR-Day'],
  ['周报', 'WR-Week'],
  ['月报', 'WR-Month'],
  ['日报审阅', 'DailyReviewManager'],
])('the host opens the function "%s"', async (text, code) => {
  const app = await starts.function()
  await app.press(text)
  expect(app.host.calls.at(-1)).toEqual({ name: 'workOperation', args: [code, 0] })
})
