import { NavigationContext } from '@react-navigation/native'
import { Component, type ContextType, type ReactNode } from 'react'
import { Animated, Keyboard, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { onBackButton } from '../../../device/system/backButton'
import { ignoreTaps, onTap } from '../../../device/system/taps'
import { useNativeDriver } from '../../../device/views/animation'
import { colors } from '../../core/colors'
import { screenMetrics } from '../../core/screenMetrics'
import { renderAbove } from './LayerHost'

type Edge = 'centre' | 'bottom' | 'top' | 'right' | 'left'

interface LayerProps {
  edge: Edge
  /** How dark the backdrop gets, 0 to 1. */
  dim: number
  /** The duration of the slide-in in milliseconds; without it the layer appears at once. */
  ms?: number
  /** How far the content slides; the height of the screen by default. */
  size?: number
  /** Rendered above the whole app instead of above its page, and hidden while another screen is open. */
  modal?: boolean
  /** Slides out again before `onAway` or `onBack` is called. */
  slideOut?: boolean
  /** The control that opened it stays in view, and a quick second tap there closes it again. */
  hasOpener?: boolean
  /** A tap beside the content; without it such taps do nothing. */
  onAway?(): void
  /** The phone's back button; without it the press does nothing. */
  onBack?(): void
  /** For a backdrop and a content that don't fill the screen from edge to edge. */
  dimStyle?: StyleProp<ViewStyle>
  contentStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

let count = 0

/**
 * A dimmed backdrop with something that slides in from an edge or stands in the middle:
 * `<Layer edge="bottom" dim={0.2} ms={200} onAway={close}>...</Layer>`. The owner unmounts it.
 */
export class Layer extends Component<LayerProps> {
  static override contextType = NavigationContext
  declare context: ContextType<typeof NavigationContext>

  private id = ++count
  private shown = new Animated.Value(this.props.ms ? 0 : 1)
  private stop: (() => void)[] = []
  private isLeaving = false

  override componentDidMount() {
    // An open keyboard would cover what comes from below, and the buttons of a dialog.
    Keyboard.dismiss()
    if (!this.props.hasOpener) ignoreTaps()
    const stopBack = onBackButton(() => {
      // The press is meant for the screen above.
      if (this.isCovered()) return false
      this.goBack()
      return true
    })
    const turns = (['blur', 'focus'] as const).map(turn => this.context?.addListener(turn, this.renderAbove))
    this.stop = [stopBack, ...turns.filter(stop => !!stop)]
    this.slide(1)
    this.renderAbove()
  }

  override componentDidUpdate() {
    this.renderAbove()
  }

  override componentWillUnmount() {
    for (const stop of this.stop) stop()
    if (this.props.modal) renderAbove(this.id, null)
    ignoreTaps()
  }

  /** Another screen lies above this one's page, opened by a push notice perhaps. */
  private isCovered = () => this.context?.isFocused() === false

  private goBack = () => this.props.onBack && this.slideAway(this.props.onBack)

  /** For buttons inside: the content slides out, then `next` runs. */
  slideAway(next: () => void) {
    if (!this.props.slideOut) return next()
    if (this.isLeaving) return
    this.isLeaving = true
    ignoreTaps()
    this.slide(0, next)
  }

  private slide(to: 0 | 1, then?: () => void) {
    const { ms } = this.props
    if (ms) Animated.timing(this.shown, { toValue: to, duration: ms, useNativeDriver }).start(then)
    else then?.()
  }

  /** The content gets the navigation context of its own screen. */
  private renderAbove = () => {
    if (this.props.modal)
      renderAbove(
        this.id,
        () => <NavigationContext value={this.context}>{this.renderLayer(this.isCovered())}</NavigationContext>,
        this.isCovered(),
      )
  }

  private renderLayer(isHidden = false) {
    const { edge, dim, onAway, dimStyle, contentStyle, children } = this.props
    return (
      <View
        // Renders the layer in the same update as its owner. Otherwise each key would first reset an input to its old text.
        {...(this.props.modal && { onChangeCapture: this.renderAbove })}
        accessibilityViewIsModal
        onAccessibilityEscape={this.goBack}
        style={[StyleSheet.absoluteFill, styles.layer, places[edge], isHidden && { display: 'none' }]}
      >
        <Animated.View
          style={[StyleSheet.absoluteFill, styles.backdrop, dimStyle, { opacity: Animated.multiply(this.shown, dim) }]}
        />
        <Pressable
          style={StyleSheet.absoluteFill}
          tabIndex={-1}
          aria-hidden
          onPress={onAway && onTap(() => this.slideAway(onAway))}
        />
        <Animated.View role="dialog" aria-modal style={[{ transform: this.path() }, sides[edge], contentStyle]}>
          {children}
        </Animated.View>
      </View>
    )
  }

  private path() {
    const { edge, ms, size = screenMetrics.sheight } = this.props
    if (edge === 'centre' || !ms) return []
    const from = edge === 'bottom' || edge === 'right' ? size : -size
    const way = this.shown.interpolate({ inputRange: [0, 1], outputRange: [from, 0] })
    return [edge === 'left' || edge === 'right' ? { translateX: way } : { translateY: way }]
  }

  override render() {
    return this.props.modal ? null : this.renderLayer()
  }
}

const places: Record<Edge, ViewStyle> = {
  centre: { justifyContent: 'center', alignItems: 'center' },
  bottom: { justifyContent: 'flex-end' },
  top: { justifyContent: 'flex-start' },
  right: { flexDirection: 'row', justifyContent: 'flex-end' },
  left: { flexDirection: 'row', justifyContent: 'flex-start' },
}

/** Side panels are as high as the screen. Sheets are at most as high, if their content can shrink. */
const sides: Record<Edge, ViewStyle> = {
  centre: {},
  bottom: { maxHeight: '100%' },
  top: { maxHeight: '100%' },
  right: { height: '100%' },
  left: { height: '100%' },
}

const styles = StyleSheet.create({
  layer: { zIndex: 1000, overflow: 'hidden' },
  backdrop: { backgroundColor: colors.black },
})
