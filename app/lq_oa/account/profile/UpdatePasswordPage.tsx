import { ScrollView, StyleSheet, Text } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import type { PreLoginResult } from '../../core/api/accountRecords'
import { ask } from '../../core/api/ask'
import { save } from '../../core/api/save'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { screenMetrics } from '../../core/screenMetrics'
import { signInAgain } from '../../core/session/login'
import { getUserInfo, md5_32 } from '../../core/session/user'
import { asText, hasChinese } from '../../core/text/formats'
import { AccountButton } from '../blocks/AccountButton'
import { AccountField } from '../blocks/AccountField'
import { aboveKeyboard, accountPage } from '../blocks/accountPage'

const { getW, getF } = screenMetrics

const unknown = -1

/** Passwords that the sign-in page doesn't take. The service would accept them, because it gets only a digest. */
const isUnfit = (password: string) => password.length > 16 || hasChinese(password) || /^\s+$/.test(password)

const fields = [
  ['currentPassword', '请输入当前密码'],
  ['newPassword', '请输入新的密码'],
  ['confirmation', '请再次确认密码'],
] as const

/** Changes the password and signs in with the new one. */
export default class UpdatePasswordPage extends BasePage {
  override state = { currentPassword: '', newPassword: '', confirmation: '' }
  /** 0 or undefined: the service compares the current password as typed; otherwise its digest. */
  private passwordLevel?: number = unknown
  private isAsking = false

  override componentDidMount() {
    super.componentDidMount()
    this.learnLevel()
  }

  private learnLevel() {
    this.isAsking = true
    // After a sign-in with a weak password the user hasn't been loaded yet.
    if (GlobalCache.userInfo?.mobile) this.PreLogin()
    else getUserInfo(() => this.isAlive && this.PreLogin())
  }

  private PreLogin() {
    const UserName = GlobalCache.userInfo?.mobile
    if (!UserName) {
      this.isAsking = false
      return this.showToast('账号数据异常')
    }
    ask(this, {
      url: 'PreLogin',
      body: { UserName },
      onResponse: () => {
        this.isAsking = false
      },
      onSuccess: (data?: PreLoginResult) => {
        if (data) this.passwordLevel = data.passwordLevel
      },
    })
  }

  private change = () => {
    const { currentPassword, newPassword, confirmation } = this.state
    const isUnknown = this.passwordLevel === unknown
    const phoneNumber = asText(GlobalCache.userInfo?.mobile)
    // If the first response was lost, the next press can succeed.
    if (isUnknown && !this.isAsking) this.learnLevel()
    save(this, {
      url: 'updatepwd',
      check: [
        [isUnknown, '账号数据异常'],
        [!currentPassword, '请输入当前密码'],
        [!newPassword.trim(), '请输入新的密码'],
        [!confirmation, '请再次确认密码'],
        [newPassword !== confirmation, '输入两次新密码不一致'],
      ],
      body: () => ({
        OldPassword: this.passwordLevel ? md5_32(currentPassword) : currentPassword,
        Password: md5_32(newPassword),
        RepetPassword: md5_32(newPassword),
      }),
      after: () => {
        // Also if the page has closed meanwhile: the login ended with the old password.
        signInAgain({ phoneNumber, password: newPassword })
        return ['toast']
      },
    })
  }

  override renderHeader() {
    return this.bar('修改密码', { white: true })
  }

  override renderContent() {
    return (
      <ScrollView style={accountPage.grey} {...aboveKeyboard}>
        {fields.map(([at, placeholder]) => (
          <AccountField
            key={at}
            kind="anyPassword"
            pill
            placeholder={placeholder}
            value={this.state[at]}
            onChange={text => this.setState({ [at]: text })}
          />
        ))}
        {isUnfit(this.state.newPassword) && (
          <Text role="alert" style={styles.warning}>
            该密码无法在登录页输入，建议不超过16位、不含中文且不全为空格
          </Text>
        )}
        <AccountButton title="确定" style={accountPage.button} onPress={this.change} />
      </ScrollView>
    )
  }
}

const styles = StyleSheet.create({
  warning: { marginTop: getW(12), marginHorizontal: getW(30), fontSize: getF(12), color: colors.red },
})
