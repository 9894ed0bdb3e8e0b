import { Component } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { colors } from '../../core/colors'
import { isIos } from '../../core/host/platform'
import { screenMetrics } from '../../core/screenMetrics'
import { ToastDuration, type ToastView } from '../../core/toast'

const { getW, getF } = screenMetrics

/** Renders the app's toasts, one at a time. A new one takes the place of the old and gets its full time. */
export class ToastHost extends Component<object, { message: string }> implements ToastView {
  override state = { message: '' }
  private timer?: ReturnType<typeof setTimeout>

  show(message: unknown = '', _position?: string, duration: number = ToastDuration.short) {
    if (message === '' || message === null) return
    this.setState({ message: typeof message === 'string' ? message : JSON.stringify(message) })
    clearTimeout(this.timer)
    this.timer = setTimeout(() => this.remove(), duration)
  }

  remove() {
    this.setState({ message: '' })
  }

  override componentWillUnmount() {
    clearTimeout(this.timer)
  }

  override render() {
    const { message } = this.state
    if (!message) return null
    return (
      <View style={styles.place}>
        <Text role="alert" aria-live="polite" style={styles.box}>
          {message}
        </Text>
      </View>
    )
  }
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: screenMetrics.sheight / 2 - getW(60),
    // The zIndex of a layer; toasts are rendered later and so appear above it.
    zIndex: 1000,
    alignItems: 'center',
    pointerEvents: 'none',
  },
  box: {
    maxWidth: getW(300),
    padding: getW(10),
    borderRadius: getW(5),
    overflow: 'hidden',
    backgroundColor: colors.soft,
    color: colors.white,
    fontWeight: 'bold',
    fontSize: getF(isIos() ? 20 : 16),
    lineHeight: getF(28),
  },
})
