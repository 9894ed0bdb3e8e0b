import { GlobalCache } from '../../core/globalCache'
import { statusName_2, statusName_3, statusValue_PM, typeName } from '../../core/text/statuses'
import type { DemandPlan } from '../../demand/shared/records'

/** The five stages of a plan, the four statuses within each, and the milestones of its progress. */

export const PlanStage = { demand: 1, design: 2, development: 3, test: 4, online: 5 } as const

export const PlanStageStatus = { toPlan: 1, toStart: 2, underWay: 3, done: 4 } as const

type Staged = Pick<DemandPlan, 'planStage' | 'planStageName'> | null | undefined

/** The stage of a loaded detail. Some responses carry only one of the two fields. */
export const stageOf = (plan: Staged) => Number(plan?.planStage) || Number(plan?.planStageName?.value) || undefined

/** The stage of a list row, where `planStageName` comes first. */
export const rowStageOf = (plan: Staged) => Number(plan?.planStageName?.value) || stageOf(plan)

/** "需求" to "上线"; empty for anything that is no stage. */
export const stageWord = (stage?: number) => typeName({ planStageName: { value: stage } })

/** The first and the last stage belong to the demand itself, the three between them to its tasks. */
export const isDemandStage = (stage?: number) => stage === PlanStage.demand || stage === PlanStage.online

export const stageChoices = Object.values(PlanStage).map(id => ({ name: stageWord(id), id }))

/** A stage's words for the statuses 1 to 4, by the stage's word; those of "需求" for any other text. */
export function statusWordsOf(word?: string): string[] {
  const stage = stageChoices.find(({ name }) => name === word)?.name ?? '需求'
  return [
    stage === '需求' ? '待规划' : '待排期',
    statusName_2(stage),
    statusName_3(stage),
    stage === '上线' ? '已上线' : '已完成',
  ]
}

/**
 * The status by which `getIconType` chooses. Its word decides: a demand that is requested without a stage comes with the
 * pool's code, which means something else within a stage.
 */
export const iconStatusOf = (status?: { value?: number | string; name?: string } | null) =>
  status?.name === '已关闭' ? 5 : (statusValue_PM(status?.name) ?? Number(status?.value))

const middleLabels: Record<number, string[] | undefined> = {
  [PlanStage.demand]: ['评审中', '评审通过'],
  [PlanStage.design]: ['初稿审核', '二稿审核'],
  [PlanStage.development]: ['编码完成', '前后端对接中'],
  [PlanStage.test]: ['集成测试', '系统测试'],
  [PlanStage.online]: ['初验', '再验'],
}

export function milestonesOf(stage = 0) {
  const [first = '', second = ''] = middleLabels[stage] ?? []
  return [
    { value: 0, label: '启动' },
    { value: 50, label: first },
    { value: 80, label: second },
    { value: 100, label: '完成' },
  ]
}

/**
 * A new plan can have several persons in charge, whose ids come joined by ",". False for a plan without any, and until the
 * signed-in user has loaded.
 */
export function isPersonInCharge(plan?: Pick<DemandPlan, 'userId'>) {
  const me = String(GlobalCache.userInfo?.userId ?? '')
  return !!me && String(plan?.userId).split(',').includes(me)
}
