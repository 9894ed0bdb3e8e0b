import type { Screens } from '../core/navigation/routes'
import type { Id } from '../demand/shared/records'
import Ev_EditDemandContent from './content/Ev_EditDemandContent'
import type { PlanRecordParams } from './recordParams'
import type { DemandOptimize } from './suggestions/records'

declare module '../core/navigation/routes' {
  interface RouteParams {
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
