import md5 from 'blueimp-md5'
import { Image, Keyboard, ScrollView, StyleSheet, Text, View } from 'react-native'
import { onBackButton } from '../../../device/system/backButton'
import { SimpleConfirmDialog } from '../../components/dialogs/dialogs'
import { BasePage } from '../../components/page/BasePage'
import { Tap } from '../../components/Tap'
import type {
  PasswordLoginRequest,
  PreLoginResult,
  RegistrationRequest,
  SmsLoginRequest,
} from '../../core/api/accountRecords'
import { type Ask, ask } from '../../core/api/ask'
import { colors } from '../../core/colors'
import { emit } from '../../core/events'
import { GlobalCache } from '../../core/globalCache'
import { exitOnSecondPress } from '../../core/host/hostActions'
import { appKey } from '../../core/host/platform'
import { images } from '../../core/images'
import { navigate, push } from '../../core/navigation/navigation'
import { screenMetrics } from '../../core/screenMetrics'
import {
  type Account,
  type LoginResult,
  loginEnded,
  signInWith,
  startInitService,
  takeLogin,
  takeWaitingSignIn,
} from '../../core/session/login'
import { localRecords } from '../../core/session/storage'
import { getUserInfo, md5_32, saveUserInfo } from '../../core/session/user'
import { settings } from '../../core/settings'
import { AccountButton } from '../blocks/AccountButton'
import { AccountField } from '../blocks/AccountField'
import { aboveKeyboard } from '../blocks/accountPage'
import { SmsCodeButton } from '../blocks/SmsCodeButton'
import { Consent } from './Consent'
import { LoginConsentDialog } from './LoginConsentDialog'

const { getW, getF } = screenMetrics

const byPassword = 0
const bySms = 1

interface LoginState {
  loginType: typeof byPassword | typeof bySms
  phoneNumber: string
  password: string
  verifiCodeNumber: string
  privacy: boolean
  /** The SMS field is mounted when its tab is first chosen, which keeps it out of the app's start. */
  hasSmsField: boolean
}

/** The host build's channel, shown in the corner. */
const channels: Record<string, { name: string; color: string }> = {
  1: { name: '正式服', color: '#DC143C' },
  2: { name: '测试服', color: '#006400' },
  3: { name: '调试服', color: colors.black },
}

/** Users who registered by SMS code never need it: they sign in by SMS code, or reset the password. */
const randomPassword = () =>
  md5([Math.random(), Math.random(), Date.now(), GlobalCache.header.deviceId].join()).slice(0, 16)

/** Signs in by password or by SMS code. An unknown phone number that signs in by SMS code is registered. */
export default class LoginPage extends BasePage<'LoginPage', LoginState> {
  override state: LoginState = {
    loginType: byPassword,
    phoneNumber: '',
    password: '',
    verifiCodeNumber: '',
    privacy: false,
    hasSmsField: false,
  }
  private stopBack?: () => void

  override componentDidMount() {
    super.componentDidMount()
    localRecords.getAcount(last => {
      if (last && this.isAlive && !this.state.phoneNumber) this.setState({ phoneNumber: last })
    })
    this.stopBack = onBackButton(this.handleBackButton)
    this.on('loginAcountMsg', this.takeAccount)
    // `getUserInfo` doesn't call back when the login has ended meanwhile.
    this.on(loginEnded, () => this.hideLoading())
    this.takeAccount()
  }

  override componentWillUnmount() {
    super.componentWillUnmount()
    this.stopBack?.()
  }

  /** Signs in with the account that another page has passed on. Of two open sign-in pages only the top one does. */
  private takeAccount = () => {
    const account = this.isOnTop() ? takeWaitingSignIn() : undefined
    if (!account?.phoneNumber || !account.password) return
    this.setState({ ...account, privacy: true })
    // The overlay prevents a second sign-in until then.
    this.showLoading()
    this.later(1000, () => {
      this.hideLoading()
      this.PreLogin()
    })
  }

  private handleBackButton = () => this.isOnTop() && exitOnSecondPress()

  dealLoginType = () => (this.state.loginType === bySms ? this.chechResigin() : this.PreLogin())

  private request = (q: Ask) => {
    // The enter key of an open keyboard could start a second sign-in, which would end the login of the first.
    Keyboard.dismiss()
    ask(this, { onNetworkError: '网络异常', ...q })
  }

