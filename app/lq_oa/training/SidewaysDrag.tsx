import { type ReactNode, useRef } from 'react'
import { type GestureResponderEvent, type StyleProp, View, type ViewStyle } from 'react-native'

interface SidewaysDragProps {
  /** How far a finger moves before it is a drag. Until then the children get the touch. */
  threshold: number
  style?: StyleProp<ViewStyle>
  testID?: string
  /** Distances are from where the finger touched, positive to the right. */
  onDrag(distance: number): void
  /** The distance is 0 when the system took the touch away. */
  onRelease(distance: number): void
  children?: ReactNode
}

/** An area that reports horizontal drags, and leaves taps and vertical scrolling to others. */
export function SidewaysDrag({ threshold, style, testID, onDrag, onRelease, children }: SidewaysDragProps) {
  const start = useRef({ x: 0, y: 0 })
  const distanceOf = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.pageX - start.current.x
  return (
    <View
      style={style}
      testID={testID}
      onStartShouldSetResponderCapture={({ nativeEvent }) => {
        start.current = { x: nativeEvent.pageX, y: nativeEvent.pageY }
        return false
      }}
      onMoveShouldSetResponderCapture={event =>
        Math.abs(distanceOf(event)) > Math.max(threshold, Math.abs(event.nativeEvent.pageY - start.current.y))
      }
      // "True" keeps the touch: otherwise Android hands it to a page that scrolls up and down as soon as the finger strays.
      onResponderGrant={() => true}
      onResponderMove={event => onDrag(distanceOf(event))}
      onResponderTerminationRequest={() => false}
      onResponderRelease={event => onRelease(distanceOf(event))}
      onResponderTerminate={() => onRelease(0)}
    >
      {children}
    </View>
  )
}
