import { expect, test } from 'vitest'
import type { Url } from '../../app/lq_oa/core/api/urls'
import type { RouteName } from '../../app/lq_oa/core/navigation/routes'
import { applicationsOf, withdrawn } from '../../office/applications'
import { type ProcessId, processes } from '../../office/approvalForms'
import { demandStore } from '../../office/demand/store'
import type { Office } from '../../office/office'
import { type Answer, ok } from '../../office/protocol'
import { type App, baseUrl, type Start, startApp } from '../app'
import { drag } from '../drag'
import { samplesOf } from '../samples'
import { type Request, requestAs } from '../samples/sample'

/** What differs from the sample record. */
interface Stored {
  /** Fields of the plan or application. */
  has?: object
  /** The body with which the company's web site has saved it. */
  written?: object
  /** Lists that no longer offer what it has. */
  without?: Url[]
}

interface More extends Stored {
  /** Opens the record, where the form's sample adds a new one. */
  params?(request: Request): object
  /** What the form asks for besides, by label. */
  type?: Record<string, string>
  /** Fields that the save changes by its nature. */
  changes?: string
  /** The request for the record, where that isn't just its id. */
  query?: object
  /** A second record, odd but honest, as the web site writes them. */
  odd?: Stored
}

/**
 * A form that edits a stored record: the buttons that save, pressed in turn, what they send, and the request by which another
 * client reads the record, with its id.
 */
const form = (
  route: RouteName,
  press: string | ((app: App) => Promise<void>),
  save: Url,
  record: string,
  more: More = {},
) => ({ route, press, save, record, more })

type Form = ReturnType<typeof form>

const html = '<p>1. 打开&nbsp;<b>列表</b></p><p>2. 下拉</p>'
const fileList = Array.from({ length: 11 }, (_, i) => String(i + 1))
const [morning, evening] = ['2027-03-02 09:00:00', '2027-03-05 18:00:00']
/** Somebody without a name. */
const nameless = 'u7'

const planned = { startTime: morning, endTime: evening }
const developed = { developStartTime: morning, developEndTime: evening }
const oddPlan = { describe: html, priority: '2', userId: nameless, fileList }
const content = {
  rpExplainTime: morning,
  svnUrl: 'https://design.lanque.example/',
  hasDocName: { value: '1', name: '有' },
  designPageCount: '12',
  debugStatusName: { value: '2', name: '良' },
  testCaseTime: morning,
  testFuncTime: evening,
  hasAutoTestName: { value: '1', name: '有' },
}
const delivery = {
  rpIssueTime: morning,
  handOverTime: evening,
  handOverDelayedName: { value: '2', name: '延期' },
  handOverDelayedDays: '3',
  acceptTime: evening,
}
const layout = { dictType: 90, tag: 'lq_oa_app_user_workbenches' }
const layoutValue = {
  themeColor: '#F0B58B',
  themeContainer: [{ name: '常用功能' }, { name: '快捷操作' }],
  commonFunctionsView: [{ id: '0-0', moduleName: '考勤打卡' }],
  quickActions: [{ name: '提需求' }, { name: '写日报' }],
}

const started = 'actualStartTime actualDevelopStartTime actualWorkingHours demandPlanStatusName buttonList'
const decided = 'projectApprovalStatus projectApprovalStatusJson projectStatusJson buttonList'
const reason = { 请输入变更的原因: '样机晚到' }

/** Forms with numbers, a deduction, half a period and options that are no longer offered. */
const oddForms: Partial<Record<ProcessId, object[]>> = {
  purchase: [html, null, 0, '特急', '报价单，样品', '', morning, { startDate: morning }].map((value, i) => ({
    controlType: i + 1,
    sort: i + 1,
    value,
  })),
  travel: [
    {
      controlType: 33,
      sort: 1,
      value: {
        ...{ startDate: morning, endDate: evening, purpose: html, totalNumberDays: 3.5 },
        moneyList: [{ date: '2027-03-02', place: '杭州 - 上海', numberDays: 0.5, airfare: 420, other: -50.25 }],
      },
    },
  ],
}

