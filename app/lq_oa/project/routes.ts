import type { Screens } from '../core/navigation/routes'
import type { Id } from '../core/types'
import type { ActionParams, DemandPlan, WorkOrder } from '../demand/shared/records'
import OverallTaskPage from './list/OverallTaskPage'
import ProjectManagementMainListPage from './list/ProjectManagementMainListPage'
import PM_AddDemandPlanPage from './orders/PM_AddDemandPlanPage'
import PM_WorkOrderDetailPage from './orders/PM_WorkOrderDetailPage'
import ReassignmentPage_Task from './orders/ReassignmentPage_Task'
import PM_DemandDetailPage from './PM_DemandDetailPage'
import PM_EditWorkOrderDemand from './PM_EditWorkOrderDemand'
import PM_DemandSchedulingPage from './stages/PM_DemandSchedulingPage'
import PM_MainTabDemandPage from './stages/PM_MainTabDemandPage'
import PM_StarDemandPage from './stages/PM_StarDemandPage'
import PM_UpdateDemandProgressPage from './stages/PM_UpdateDemandProgressPage'
import AddParentTask from './tasks/AddParentTask'
import AddSubTask from './tasks/AddSubTask'
import AssignPersonPage from './tasks/AssignPersonPage'
import TaskPersonAssign from './tasks/TaskPersonAssign'

declare module '../core/navigation/routes' {
  interface RouteParams {
    /** With `approvalId` only the plans of that application; `operating` is its JSON text with the assigned people. */
    ProjectManagementMainListPage: {
      moduleName?: string
      approvalId?: Id
      operating?: string | null
      isFormRn?: number
    }
    /** `id` is the demand's. */
    OverallTaskPage: { id: Id }
    /** Of `itemDic` only the stage is read. */
    PM_DemandDetailPage: { id: Id; itemDic?: DemandPlan }
    /** `productId` names the product whose versions are offered. */
    PM_EditWorkOrderDemand: { id?: Id; planStage?: number; productId?: Id; callback?(): void }

    PM_DemandSchedulingPage: ActionParams
    PM_StarDemandPage: ActionParams
    PM_UpdateDemandProgressPage: ActionParams
    PM_MainTabDemandPage: ActionParams
    AssignPersonPage: ActionParams
    /** `itemDic` is the parent task. */
    AddSubTask: ActionParams
    AddParentTask: { planStage: number; callback?(): void }
    TaskPersonAssign: { demandPlanId: Id; demandName?: string; callback?(): void }

    PM_WorkOrderDetailPage: { id: Id; itemDic?: WorkOrder }
    ReassignmentPage_Task: ActionParams<WorkOrder>
    /** `id` is the work order's; `dataDic` gives the plan its stage, `dataDetail` its product. */
    PM_AddDemandPlanPage: { id: Id; dataDic?: WorkOrder; dataDetail?: WorkOrder; callback?(): void }
  }
}

export const projectScreens: Screens = {
  ProjectManagementMainListPage: () => ProjectManagementMainListPage,
  OverallTaskPage: () => OverallTaskPage,
  PM_DemandDetailPage: () => PM_DemandDetailPage,
  PM_EditWorkOrderDemand: () => PM_EditWorkOrderDemand,
  PM_MainTabDemandPage: () => PM_MainTabDemandPage,
  PM_DemandSchedulingPage: () => PM_DemandSchedulingPage,
  PM_StarDemandPage: () => PM_StarDemandPage,
  PM_UpdateDemandProgressPage: () => PM_UpdateDemandProgressPage,
  AssignPersonPage: () => AssignPersonPage,
  AddSubTask: () => AddSubTask,
  AddParentTask: () => AddParentTask,
  TaskPersonAssign: () => TaskPersonAssign,
  PM_WorkOrderDetailPage: () => PM_WorkOrderDetailPage,
  ReassignmentPage_Task: () => ReassignmentPage_Task,
  PM_AddDemandPlanPage: () => PM_AddDemandPlanPage,
}
