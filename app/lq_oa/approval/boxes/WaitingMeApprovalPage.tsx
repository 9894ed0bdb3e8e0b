import { Constants } from '../../core/constants'
import {
  ApprovalAgreedList,
  ApprovalAllList,
  ApprovalDisagreedList,
  ApprovalWithdrawnOrWaitingList,
  approvalLists,
} from './ApprovalList'
import { BoxPage } from './BoxPage'

/** What the user has to decide, and has decided. */
export default class WaitingMeApprovalPage extends BoxPage {
  override title = '待我审批'
  override tabs = approvalLists(Constants.WAITING_MY_APPLY, {
    全部: ApprovalAllList,
    待我审批: ApprovalWithdrawnOrWaitingList,
    已同意: ApprovalAgreedList,
    不同意: ApprovalDisagreedList,
  })
  override start = 1
}
