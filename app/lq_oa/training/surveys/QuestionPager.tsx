import { Component, type ReactNode } from 'react'
import { Animated, Keyboard, StyleSheet, View } from 'react-native'
import { useNativeDriver } from '../../../device/views/animation'
import { screenMetrics } from '../../core/screenMetrics'
import { SidewaysDrag } from '../SidewaysDrag'

interface QuestionPagerProps {
  count: number
  renderPage(index: number): ReactNode
  /** A drag wanted to go beyond the last page, or before the first. */
  onPastEnd(): void
  onPastStart(): void
}

/** A finger trembles this much during a tap. */
const tapSlop = 8

/** Pages side by side; any drag turns exactly one. Only the current page and its neighbours are mounted. */
export class QuestionPager extends Component<QuestionPagerProps, { index: number; width: number }> {
  override state = { index: 0, width: screenMetrics.swidth }
  private offset = new Animated.Value(0)

  private isMove = (index: number, forward: boolean) => (forward ? index < this.props.count - 1 : index > 0)

  private follow = (distance: number) => {
    const { index, width } = this.state
    this.offset.setValue((this.isMove(index, distance < 0) ? distance : 0) - index * width)
  }

  private release = (distance: number) => {
    const { onPastEnd, onPastStart } = this.props
    const forward = distance < 0
    const canMove = distance !== 0 && this.isMove(this.state.index, forward)
    const index = this.state.index + (!canMove ? 0 : forward ? 1 : -1)
    Animated.timing(this.offset, { toValue: -index * this.state.width, duration: 200, useNativeDriver }).start()
    this.setState({ index })
    // Otherwise the user would go on typing into the previous question.
    if (canMove) Keyboard.dismiss()
    else if (forward) onPastEnd()
    else if (distance > 0) onPastStart()
  }

  private resize(width: number) {
    if (!width || width === this.state.width) return
    this.offset.setValue(-this.state.index * width)
    this.setState({ width })
  }

  override render() {
    const { count, renderPage } = this.props
    const { index, width } = this.state
    const mounted = [index - 1, index, index + 1].filter(i => i >= 0 && i < count)
    return (
      <View style={styles.window} onLayout={({ nativeEvent }) => this.resize(nativeEvent.layout.width)}>
        <SidewaysDrag
          testID="questions"
          threshold={tapSlop}
          style={styles.fill}
          onDrag={this.follow}
          onRelease={this.release}
        >
          <Animated.View style={[styles.fill, { width: width * count, transform: [{ translateX: this.offset }] }]}>
            {mounted.map(i => (
              <View key={i} aria-hidden={i !== index} style={[styles.page, { left: i * width, width }]}>
                {renderPage(i)}
              </View>
            ))}
          </Animated.View>
        </SidewaysDrag>
      </View>
    )
  }
}

const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden' },
  fill: { flex: 1 },
  page: { position: 'absolute', top: 0, bottom: 0 },
})