const planOf = (request: Request, id: string) => request('v1/Demand/DemandPlanDetails', { id })
const ofPlan = (id: string) => (request: Request) => ({ itemDic: planOf(request, id) })
/** Opens a record of a plan's stage from its list. */
const ofStage = (planId: string, url: string, id: string) => (request: Request) => ({
  dataDic: planOf(request, planId),
  itemDic: request(`v1/Demand/${url}`, { id }),
})

const forms = [
  form('EditCluePage', '提交', 'ClueSave', 'ProjectInfo pool1', {
    odd: {
      written: {
        projectId: 'pool1',
        customName: '星河建筑设计院',
        content: html,
        industry: '建筑',
        address: '天河区 科韵路16号',
        business: '设计',
        contacts: [{ contactName: '唐一凡', post: '主任', phone: 13700201188 }],
        fileList,
      },
    },
  }),
  form('EditCustomerPage', '提交', 'CustomerSave', 'CustomerInfo customer2', {
    odd: {
      written: {
        customId: 'customer2',
        customName: '南粤冷链物流有限公司',
        industry: '物流',
        address: '广州市天河区科韵路16号',
        business: '冷链仓储',
        contacts: fileList.map((name, i) => ({ contactName: name, post: i ? null : '会计', phone: 13700201188 })),
      },
    },
  }),
  form('EditSummaryPage', '提交', 'SummarySave', 'SummaryInfo summary1', {
    odd: {
      written: {
        summaryId: 'summary1',
        projectId: 'project1',
        followType: '2',
        followTime: '2026-03-05 14:00',
        content: html,
        fileList,
        audioList: [{ audioId: 'audio1' }, { audioId: 'audio2' }],
      },
    },
  }),
  form('EditCollaborativePage', '提交', 'TeamworkSave', 'TeamworkInfo teamwork1', {
    odd: {
      written: {
        teamworkId: 'teamwork1',
        projectId: 'project1',
        userId: nameless,
        content: html,
        percentage: '0.5',
      },
    },
  }),
  form('ProjectInitiation', '提交', 'ProjectInitiation', 'ProjectInfo clue1', {
    type: { 请输入: '门店巡检' },
    changes: `title applyId ${decided}`,
  }),
  form('ProjectSign', '提交', 'ProjectSign', 'ProjectInfo project1', { changes: `signApplyId ${decided}` }),

  form('AddNewDemandPage', '保存草稿', 'EditMeDemandPlan', 'DemandPlanDetails draft1', {
    odd: { has: { ...oddPlan, ...planned }, without: ['DemandProductModuleList'] },
  }),
  form('DemandDetailEditPage', '提交', 'EditDemandPlan', 'DemandPlanDetails demand5', {
    odd: { has: oddPlan, without: ['AllVersionList'] },
  }),
  form('EditWorkOrderDemand', '确定', 'EditWaitingDemandPlan', 'DemandPlanDetails demand1', {
    has: { startTime: '2027-03-02 00:00:00', endTime: '2027-03-05' },
    odd: { has: { ...oddPlan, ...planned } },
  }),
  form('DemandSchedulingPage', '确定', 'DemandPlanScheduling', 'DemandPlanDetails demand2', {
    params: ofPlan('demand2'),
    has: planned,
  }),
  form('StarDemandPage', '确定', 'StartPlan', 'DemandPlanDetails demand2', { has: planned, changes: started }),
  form('StarDevelopPage', '确定', 'StartDevelop', 'DemandPlanDetails demand6', { has: developed, changes: started }),
  form('UpdateDemandProgressPage', '确定', 'StartProgress', 'DemandPlanDetails demand3'),
  form('UpdateDevelopProgressPage', '确定', 'StartDevelopProgress', 'DemandPlanDetails demand5'),
  form('MainTabDemandPage', '确定', 'EditPlan', 'DemandPlanDetails demand2', {
    type: reason,
    has: planned,
    changes: 'change',
  }),
  form('MainTabDevelopPage', '确定', 'SchedulingDevelopTime', 'DemandPlanDetails demand6', {
    type: reason,
    has: developed,
    changes: 'developmentChange',
  }),

  form('PM_EditWorkOrderDemand', '提交', 'EditDemandPlan', 'DemandPlanDetails demand5', {
    odd: { has: { ...oddPlan, versionId: null, progressNote: html } },
  }),
  form('PM_DemandSchedulingPage', '确定', 'DemandPlanScheduling', 'DemandPlanDetails design2', {
    params: ofPlan('design2'),
    has: planned,
  }),
  form('PM_StarDemandPage', '确定', 'StartPlan', 'DemandPlanDetails develop2', { has: planned, changes: started }),
  form('PM_UpdateDemandProgressPage', '确定', 'StartProgress', 'DemandPlanDetails test3'),
  form('PM_MainTabDemandPage', '确定', 'EditPlan', 'DemandPlanDetails test2', {
    type: reason,
    has: planned,
    changes: 'change',
  }),
  form('ReassignmentPage_Task', '确定', 'TaskDemandOrderSend', 'DemandOrderDetails order4', {
    odd: {
      written: {
        id: 'order4',
        userList: [3, 2, 4].flatMap(userType => ['u1', nameless].map(userId => ({ userId, userType }))),
      },
    },
  }),

  ...['demand5', 'design3', 'develop3', 'test1', 'online3'].map((id, i) =>
    form('Ev_EditDemandContent', '保存', 'EditDemandPlan', `DemandPlanDetails ${id}`, {
      params: () => ({ id, planStage: i + 1, productId: 'product1' }),
      has: { extra: content },
      odd: { has: oddPlan, without: ['AllVersionList', 'DemandProductModuleList'] },
    }),
  ),
  form('Ev_AddPostResult', '保存', 'DemandHandOver', 'DemandPlanDetails design4', { has: { extra: delivery } }),
  form('Ev_AddDeliveryAcceptance', '保存', 'HandOverAccept', 'DemandPlanDetails develop4', {
    has: { extra: delivery },
  }),
  form('Ev_CodeReviewSub', '提交', 'CodeAudit', 'DemandPlanDetails sub2'),
  form('Ev_AddFollowUp', '保存', 'AddUpdateDemandFollow', 'GetDemandFollow follow1', {
    params: ofStage('demand3', 'GetDemandFollow', 'follow1'),
  }),
  form('Ev_addNewReviewPage', '提交', 'AddUpdateDemandReview', 'GetDemandReview review1', {
    params: ofStage('demand3', 'GetDemandReview', 'review1'),
    odd: {
      written: {
        id: 'review1',
        demandPlanId: 'demand3',
        planTime: evening,
        userId: 'u5',
        playerIds: [nameless, 'u4'],
        bug1: html,
        fileList,
      },
    },
  }),
  form('Ev_reviewExamine', '通过', 'AuditDemandReview', 'GetDemandReview review4', {
    params: request => ({ id: 'review4', dataDic: planOf(request, 'design3') }),
    changes: 'actualTime auditTime auditStatusName',
  }),
  form('Ev_DesignProposal', '保存', 'AddUpdateDemandOptimize', 'GetDemandOptimize suggestion1', {
    params: ofStage('design3', 'GetDemandOptimize', 'suggestion1'),
  }),

  form('Ev_bugDetail', '编辑 保存', 'AddUpdateDemandBug', 'DemandBugDetail bug4', {
    odd: {
      written: {
        id: 'bug4',
        productId: 'product1',
        versionId: 'version1',
        moduleId: 'module4',
        parentDemandId: 'demand5',
        testPlanId: 'test3',
        title: '金额<0时报错',
        content: html,
        testStage: '3',
        bugLevel: '2',
        priority: null,
        userId: null,
        endTime: evening,
        fileList,
      },
      without: ['GetDemandProductModuleList'],
    },
  }),
  form('Ev_addProduct', '保存', 'DemandEditProduct', 'DemandProductList'),
  form('Ev_addVersion', '保存', 'DemandEditVersion', 'DemandVersionList product1', {
    params: request => ({
      productId: 'product1',
      isEdit: true,
      itemDic: request('v1/Demand/DemandVersionList', { id: 'product1' }).list[0],
    }),
    odd: { written: { id: 'version1', productId: 'product1', name: 'V2.4.0', describe: null } },
  }),
  form('Ev_addModule', '保存', 'DemandEditModule', 'DemandProductModuleList product1', {
    params: request => ({
      isEdit: true,
      itemDic: request('v1/Demand/DemandProductModuleList', { id: 'product1' })[0].children[0],
    }),
  }),

  form('DocumentEditPage', '确定', 'EditDocument', 'GetDocumentInfo d1', {
    changes: 'readCount',
    odd: {
      written: {
        id: 'd1',
        documentFolderId: 'f2',
        name: '员工手册',
        description: html,
        cover: null,
        userList: ['1', '4'].flatMap(authType =>
          ['u1', nameless].map(relationId => ({ type: '2', authType, relationId })),
        ),
        files: fileList.map(id => ({ id, name: `${id}.pdf`, path: `files/${id}`, size: '20480' })),
      },
    },
  }),
  form('QuestionSurveyDetailPage', saveAnswers, 'AddMeQuestionnaire', 'GetMeQuestionnaireDetail q5', {
    params: () => ({ questionnaireId: 'q5', status: 3 }),
  }),

  form('TopicEditPage', '提交', 'ConversationSave', 'ConversationPage', { query: { chatAiPlatform: 1 } }),
  form('AIDrawSettingPage', '提交', 'UserConfigSave', 'CurrentUserConfigInfo'),
  form('SettingRobotKeyPage', '提交', 'SecretKeySaveByPersonal', 'SecretKeyPageByPersonal'),
  form('WorkbenchSettingsPage', '提交', 'SetCommonDictCode', 'GetCommonDictCode', {
    query: layout,
    written: { ...layout, value: JSON.stringify(layoutValue) },
  }),
  form('UpdateEmail', '提交', 'updateemail', 'userInfo', {
    type: { 请输入当前密码: 'lanque123', 请输入邮箱地址: 'xiaolan@lanque.example' },
  }),

  form('NewApprovalListPage', '自定义常用 确定', 'EditApprovalProcessOften', 'GetApprovalProcessOftenList'),
  // Applications that are modified: all kinds that the app can file.
  ...(Object.keys(processes) as ProcessId[])
    .filter(id => !['cancel', 'golive', 'clue', 'outside'].includes(id))
    .map(processId =>
      // The line of a travel claim is also opened and handed back.
      form(
        'NewApprovalDetailPage',
        processId === 'travel' ? '报销单详情 保存 确定' : '确定',
        'Update_APPROCAL',
        `GetApplyInfo my-${processId}`,
        {
          params(request) {
            const applyId = `my-${processId}`
            return {
              processId,
              applyId,
              type: 1,
              dataDetail: request('v1/ApprovalApply/GetApplyInfo', { id: applyId }),
            }
          },
          has: { status: withdrawn },
          changes: 'createTime status approvalStepList operating',
          odd: oddForms[processId] && { has: { content: oddForms[processId] } },
        },
      ),
    ),
  // What an earlier approver has added: the car, or who does the demand.
  ...(['car', 'demand'] as const).map(id =>
    form('ApprovalProcessingPage', '确定', 'approvaldispose', `GetApplyInfo ${id}`, {
      params: request => ({
        id,
        isConfirm: true,
        isFixation: true,
        dataDic: request('v1/ApprovalApply/GetApplyInfo', { id }),
        data: request('v1/ApprovalApply/GetApprovalHandleList', { id }),
      }),
      has: { operating: JSON.stringify(processes[id].added) },
      changes: 'status isOperate approvalStepList',
    }),
  ),
]

