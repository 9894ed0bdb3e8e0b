import type { Samples } from './sample.ts'

export const demandSamples: Samples = {
  DemandPoolMainListPage: {},
  DemandDetailPage: { params: { id: 'demand5' } },
  WorkOrderManagementPage: {},
  WorkOrderDetailPage: { params: { id: 'order2' } },
  ReassignmentPage: { params: request => ({ itemDic: request('v1/Demand/DemandOrderDetails', { id: 'order1' }) }) },
  AddDemandPlanPage: { params: { id: 'order1' } },
  MyDemandListPage: {},
}
