import { Constants } from '../core/constants'
import { approvalLists } from './ApprovalList'
import { BoxPage } from './BoxPage'

/** What the user has applied for. */
export default class MyApplyPage extends BoxPage {
  override title = '我的申请'
  override tabs = approvalLists(Constants.MY_APPLY, { 全部: 11, 审批中: 0, 已同意: 1, 不同意: 2, 已撤回: 3 })
  override start = 1
  override isFromHost = false
}