  /** Asks whether the service takes this account's password as typed or as a digest, then signs in. */
  PreLogin = () => {
    const { phoneNumber, password, privacy } = this.state
    if (!phoneNumber.trim()) return this.showToast('请输入手机号码')
    if (!password.trim()) return this.showToast('请输入密码')
    if (!privacy) return this.privateDialogView()
    this.request({
      url: 'PreLogin',
      body: { UserName: phoneNumber.trim() },
      onSuccess: (data?: PreLoginResult) => {
        if (data) this.loginAction({ phoneNumber, password }, data.passwordLevel)
      },
    })
  }

  private loginAction(account: Account, passwordLevel?: number) {
    const { phoneNumber, password } = account
    this.request({
      url: 'login',
      body: {
        UserName: phoneNumber,
        Password: passwordLevel ? md5_32(password) : password,
        Code: '',
      } satisfies PasswordLoginRequest,
      onSuccess: (result?: LoginResult) => {
        if (!this.dealUserInfo(phoneNumber, result)) return
        if (passwordLevel === 0) this.sureDialog(account)
        else this.directHome(account)
      },
    })
  }

  /** Checks whether the phone number is registered, then signs in by SMS code or registers it. */
  private chechResigin = () => {
    const { phoneNumber, verifiCodeNumber, privacy } = this.state
    if (!phoneNumber.trim()) return this.showToast('请输入手机号码')
    if (!verifiCodeNumber) return this.showToast('请输入验证码')
    if (!privacy) return this.privateDialogView()
    this.request({
      url: 'PreLogin',
      body: { UserName: phoneNumber.trim() },
      noAccount: () => this.register(phoneNumber, verifiCodeNumber),
      onSuccess: () => this.LoginBySms(phoneNumber, verifiCodeNumber),
    })
  }

  private LoginBySms = (phoneNumber: string, code: string) =>
    this.request({
      url: 'LoginBySms',
      body: { mobile: phoneNumber, smsCode: code, appKey: appKey() } satisfies SmsLoginRequest,
      onSuccess: (result?: LoginResult) => {
        if (this.dealUserInfo(phoneNumber, result)) this.directHome({ phoneNumber, password: this.state.password })
      },
    })

  private register = (phoneNumber: string, code: string) => {
    const password = settings.smsAutoRegisterPassword || randomPassword()
    this.request({
      url: 'CreateTenantByPersonal',
      body: {
        appKey: appKey(),
        mobile: phoneNumber,
        smsCode: code,
        password: md5_32(password),
      } satisfies RegistrationRequest,
      onSuccess: (data?: object) => {
        if (data) signInWith({ phoneNumber, password })
      },
    })
  }

  /** Stores the response as the login. False if the account belongs to no company. */
  private dealUserInfo(phoneNumber: string, result?: LoginResult): boolean {
    if (!result) return false
    if (!result.tenantId) {
      this.showToast('未绑定租户,请联系相关人员')
      return false
    }
    takeLogin(result, phoneNumber)
    localRecords.saveHeader(GlobalCache.header)
    saveUserInfo({ ...result, account: phoneNumber })
    startInitService()
    return true
  }

  private directHome({ phoneNumber, password }: Account) {
    Object.assign(GlobalCache, { UserName: phoneNumber, password })
    this.showLoading()
    getUserInfo(() => {
      this.hideLoading()
      // The response can also say that the login has ended, which opens this page again.
      if (!GlobalCache.token) return
      localRecords.saveAcount(phoneNumber)
      navigate('ReadInitRoutePage')
      emit('refresh_tab', '')
    })
  }

  private sureDialog = (account: Account) =>
    this.open(close => (
      <SimpleConfirmDialog
        text="您当前账号密码安全系数过低，请尽快修改密码。"
        sure="立即修改"
        cancle="暂不修改"
        callback={isNow => {
          close()
          if (isNow) navigate('UpdatePasswordPage')
          else this.directHome(account)
        }}
      />
    ))

  private privateDialogView = () => {
    this.open(close => (
      <LoginConsentDialog
        loginType={this.state.loginType}
        callback={isAgreed => {
          close()
          if (isAgreed) this.setState({ privacy: true }, this.dealLoginType)
        }}
      />
    ))
  }

