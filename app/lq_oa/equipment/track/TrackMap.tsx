import { Component, createRef } from 'react'
import { Image, type ImageProps, type ImageSourcePropType, StyleSheet, View } from 'react-native'
import { type LatLng, placeOf } from '../../../device/map/geo'
import { type Camera, type MapHandle, type MapMarker, MapView } from '../../../device/map/MapView'
import { ProgressBar } from '../../components/ProgressBar'
import { Tap } from '../../components/Tap'
import { UserAvatar } from '../../components/UserAvatar'
import { callOnceInInterval } from '../../core/callOnceInInterval'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { settings } from '../../core/settings'
import { MapNote } from '../map/MapNote'
import type { DayTrack, DeviceRecord, TrackPoint } from '../records'
import { type TrackLines, trackLines } from './trackLines'

const { getW } = screenMetrics

const PlayStatus = { idle: 0, playing: 1, paused: 2 } as const
const zooms = { start: 15, track: 17, playback: 19 }
const stepMs = 500

interface Props {
  /** Its holder's avatar moves along the track. */
  device?: DeviceRecord
  hasPlayBar: boolean
}

interface State {
  stopPoints: LatLng[]
  /** Undefined until a track has loaded. */
  track?: TrackLines
  playStatus: number
  /** How many points have been played. */
  index: number
}

const idle = { playStatus: PlayStatus.idle, index: 0 }

const placesOf = (points?: TrackPoint[] | null) => (points ?? []).flatMap(point => placeOf(point) ?? [])

const stopMarker = (key: string, place: LatLng, icon: ImageSourcePropType): MapMarker => ({
  ...place,
  key,
  view: redraw => (
    <Image source={icon} aria-label={key} style={styles.stop} resizeMode="contain" fadeDuration={0} onLoad={redraw} />
  ),
})

/** A day's track with its playback, which re-renders nothing of the page around it. */
export class TrackMap extends Component<Props, State> {
  override state: State = { ...idle, stopPoints: [] }
  private map = createRef<MapHandle>()
  private zoom = zooms.start
  /** Off while the camera moves during a playback, so that a step doesn't fight the user's gesture. */
  private isFollowing = true
  private timer?: ReturnType<typeof setInterval>

  override componentWillUnmount() {
    this.cleanInterval()
  }

  /** Replaces the track on the map; without a `day` the map is cleared. */
  show(day?: DayTrack) {
    this.cleanInterval()
    const stopPoints = placesOf(day?.stopPoints)
    this.setState({ ...idle, stopPoints, track: day && trackLines(placesOf(day.tracks)) })
    if (!stopPoints.length) return
    this.zoom = zooms.track
    this.carePosition(stopPoints[0])
  }

  /** Pauses a running playback and ends a paused one. */
  stopAnimation() {
    if (this.state.playStatus === PlayStatus.playing) this.pause()
    else this.setState(idle)
  }

  private dealPointline = () => {
    if (this.state.playStatus === PlayStatus.playing) return this.pause()
    this.zoom = zooms.playback
    this.setState({ playStatus: PlayStatus.playing })
    this.startAnimation()
  }

  private pause() {
    this.cleanInterval()
    this.setState({ playStatus: PlayStatus.paused })
  }

  private startAnimation() {
    this.cleanInterval()
    this.timer = setInterval(() => this.step(), stepMs)
  }

  private cleanInterval() {
    clearInterval(this.timer)
  }

  private step() {
    const { track, index } = this.state
    const points = track?.points ?? []
    if (index < points.length) {
      this.setState({ index: index + 1 })
      return this.carePosition(points[index])
    }
    this.cleanInterval()
    this.zoom = zooms.track
    this.carePosition(points[0])
    this.setState(idle)
  }

  private carePosition(place?: LatLng) {
    if (place && this.isFollowing) this.map.current?.moveCamera(place, this.zoom, 300)
  }

  private cameraMoved = ({ zoom }: Camera) => {
    this.zoom = zoom
    if (this.state.playStatus === PlayStatus.playing) this.isFollowing = false
  }

  private cameraRested = ({ zoom }: Camera) => {
    this.zoom = zoom
    this.isFollowing = true
  }

  private markers(): MapMarker[] {
    const { stopPoints, track, index } = this.state
    const [start, ...others] = stopPoints
    const end = others.at(-1)
    const stops = [
      start && stopMarker('起点', start, images.zbqd()),
      end && stopMarker('终点', end, images.zbzd()),
    ].filter(marker => !!marker)
    const place = track?.points[index - 1]
    if (!place) return stops
    const { userName, headLoGo } = this.props.device ?? {}
    const placeholder = images.dtrtxz() as ImageProps['defaultSource']
    const avatar = { userName, headLoGo, defaultSource: placeholder, size: 32 }
    const view: MapMarker['view'] = redraw => <UserAvatar {...avatar} onPhoto={redraw} />
    return [...stops, { ...place, key: 'holder', look: [userName, headLoGo].join(), view }]
  }

  override render() {
    const { track, playStatus, index } = this.state
    return (
      <View style={styles.all}>
        <MapView
          ref={this.map}
          settings={settings.map}
          lines={playStatus === PlayStatus.idle ? track?.whole : track?.played(index)}
          markers={this.markers()}
          onCameraMove={this.cameraMoved}
          onCameraIdle={this.cameraRested}
        />
        {this.props.hasPlayBar && track && (
          <View style={styles.top}>
            {track.points.length ? this.playView(track.points.length) : <MapNote text="当天暂无轨迹" />}
          </View>
        )}
      </View>
    )
  }

  private playView(length: number) {
    const isPlaying = this.state.playStatus === PlayStatus.playing
    return (
      <View style={styles.bar}>
        <Tap
          label={isPlaying ? '暂停' : '播放'}
          style={styles.play}
          onPress={() => callOnceInInterval(this.dealPointline, 1500)}
        >
          <Image source={isPlaying ? images.ztangjdw() : images.bfangjdw()} style={styles.playIcon} />
        </Tap>
        <ProgressBar label="播放进度" value={this.state.index} max={length} color={colors.main} style={styles.all} />
      </View>
    )
  }
}

const styles = StyleSheet.create({
  all: { flex: 1 },
  stop: { width: getW(28), height: getW(36) },
  top: { position: 'absolute', top: getW(12), left: getW(12), right: getW(12), pointerEvents: 'box-none' },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: getW(16),
    borderRadius: getW(22),
    backgroundColor: colors.white,
  },
  play: { width: getW(48), height: getW(44), alignItems: 'center', justifyContent: 'center' },
  playIcon: { width: getW(30), height: getW(30) },
})
