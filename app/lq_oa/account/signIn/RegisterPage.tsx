import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { Tap } from '../../components/Tap'
import type { RegistrationRequest } from '../../core/api/accountRecords'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { appKey } from '../../core/host/platform'
import { push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import { type LoginResult, takeLogin } from '../../core/session/login'
import { md5_32 } from '../../core/session/user'
import { AccountButton } from '../blocks/AccountButton'
import { AccountField } from '../blocks/AccountField'
import { aboveKeyboard, accountPage } from '../blocks/accountPage'
import { SmsCodeButton } from '../blocks/SmsCodeButton'
import { passBy } from '../blocks/SuccessView'
import { Consent } from './Consent'

const { getW, getF } = screenMetrics

/** Registers a phone number with a password of the user's choice. */
export default class RegisterPage extends BasePage {
  override state = { phoneNumber: '', newPasswordValue: '', verifiCodeNumber: '', privacy: false }

  private register = () => {
    const { phoneNumber, newPasswordValue, verifiCodeNumber, privacy } = this.state
    save(this, {
      url: 'CreateTenantByPersonal',
      check: [
        [!phoneNumber, '请输入您的手机号'],
        [!newPasswordValue.trim(), '请输入您的密码'],
        [!verifiCodeNumber, '请输入您的验证码'],
        [!privacy, '请同意注册协议与隐私协议'],
      ],
      body: (): RegistrationRequest => ({
        appKey: appKey(),
        mobile: phoneNumber,
        smsCode: verifiCodeNumber,
        password: md5_32(newPasswordValue),
      }),
      after: (result?: LoginResult) => [
        () => {
          if (!result) return
          // Not stored: it only lets the new user create a company before the first sign-in.
          takeLogin(result, phoneNumber)
          push('RegisterSuccessPage', { phoneNumber, password: newPasswordValue })
          passBy(this)
        },
      ],
    })
  }

  override renderHeader() {
    return this.bar('岚雀OA', { white: true })
  }

  override renderContent() {
    const { phoneNumber, newPasswordValue, verifiCodeNumber, privacy } = this.state
    return (
      <ScrollView style={accountPage.white} {...aboveKeyboard}>
        <Text style={accountPage.title}>欢迎注册账号</Text>
        <AccountField
          kind="phone"
          label="手机号"
          placeholder="请输入"
          value={phoneNumber}
          onChange={phoneNumber => this.setState({ phoneNumber })}
        />
        <AccountField
          kind="password"
          label="密码"
          placeholder="请设置"
          eye
          value={newPasswordValue}
          onChange={newPasswordValue => this.setState({ newPasswordValue })}
        />
        <AccountField
          kind="smsCode"
          label="短信验证码"
          placeholder="请输入"
          value={verifiCodeNumber}
          onChange={verifiCodeNumber => this.setState({ verifiCodeNumber })}
        >
          <SmsCodeButton phoneNumber={phoneNumber} open={render => this.open(render)} />
        </AccountField>
        <View style={styles.consent}>
          <Consent words="我同意" isAgreed={privacy} onChange={privacy => this.setState({ privacy })} />
        </View>
        <View style={styles.buttons}>
          <AccountButton title="取消" look="grey" style={styles.button} onPress={() => this.leave()} />
          <AccountButton title="提交" style={styles.button} onPress={this.register} />
        </View>
        <View style={styles.signIn}>
          <Text style={styles.words}>已有账号？</Text>
          <Tap style={styles.linkRoom} onPress={() => this.leave()}>
            <Text style={[styles.words, styles.link]}>去登录</Text>
          </Tap>
        </View>
      </ScrollView>
    )
  }
}

const side = getW(30)
const styles = StyleSheet.create({
  consent: { marginTop: getW(14), marginHorizontal: side },
  buttons: { flexDirection: 'row', gap: getW(15), marginTop: getW(22), marginHorizontal: side },
  button: { flex: 1 },
  signIn: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', marginVertical: getW(8) },
  linkRoom: { paddingVertical: getW(12) },
  words: { fontSize: getF(14), color: colors.soft },
  link: { color: colors.main },
})
