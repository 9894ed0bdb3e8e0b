import { Animated, Easing, StyleSheet, View } from 'react-native'
import { CodeCamera } from '../../../device/media/CodeCamera'
import { useNativeDriver } from '../../../device/views/animation'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { BasePage } from '../page/BasePage'
import { PageHeader } from '../page/PageHeader'

const { getW, statusBarHeight } = screenMetrics

/** Reads one code with the camera, closes itself and hands the code's text to whoever opened it. */
export default class QRCodePage extends BasePage<'QRCodePage', { isLineOn: boolean }> {
  override state = { isLineOn: false }
  private line = new Animated.Value(0)
  private text?: string

  override componentDidMount() {
    super.componentDidMount()
    this.later(1000, this.pass)
  }

  /** The line runs down for three seconds and rests for half a one. */
  private pass = () => {
    this.line.setValue(0)
    this.setState({ isLineOn: true })
    Animated.timing(this.line, {
      toValue: getW(470),
      duration: 3000,
      easing: Easing.linear,
      useNativeDriver,
    }).start(() => this.isAlive && this.setState({ isLineOn: false }))
    this.later(3500, this.pass)
  }

  /** The camera reports a code again and again, also while the page closes; only the first report counts. */
  private read = (text: string) => {
    if (this.text !== undefined || !this.isOnTop()) return
    this.text = text
    this.leave()
    this.params.callback?.(text)
  }

  override renderHeader() {
    return <PageHeader title="识别条形码/二维码" viewStyle={styles.black} onBack={() => this.leave()} />
  }

  override renderContent() {
    return (
      <View style={[styles.body, styles.black]}>
        <CodeCamera onRead={this.read} />
        {this.state.isLineOn && (
          <View style={styles.area}>
            <Animated.Image
              source={images.sysfgx()}
              style={[styles.line, { transform: [{ translateY: this.line }] }]}
              resizeMode="stretch"
            />
          </View>
        )}
      </View>
    )
  }
}

const styles = StyleSheet.create({
  body: { flex: 1, overflow: 'hidden' },
  black: { backgroundColor: colors.black },
  area: {
    position: 'absolute',
    top: statusBarHeight + getW(30),
    left: 0,
    right: 0,
    height: getW(500),
    alignItems: 'center',
    pointerEvents: 'none',
  },
  line: { width: getW(350), height: getW(20) },
})
