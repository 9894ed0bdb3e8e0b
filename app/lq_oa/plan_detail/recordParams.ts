import type { DemandPlan, DemandPlanDetail, Id } from '../demand/shared/records'

/** What a plan's detail hands to the screens of its records; each reads what it needs. */
export interface PlanRecordParams {
  /** The loaded plan. */
  dataDic?: DemandPlanDetail
  /** Its row of the list. */
  itemDic?: DemandPlan
  id?: Id
  /** Reloads the detail; it runs after a save, once the screen has closed. */
  callback?(): void
}
