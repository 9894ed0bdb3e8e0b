import { type PasswordReset, PasswordResetForm } from '../../account/shared/PasswordResetForm'
import { BasePage } from '../../components/page/BasePage'
import { save } from '../../core/api/save'
import { appKey } from '../../core/host/platform'
import { md5_32 } from '../../core/session/user'

/** A document's creator sets a new password for it. The phone number goes only into the request for the SMS code. */
export default class UpdateDocumentPassword extends BasePage<'UpdateDocumentPassword'> {
  private confirmReset = ({ smsCode, password }: PasswordReset) =>
    save(this, {
      url: 'DocumentPasswordUpdate',
      body: () => ({ appKey: appKey(), id: this.params.id, smsCode, password: md5_32(password) }),
      after: ['toast', 'leave'],
    })

  override renderHeader() {
    return this.bar('', { white: true })
  }

  override renderContent() {
    return <PasswordResetForm key={this.params.id} page={this} title="重置文档密码" onSubmit={this.confirmReset} />
  }
}
