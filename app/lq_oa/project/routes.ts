import type { Screens } from '../core/navigation/routes'
import type { ActionParams, Id, WorkOrder } from '../demand/shared/records'
import PM_AddDemandPlanPage from './orders/PM_AddDemandPlanPage'
import ReassignmentPage_Task from './orders/ReassignmentPage_Task'

declare module '../core/navigation/routes' {
  interface RouteParams {
    PM_WorkOrderDetailPage: { id: Id; itemDic?: WorkOrder }
    ReassignmentPage_Task: ActionParams<WorkOrder>
    /** `id` is the work order's; `dataDic` gives the plan its stage, `dataDetail` its product. */
    PM_AddDemandPlanPage: { id: Id; dataDic?: WorkOrder; dataDetail?: WorkOrder; callback?(): void }
  }
}

export const projectScreens: Screens = {
  ReassignmentPage_Task: () => ReassignmentPage_Task,
  PM_AddDemandPlanPage: () => PM_AddDemandPlanPage,
}
