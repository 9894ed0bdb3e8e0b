import { Image, ScrollView, StyleSheet, Text } from 'react-native'
import { BasePage } from '../../components/page/BasePage'
import { colors } from '../../core/colors'
import { getAppName, getVersionName } from '../../core/host/hostActions'
import { isIos } from '../../core/host/platform'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { settings } from '../../core/settings'

const { getW, getF } = screenMetrics

/** The app's name and version, which the host gives, and a QR code for downloading it. */
export default class AboutMePage extends BasePage<never, { appName: string; versionName: string }> {
  override state = { appName: '', versionName: '' }

  override componentDidMount() {
    super.componentDidMount()
    getAppName(appName => this.setState({ appName }))
    getVersionName(versionName => this.setState({ versionName }))
  }

  override renderHeader() {
    return this.bar('关于我们', { white: true })
  }

  override renderContent() {
    const { appName, versionName } = this.state
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.middle}>
        <Image source={images.ic_launcher()} style={[styles.picture, styles.icon]} />
        <Text style={styles.name}>{`${appName} v${versionName}`}</Text>
        <Image source={isIos() ? images.ios_qrcode() : images.android_qrcode()} style={styles.picture} />
        <Text style={styles.scan}>扫描二维码</Text>
        <Text style={styles.text}>{`可以下载${appName}`}</Text>
        {settings.legalLines.map((line, i) => (
          <Text key={line} style={[styles.legal, i === 0 && styles.firstLegal]}>
            {line}
          </Text>
        ))}
      </ScrollView>
    )
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  middle: { alignItems: 'center', paddingHorizontal: getW(30), paddingBottom: getW(30) },
  picture: { width: getW(100), height: getW(100) },
  icon: { marginTop: getW(100) },
  name: { marginTop: getW(16), marginBottom: getW(50), fontSize: getF(16), fontWeight: 'bold', color: colors.text },
  scan: { marginTop: getW(14), marginBottom: getW(6), fontSize: getF(14), color: colors.text },
  text: { fontSize: getF(13), color: colors.soft },
  legal: { marginTop: getW(4), fontSize: getF(11), textAlign: 'center', color: colors.faint },
  firstLegal: { marginTop: getW(50) },
})
