import { Component } from 'react'
import {
  ActivityIndicator,
  type GestureResponderEvent,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native'
import { loadingEnded, onTap, tapInVain } from '../../../device/system/taps'
import { colors } from '../../core/colors'
import { listen, type Subscription } from '../../core/events'
import { isIos } from '../../core/host/platform'
import { screenMetrics } from '../../core/screenMetrics'
import { Ring } from './Ring'

const { getW, getF } = screenMetrics

interface LoadingViewProps {
  loadingStyle?: StyleProp<ViewStyle>
  callback?(): void
}

/** The loading overlay of a page. It blocks touches and shows the progress of a long upload. */
export class LoadingView extends Component<LoadingViewProps, { showProgress: boolean; progressText: string }> {
  override state = { showProgress: false, progressText: '' }
  private style = this.props.loadingStyle
  private subscription?: Subscription

  override componentDidMount() {
    this.subscription = listen('refresh_upload_progress', ({ showProgress, progressText }) =>
      this.setState({ showProgress, progressText }),
    )
  }

  override componentWillUnmount() {
    this.subscription?.remove()
    loadingEnded()
  }

  private start = { pageX: 0, pageY: 0 }
  private touch = ({ nativeEvent }: GestureResponderEvent) => {
    this.start = nativeEvent
  }

  private tap = onTap(() => {
    tapInVain()
    this.props.callback?.()
  })

  /** A drag that starts and ends on the overlay arrives as a press, too. Who wants to scroll on isn't impatient. */
  private press = (event: GestureResponderEvent) => {
    const { pageX, pageY } = event.nativeEvent
    const isDrag = Math.hypot(pageX - this.start.pageX, pageY - this.start.pageY) > 10
    if (!isDrag) this.tap(event)
  }

  override render() {
    const { showProgress, progressText } = this.state
    return (
      <Pressable
        role="progressbar"
        aria-label="加载中"
        style={[styles.cover, this.style]}
        onPressIn={this.touch}
        onPress={this.press}
      >
        <View style={styles.box}>
          {isIos() ? (
            <Ring size={32} stroke={3} color={colors.faint} track="#e2e2e2" />
          ) : (
            <ActivityIndicator size="large" color={colors.faint} />
          )}
          <Text style={styles.letters}>LQ</Text>
          {showProgress && (
            <Text numberOfLines={1} ellipsizeMode="head" style={styles.progress}>
              {progressText}
            </Text>
          )}
        </View>
      </Pressable>
    )
  }
}

const styles = StyleSheet.create({
  cover: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    bottom: 0,
    zIndex: 100000,
    alignItems: 'center',
    justifyContent: 'center',
  },
  box: { width: getW(180), height: getW(100), alignItems: 'center', justifyContent: 'center' },
  letters: { position: 'absolute', fontSize: getF(12), fontWeight: 'bold', color: colors.faint },
  progress: { position: 'absolute', bottom: getW(5), fontSize: getF(11), color: colors.title },
})
