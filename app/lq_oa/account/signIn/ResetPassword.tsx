import { BasePage } from '../../components/page/BasePage'
import type { ResetPasswordRequest } from '../../core/api/accountRecords'
import { save } from '../../core/api/save'
import { appKey } from '../../core/host/platform'
import { signInAgain } from '../../core/session/login'
import { md5_32 } from '../../core/session/user'
import { type PasswordReset, PasswordResetForm } from '../shared/PasswordResetForm'

/** Sets a new password, confirmed by an SMS code, and signs in with it. */
export default class ResetPassword extends BasePage {
  private confirmReset = ({ phoneNumber, smsCode, password }: PasswordReset) =>
    save(this, {
      url: 'FindForgotPasswordUpdate',
      check: [[!password.trim(), '请输入您的新密码']],
      body: (): ResetPasswordRequest => ({ appKey: appKey(), phone: phoneNumber, smsCode, password: md5_32(password) }),
      after: ['toast', () => signInAgain({ phoneNumber, password })],
    })

  override renderHeader() {
    return this.bar('重置密码', { white: true })
  }

  override renderContent() {
    return <PasswordResetForm page={this} title="找回密码" onSubmit={this.confirmReset} />
  }
}