  private loaderView() {
    const channel = channels[GlobalCache.loaderType]
    return channel && <Text style={[styles.channel, { color: channel.color }]}>{channel.name}</Text>
  }

  private tab(name: string, loginType: LoginState['loginType']) {
    const isChosen = this.state.loginType === loginType
    return (
      <Tap
        role="tab"
        aria-selected={isChosen}
        style={[styles.tab, isChosen && styles.chosenTab]}
        onPress={() =>
          this.setState(({ hasSmsField }) => ({ loginType, hasSmsField: hasSmsField || loginType === bySms }))
        }
      >
        <Text style={[styles.tabText, isChosen && styles.chosenTabText]}>{name}</Text>
      </Tap>
    )
  }

  private fields() {
    const { loginType, phoneNumber, password, verifiCodeNumber, hasSmsField } = this.state
    return (
      <>
        <AccountField
          kind="phone"
          placeholder="请输入手机号"
          value={phoneNumber}
          onChange={phoneNumber => this.setState({ phoneNumber })}
        />
        {loginType === byPassword && (
          <AccountField
            kind="password"
            placeholder="请输入密码"
            value={password}
            onChange={password => this.setState({ password })}
            onSubmitEditing={this.PreLogin}
          />
        )}
        {/* Hidden and not unmounted on the other tab, so that the countdown to the next code goes on. */}
        {hasSmsField && (
          <View style={loginType === byPassword && { display: 'none' }}>
            <AccountField
              kind="smsCode"
              placeholder="请输入短信验证码"
              value={verifiCodeNumber}
              onChange={verifiCodeNumber => this.setState({ verifiCodeNumber })}
            >
              <SmsCodeButton phoneNumber={phoneNumber} open={render => this.open(render)} />
            </AccountField>
          </View>
        )}
      </>
    )
  }

  override renderContent() {
    return (
      <View style={styles.page}>
        <ScrollView {...aboveKeyboard} contentContainerStyle={styles.scroll}>
          <Image source={images.loginbgtp()} style={styles.ground} resizeMode="stretch" />
          <Text role="heading" style={styles.title}>
            欢迎登录岚雀OA
          </Text>
          <View style={styles.tabs}>
            {this.tab('密码登录', byPassword)}
            {this.tab('验证码登录', bySms)}
          </View>
          {this.fields()}
          <View style={styles.consent}>
            <Consent
              words="我已阅读并同意"
              isAgreed={this.state.privacy}
              onChange={privacy => this.setState({ privacy })}
            />
          </View>
          <AccountButton title="登录" style={styles.login} onPress={this.dealLoginType} />
          <View style={styles.links}>
            {/* `push`, because a form that was already submitted can still be open below this page. */}
            <Tap style={styles.linkRoom} onPress={() => push('RegisterPage')}>
              <Text style={styles.link}>注册账号</Text>
            </Tap>
            <Tap style={styles.linkRoom} onPress={() => navigate('ResetPassword')}>
              <Text style={[styles.link, styles.bold]}>忘记密码</Text>
            </Tap>
          </View>
        </ScrollView>
        {this.loaderView()}
      </View>
    )
  }
}

const side = getW(30)
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  scroll: { paddingBottom: getW(30) },
  ground: { position: 'absolute', top: 0, left: 0, right: 0, width: '100%', height: getW(250) },
  title: { marginTop: getW(140), marginHorizontal: side, fontSize: getF(24), fontWeight: 'bold', color: colors.text },
  tabs: { flexDirection: 'row', marginTop: getW(60), marginHorizontal: side, gap: getW(28) },
  tab: { paddingBottom: getW(8), borderBottomWidth: 2, borderBottomColor: 'transparent' },
  chosenTab: { borderBottomColor: colors.main },
  tabText: { fontSize: getF(16), color: colors.soft },
  chosenTabText: { color: colors.text, fontWeight: 'bold' },
  consent: { marginTop: getW(14), marginHorizontal: side },
  login: { marginTop: getW(22), marginHorizontal: side },
  links: { flexDirection: 'row', justifyContent: 'space-between', marginTop: getW(6), marginHorizontal: side },
  linkRoom: { paddingVertical: getW(12) },
  link: { fontSize: getF(14), color: colors.soft },
  bold: { fontWeight: 'bold' },
  channel: { position: 'absolute', left: getW(12), top: screenMetrics.statusBarHeight + getW(8), fontSize: getF(12) },
})
