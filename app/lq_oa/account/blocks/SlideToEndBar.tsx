import { Component } from 'react'
import { Animated, Image, PanResponder, StyleSheet, View } from 'react-native'
import { useNativeDriver } from '../../../device/views/animation'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'

const { getW } = screenMetrics

const knob = getW(40)

/**
 * A button that is swiped from end to end: `<SlideToEndBar onEndReached={confirm} />`. Kept for callers outside this
 * repository; only the preview of blocks uses it. Use `this.confirm` instead.
 */
export class SlideToEndBar extends Component<{ onEndReached?(): void }> {
  private place = new Animated.Value(0)
  private track = 0
  private isDragged = false

  private slideBack = () => {
    this.isDragged = false
    Animated.timing(this.place, { toValue: 0, duration: 200, useNativeDriver }).start()
  }

  private drag = (way: number) => {
    if (!this.isDragged) return
    this.place.setValue(Math.min(Math.max(way, 0), this.track - knob))
    if (way <= this.track - 1.025 * knob) return
    this.slideBack()
    this.props.onEndReached?.()
  }

  private touches = PanResponder.create({
    onStartShouldSetPanResponder: () => true,
    onPanResponderGrant: () => {
      this.isDragged = true
    },
    onPanResponderMove: (_event, { dx }) => this.drag(dx),
    onPanResponderRelease: this.slideBack,
    onPanResponderTerminate: this.slideBack,
  })

  override render() {
    return (
      <View
        style={styles.track}
        onLayout={({ nativeEvent }) => {
          this.track = nativeEvent.layout.width
        }}
      >
        <Animated.View
          aria-label="向右滑动"
          style={[styles.knob, { transform: [{ translateX: this.place }] }]}
          {...this.touches.panHandlers}
        >
          <Image source={images.jticonright()} style={styles.arrow} resizeMode="contain" />
        </Animated.View>
      </View>
    )
  }
}

const styles = StyleSheet.create({
  track: { height: knob, borderRadius: knob / 2, backgroundColor: colors.line },
  knob: {
    width: knob,
    height: knob,
    borderRadius: knob / 2,
    backgroundColor: colors.white,
    borderWidth: 1,
    borderColor: colors.main,
    alignItems: 'center',
    justifyContent: 'center',
  },
  arrow: { width: getW(18), height: getW(18) },
})
