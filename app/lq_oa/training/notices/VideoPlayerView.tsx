import { Component, createRef } from 'react'
import { ActivityIndicator, Image, StyleSheet, Text, View } from 'react-native'
import { Player, type PlayerHandle } from '../../../device/media/Player'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { SidewaysDrag } from '../SidewaysDrag'
import { dragSeconds, dragThreshold, rates } from './playback'
import { VideoControls } from './VideoControls'

const { getW, getF } = screenMetrics

interface VideoPlayerViewProps {
  /** The video's address, with the login in its query. */
  item: string
  /** Fills its place, whichever way the screen is turned. */
  fullscreen?: boolean
  /** Where to start, in seconds. */
  value?: number
  onLoad?(): void
  onError?(): void
  onEnd?(): void
  /** The user wants to enter full screen at this position, or to leave it. */
  onToggleFullScreen(position: number): void
}

interface State {
  isLoading: boolean
  isPaused: boolean
  position: number
  duration: number
  rateIndex: number
  hasControls: boolean
  /** The player's key: after a failure, such as a lost connection, only a new one plays on. */
  attempt: number
  /** While a finger drags across the video: where it began, and how many seconds it is from there. */
  drag?: { from: number; offset: number }
}

/** A video that starts by itself, with controls that hide while it plays. */
export class VideoPlayerView extends Component<VideoPlayerViewProps, State> {
  override state: State = {
    isLoading: true,
    isPaused: false,
    position: this.props.value ?? 0,
    duration: 0,
    rateIndex: 0,
    hasControls: true,
    attempt: 0,
  }
  private player = createRef<PlayerHandle>()
  /** Where the next player to load begins. An iPhone can report progress before that. */
  private startAt = this.props.value ?? 0
  private hasFailed = false
  private hideTimer?: ReturnType<typeof setTimeout>

  override componentWillUnmount() {
    this.keepControls()
  }

  pausedPlayVideo() {
    this.setState({ isPaused: true }, this.showControls)
  }

  private keepControls = () => clearTimeout(this.hideTimer)

  private showControls = () => {
    this.keepControls()
    this.setState({ hasControls: true })
    if (!this.state.isPaused) this.hideTimer = setTimeout(() => this.setState({ hasControls: false }), 5000)
  }

  private seek = (seconds: number) => {
    const position = Math.max(0, Math.min(seconds, this.state.duration || seconds))
    this.player.current?.seek(position)
    this.setState({ position }, this.showControls)
  }

  private loaded = ({ duration }: { duration: number }) => {
    this.props.onLoad?.()
    if (this.startAt > 0) this.player.current?.seek(this.startAt)
    this.setState({ isLoading: false, duration }, this.showControls)
  }

  private failed = () => {
    this.hasFailed = true
    this.props.onError?.()
  }

  private togglePause = () => {
    const { isPaused, isLoading, position, attempt } = this.state
    const isRetry = isPaused && this.hasFailed
    if (isRetry) {
      this.hasFailed = false
      this.startAt = position
    }
    this.setState(
      { isPaused: !isPaused, isLoading: isRetry || isLoading, attempt: isRetry ? attempt + 1 : attempt },
      this.showControls,
    )
  }

  private ended = () => {
    this.setState({ isPaused: true, isLoading: false }, () => this.seek(0))
    this.props.onEnd?.()
  }

  /** From where the drag began: each seek moves the position, so offsets added to that would pile up. */
  private dragged = (distance: number) => {
    const from = this.state.drag?.from ?? this.state.position
    const offset = dragSeconds(distance)
    this.setState({ drag: { from, offset } })
    this.seek(from + offset)
  }

  override render() {
    const { item, fullscreen, onToggleFullScreen } = this.props
    const { isLoading, isPaused, position, duration, rateIndex, hasControls, attempt, drag } = this.state
    const touched = () => {
      this.showControls()
      return false
    }
    return (
      <View style={fullscreen ? styles.full : styles.inline}>
        <Player
          key={attempt}
          ref={this.player}
          uri={item}
          paused={isPaused}
          rate={rates[rateIndex]}
          style={StyleSheet.absoluteFill}
          onLoad={this.loaded}
          onBuffer={isLoading => this.setState({ isLoading })}
          onProgress={report => this.setState({ position: report.currentTime, duration: report.seekableDuration })}
          onPause={() => this.pausedPlayVideo()}
          onEnd={this.ended}
          onError={this.failed}
        />
        <View style={styles.cover} onStartShouldSetResponderCapture={touched}>
          {isLoading && !drag && (
            <>
              <ActivityIndicator color={colors.white} />
              <Text style={styles.loading}>拼命加载中...</Text>
            </>
          )}
          {drag && (
            <View style={styles.dragBox}>
              <Image source={images.icon_video_pause()} style={styles.dragIcon} />
              <Text style={styles.dragText}>{`${drag.offset > 0 ? '+' : ''}${drag.offset}s`}</Text>
            </View>
          )}
          <SidewaysDrag
            testID="video"
            threshold={dragThreshold}
            style={styles.dragArea}
            onDrag={this.dragged}
            onRelease={() => this.setState({ drag: undefined })}
          />
        </View>
        {hasControls && (
          <VideoControls
            fullscreen={fullscreen}
            isPaused={isPaused}
            position={position}
            duration={duration}
            rate={rates[rateIndex]}
            onTogglePause={this.togglePause}
            onSeekStart={this.keepControls}
            onSeek={this.seek}
            onNextRate={() => this.setState({ rateIndex: (rateIndex + 1) % rates.length }, this.showControls)}
            onToggleFullScreen={() => onToggleFullScreen(position)}
          />
        )}
      </View>
    )
  }
}

const middle = { alignItems: 'center', justifyContent: 'center', gap: getW(8) } as const
const styles = StyleSheet.create({
  inline: { height: getW(210), marginHorizontal: getW(4), backgroundColor: colors.black },
  full: { flex: 1, backgroundColor: colors.black },
  cover: { ...middle, flex: 1 },
  loading: { fontSize: getF(13), color: colors.white },
  // Clear of the controls, so that they stay easy to hit.
  dragArea: { position: 'absolute', top: 35, left: 40, right: 40, bottom: 60 },
  dragBox: { ...middle, width: getW(100), height: getW(100), borderRadius: getW(8), backgroundColor: colors.white },
  dragIcon: { width: getW(28), height: getW(28), tintColor: colors.text },
  dragText: { fontSize: getF(16), color: colors.text },
})
