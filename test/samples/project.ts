import type { Samples } from './sample.ts'

export const projectSamples: Samples = {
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
