/*
 * Chooses the rows under a plan and binds each to the screen it opens. Every row is built first,
 * then the stage picks its own in display order, and pressing one pushes its route with the part
 * of the plan that it needs. The list row's stage selects the set, while the loaded plan decides
 * whether a principal gets a form or others get the plain detail.
 */
import type { MenuRow } from '../../components/list/MenuRows'
import { images } from '../../core/images'
import { push } from '../../core/navigation/navigation'
import { demandText } from '../../core/text/statuses'
import type { Id } from '../../core/types'
import type { DemandPlan, DemandPlanDetail } from '../../demand/shared/records'
import { PlanStage, stageOf } from '../../project/shared/stages'

/** The plan that the detail shows. `callback` reloads it. */
interface ShownPlan {
  id: Id
  dataDic: DemandPlanDetail
  itemDic: DemandPlan
  /**
   * Set when the plan is itself shown as a sub task: it drops the sub task row and sends code
   * review to the sub task's screen.
   */
  hideSubTask?: boolean
  callback(): void
}

/** The rows of the plan detail: those that lead to the records of the list row's stage, then two for every stage. */
export function stageView({ id, dataDic, itemDic, hideSubTask, callback }: ShownPlan): (MenuRow | false)[] {
  // A missing stage becomes NaN, which matches no entry of `byStage`, so the two common rows are
  // all that is left.
  const stage = Number(itemDic.planStageName?.value)
  const row = (label: string, icon: () => MenuRow['icon'], onPress: () => void) => ({ label, icon: icon(), onPress })
  const plan = { dataDic, itemDic }
  // For screens that can change the plan: they get its `id` and the callback as well.
  const changing = { id, ...plan, callback }

  // The label follows the list row's stage, but the screen is given the stage of the loaded plan.
  const content = row(`${demandText(stage)}内容`, images.lxqnr, () =>
    push('Ev_DemandContent', { id, planStage: stageOf(dataDic) }),
  )
  const reviews = row('评审', images.lps, () => push('Ev_reviewPage', plan))
  const followUps = row('下发跟进', images.lxfgj, () => push('Ev_FollowUpList', plan))
  const result = row('交付结果', images.ljfjg, () =>
    push(dataDic.isProjectPrincipal ? 'Ev_AddPostResult' : 'Ev_PostResultDetail', changing),
  )
  const tasks = row('关联任务', images.lglrw, () => push('OverallTaskPage', { id: itemDic.id }))
  const proposals = row('其他优化建议', images.lglrw, () => push('Ev_DesignProposalList', plan))
  // `false` keeps the row's place in the list, and the return type allows for it.
  const subTasks = !hideSubTask && row('子任务', images.lps, () => push('Ev_subTask', plan))
  const codeReview = row('代码审核', images.lxfgj, () =>
    push(hideSubTask ? 'Ev_CodeReviewSub' : 'Ev_CodeReviewList', { ...plan, callback }),
  )
  const feedback = row('测试反馈', images.ljfjg, () => push('Ev_TestFeedBackList', { dataDic }))
  const acceptance = row('交付验收', images.lglrw, () =>
    push(dataDic.isProjectPrincipal ? 'Ev_AddDeliveryAcceptance' : 'Ev_deliveryAcceptance', changing),
  )

  const byStage: Record<number, (MenuRow | false)[] | undefined> = {
    [PlanStage.demand]: [content, reviews, followUps, result, tasks],
    [PlanStage.design]: [content, reviews, result, proposals],
    [PlanStage.development]: [content, subTasks, codeReview, feedback, acceptance],
    [PlanStage.test]: [content, feedback, acceptance],
    [PlanStage.online]: [content, tasks],
  }
  // An unknown stage adds nothing here and does not fail.
  return [
    ...(byStage[stage] ?? []),
    row('记录', images.ljl, () => push('Ev_record', { dataDic })),
    row('来源', images.lly, () => push('Ev_demandSourcePage', { dataDic, id, callback })),
  ]
}