async function saveAnswers(app: App) {
  for (const _question of '123') await drag('questions', -100)
  await app.press('暂存')
}

/** Plans, bugs and modules note who has changed them when. */
const notes = ['record', 'recordList', 'reviser', 'reviseTime']

/**
 * A record without its notes and what the save may change, and with one way to write the same: an empty text for null, 5 for
 * "5", a day for its midnight. Lists become records, so that `toMatchObject` lets them grow.
 */
const plain = (record: unknown, changes: string[]): unknown =>
  JSON.parse(
    JSON.stringify(record ?? null, (key, value) => {
      if (key && (changes.includes(key) || value === null || value === '')) return undefined
      if (typeof value === 'string' && /^[[{]/.test(value)) return plain(JSON.parse(value), changes)
      if (typeof value === 'string') return value.replace(/ 00:00:00$/, '')
      if (typeof value === 'number') return String(value)
      if (!Array.isArray(value)) return value
      return key && !value.length ? undefined : { ...value }
    }),
  )

/** Opens every form of a feature that edits a stored record, and saves at once: the record must stay as it was. */
export function checkSaves(feature: string) {
  const routes = Object.keys(samplesOf(feature))
  for (const one of forms.filter(({ route }) => routes.includes(route))) {
    const { odd } = one.more
    test(`${one.route} leaves ${one.record} as it was`, () => saveUntouched(one, feature))
    if (odd) test(`${one.route} leaves an odd ${one.record} as it was`, () => saveUntouched(one, feature, odd))
  }
}

async function saveUntouched({ route, press, save, record, more }: Form, feature: string, odd: Stored = {}) {
  const answers: Start['answers'] = {}
  const app = await startApp({ as: 'staff', home: false, answers })
  const { urls } = await import('../../app/lq_oa/core/api/urls')
  // The addresses of stored files begin like those in the app's own responses.
  const office: Office = { ...app.office, answer: call => app.office.answer({ base: baseUrl, ...call }) }
  const request = requestAs('staff', office)
  const [url, id] = record.split(' ')

  const { company } = office
  const stored = demandStore(company).plan(id) ?? applicationsOf(company).all.find(one => one.id === id)
  Object.assign(stored ?? {}, more.has, odd.has)
  for (const person of company.people) if (person.userId === nameless) person.realName = ''
  const written = odd.written ?? more.written
  if (written) request(urls[save], written)
  for (const list of odd.without ?? []) answers[urls[list]] = () => ok([])

  const read = () =>
    plain(request(urls[url as Url], more.query ?? { id }), [...notes, ...(more.changes ?? '').split(' ')])
  const before = read()
  expect(before, 'the record').toBeTruthy()
  const saved: Answer[] = []
  answers[urls[save]] = call => {
    saved.push(office.answer(call))
    return saved[0]
  }
  const params = more.params ? more.params(request) : samplesOf(feature, office)[route]?.params
  ;(app.push as (name: string, params?: object) => void)(route, params)
  await app.isOn(route)
  await app.answered()
  for (const [label, text] of Object.entries(more.type ?? {})) await app.type(label, text)
  if (typeof press === 'string') for (const button of press.split(' ')) await app.press(button)
  else await press(app)
  await app.until(() => saved.length > 0, `the request to ${save}`)
  await app.answered()

  expect(saved, 'the response to the save').toMatchObject([{ status: 1 }])
  // An application gets more than the web site has written: who filed it, and an entry for each control.
  if (route === 'NewApprovalDetailPage') expect(read()).toMatchObject(before as object)
  else expect(read()).toEqual(before)
}
