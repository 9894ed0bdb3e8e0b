import type { Step } from '../../core/api/save'
import type { RouteName } from '../../core/navigation/routes'
import { PlanActionPage, type PlanActionSettings } from '../../demand/shared/PlanActionPage'
import { PlanStage, rowStageOf, stageWord } from '../shared/stages'

export const savedSteps: Step[] = ['toast', 'leave', 'callback', ['refresh_demandMain_list', {}]]

/** A screen that moves one stage of a plan on. Its request names the stage, and the lists hear of the save. */
export abstract class StagePage<R extends RouteName> extends PlanActionPage<R> {
  /** Gets the stage's word for its labels. */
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
