/*
 * Wraps a scrolling view and asks for a refresh when it is pulled or wheeled beyond its top. Touch
 * and mouse share one path: `down` notes where the pull begins, `move` turns the distance into the
 * height of the spinner's space, and `up` decides and resets. The wheel has no release, so it adds
 * up its turns and fires at a threshold.
 */
import { type ReactNode, type SyntheticEvent, useRef, useState, type WheelEvent } from 'react'
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import type { PullDownProps } from './PullDown'

/** How far a finger or a mouse pulls until the list refreshes. */
const enough = 70

interface Wrapped extends PullDownProps {
  /** The toolkit hands over the scrolling view and its style. */
  children?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** The toolkit has no pull-down in a browser. Here a finger, a mouse and a wheel do it. */
export function PullDown({ refreshing, onRefresh, children, style }: Wrapped) {
  const [pulled, setPulled] = useState(0)
  // Kept in a ref because changing it needs no render. NaN means that no pull is under way: every
  // comparison with it is false, so `move` then does nothing.
  const pull = useRef({ from: Number.NaN, wheeled: 0 }).current

  const isAtTop = (target: EventTarget, within: EventTarget) => {
    // Checks each element from the one touched up to the wrapper, so a scrolled list nested inside
    // also blocks the pull.
    for (let up = target as HTMLElement | null; up && up !== within; up = up.parentElement)
      if (up.scrollTop > 0) return false
    return true
  }
  const down = ({ target, currentTarget }: SyntheticEvent, y: number) => {
    pull.from = !refreshing && isAtTop(target, currentTarget) ? y : Number.NaN
  }
  const move = ({ target, currentTarget }: SyntheticEvent, y: number) => {
    const way = y - pull.from
    // The first 10 pixels are ignored, so a click isn't taken for a pull. The space grows at half
    // the distance: 100 pixels open 50, and from 140 on it stays at 70.
    if (way > 10 && isAtTop(target, currentTarget)) setPulled(Math.min(way / 2, enough))
  }
  const up = () => {
    // Half of `enough` is 35, which a pull of 70 pixels reaches. Leaving with the mouse ends a
    // pull like a release.
    if (pulled >= enough / 2 && !refreshing) onRefresh()
    pull.from = Number.NaN
    if (pulled) setPulled(0)
  }
  const wheel = ({ deltaY, target, currentTarget }: WheelEvent) => {
    // Turning up gives a negative `deltaY`, so subtracting it adds: three turns of -100 reach 300.
    // Turning down, or a view that isn't at its top, starts again from 0.
    pull.wheeled = deltaY < 0 && isAtTop(target, currentTarget) ? pull.wheeled - deltaY : 0
    if (pull.wheeled < 300 || refreshing) return
    pull.wheeled = 0
    onRefresh()
  }
  const space = refreshing ? 44 : pulled

  return (
    <div
      onTouchStart={event => down(event, event.touches[0].clientY)}
      onTouchMove={event => move(event, event.touches[0].clientY)}
      onTouchEnd={up}
      onMouseDown={event => down(event, event.clientY)}
      onMouseMove={event => event.buttons && move(event, event.clientY)}
      onMouseUp={up}
      onMouseLeave={up}
      onWheel={wheel}
      style={{ display: 'flex', flexDirection: 'column', flex: 1, minHeight: 0, overscrollBehavior: 'contain' }}
    >
      {space > 0 && (
        <View style={[styles.space, { height: space }]}>
          <ActivityIndicator color="#888888" />
        </View>
      )}
      <View style={[styles.list, style]}>{children}</View>
    </div>
  )
}

const styles = StyleSheet.create({
  space: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  list: { flex: 1 },
})
