import type { Request, Samples } from './sample.ts'

/** The params that the plan detail passes to the screens behind its rows, cut down to what they read. */
const fromDetail = (id: string) => (request: Request) => {
  const { record, related, children, ...dataDic } = request('v1/Demand/DemandPlanDetails', { id })
  return { id, dataDic, itemDic: { id, planNo: dataDic.planNo, planStageName: dataDic.planStageName } }
}
const ofRecord = (id: string) => (request: Request) => ({ id, dataDic: fromDetail('demand3')(request).dataDic })
const newRecord = (request: Request) => ({ dataDic: fromDetail('demand3')(request).dataDic })

export const planDetailSamples: Samples = {
  Ev_TestFeedBackList: { params: { dataDic: { id: 'test3', demandPlanId: 'test3' } } },
  Ev_TestFeedBackDetail: { params: { id: 'bug1' } },
  Ev_record: {
    requests: 'none',
    params: request => ({ dataDic: request('v1/Demand/DemandPlanDetails', { id: 'demand5' }) }),
  },
  Ev_demandSourcePage: {
    requests: 'none',
    params: request => ({ id: 'demand5', dataDic: request('v1/Demand/DemandPlanDetails', { id: 'demand5' }) }),
  },
  Ev_demandDetail: { params: fromDetail('demand3') },
  Ev_DemandContent: { params: { id: 'demand5', planStage: 1 } },
  Ev_FollowUpList: { params: fromDetail('demand3') },
  Ev_AddFollowUp: { requests: 'none', params: newRecord },
  Ev_FollowDetail: { params: ofRecord('follow1') },
  Ev_AddPostResult: { requests: 'none', params: fromDetail('design4') },
  Ev_PostResultDetail: { params: fromDetail('design4'), as: 'lead' },
  Ev_reviewPage: { params: fromDetail('demand3') },
  Ev_addNewReviewPage: { requests: 'none', params: newRecord },
  Ev_reviewDetail: { params: ofRecord('review3') },
  Ev_reviewExamine: { params: ofRecord('review2') },
  Ev_EditDemandContent: { params: { id: 'test1', planStage: 4, productId: 'product1' } },
  Ev_DesignProposalList: { params: fromDetail('design3') },
  Ev_DesignProposal: { requests: 'none', params: request => ({ dataDic: fromDetail('design3')(request).dataDic }) },
  Ev_DesignProposalDetail: {
    params: request => ({ id: 'suggestion1', dataDic: fromDetail('design3')(request).dataDic }),
  },
  Ev_subTask: { params: fromDetail('develop3') },
  Ev_CodeReviewList: { params: fromDetail('develop3') },
  Ev_CodeReviewSub: { requests: 'none', params: fromDetail('sub2') },
  Ev_AddDeliveryAcceptance: { requests: 'none', params: fromDetail('develop4') },
  Ev_deliveryAcceptance: { params: fromDetail('develop4'), as: 'lead' },
}
