import type { Samples } from './sample.ts'

const planDetails = 'v1/Demand/DemandPlanDetails'

export const projectSamples: Samples = {
  ProjectManagementMainListPage: {},
  OverallTaskPage: { params: { id: 'demand5' } },
  PM_DemandDetailPage: { params: { id: 'demand5' } },
  PM_DemandSchedulingPage: {
    requests: 'none',
    params: request => ({ itemDic: request(planDetails, { id: 'design1' }) }),
  },
  PM_StarDemandPage: { requests: 'none', params: request => ({ itemDic: request(planDetails, { id: 'develop2' }) }) },
  PM_UpdateDemandProgressPage: {
    requests: 'none',
    params: request => ({ itemDic: request(planDetails, { id: 'test3' }) }),
  },
  PM_MainTabDemandPage: { requests: 'extra', params: request => ({ itemDic: request(planDetails, { id: 'test2' }) }) },
  PM_EditWorkOrderDemand: { params: { id: 'demand5', planStage: 1, productId: 'product1' } },
  AssignPersonPage: { requests: 'none', params: request => ({ itemDic: request(planDetails, { id: 'demand4' }) }) },
  AddSubTask: { requests: 'none', params: request => ({ itemDic: request(planDetails, { id: 'develop3' }) }) },
  AddParentTask: { requests: 'extra', params: { planStage: 3 } },
  TaskPersonAssign: { requests: 'none', params: { demandPlanId: 'develop3', demandName: '审批列表页开发' } },
  PM_WorkOrderDetailPage: { params: { id: 'order4' } },
  ReassignmentPage_Task: {
    requests: 'none',
    params: request => ({ itemDic: request('v1/Demand/DemandOrderList', { keyWord: '移动端' }).list[0] }),
  },
  PM_AddDemandPlanPage: {
    requests: 'extra',
    params(request) {
      const { id, userNameIdList, parentDemondPlan } = request('v1/Demand/TaskDemandOrderDetails', { id: 'order4' })
      const order = { id, userNameIdList, parentDemondPlan }
      return { id, dataDic: order, dataDetail: order }
    },
  },
}
