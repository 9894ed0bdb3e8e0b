import { modulName } from '../constants'
import { GlobalCache } from '../globalCache'
import { images } from '../images'
import type { LeaveBalance } from '../types'

/** How codes of the service are shown: words, colours and images. */

/** Compares codes strictly: the text "1" doesn't find the row of the number 1. */
const lookup =
  <T, O>(kind: 'number' | 'string', rows: Record<number | string, T>, other: O) =>
  (code: unknown): T | O =>
    typeof code === kind && Object.hasOwn(rows, code as string) ? rows[code as string] : other

const ofNumber = <T, O = undefined>(rows: Record<number, T>, other?: O) => lookup('number', rows, other as O)
const ofWord = <T, O = undefined>(rows: Record<string, T>, other?: O) => lookup('string', rows, other as O)

// The codes that filters send.

/** Demand pool. */
export const statusValue = ofWord(
  { 待开始: 1, 需求中: 2, 待排期: 3, 待开发: 4, 开发中: 5, 已完成: 6, 已关闭: 7, 待规划: 8 },
  1,
)

const groups = [
  '待规划 待排期',
  '待开始 待设计 待开发 待测试 待验收',
  '需求中 设计中 开发中 测试中 验收中',
  '已完成 已上线',
]

/** Project management. A chosen word may come as the only one of a list, as wheels give it. */
export const statusValue_PM = (word: unknown): number | undefined =>
  groups.findIndex(words => words.split(' ').includes(String(word))) + 1 || undefined

export const statusValue_workOrder = ofWord({ 待处理: 1, 已处理: 2 }, 1)

// Words.

const stages = ['需求', '设计', '开发', '测试', '上线']

/** The stage of a plan. */
export const typeName = (plan?: { planStageName?: { value?: number | string } | null } | null): string =>
  stages[Number(plan?.planStageName?.value) - 1] ?? ''

export const statusName_2 = (stage: string) => ({ 需求: '待开始', 上线: '待验收' })[stage] ?? `待${stage}`
export const statusName_3 = (stage: string) => (stage === '上线' ? '验收中' : `${stage}中`)
export const demandText = ofNumber({ 1: '需求', 5: '需求' }, '任务')

const clueWords = ofNumber({
  0: '待分配',
  1: '审批中',
  2: '立项不通过',
  3: '已立项',
  4: '签约中',
  5: '签约不通过',
  6: '已签约',
  7: '履约中',
  8: '已完成',
  9: '项目取消',
})
export const clueStatus = (code: unknown, isAssigned?: unknown) =>
  code === 0 && isAssigned ? '待立项' : clueWords(code)

const topics = ofNumber({
  1: { name: '软件代码', icon: images.ruanjiandaima },
  2: { name: '市场运营', icon: images.shichangyunying },
  3: { name: '产品方案', icon: images.chanpinwenan },
  4: { name: '表格生成', icon: images.biaogeshengcheng },
  5: { name: '翻译', icon: images.fanyi },
  6: { name: '提问解释', icon: images.tiwenjieshi },
})
export const chatAiCommontopicsType = (type: unknown) => topics(type)?.name
export const chatAiCommontopicsTypeIcon = (type: unknown) => topics(type)?.icon()

export const chatAiType = ofWord({ aiChat: 'AI创作', aiDraw: 'AI绘画', aiTask: 'AI助手' })
export const AIPlatFormName = ofNumber({ 0: '智能机器人', 1: 'Bard', 2: 'DallE', 3: 'ErnieBot' })

// Colours.

const priorities = ofWord({ 1: '#E94141', 2: '#F59A23', 3: '#2CB21B', 4: '#4692F6' }, '#333')
/** The priority may come as a text. */
export const priorityColor = (priority: unknown) => priorities(String(priority))

export const colorStr2rgb16 = ofWord(
  { 正常: '#333', 红色: 'red', 绿色: 'green', 黄色: 'orange', 灰色: '#bababa' },
  '#333',
)
export const changeTypeColor = ofNumber({ 4: '#F4463D', 5: '#F19C00', 6: '#F19C00', 7: '#637A96' }, '#08C55D')
export const signalStatusColor = ofNumber({ 1: 'orange', 2: '#EA574C' }, '#43BB7B')

