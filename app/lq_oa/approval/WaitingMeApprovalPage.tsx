import { Constants } from '../core/constants'
import { approvalLists } from './ApprovalList'
import { BoxPage } from './BoxPage'

/** What the user has to decide, and has decided. */
export default class WaitingMeApprovalPage extends BoxPage {
  override title = '待我审批'
  override tabs = approvalLists(Constants.WAITING_MY_APPLY, { 全部: 11, 待我审批: 6, 已同意: 1, 不同意: 2 })
  override start = 1
}
