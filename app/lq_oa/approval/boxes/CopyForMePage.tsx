import { Constants } from '../../core/constants'
import { ApprovalAgreedList, ApprovalDisagreedList, ApprovalInProcessList, approvalLists } from './ApprovalList'
import { BoxPage } from './BoxPage'

/** Applications that were copied to the user. */
export default class CopyForMePage extends BoxPage {
  override title = '抄送我的'
  override tabs = approvalLists(Constants.COPY_FOR_ME, {
    审批中: ApprovalInProcessList,
    同意: ApprovalAgreedList,
    不同意: ApprovalDisagreedList,
  })
}
