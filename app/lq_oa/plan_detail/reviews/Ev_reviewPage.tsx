import type { Action } from '../../components/page/Actions'
import { push } from '../../core/navigation/navigation'
import { rowActions, type StageList, StageListPage } from '../blocks/StageListPage'
import type { DemandReview } from '../records'
import { ReviewCard } from './ReviewCard'

/** The reviews of a demand or a design. The person in charge submits them, and each has one reviewer. */
export default class Ev_reviewPage extends StageListPage<'Ev_reviewPage', DemandReview> {
  override records(): StageList<DemandReview> {
    const { dataDic, itemDic } = this.params
    return {
      title: '评审',
      button: dataDic?.isPrincipal && { text: '新建评审', onPress: () => this.openForm() },
      url: 'GetDemandReviewList',
      query: { planStage: itemDic?.planStageName?.value },
      renderRow: review => (
        <ReviewCard
          review={review}
          actions={this.actionsOf(review)}
          onPress={() => push('Ev_reviewDetail', { id: review.id, dataDic })}
        />
      ),
    }
  }

  private openForm(itemDic?: DemandReview) {
    const { dataDic } = this.params
    if (dataDic) push('Ev_addNewReviewPage', { dataDic, itemDic, callback: this.callback })
  }

  /** The reviewer gets only the button for the audit, whatever else the service grants. */
  private actionsOf(review: DemandReview): Action[] {
    const { id, isAuditPrincipal, buttonList } = review
    const audit = () => push('Ev_reviewExamine', { id, dataDic: this.params.dataDic, callback: this.callback })
    if (isAuditPrincipal) return [{ text: '审核', look: 'blue', run: audit }]
    return rowActions(
      buttonList,
      () => this.openForm(review),
      () => this.remove('DeleteDemandReview', id),
    )
  }
}
