import type { Request, Samples } from './sample.ts'

const detailOf = (request: Request, id: string) => request('v1/Demand/DemandPlanDetails', { id })
const actingOn = (id: string) => ({ params: (request: Request) => ({ itemDic: detailOf(request, id) }) })

export const demandSamples: Samples = {
  DemandPoolMainListPage: {},
  DemandDetailPage: { params: { id: 'demand5' } },
  WorkOrderManagementPage: {},
  WorkOrderDetailPage: { params: { id: 'order2' } },
  ReassignmentPage: { params: request => ({ itemDic: request('v1/Demand/DemandOrderDetails', { id: 'order1' }) }) },
  AddDemandPlanPage: { params: { id: 'order1' } },
  MyDemandListPage: {},
  AddNewDemandPage: { params: { id: 'draft1' } },
  DemandDetailEditPage: { params: { id: 'demand5', dataDic: { id: 'demand5', productId: 'product1' } } },
  DemandBaseMessagePage: { params: request => ({ dataDic: detailOf(request, 'demand6') }) },
  ChangeWordOrderSourcePage: { params: { id: 'demand1' } },
  EditWorkOrderDemand: { params: { id: 'demand1' } },
  DemandSchedulingPage: actingOn('demand1'),
  StarDemandPage: actingOn('demand2'),
  MainTabDemandPage: actingOn('demand2'),
  CloseDemandPage: actingOn('demand2'),
  UpdateDemandProgressPage: actingOn('demand3'),
  DevelopmentSchedulingPage: actingOn('demand4'),
  StarDevelopPage: actingOn('demand6'),
  MainTabDevelopPage: actingOn('demand6'),
  UpdateDevelopProgressPage: actingOn('demand5'),
}
