/*
 * Answers for the workbench: the tree of functions, the numbers of open tasks, and small settings
 * saved per person. The tree is built from the text lines in `groups` at each call, because the
 * icons' addresses depend on where the request came in. The task numbers come from counters on
 * `company`; `trainingNoticePaths` and `surveyPaths` set theirs when they are called, so those
 * tables must be built before a count is asked for. Saved settings last as long as the table that
 * `workbenchPaths` returns.
 */
import type { Company, Person } from './company.ts'
import { type Call, ok, type Paths, refuse } from './protocol.ts'

/** Every function that the company grants: its name, picture and code, then its screen; the host has those without. */
const groups: Record<string, string[]> = {
  日常办公: [
    '考勤打卡 work_attendance_icon OA-Attendance PunchAttendancePage',
    '通讯录 work_addressBook_icon OA-Contacts',
    '客户管理 work_customer_icon OA-ClientManage',
    '消息中心 ggper OA-Message MessageCenter',
  ],
  审批: [
    '发起审批 work_new_icon DA-NewApproval NewApprovalListPage',
    '待我审批 work_todo_icon DA-WaitApproval WaitingMeApprovalPage',
    '我的申请 work_myApply_icon DA-MyApproval MyApplyPage',
    '抄送我的 work_copy_icon DA-CopyApproval CopyForMePage',
    '我已审批 work_completed_icon DA-FinishTask CompletedApprovalPage',
    '归档 ap_approvaling_gd DA-Archive ArchivePage',
  ],
  工作汇报: [
    '日报 work_daily_icon WR-Day',
    '周报 work_week_icon WR-Week',
    '月报 work_monthly_icon WR-Month',
    '日报审阅 lps DailyReviewManager',
  ],
  需求与项目: [
    '需求池 work_demand_icon DemandPoolMainListPage DemandPoolMainListPage',
    '我的需求 lxqnr MyDemandListPage MyDemandListPage',
    '提报需求 xjxq Reporting_Requirements AddNewDemandPage',
    '工单管理 work_survey_icon WorkOrderManagementPage WorkOrderManagementPage',
    '项目管理 lxfgj ProjectManagementMainListPage ProjectManagementMainListPage',
    'Bug管理 bug_manager_icon XQ_BugManager Ev_bugManagement',
    '产品管理 ljfjg XQ_ProductManager Ev_productManagement',
    '模板管理 gztszlefticon XQ_ProductModule Ev_productModuleList',
  ],
  培训与文档: [
    '培训通知 work_training_icon TR-Notifi TrainingNoticePage',
    '问卷调查 work_survey_icon TR-QuestionSurvey QuestionSurveyPage',
    '文档中心 work_document_icon TR-DocumentCenter DocumentMainList',
    '成绩管理 wsc GradeManagement GradeListManagement',
  ],
  智能应用: [
    'AI应用 aitab_gray AI-List AItypeListPage',
    '会员套餐 yszc AI-Package MemberPackageTabPage',
    '智能工务 zngjicon EQ-Engineering IntelligentEngineeringPage',
    '设备管理 keysypt EQ-Manage CollectingEquipmentManagePage',
  ],
  // Both show a fixed example.
  旧版考勤: [
    '个人月统计 work_monthly_icon OA-MonthlyStatistics MonthlyStatisticsPage',
    '处理异常 kqcljb OA-Abnormal AbnormalHandlePage',
  ],
}

/** The app's own images are served beside the preview's page. */
const icon = ({ base }: Call, name: string) => ({ path: base ? new URL(`/images/${name}.png`, base).href : '' })

const functionTree = (call: Call) =>
  Object.entries(groups).map(([moduleName, lines], group) => ({
    moduleName,
    icon: icon(call, 'gztszlefticon'),
    children: lines.map((line, i) => {
      // Split at spaces, so no part may contain one. A line of three words, such as the one for
      // 通讯录, gets an empty `url` and page type 0.
      const [name, picture, powerName, url = ''] = line.split(' ')
      const pageTypeName = { value: url ? 1 : 0 }
      // The id is made of positions: 我的申请 is the third line of the second group, so 1-2. A line
      // put in before others shifts their ids.
      return { id: `${group}-${i}`, moduleName: name, powerName, url, pageTypeName, icon: icon(call, picture) }
    }),
  }))

/** What the first account has chosen for its workbench; everybody else starts without a choice. */
const chosen = ['考勤打卡', '待我审批', '我的申请', '文档中心', '需求池', '项目管理', 'Bug管理', '通讯录']

export function workbenchPaths(company: Company): { paths: Paths } {
  const entries = new Map<string, string>()
  // The same tag under another `dictType` is a separate entry, and so is the same setting of
  // another person.
  const keyOf = ({ userId }: Person, { dictType, tag }: { dictType: number; tag: string }) =>
    `${userId} ${dictType} ${tag}`

  /** A person's open tasks in one of their companies. */
  function today(tenantId: string, person: Person) {
    // A copy that belongs to this one company, so the counters below don't see the person's other
    // ones. It is a new object, so comparing it by identity with an entry of `company.people`
    // fails. The approval count takes the company's id by itself and gets the person unchanged.
    const me = { ...person, tenantIds: [tenantId] }
    return {
      ...company.approvalCounts(person, tenantId),
      abnormalNumber: company.abnormalCount(me),
      questionnaireNumber: company.questionnaireCount(me),
      trainingNumber: company.trainingCount(me),
    }
  }

  return {
    paths: {
      'User/GetCurrentUserModuleTreeV2': call => ok(functionTree(call)),
      'v1/Attendance/donetoday': (_call, me) => ok(today(me.tenantIds[0], me)),
      'v1/attendance/donetodaytenant': (_call, me) =>
        ok(me.tenantIds.map(tenantId => ({ tenantId, today: today(tenantId, me) }))),
      'v1/utils/GetCommonDictCode': (call, me) => {
        const kept = entries.get(keyOf(me, call.body))
        // A saved choice wins for everybody. Without one, only the first account goes on to the
        // prepared selection, and others get null.
        if (kept || me !== company.people[0]) return ok(kept ? { dictValue: kept } : null)
        const functions = functionTree(call).flatMap(({ children }) => children)
        // Whole entries of the tree are returned, in the order of `chosen`, with icons that fit
        // this request.
        const commonFunctionsView = chosen.map(name => functions.find(({ moduleName }) => moduleName === name))
        return ok({ dictValue: JSON.stringify({ commonFunctionsView }) })
      },
      'v1/utils/SetCommonDictCode': ({ body }, me) => {
        if (typeof body.value !== 'string') return refuse('保存失败，内容为空')
        // Kept as the text that came and returned the same way in `dictValue`; nothing here parses
        // it. A later save under the same key replaces it.
        entries.set(keyOf(me, body), body.value)
        return ok(null, '保存成功')
      },
    },
  }
}
