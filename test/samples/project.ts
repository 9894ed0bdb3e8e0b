import type { Samples } from './sample.ts'

export const projectSamples: Samples = {
  ReassignmentPage_Task: {
    params: request => ({ itemDic: request('v1/Demand/TaskDemandOrderDetails', { id: 'order4' }) }),
  },
  PM_AddDemandPlanPage: {
    params(request) {
      const order = request('v1/Demand/TaskDemandOrderDetails', { id: 'order4' })
      return { id: 'order4', dataDic: order, dataDetail: order }
    },
  },
}
