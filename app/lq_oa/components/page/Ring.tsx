import { Component } from 'react'
import { Animated, Easing, View } from 'react-native'
import { useNativeDriver } from '../../../device/views/animation'

interface RingProps {
  size: number
  stroke: number
  color: string
  track: string
}

/** A ring that fills within a second and starts again, over and over: `<Ring size={32} stroke={3} color="#999" track="#eee" />`. */
export class Ring extends Component<RingProps> {
  private turn = new Animated.Value(0)
  private filling = Animated.loop(
    Animated.timing(this.turn, { toValue: 1, duration: 1000, easing: Easing.linear, useNativeDriver }),
  )

  override componentDidMount() {
    this.filling.start()
  }

  override componentWillUnmount() {
    this.filling.stop()
  }

  /** Each half shows through its own window: first the right one turns in, then the left one. */
  private half(side: 'left' | 'right') {
    const { size, stroke, color } = this.props
    const isRight = side === 'right'
    const rotate = this.turn.interpolate({
      inputRange: [0, 0.5, 1],
      outputRange: isRight ? ['-180deg', '0deg', '0deg'] : ['-180deg', '-180deg', '0deg'],
    })
    return (
      <View style={{ position: 'absolute', [side]: 0, width: size / 2, height: size, overflow: 'hidden' }}>
        <Animated.View style={{ position: 'absolute', [side]: 0, width: size, height: size, transform: [{ rotate }] }}>
          <View style={{ position: 'absolute', [side]: 0, width: size / 2, height: size, overflow: 'hidden' }}>
            <View
              style={{
                position: 'absolute',
                [side]: 0,
                width: size,
                height: size,
                borderRadius: size / 2,
                borderWidth: stroke,
                borderColor: color,
              }}
            />
          </View>
        </Animated.View>
      </View>
    )
  }

  override render() {
    const { size, stroke, track } = this.props
    return (
      <View style={{ width: size, height: size }}>
        <View style={{ width: size, height: size, borderRadius: size / 2, borderWidth: stroke, borderColor: track }} />
        {this.half('right')}
        {this.half('left')}
      </View>
    )
  }
}
