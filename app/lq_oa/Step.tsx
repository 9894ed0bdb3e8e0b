import { Component } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { hostModule } from '../device/system/host'
import { AppNavigator, updates } from './AppNavigator'
import { AppUpdate } from './AppUpdate'
import { LayerHost } from './components/dialogs/LayerHost'
import { ToastHost } from './components/page/ToastHost'
import { WheelHost } from './components/pickers/WheelHost'
import { Tap } from './components/Tap'
import { enumlist } from './core/api/enums'
import { colors } from './core/colors'
import { crashReport } from './core/errors/crashReport'
import { log } from './core/errors/log'
import { type AppEvent, emit, listen, type Subscription } from './core/events'
import { GlobalCache } from './core/globalCache'
import { isIos } from './core/host/platform'
import { wheelRef } from './core/host/wheel'
import { afterFirstScreen } from './core/navigation/firstScreen'
import { screenMetrics } from './core/screenMetrics'
import { initHeader } from './core/session/login'
import { localRecords } from './core/session/storage'
import { settings } from './core/settings'
import { mLoadingComponentRef } from './core/toast'
import type { PickedUser } from './core/types'
import { PrivacyPolicyDialog } from './PrivacyPolicyDialog'

/** What the host sends when people were picked. */
interface UserPickerReply {
  /** The event on which the screen that opened the picker listens. */
  _key: AppEvent
  /** On iOS the JSON text of the list. */
  _value: PickedUser[] | string
}

const startNames = [
  'pageName',
  'statusBarBgColor',
  'statusBarFontStyle',
  'baseUrl',
  'oaDownLoad',
  'lq_h5_licence',
  'img_host',
  'approvalId',
  'debug',
  'permissonJsonStr',
  'messageJson',
  'loaderType',
] as const

/** What the host hands over at the start; each can be missing. */
export type StartProps = { [N in (typeof startNames)[number]]?: unknown }

/** The root component: reads the host's start props, and renders the navigation and what lies above all screens. */
export class AppRoot extends Component<StartProps, { PrivacyPolicyDialog: boolean }> {
  override state = { PrivacyPolicyDialog: false }
  private subscriptions: Subscription[] = []

  constructor(props: StartProps) {
    super(props)
    // The first screen reads these while it is rendered.
    GlobalCache.pageName = 'TabBar'
    for (const name of startNames) if (props[name]) Object.assign(GlobalCache, { [name]: props[name] })
    log('pageName----->', GlobalCache.pageName)
    if (GlobalCache.baseUrl.includes(settings.devBaseUrl)) GlobalCache.baseUrlH5 = settings.testWeb
    // The host can close the app's view and open it again in the same process: the first screen restores the login each time.
    Object.assign(GlobalCache, { header: initHeader(), token: '' })
  }

  override componentDidMount() {
    if (isIos()) localRecords.getPrivacy(isAgreed => isAgreed || this.setState({ PrivacyPolicyDialog: true }))
    this.subscriptions = [listen('chooseUserList', this.relayPeople)]
    afterFirstScreen(enumlist)
    afterFirstScreen(crashReport.start)
    // If a new bundle doesn't get to its first screen, it isn't confirmed, and the next start uses the previous one.
    afterFirstScreen(() => updates()?.confirm())
  }

  override componentWillUnmount() {
    for (const subscription of this.subscriptions) subscription.remove()
  }

  /** The host sends one event for every people picker. This passes it on as the event on which the opener listens. */
  private relayPeople = (text: string) => {
    log('userDicJson-----', text)
    const { _key, _value } = JSON.parse(text) as UserPickerReply
    if (!isIos()) emit(_key, _value)
    else if (typeof _value === 'string') emit(_key, JSON.parse(_value))
  }

  private agree = () => {
    this.setState({ PrivacyPolicyDialog: false })
    localRecords.savePrivacy()
    setTimeout(() => emit('refresh_Update', ''), 500)
  }

  override render() {
    const isDebugHost = !isIos() && String(this.props.loaderType) === '3'
    return (
      <View style={styles.root}>
        <LayerHost>
          <AppNavigator />
        </LayerHost>
        <WheelHost
          ref={view => {
            wheelRef.current = view
          }}
        />
        <ToastHost
          ref={view => {
            mLoadingComponentRef.current = view
          }}
        />
        {isDebugHost && (
          <Tap style={styles.debug} onPress={() => hostModule('SystemUtilModule')?.showDevOptionDialog?.()}>
            <Text style={styles.debugText}>调试菜单</Text>
          </Tap>
        )}
        <AppUpdate />
        {this.state.PrivacyPolicyDialog && <PrivacyPolicyDialog onAgree={this.agree} />}
      </View>
    )
  }
}

const styles = StyleSheet.create({
  root: { flex: 1 },
  debug: {
    position: 'absolute',
    // Beside the back arrow and the user's image, above the company's name: all three can still be pressed.
    left: screenMetrics.getW(60),
    top: screenMetrics.statusBarHeight,
    paddingHorizontal: 6,
    paddingVertical: 3,
    borderRadius: 3,
    backgroundColor: colors.black,
  },
  debugText: { color: colors.white, fontSize: 11 },
})
