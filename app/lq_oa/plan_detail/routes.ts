import type { Screens } from '../core/navigation/routes'
import type { DemandPlan, Id } from '../demand/shared/records'
import Ev_EditDemandContent from './content/Ev_EditDemandContent'
import type { PlanRecordParams } from './recordParams'
import type { DemandFollow, DemandReview, StageFormParams, StageParams, StageRecordParams } from './records'
import type { DemandOptimize } from './suggestions/records'

declare module '../core/navigation/routes' {
  interface RouteParams {
    /** `itemDic` is the list row, whose stage chooses the rows. `hideSubTask`: the plan is a sub task itself. */
    Ev_demandDetail: { id: Id; itemDic: DemandPlan; hideSubTask?: boolean }
    Ev_DemandContent: { id?: Id; planStage?: number }
    Ev_FollowUpList: StageParams
    Ev_AddFollowUp: StageFormParams<DemandFollow>
    Ev_FollowDetail: StageRecordParams
    Ev_AddPostResult: StageParams
    Ev_PostResultDetail: Partial<StageParams>
    Ev_reviewPage: StageParams
    Ev_addNewReviewPage: StageFormParams<DemandReview>
    Ev_reviewDetail: StageRecordParams
    Ev_reviewExamine: StageRecordParams & { callback?(): void }

    /** `productId` names the product whose versions are offered. */
    Ev_EditDemandContent: { id: Id; planStage?: number; productId?: Id; callback?(): void }

    Ev_DesignProposalList: PlanRecordParams
    /** `itemDic` is the suggestion to edit. */
    Ev_DesignProposal: Pick<PlanRecordParams, 'dataDic' | 'callback'> & { itemDic?: DemandOptimize }
    /** `id` is the suggestion's. */
    Ev_DesignProposalDetail: Pick<PlanRecordParams, 'id' | 'dataDic'>
    Ev_subTask: PlanRecordParams
    Ev_CodeReviewList: PlanRecordParams
    Ev_CodeReviewSub: PlanRecordParams
    Ev_AddDeliveryAcceptance: PlanRecordParams
    Ev_deliveryAcceptance: PlanRecordParams
  }
}

export const planDetailScreens: Screens = {
  Ev_EditDemandContent: () => Ev_EditDemandContent,
}
