import { type Action, offered } from '../../components/page/Actions'
import { emit } from '../../core/events'
import { push } from '../../core/navigation/navigation'
import type { Id } from '../../core/types'
import type { DemandPlan, DemandPlanDetail } from '../../demand/shared/records'
import { isDemandStage, PlanStage, PlanStageStatus, rowStageOf, stageWord } from './stages'

/** What can be done with a plan. A card's bar, its menu and the detail's menu all choose from one table. */

/** The plan to act on, and the callbacks for the screen that shows it. */
export interface PlanTarget {
  /** The list row. */
  itemDic: DemandPlan
  /** The loaded record, which only the detail has. */
  dataDic?: DemandPlanDetail
  callback?(): void
  getDelPlan?(id: Id): void
}

/** No `callback`: the screens that a card opens emit the event on which its list reloads. */
export type CardTarget = Pick<PlanTarget, 'itemDic' | 'getDelPlan'>

interface PlanAction {
  /** The text of a card's button. In the detail's menu the service names the entries. */
  label?(stage: string, plan: DemandPlan): string
  look?: Action['look']
  /** The values of a `DemandActionButton` that grant it in the detail's menu. */
  buttons?: number[]
  run(target: PlanTarget): void
}

type RowScreen =
  | 'PM_DemandSchedulingPage'
  | 'PM_StarDemandPage'
  | 'PM_UpdateDemandProgressPage'
  | 'PM_MainTabDemandPage'
  | 'AddSubTask'
  | 'AssignPersonPage'

const withRow =
  (route: RowScreen) =>
  ({ itemDic, callback }: PlanTarget) =>
    push(route, { itemDic, callback })

const planActions = {
  schedule: {
    label: stage => `${stage}排期`,
    look: 'blue',
    buttons: [11, 12, 13, 14, 15],
    run: withRow('PM_DemandSchedulingPage'),
  },
  start: {
    label: stage => `启动${stage}`,
    look: 'blue',
    buttons: [17, 18, 19, 20, 21],
    run: withRow('PM_StarDemandPage'),
  },
  report: {
    label: stage => `上报${stage}进度`,
    look: 'blue',
    buttons: [22],
    run: withRow('PM_UpdateDemandProgressPage'),
  },
  changeTime: { label: () => '变更时间', buttons: [16], run: withRow('PM_MainTabDemandPage') },
  close: {
    label: () => '关闭',
    look: 'grey',
    run: ({ itemDic, callback }) => {
      // Unlike the other screens this one emits no event, and a plan shows in more than one list.
      const onClosed = () => {
        callback?.()
        emit('refresh_workOrder_list', {})
        emit('refresh_demandMain_list', {})
      }
      push('CloseDemandPage', { itemDic, callback: onClosed })
    },
  },
  addSubTask: { label: () => '子任务', run: withRow('AddSubTask') },
  assignOrder: { label: () => '指派工单', buttons: [23], run: withRow('AssignPersonPage') },
  assign: {
    label: () => '指派',
    buttons: [9],
    run: ({ itemDic, dataDic, callback }) =>
      push('TaskPersonAssign', {
        demandPlanId: dataDic?.demandPlanId ?? itemDic.id,
        demandName: (dataDic ?? itemDic).planName,
        callback,
      }),
  },
  edit: {
    label: () => '编辑',
    run: ({ itemDic, callback }) =>
      push('Ev_EditDemandContent', {
        id: itemDic.id,
        planStage: rowStageOf(itemDic),
        productId: itemDic.productId,
        callback,
      }),
  },
  remove: { label: () => '删除', look: 'grey', run: ({ itemDic, getDelPlan }) => getDelPlan?.(itemDic.id) },
  relatedTasks: {
    label: (_stage, { planCount }) => `关联任务(${planCount ?? 0})`,
    run: ({ itemDic }) => push('OverallTaskPage', { id: itemDic.id }),
  },
  addReview: { buttons: [10], run: ({ dataDic }) => dataDic && push('Ev_addNewReviewPage', { dataDic }) },
  addFollowUp: { buttons: [27], run: ({ dataDic }) => dataDic && push('Ev_AddFollowUp', { dataDic }) },
  submitBug: { buttons: [28], run: () => push('Ev_submitBug') },
  subTasks: { buttons: [30], run: ({ dataDic, itemDic }) => dataDic && push('Ev_subTask', { dataDic, itemDic }) },
} satisfies Record<string, PlanAction>

type Name = keyof typeof planActions
type Names = (Name | false)[]

export type CardKind = 'plan' | 'subTask'

/** The buttons of a card's bar, and the entries behind its "更多", by status and stage. */
function dealAction(plan: DemandPlan, kind: CardKind): { bar: Names; menu?: Names } {
  const stage = rowStageOf(plan)
  const addSubTask = kind === 'plan' && !isDemandStage(stage) && 'addSubTask'
  switch (Number(plan.demandPlanStatusName?.value)) {
    case PlanStageStatus.toPlan:
      return { bar: ['remove', 'edit', 'schedule'], menu: ['assign', addSubTask] }
    case PlanStageStatus.toStart:
      return { bar: ['close', 'changeTime', 'start'], menu: ['assign', addSubTask] }
    case PlanStageStatus.underWay:
      return { bar: ['assign', !!stageWord(stage) && addSubTask, 'report'] }
    case PlanStageStatus.done: {
      const isUnassigned = stage === PlanStage.demand && String(plan.assignStatusName?.value) === '0'
      return { bar: [isDemandStage(stage) && 'relatedTasks', isUnassigned && 'assignOrder'] }
    }
    default:
      return { bar: [] }
  }
}

/** The buttons of a card, which only the plan's person in charge sees. */
export function cardActions(target: CardTarget, kind: CardKind): { bar: Action[]; menu: Action[] } {
  const plan = target.itemDic
  const action = (name: Name): Action => {
    const { label, look, run }: PlanAction = planActions[name]
    const text = label?.(stageWord(rowStageOf(plan)), plan) ?? ''
    if (name === 'relatedTasks' && !(Number(plan.planCount) > 0)) return { text, look: 'grey', run() {} }
    return { text, look, run: () => run(target) }
  }
  const actions = (names: Names = []) => names.flatMap(name => (name ? action(name) : []))
  const { bar, menu } = dealAction(plan, kind)
  return { bar: actions(bar), menu: actions(menu) }
}

/** The entries of the detail's menu: what `buttonList` grants, in its order and under its names. */
export function grantedActions(target: PlanTarget): Action[] {
  const byValue = Object.values<PlanAction>(planActions).flatMap(({ buttons = [], run }) =>
    buttons.map(value => [value, () => run(target)]),
  )
  return offered(target.dataDic?.buttonList, Object.fromEntries(byValue))
}
