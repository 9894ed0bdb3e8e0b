import type { Step } from '../../core/api/save'
import type { RouteName } from '../../core/navigation/routes'
import { PlanActionPage, type PlanActionSettings } from '../../demand/shared/actions/PlanActionPage'
import { PlanStage, rowStageOf, stageWord } from '../shared/stages'

export const savedSteps: Step[] = ['toast', 'leave', 'callback', ['refresh_demandMain_list', {}]]

/**
 * The same for a change that shows in the list of work orders: a new task, or one that may have finished its order. Other
 * changes leave that list where the user was reading.
 */
export const orderSavedSteps: Step[] = [
  'toast',
  'leave',
  'callback',
  ['refresh_workOrder_list', {}],
  ['refresh_demandMain_list', {}],
]

/** A screen that acts on the current stage of a plan. It sends the stage, and reloads the lists after a save. */
export abstract class StagePage<R extends RouteName> extends PlanActionPage<R> {
  /** `stage` is the stage's name, for the labels. */
  abstract stageSettings(stage: string): PlanActionSettings

  protected get stage() {
    return rowStageOf(this.plan)
  }

  protected get nameLabel() {
    return this.stage === PlanStage.demand ? '需求名称' : '任务名称'
  }

  override settings(): PlanActionSettings {
    return { planStage: this.stage, after: savedSteps, ...this.stageSettings(stageWord(this.stage)) }
  }
}
