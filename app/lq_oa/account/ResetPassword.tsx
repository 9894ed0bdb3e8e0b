/*
 * Resets a forgotten password with a phone number and an SMS code. The three fields write what is
 * typed into the state, and the button sends it through `save`, which stops at the first failed
 * check. After a success the page shows a toast and signs in with the same phone number and the
 * new password.
 */
import { ScrollView, StyleSheet, Text } from 'react-native'
import { BasePage } from '../components/page/BasePage'
import { save } from '../core/api/save'
import { colors } from '../core/colors'
import { appKey } from '../core/host/platform'
import { images } from '../core/images'
import { screenMetrics } from '../core/screenMetrics'
import { signInAgain } from '../core/session/login'
import { md5_32 } from '../core/session/user'
import { AccountButton } from './AccountButton'
import { AccountField } from './AccountField'
import { aboveKeyboard, accountPage } from './accountPage'
import { SmsCodeButton } from './SmsCodeButton'

const { getW, getF } = screenMetrics

/** Sets a new password for whoever can read the SMS code, and signs in with it. */
export default class ResetPassword extends BasePage {
  override state = { phoneNumber: '', newPasswordValue: '', verifiCodeNumber: '' }

  private confirmReset = () => {
    // Taken once per press, so the request and the later sign-in use the same values even if a
    // field is edited in between.
    const { phoneNumber, newPasswordValue, verifiCodeNumber } = this.state
    save(this, {
      url: 'FindForgotPasswordUpdate',
      check: [
        [!phoneNumber, '请输入您的手机号'],
        [!verifiCodeNumber, '请输入您的验证码'],
        [!newPasswordValue, '请输入您的新密码'],
      ],
      // The request carries the MD5 digest of the password, while `signInAgain` below gets the
      // password as typed. Passing the digest there too would have it digested a second time for
      // the sign-in request.
      body: () => ({
        appKey: appKey(),
        phone: phoneNumber,
        smsCode: verifiCodeNumber,
        password: md5_32(newPasswordValue),
      }),
      after: ['toast', () => signInAgain({ phoneNumber, password: newPasswordValue })],
    })
  }

  override renderHeader() {
    return this.bar('重置密码', { white: true })
  }

  /**
   * The fields are controlled: each shows its value from the state. The code's button gets the
   * current phone number on each render, and `open` lets it draw something over the page.
   */
  override renderContent() {
    const { phoneNumber, newPasswordValue, verifiCodeNumber } = this.state
    return (
      <ScrollView style={accountPage.white} {...aboveKeyboard}>
        <Text style={accountPage.title}>找回密码</Text>
        <Text style={styles.hint}>请输入新密码并验证手机号</Text>
        <AccountField
          kind="phone"
          label="手机"
          icon={images.iphonenumber()}
          placeholder="请输入您的手机号"
          value={phoneNumber}
          onChange={phoneNumber => this.setState({ phoneNumber })}
        />
        <AccountField
          kind="password"
          label="密码"
          icon={images.passwordicon()}
          placeholder="请输入您的新密码"
          eye
          value={newPasswordValue}
          onChange={newPasswordValue => this.setState({ newPasswordValue })}
        />
        <AccountField
          kind="smsCode"
          label="验证码"
          icon={images.yzmicon()}
          placeholder="请输入您的验证码"
          value={verifiCodeNumber}
          onChange={verifiCodeNumber => this.setState({ verifiCodeNumber })}
        >
          <SmsCodeButton forgotten phoneNumber={phoneNumber} open={draw => this.open(draw)} />
        </AccountField>
        <AccountButton title="确认重置" style={accountPage.button} onPress={this.confirmReset} />
      </ScrollView>
    )
  }
}

const styles = StyleSheet.create({
  hint: { marginTop: getW(8), marginHorizontal: getW(30), fontSize: getF(14), color: colors.faint },
})
