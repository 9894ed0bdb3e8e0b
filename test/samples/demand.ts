import type { Request, Samples } from './sample.ts'

const detailOf = (request: Request, id: string) => request('v1/Demand/DemandPlanDetails', { id })
const actingOn = (id: string, requests: 'none' | 'extra' = 'none') => ({
  requests,
  params: (request: Request) => ({ itemDic: detailOf(request, id) }),
})

export const demandSamples: Samples = {
  DemandPoolMainListPage: {},
  DemandDetailPage: { params: { id: 'demand5' } },
  WorkOrderManagementPage: {},
  WorkOrderDetailPage: { params: { id: 'order2' } },
  ReassignmentPage: {
    requests: 'none',
    params: request => ({ itemDic: request('v1/Demand/DemandOrderDetails', { id: 'order1' }) }),
  },
  AddDemandPlanPage: { requests: 'extra', params: { id: 'order1' } },
  MyDemandListPage: {},
  AddNewDemandPage: { params: { id: 'draft1' } },
  DemandDetailEditPage: { params: { id: 'demand5', dataDic: { id: 'demand5', productId: 'product1' } } },
  DemandBaseMessagePage: { requests: 'none', params: request => ({ dataDic: detailOf(request, 'demand6') }) },
  ChangeWordOrderSourcePage: { requests: 'extra', params: { id: 'demand1' } },
  EditWorkOrderDemand: { params: { id: 'demand1' } },
  DemandSchedulingPage: actingOn('demand1'),
  StarDemandPage: actingOn('demand2'),
  MainTabDemandPage: actingOn('demand2', 'extra'),
  CloseDemandPage: actingOn('demand2'),
  UpdateDemandProgressPage: actingOn('demand3'),
  DevelopmentSchedulingPage: actingOn('demand4', 'extra'),
  StarDevelopPage: actingOn('demand6'),
  MainTabDevelopPage: actingOn('demand6', 'extra'),
  UpdateDevelopProgressPage: actingOn('demand5'),
}