const cardColors = [
  ['#2D8CF0', '#F2F6FA'],
  ['#43C7C2', '#F2F9F9'],
  ['#44C672', '#F1F8F4'],
  ['#F2B100', '#FAF8F4'],
  ['#F0842D', '#FAF7F4'],
  ['#F66548', '#FBF7F6'],
  ['#A470DE', '#F6F4F9'],
  ['#6966E9', '#F5F5FA'],
]

/** A card's colours by the lowest digit from 1 to 8 in a text such as its id. */
export function radColor(text: unknown) {
  const [color1, color2] = cardColors.find((_pair, i) => String(text).includes(String(i + 1))) ?? cardColors[0]
  return { color1, color2 }
}

type Gradient = readonly [string, string]

const gradients: Gradient[] = [
  ['#397EFF', '#4E8CFF'],
  ['#6866FD', '#7977FF'],
  ['#FF700B', '#FF8128'],
  ['#00C9AD', '#0BD2B6'],
  ['#FF8500', '#FF8C0F'],
]

/** The gradient at the place of the first text that contains the piece, else the first one. */
const gradientOf = (texts: string[], piece: string): Gradient =>
  gradients[
    Math.max(
      0,
      texts.findIndex(text => text.includes(piece)),
    )
  ]

const m = modulName
const modules = [
  [m.OA_Attendance, m.OA_ClientManage, m.OA_Contacts],
  [
    m.Reporting_Requirements,
    m.WorkOrderManagementPage,
    m.XQ_BugManager,
    m.ProjectManagementMainListPage,
    m.DemandPoolMainListPage,
    m.MyDemandListPage,
  ],
  [m.DA_Archive, m.DA_CopyApproval, m.DA_MyApproval, m.DA_FinishTask, m.DA_WaitApproval, m.DA_NewApproval],
  [m.MonthReviewManager, m.WeekReviewManager, m.DailyReviewManager, m.WR_Month, m.WR_Week, m.WR_Day],
  [m.GradeManagement, m.TR_DocumentCenter, m.TR_QuestionSurvey, m.TR_Notifi],
].map(codes => JSON.stringify(codes))

/** The background of a workbench icon by its module's code, or a piece of it. */
export const lgBgColor = (code = '') => gradientOf(modules, code)
/** The background of a message's icon. */
export const msgBgColor = (kind = '') => gradientOf(['考勤', '任务', '审批', '需求', '异常'], kind)

// Images.

const stateIcons = ofNumber({ 3: images.kfz, 4: images.ywc, 5: images.gb }, images.dpq)
export const getIconType = (state: unknown) => stateIcons(state)()

const leavePictures = ofNumber(
  {
    1: images.bingjia_jq,
    2: images.shijia_jq,
    3: images.nianjia_jq,
    4: images.hunjia_jq,
    5: images.sangjia_jq,
    6: images.chanjia_jq,
    7: images.peichanjia_jq,
    8: images.purujia_jq,
    13: images.tiaoxiu_jq,
  },
  images.nianjia_jq,
)
export const holidayImage = (leaveType: unknown) => leavePictures(leaveType)()

// Leave.

interface LeaveForm {
  formsSet?: { controlType?: number; title?: unknown; controlValue?: { title?: string } | null }[] | null
}

/**
 * The user's balance that an application for leave draws on: by the chosen type, or by a type's name in the control's
 * own title while no other control has named one. The last control with a balance counts.
 */
export function getleaves(form?: LeaveForm | null): LeaveBalance | '' {
  let taken: LeaveBalance | '' = ''
  for (const { controlType = 0, title, controlValue } of form?.formsSet ?? []) {
    if (controlType < 10 || controlType > 14) continue
    const isNamed = (name?: string) => !taken && !!name && !!controlValue?.title?.includes(name)
    taken = GlobalCache.holidayList?.find(({ type, typeJson }) => type === title || isNamed(typeJson?.name)) ?? taken
  }
  return taken
}
