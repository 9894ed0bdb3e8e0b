import { Constants } from '../../core/constants'
import {
  ApprovalAgreedList,
  ApprovalAllList,
  ApprovalDisagreedList,
  ApprovalInProcessList,
  ApprovalWithdrawnOrWaitingList,
  approvalLists,
} from './ApprovalList'
import { BoxPage } from './BoxPage'

/** What the user has applied for. */
export default class MyApplyPage extends BoxPage {
  override title = '我的申请'
  override tabs = approvalLists(Constants.MY_APPLY, {
    全部: ApprovalAllList,
    审批中: ApprovalInProcessList,
    已同意: ApprovalAgreedList,
    不同意: ApprovalDisagreedList,
    已撤回: ApprovalWithdrawnOrWaitingList,
  })
  override start = 1
  override isFromHost = false
}
