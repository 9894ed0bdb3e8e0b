import { Component, createRef, type ReactNode } from 'react'
import { type NativeTouchEvent, PanResponder, StyleSheet, View, type ViewInstance } from 'react-native'
import { onWheelTurn } from '../../../device/views/wheelTurns'

interface Place {
  scale: number
  x: number
  y: number
}

const between = (low: number, value: number, high: number) => Math.min(high, Math.max(low, value))

/**
 * The new position after a pinch around `focus` that scales by `factor` and moves by `by`. The point under the fingers
 * stays under them, the scale stays between 1 and 4, and the content covers the view. Coordinates start at the centre.
 */
function zoomed({ scale, x, y }: Place, factor: number, focus: number[], by: number[], size: number[]): Place {
  const next = between(1, scale * factor, 4)
  const along = (i: number, was: number) => {
    const room = ((next - 1) * size[i]) / 2
    return between(-room, focus[i] + by[i] - (next / scale) * (focus[i] - was), room)
  }
  return { scale: next, x: along(0, x), y: along(1, y) }
}

/** Enlarges what lies in it by pinch or wheel, and moves it by one finger: `<Zoom><Image .../></Zoom>`. */
export class Zoom extends Component<{ children: ReactNode }, Place> {
  override state = { scale: 1, x: 0, y: 0 }
  private view = createRef<ViewInstance>()
  private size = [0, 0]
  private fingers?: { count: number; middle: number[]; spread: number }
  private stopWheel?: () => void

  override componentDidMount() {
    this.stopWheel = onWheelTurn(this.view.current, (factor, x, y) => this.zoom(factor, [x, y], [0, 0]))
  }

  override componentWillUnmount() {
    this.stopWheel?.()
  }

  private zoom(factor: number, [x, y]: number[], by: number[]) {
    const [width, height] = this.size
    this.setState(place => zoomed(place, factor, [x - width / 2, y - height / 2], by, this.size))
  }

  private move([a, b = a]: readonly NativeTouchEvent[], count: number) {
    const middle = [(a.locationX + b.locationX) / 2, (a.locationY + b.locationY) / 2]
    const spread = Math.hypot(a.locationX - b.locationX, a.locationY - b.locationY)
    const before = this.fingers
    this.fingers = { count, middle, spread }
    // Another finger has touched or left the screen: the middle of the fingers has jumped.
    if (before?.count !== count) return
    const factor = before.spread ? spread / before.spread : 1
    this.zoom(factor, before.middle, [middle[0] - before.middle[0], middle[1] - before.middle[1]])
  }

  private panResponder = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onPanResponderGrant: () => {
      this.fingers = undefined
    },
    onPanResponderMove: ({ nativeEvent: { touches } }) => touches.length && this.move(touches, touches.length),
  })

  override render() {
    const { scale, x, y } = this.state
    return (
      <View
        ref={this.view}
        style={styles.window}
        onLayout={({ nativeEvent: { layout } }) => {
          this.size = [layout.width, layout.height]
        }}
        {...this.panResponder.panHandlers}
      >
        {/* Touch positions are relative to the touched view, so no child may be touched. */}
        <View style={[styles.content, { transform: [{ translateX: x }, { translateY: y }, { scale }] }]}>
          {this.props.children}
        </View>
      </View>
    )
  }
}

const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden' },
  content: { flex: 1, pointerEvents: 'none' },
})
