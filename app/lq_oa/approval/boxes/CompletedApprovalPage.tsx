import { Constants } from '../../core/constants'
import { ApprovalAgreedList, ApprovalDisagreedList, approvalLists } from './ApprovalList'
import { BoxPage } from './BoxPage'

/** What the user has decided. */
export default class CompletedApprovalPage extends BoxPage {
  override title = '完成任务'
  override tabs = approvalLists(Constants.MY_COMPLETED, { 同意: ApprovalAgreedList, 不同意: ApprovalDisagreedList })
}
