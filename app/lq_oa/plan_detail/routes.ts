/*
 * Ties each screen name of the plan detail area to the params it takes and to the component that
 * shows it. The module declaration adds the params to the shared `RouteParams`, and
 * `planDetailScreens` holds the components under the same names. A new screen needs an entry in
 * both, with the name spelled alike, since `push` and the page base classes are given that name.
 */
import type { Screens } from '../core/navigation/routes'
import type { Id } from '../core/types'
import type { DemandPlan } from '../demand/shared/records'
import Ev_AddDeliveryAcceptance from './acceptance/Ev_AddDeliveryAcceptance'
import Ev_deliveryAcceptance from './acceptance/Ev_deliveryAcceptance'
import Ev_CodeReviewList from './codeReview/Ev_CodeReviewList'
import Ev_CodeReviewSub from './codeReview/Ev_CodeReviewSub'
import Ev_DemandContent from './content/Ev_DemandContent'
import Ev_EditDemandContent from './content/Ev_EditDemandContent'
import Ev_AddPostResult from './delivery/Ev_AddPostResult'
import Ev_PostResultDetail from './delivery/Ev_PostResultDetail'
import Ev_TestFeedBackDetail from './feedback/Ev_TestFeedBackDetail'
import Ev_TestFeedBackList from './feedback/Ev_TestFeedBackList'
import Ev_AddFollowUp from './followUps/Ev_AddFollowUp'
import Ev_FollowDetail from './followUps/Ev_FollowDetail'
import Ev_FollowUpList from './followUps/Ev_FollowUpList'
import Ev_demandSourcePage from './history/Ev_demandSourcePage'
import Ev_record from './history/Ev_record'
import Ev_demandDetail from './plan/Ev_demandDetail'
import type { DemandFollow, DemandReview, StageFormParams, StageParams, StageRecordParams } from './records'
import Ev_addNewReviewPage from './reviews/Ev_addNewReviewPage'
import Ev_reviewDetail from './reviews/Ev_reviewDetail'
import Ev_reviewExamine from './reviews/Ev_reviewExamine'
import Ev_reviewPage from './reviews/Ev_reviewPage'
import Ev_subTask from './subTasks/Ev_subTask'
import Ev_DesignProposal from './suggestions/Ev_DesignProposal'
import Ev_DesignProposalDetail from './suggestions/Ev_DesignProposalDetail'
import Ev_DesignProposalList from './suggestions/Ev_DesignProposalList'
import type { DemandOptimize } from './suggestions/records'

/**
 * This merges with the interface in the named module and exists for the type checker only; it
 * leaves nothing at run time. The path has to resolve to that module, or the entries would not
 * reach the interface the other screens use.
 */
declare module '../core/navigation/routes' {
  interface RouteParams {
    /** `itemDic` is the list row, whose stage chooses the rows. `hideSubTask`: the plan is a sub task itself. */
    Ev_demandDetail: { id: Id; itemDic: DemandPlan; hideSubTask?: boolean }
    Ev_DemandContent: { id?: Id; planStage?: number }
    Ev_FollowUpList: StageParams
    /**
     * In `StageFormParams` the type argument is the record being edited. The forms for reviews and
     * suggestions get it as `itemDic`, and leaving it out opens them for a new record.
     */
    Ev_AddFollowUp: StageFormParams<DemandFollow>
    Ev_FollowDetail: StageRecordParams
    Ev_AddPostResult: StageParams
    Ev_PostResultDetail: Partial<StageParams>
    Ev_reviewPage: StageParams
    Ev_addNewReviewPage: StageFormParams<DemandReview>
    Ev_reviewDetail: StageRecordParams
    /**
     * The list passes its own callback along, and the audit form calls it after a successful save.
     * It is optional, so the form also opens without a list behind it.
     */
    Ev_reviewExamine: StageRecordParams & { callback?(): void }

    /** `productId` names the product whose versions are offered. */
    Ev_EditDemandContent: { id: Id; planStage?: number; productId?: Id; callback?(): void }

    /**
     * The list opens the two screens below: the form with the whole row, the detail page with just
     * the row's `id` and the plan.
     */
    Ev_DesignProposalList: StageParams
    Ev_DesignProposal: StageFormParams<DemandOptimize>
    Ev_DesignProposalDetail: StageRecordParams
    Ev_subTask: StageParams
    Ev_CodeReviewList: StageParams
    Ev_CodeReviewSub: StageParams
    /**
     * `Partial` lets callers leave out any of the params, so a screen declared this way must cope
     * with each of them missing.
     */
    Ev_AddDeliveryAcceptance: Partial<StageParams>
    Ev_deliveryAcceptance: Partial<StageParams>
    Ev_TestFeedBackList: Partial<Pick<StageParams, 'dataDic'>>
    /** `id` is the bug's. */
    Ev_TestFeedBackDetail: { id?: Id }
    Ev_record: Partial<Pick<StageParams, 'dataDic'>>
    /**
     * Takes only these three params from `StageParams`; passing an `itemDic` literal here is a
     * type error.
     */
    Ev_demandSourcePage: Partial<Pick<StageParams, 'id' | 'dataDic' | 'callback'>>
  }
}

/**
 * Each entry is a function, so the imported class is read when the screen is asked for and not
 * while this table is being built. The modules themselves are still loaded by the static imports
 * above.
 */
export const planDetailScreens: Screens = {
  Ev_TestFeedBackList: () => Ev_TestFeedBackList,
  Ev_TestFeedBackDetail: () => Ev_TestFeedBackDetail,
  Ev_record: () => Ev_record,
  Ev_demandSourcePage: () => Ev_demandSourcePage,
  Ev_demandDetail: () => Ev_demandDetail,
  Ev_DemandContent: () => Ev_DemandContent,
  Ev_FollowUpList: () => Ev_FollowUpList,
  Ev_AddFollowUp: () => Ev_AddFollowUp,
  Ev_FollowDetail: () => Ev_FollowDetail,
  Ev_AddPostResult: () => Ev_AddPostResult,
  Ev_PostResultDetail: () => Ev_PostResultDetail,
  Ev_reviewPage: () => Ev_reviewPage,
  Ev_addNewReviewPage: () => Ev_addNewReviewPage,
  Ev_reviewDetail: () => Ev_reviewDetail,
  Ev_reviewExamine: () => Ev_reviewExamine,
  Ev_EditDemandContent: () => Ev_EditDemandContent,
  Ev_DesignProposalList: () => Ev_DesignProposalList,
  Ev_DesignProposal: () => Ev_DesignProposal,
  Ev_DesignProposalDetail: () => Ev_DesignProposalDetail,
  Ev_subTask: () => Ev_subTask,
  Ev_CodeReviewList: () => Ev_CodeReviewList,
  Ev_CodeReviewSub: () => Ev_CodeReviewSub,
  Ev_AddDeliveryAcceptance: () => Ev_AddDeliveryAcceptance,
  Ev_deliveryAcceptance: () => Ev_deliveryAcceptance,
}
