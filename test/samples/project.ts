import type { Samples } from './sample.ts'

const planDetails = 'v1/Demand/DemandPlanDetails'

export const projectSamples: Samples = {
  ProjectManagementMainListPage: {},
  OverallTaskPage: { params: { id: 'demand5' } },
  PM_DemandDetailPage: { params: { id: 'demand5' } },
  PM_DemandSchedulingPage: { params: request => ({ itemDic: request(planDetails, { id: 'design1' }) }) },
  PM_StarDemandPage: { params: request => ({ itemDic: request(planDetails, { id: 'develop2' }) }) },
  PM_UpdateDemandProgressPage: { params: request => ({ itemDic: request(planDetails, { id: 'test3' }) }) },
  PM_MainTabDemandPage: { params: request => ({ itemDic: request(planDetails, { id: 'test2' }) }) },
  PM_EditWorkOrderDemand: { params: { id: 'demand5', planStage: 1, productId: 'product1' } },
  AssignPersonPage: { params: request => ({ itemDic: request(planDetails, { id: 'demand4' }) }) },
  AddSubTask: { params: request => ({ itemDic: request(planDetails, { id: 'develop3' }) }) },
  AddParentTask: { params: { planStage: 3 } },
  TaskPersonAssign: { params: { demandPlanId: 'develop3', demandName: '审批列表页开发' } },
  PM_WorkOrderDetailPage: { params: { id: 'order4' } },
  ReassignmentPage_Task: {
    params: request => ({ itemDic: request('v1/Demand/DemandOrderList', { keyWord: '移动端' }).list[0] }),
  },
  PM_AddDemandPlanPage: {
    params(request) {
      const { id, userNameIdList, parentDemondPlan } = request('v1/Demand/TaskDemandOrderDetails', { id: 'order4' })
      const order = { id, userNameIdList, parentDemondPlan }
      return { id, dataDic: order, dataDetail: order }
    },
  },
}
