import { Constants } from '../core/constants'
import { approvalLists } from './ApprovalList'
import { BoxPage } from './BoxPage'

/** What the user has decided. */
export default class CompletedApprovalPage extends BoxPage {
  override title = '完成任务'
  override tabs = approvalLists(Constants.MY_COMPLETED, { 同意: 1, 不同意: 2 })
}
