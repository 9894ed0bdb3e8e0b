import { Component } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { EventName, listen, type Subscription } from '../../core/events'
import type { WheelQuestion, WheelView } from '../../core/host/wheel'
import { screenMetrics } from '../../core/screenMetrics'
import { Layer } from '../dialogs/Layer'
import { Tap } from '../Tap'
import { Wheel } from './Wheel'

const { getW, getF, addIpxBottomHeight } = screenMetrics

/** Draws the app's one wheel above all pages while a screen asks through it. */
export class WheelHost extends Component<object, { question?: WheelQuestion; row: number }> implements WheelView {
  override state = { question: undefined as WheelQuestion | undefined, row: 0 }

  private listening?: Subscription

  override componentDidMount() {
    // A push notice can bring up another screen, which must not lie behind the question of this one.
    this.listening = listen(EventName.currentRouteName, this.cancel)
  }

  override componentWillUnmount() {
    this.listening?.remove()
  }

  open(question: WheelQuestion) {
    this.setState({ question, row: question.chosen })
  }

  close() {
    if (this.state.question) this.setState({ question: undefined })
  }

  private cancel = () => {
    const { question } = this.state
    this.close()
    question?.onCancel()
  }

  override render() {
    const { question, row } = this.state
    if (!question) return null
    const done = () => {
      this.close()
      question.onDone(row)
    }
    return (
      <Layer edge="bottom" dim={0.5} onAway={this.cancel} onBack={this.cancel}>
        <View style={styles.sheet}>
          <View style={styles.head}>
            <Tap style={styles.button} onPress={this.cancel}>
              <Text style={styles.cancel}>取消</Text>
            </Tap>
            <Text numberOfLines={1} style={styles.title}>
              {question.title}
            </Text>
            <Tap style={styles.button} onPress={done}>
              <Text style={styles.done}>确定</Text>
            </Tap>
          </View>
          <View style={styles.wheel}>
            <Wheel rows={question.rows} chosen={row} onTurn={next => this.setState({ row: next })} />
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
