import type { Screens } from '../core/navigation/routes'
import type { Id } from '../core/types'
import CloseDemandPage from './actions/CloseDemandPage'
import DemandSchedulingPage from './actions/DemandSchedulingPage'
import DevelopmentSchedulingPage from './actions/DevelopmentSchedulingPage'
import MainTabDemandPage from './actions/MainTabDemandPage'
import MainTabDevelopPage from './actions/MainTabDevelopPage'
import StarDemandPage from './actions/StarDemandPage'
import StarDevelopPage from './actions/StarDevelopPage'
import UpdateDemandProgressPage from './actions/UpdateDemandProgressPage'
import UpdateDevelopProgressPage from './actions/UpdateDevelopProgressPage'
import ChangeWordOrderSourcePage from './edit/ChangeWordOrderSourcePage'
import DemandBaseMessagePage from './edit/DemandBaseMessagePage'
import DemandDetailEditPage from './edit/DemandDetailEditPage'
import EditWorkOrderDemand from './edit/EditWorkOrderDemand'
import AddDemandPlanPage from './orders/AddDemandPlanPage'
import ReassignmentPage from './orders/ReassignmentPage'
import WorkOrderDetailPage from './orders/WorkOrderDetailPage'
import WorkOrderManagementPage from './orders/WorkOrderManagementPage'
import AddNewDemandPage from './own/AddNewDemandPage'
import MyDemandListPage from './own/MyDemandListPage'
import DemandDetailPage from './pool/DemandDetailPage'
import DemandPoolMainListPage from './pool/DemandPoolMainListPage'
import type { ActionParams, EditParams, WorkOrder } from './shared/records'

declare module '../core/navigation/routes' {
  interface RouteParams {
    /** With `approvalId` only the plans of that application; `operating` is its JSON text with the assigned people. */
    DemandPoolMainListPage: { moduleName?: string; approvalId?: Id; operating?: string | null; isFormRn?: number }
    DemandDetailPage: { id: Id; isFormRn?: number }

    DemandDetailEditPage: EditParams
    DemandBaseMessagePage: EditParams
    ChangeWordOrderSourcePage: EditParams
    EditWorkOrderDemand: EditParams

    DemandSchedulingPage: ActionParams
    StarDemandPage: ActionParams
    UpdateDemandProgressPage: ActionParams
    MainTabDemandPage: ActionParams
    DevelopmentSchedulingPage: ActionParams
    StarDevelopPage: ActionParams
    UpdateDevelopProgressPage: ActionParams
    MainTabDevelopPage: ActionParams
    CloseDemandPage: ActionParams

    WorkOrderManagementPage: { moduleName?: string; isFormRn?: number }
    ReassignmentPage: ActionParams<WorkOrder>
    WorkOrderDetailPage: { id: Id; itemDic?: WorkOrder }
    /** `id` is the work order's. */
    AddDemandPlanPage: { id: Id; dataDic?: WorkOrder; callback?(): void }

    MyDemandListPage: { moduleName?: string; isFormRn?: number }
    /** Without an `id`, or with an empty one, a new demand. */
    AddNewDemandPage: { id?: Id; callback?(): void; isFormRn?: number }
  }
}

export const demandScreens: Screens = {
  DemandPoolMainListPage: () => DemandPoolMainListPage,
  DemandDetailPage: () => DemandDetailPage,
  DemandDetailEditPage: () => DemandDetailEditPage,
  DemandBaseMessagePage: () => DemandBaseMessagePage,
  ChangeWordOrderSourcePage: () => ChangeWordOrderSourcePage,
  EditWorkOrderDemand: () => EditWorkOrderDemand,
  DemandSchedulingPage: () => DemandSchedulingPage,
  StarDemandPage: () => StarDemandPage,
  UpdateDemandProgressPage: () => UpdateDemandProgressPage,
  MainTabDemandPage: () => MainTabDemandPage,
  DevelopmentSchedulingPage: () => DevelopmentSchedulingPage,
  StarDevelopPage: () => StarDevelopPage,
  UpdateDevelopProgressPage: () => UpdateDevelopProgressPage,
  MainTabDevelopPage: () => MainTabDevelopPage,
  CloseDemandPage: () => CloseDemandPage,
  WorkOrderManagementPage: () => WorkOrderManagementPage,
  ReassignmentPage: () => ReassignmentPage,
  WorkOrderDetailPage: () => WorkOrderDetailPage,
  AddDemandPlanPage: () => AddDemandPlanPage,
  MyDemandListPage: () => MyDemandListPage,
  AddNewDemandPage: () => AddNewDemandPage,
}
