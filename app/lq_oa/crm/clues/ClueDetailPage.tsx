import type { AppEvent } from '../../core/events'
import { clueStatus } from '../../core/text/statuses'
import { clueHandlers } from '../blocks/ActionBar'
import { AttachmentCard, CompanyCard, ContactCard } from '../blocks/cards'
import { OpportunityDetail } from '../blocks/OpportunityDetail'
import { ProgressCard } from '../blocks/ProgressCard'
import { refresh } from '../blocks/refresh'
import { clueSteps } from '../blocks/steps'
import type { CrmProject } from '../records'

export default class ClueDetailPage extends OpportunityDetail<'ClueDetailPage'> {
  override title = '线索详情'
  override reloadOn: AppEvent[] = ['refresh_clue_detail', 'refresh_approval_list']

  override handlers(clue: CrmProject) {
    return clueHandlers(this, clue, [() => this.reload(), ...refresh.clueLists])
  }

  override renderCards(clue: CrmProject) {
    const status = clue.projectApprovalStatusJson?.value
    return (
      <>
        {!!this.params.isMyClue && <ProgressCard status={clueStatus(status, true)} steps={clueSteps(status)} />}
        <CompanyCard company={clue} afterName={['意向需求', clue.content]} />
        <ContactCard company={clue} />
        <AttachmentCard files={clue.attachFiles} />
        {this.renderSummaries(clue)}
      </>
    )
  }
}
