import { DefaultTheme, NavigationContainer, type NavigationState } from '@react-navigation/native'
import { Component, createContext } from 'react'
import { StatusBar, StyleSheet, Text, View } from 'react-native'
import { onBackButton } from '../device/system/backButton'
import { scriptUpdates, type UpdateStatus } from '../device/system/scriptUpdates'
import { ignoreTaps } from '../device/system/taps'
import { Ring } from './components/page/Ring'
import { colors } from './core/colors'
import { crashReport } from './core/errors/crashReport'
import { log } from './core/errors/log'
import { emit, listen, type Subscription } from './core/events'
import { GlobalCache } from './core/globalCache'
import { whenAgreed } from './core/host/appVersion'
import { showOrhideNativeLoadingView } from './core/host/hostActions'
import { isIos } from './core/host/platform'
import { afterFirstScreen } from './core/navigation/firstScreen'
import { navigationRef } from './core/navigation/navigation'
import { routeStore } from './core/navigation/routeStore'
import { screenMetrics } from './core/screenMetrics'
import { storage } from './core/session/storage'
import { settings } from './core/settings'
import { routeTable, Stack } from './routeTable'

const { getW, getF } = screenMetrics

/** Without a signing key there are no bundle updates: an unsigned bundle could come from anybody. */
export const updates = () =>
  settings.scriptUpdateKey && settings.scriptSigningKey ? scriptUpdates(settings.scriptUpdateKey) : undefined

const updateLog = 'scriptUpdate----->'
const statusLabels: Record<UpdateStatus, string> = {
  checking: '检查更新',
  downloading: '下载安装包',
  waiting: '等待用户协作',
  installing: '正在安装更新',
  current: '已经是最新版本了',
  ignored: '取消更新',
  installed: '更新完成',
  failed: '发生了未知错误',
}

/** Kept for callers outside this repository; nothing here uses it. */
export const GlobalContext = createContext({ carCount: 0, isLogin: true })

/** The navigation container with the one stack of all screens. It also tracks the open screens and updates the bundle. */
export class AppNavigator extends Component<object, { progress: number; showLoadBundle: boolean }> {
  override state = { progress: 0, showLoadBundle: false }
  private subscription?: Subscription
  private stopBack?: () => void
  /** The route table's initial params depend on it. It changes when the application that the host opened is closed. */
  private approvalId = GlobalCache.approvalId

  override componentDidMount() {
    this.subscription = listen('refresh_Update', this.checkUpdate)
    this.stopBack = onBackButton(() => {
      if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false
      navigationRef.goBack()
      return true
    })
    storage.load('keyboardHeight', height => {
      if (height) GlobalCache.keyboardHeight = height
    })
    showOrhideNativeLoadingView(false)
    afterFirstScreen(this.checkUpdate)
  }

  override componentWillUnmount() {
    this.subscription?.remove()
    this.stopBack?.()
  }

  private track = (state?: NavigationState) => {
    if (!state?.routes.length) return
    if (this.approvalId !== GlobalCache.approvalId) this.forceUpdate()
    this.approvalId = GlobalCache.approvalId
    const { key, name } = state.routes[state.routes.length - 1]
    if (key !== GlobalCache.currentRoutes.at(-1)?.key) ignoreTaps()
    GlobalCache.currentRoutes = state.routes as typeof GlobalCache.currentRoutes
    emit('currentRouteName', name)
    emit('stopIntever', {})
    routeStore.setRouteName(name)
    log('routeName----->', name)
  }

  /** `onStateChange` doesn't report the tabs of a home that is there from the first render on. */
  private trackHome = () => {
    const state = navigationRef.getRootState()
    if (state?.routes[0].state) this.track(state)
  }

  private checkUpdate = () => whenAgreed(() => void this.askForUpdate())

  private async askForUpdate() {
    const client = updates()
    if (!client) return
    // A request that fails is asked again at the next check.
    const isNewer = await client.isNewer().catch(() => undefined)
    if (isNewer === false) client.confirm()
    if (isNewer) setTimeout(() => this.install(client), 500)
  }

  private install(client: NonNullable<ReturnType<typeof updates>>) {
    client.install({
      progress: (received, total) => this.setState({ progress: Math.trunc((received / total) * 100) }),
      wrongBuild(found) {
        log(`${updateLog}发生了未知错误`, found)
        crashReport.report(JSON.stringify(found))
      },
      status: status => {
        log(updateLog, statusLabels[status])
        if (status === 'downloading') this.setState({ showLoadBundle: true })
        if (status === 'installing' || status === 'ignored' || status === 'failed')
          this.setState({ showLoadBundle: false })
        if (status === 'installed') client.restart()
        if (status === 'failed') crashReport.report(`${updateLog}发生了未知错误!`)
      },
    })
  }

  override render() {
    const { progress, showLoadBundle } = this.state
    return (
      <View style={styles.root}>
        <StatusBar barStyle="dark-content" />
        <NavigationContainer
          ref={navigationRef}
          theme={DefaultTheme}
          onReady={this.trackHome}
          onStateChange={this.track}
          documentTitle={{ enabled: false }}
        >
          <Stack.Navigator
            initialRouteName="ReadInitRoutePage"
            screenOptions={{
              headerShown: false,
              presentation: 'card',
              animation: 'slide_from_right',
              // Else a drag to the right anywhere closes the screen from iOS 26 on, also on a slider or a zoomed image.
              fullScreenGestureEnabled: false,
              // On Android any value would end the portrait lock of the host's activity.
              orientation: isIos() ? 'portrait' : undefined,
            }}
          >
            {routeTable()}
          </Stack.Navigator>
        </NavigationContainer>
        {showLoadBundle && (
          <View style={styles.cover}>
            <View style={styles.loading}>
              <Ring size={getW(40)} stroke={3} color="#ccc" track="#555" />
              <Text style={styles.loadingText}>{`资源载入中${progress}%`}</Text>
            </View>
          </View>
        )}
      </View>
    )
  }
}

const styles = StyleSheet.create({
  root: { flex: 1 },
  cover: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    bottom: 0,
    backgroundColor: 'rgba(0,0,0,0.5)',
    alignItems: 'center',
    justifyContent: 'center',
  },
  loading: {
    width: getW(120),
    height: getW(120),
    borderRadius: 5,
    backgroundColor: colors.text,
    alignItems: 'center',
    justifyContent: 'center',
    gap: getW(12),
  },
  loadingText: { color: colors.white, fontWeight: 'bold', fontSize: getF(13) },
})
