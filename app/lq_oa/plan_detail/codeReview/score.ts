import type { Rows } from '../../components/form/FormRows'
import type { Save } from '../../core/api/save'
import { digits, type Typing } from '../../core/text/typing'
import { Toast, ToastPosition } from '../../core/toast'
import type { Id } from '../../core/types'
import type { DemandPlanDetail } from '../../demand/shared/records'
import { chosenOption } from '../chosenOption'

/** The reviewer's score for the code of a task. */
export interface CodeAuditScore {
  codeLevel?: number
  /** Percent; the digits are sent as typed. */
  matchDegree: string
}

/** From best to worst: A is the lowest. */
const levels = [
  [3, 'S(满分)'],
  [2, 'B(-5)'],
  [1, 'A(-10)'],
] as const

const percent: Typing = typed => {
  const text = digits()(typed)
  if (text === undefined || Number(text) <= 100) return text
  Toast.showJs('请输入0-100之间的值', ToastPosition.top)
  return undefined
}

export const scoreRows: Rows<CodeAuditScore> = [
  { as: 'radio', field: 'codeLevel', label: '代码质量:', options: levels, star: true },
  {
    as: 'text',
    field: 'matchDegree',
    label: '逻辑匹配:',
    placeholder: '',
    take: percent,
    keyboard: 'number-pad',
    unit: '%',
    star: true,
  },
]

/** The score that a plan has; an empty one without. */
export const scoreOf = ({ codeLevelName, matchDegree }: Partial<DemandPlanDetail> = {}): CodeAuditScore => ({
  codeLevel: chosenOption(levels, codeLevelName),
  matchDegree: Number(matchDegree) > 0 ? String(matchDegree) : '',
})

/** The request that gives all these tasks the same score. */
export function codeAudit(tasks: { demandPlanId?: Id }[], score: CodeAuditScore): Omit<Save, 'after'> {
  const demandPlanIdList = tasks.map(({ demandPlanId }) => demandPlanId)
  return {
    url: 'CodeAudit',
    check: [
      [!tasks.length || !demandPlanIdList.every(Boolean), '选择的数据异常'],
      [!score.codeLevel, '请选择代码质量'],
      [!score.matchDegree, '请输入逻辑匹配'],
    ],
    body: () => ({ demandPlanIdList, ...score }),
  }
}
