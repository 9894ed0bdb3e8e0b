import { Component } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { crashReport } from '../../core/errors/crashReport'
import { listen, type Subscription } from '../../core/events'
import type { WheelQuestion, WheelView } from '../../core/host/wheel'
import { screenMetrics } from '../../core/screenMetrics'
import { Toast } from '../../core/toast'
import { Layer } from '../dialogs/Layer'
import { Tap } from '../Tap'
import { Wheel } from './Wheel'

const { getW, getF, addIpxBottomHeight } = screenMetrics

/** Renders the app's one wheel picker above all pages. The root mounts `<WheelHost ref={wheelRef} />`; screens call `pickRow`. */
export class WheelHost extends Component<object, { options?: WheelQuestion; row: number }> implements WheelView {
  /** A row that can't be rendered, such as a name that is no text, closes the wheel and leaves the app as it is. */
  static getDerivedStateFromError = () => ({ options: undefined })

  override state = { options: undefined as WheelQuestion | undefined, row: 0 }

  private subscription?: Subscription

  override componentDidMount() {
    // A push notice can bring up another screen, which must not show behind the wheel of this one.
    this.subscription = listen('currentRouteName', this.cancel)
  }

  override componentDidCatch(error: unknown) {
    Toast.showJs('选择器发生异常')
    crashReport.report(error)
  }

  override componentWillUnmount() {
    this.subscription?.remove()
  }

  open(options: WheelQuestion) {
    this.setState({ options, row: options.chosen })
  }

  close() {
    if (this.state.options) this.setState({ options: undefined })
  }

  private cancel = () => {
    const { options } = this.state
    this.close()
    options?.onCancel()
  }

  override render() {
    const { options, row } = this.state
    if (!options) return null
    const done = () => {
      this.close()
      options.onDone(row)
    }
    return (
      <Layer edge="bottom" dim={0.5} onAway={this.cancel} onBack={this.cancel}>
        <View style={styles.sheet}>
          <View style={styles.head}>
            <Tap style={styles.button} onPress={this.cancel}>
              <Text style={styles.cancel}>取消</Text>
            </Tap>
            <Text numberOfLines={1} style={styles.title}>
              {options.title}
            </Text>
            <Tap style={styles.button} onPress={done}>
              <Text style={styles.done}>确定</Text>
            </Tap>
          </View>
          <View style={styles.wheel}>
            <Wheel rows={options.rows} chosen={row} onTurn={next => this.setState({ row: next })} />
          </View>
        </View>
      </Layer>
    )
  }
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: colors.background, paddingBottom: addIpxBottomHeight() },
  head: { flexDirection: 'row', alignItems: 'center', height: getW(44), backgroundColor: colors.white },
  button: { paddingHorizontal: getW(16), height: getW(44), justifyContent: 'center' },
  cancel: { fontSize: getF(16), color: 'rgba(51,51,51,1)' },
  done: { fontSize: getF(16), color: 'rgba(70,146,246,1)' },
  title: { flex: 1, textAlign: 'center', fontSize: getF(16), color: colors.text },
  wheel: { flexDirection: 'row' },
})
