import { Component } from 'react'
import { Linking, StyleSheet, Text, View } from 'react-native'
import { type Download, downloadInstaller } from '../device/files/installer'
import { untilForeground } from '../device/system/foreground'
import { hostModule } from '../device/system/host'
import { buildNumber, versionName } from '../device/system/phone'
import { TipDialog } from './components/dialogs/dialogs'
import { Layer } from './components/dialogs/Layer'
import { Tap } from './components/Tap'
import { ask } from './core/api/ask'
import { colors } from './core/colors'
import { log } from './core/errors/log'
import { listen, type Subscription } from './core/events'
import { isNewer, isSafeAddress, isWhole, whenAgreed } from './core/host/appVersion'
import { closeRn } from './core/host/hostActions'
import { isIos } from './core/host/platform'
import { afterFirstScreen } from './core/navigation/firstScreen'
import { screenMetrics } from './core/screenMetrics'
import { Toast } from './core/toast'

const { getW, getF } = screenMetrics

interface NewVersion {
  versionNumber?: number | string
  describe?: string
  isMandatoryUpdate?: boolean
  /** The installer on Android, the store page on iOS. */
  downloadAddress?: string
}

interface State {
  updateDic: NewVersion
  updateTipDialog: boolean
  downLoadAppDialog: boolean
  /** Percent: 0, then a text like "42.5". */
  progress: number | string
}

/** Offers a newer version of the app, then downloads its installer or opens the store. Renders nothing until there is one. */
export class AppUpdate extends Component<object, State> {
  override state: State = { updateDic: {}, updateTipDialog: false, downLoadAppDialog: false, progress: 0 }
  private job?: Download
  private subscription?: Subscription
  private restart?: ReturnType<typeof setTimeout>

  override componentDidMount() {
    this.subscription = listen('refresh_Update', this.check)
    afterFirstScreen(this.check)
  }

  override componentWillUnmount() {
    this.subscription?.remove()
    this.stop()
  }

  private check = () => whenAgreed(this.askVersion)

  private askVersion = () =>
    ask<NewVersion | null>(null, {
      url: 'GetAppVersion',
      body: { AppVersionType: isIos() ? 2 : 1 },
      onSuccess: updateDic => {
        if (!updateDic || this.state.downLoadAppDialog) return
        if (isNewer(updateDic.versionNumber, isIos() ? versionName() : buildNumber()))
          this.setState({ updateDic, updateTipDialog: true })
      },
    })

  private answer = (isWanted: boolean) => {
    const { isMandatoryUpdate, downloadAddress = '' } = this.state.updateDic
    if (!isWanted && isMandatoryUpdate) return closeRn()
    this.setState({ updateTipDialog: false })
    if (isWanted) isIos() ? this.openStore(downloadAddress) : this.download()
  }

  private async openStore(address: string) {
    try {
      await Linking.openURL(address.replace('https://', 'itms-apps://'))
    } catch {
      Toast.showJs('打开appstore失败')
    }
  }

  private download = async () => {
    const { downloadAddress } = this.state.updateDic
    if (!downloadAddress || !isSafeAddress(downloadAddress)) return Toast.showJs('下载地址不存在')
    this.stop()
    this.setState({ downLoadAppDialog: true })
    try {
      const job = downloadInstaller(downloadAddress, (written, total) => {
        if (this.job === job && total > 0) this.setState({ progress: ((written / total) * 100).toFixed(1) })
      })
      this.job = job
      const file = await job.end
      // Android lets nobody open the installer from the background.
      await untilForeground()
      if (this.job !== job) return
      if (!isWhole(file)) return log('installer', file)
      Toast.showJs('下载成功')
      hostModule('SystemUtilModule')?.startInstanceApp?.(file.path)
      this.setState({ downLoadAppDialog: false, progress: 0 })
    } catch (error) {
      // The dialog stays open with its retry button.
      log('installer', error)
    }
  }

  private stop() {
    this.job?.stop()
    this.job = undefined
    clearTimeout(this.restart)
  }

  private again = () => {
    this.stop()
    this.setState({ downLoadAppDialog: false, progress: 0 })
    this.restart = setTimeout(this.download, 300)
  }

  override render() {
    const { updateDic, updateTipDialog, downLoadAppDialog, progress } = this.state
    if (updateTipDialog)
      return (
        <View style={[StyleSheet.absoluteFill, styles.ground]}>
          <TipDialog
            tip="发现新版本"
            text={updateDic.describe ?? ''}
            cancle={updateDic.isMandatoryUpdate ? '退出app' : '暂不升级'}
            sure="立即升级"
            callback={this.answer}
          />
        </View>
      )
    if (!downLoadAppDialog) return null
    const isDone = Number(progress) >= 100
    return (
      <Layer edge="centre" dim={0.5}>
        <View style={styles.box}>
          <Text style={styles.text}>{`正在下载安装文件(${progress}%)...`}</Text>
          <View role="progressbar" aria-valuenow={Number(progress)} style={styles.track}>
            <View style={[styles.bar, isDone && styles.done, { width: `${Math.min(100, Number(progress))}%` }]} />
          </View>
          <Tap style={styles.button} onPress={this.again}>
            <Text style={styles.buttonText}>重试</Text>
          </Tap>
        </View>
      </Layer>
    )
  }
}

const styles = StyleSheet.create({
  ground: { zIndex: 1000, backgroundColor: 'rgba(0,0,0,0.5)' },
  box: {
    width: getW(300),
    padding: getW(20),
    borderRadius: getW(10),
    backgroundColor: colors.white,
    alignItems: 'center',
  },
  text: { fontSize: getF(15), color: colors.text },
  track: {
    alignSelf: 'stretch',
    height: getW(8),
    marginVertical: getW(20),
    borderRadius: getW(4),
    overflow: 'hidden',
    backgroundColor: '#EDF2F7',
  },
  bar: { height: '100%', backgroundColor: '#027EFE' },
  done: { backgroundColor: '#53BF46' },
  button: {
    width: getW(130),
    height: getW(40),
    borderRadius: getW(20),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.main,
  },
  buttonText: { fontSize: getF(15), color: colors.white },
})
