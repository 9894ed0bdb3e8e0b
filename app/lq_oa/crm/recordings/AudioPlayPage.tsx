import { createRef } from 'react'
import { Image, type ImageSourcePropType, ScrollView, StyleSheet, Text, View } from 'react-native'
import { Player, type PlayerHandle } from '../../../device/media/Player'
import { systemAlert } from '../../../device/system/alert'
import { Slider } from '../../../device/views/Slider'
import { BasePage } from '../../components/page/BasePage'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { GlobalCache } from '../../core/globalCache'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { getAudioTimeString } from './texts'

const { getW, getF } = screenMetrics

interface State {
  playState: 'playing' | 'paused'
  playSeconds: number
  duration: number
  /** The player's key: after a failure the next one mounts a new player. */
  attempt: number
}

const jump = 15

/** Plays one recording as soon as it has loaded. The sound ends with the screen, which unmounts the player. */
export default class AudioPlayPage extends BasePage<'AudioPlayPage', State> {
  override state: State = { playState: 'paused', playSeconds: 0, duration: 0, attempt: 0 }
  private player = createRef<PlayerHandle>()
  private hasFailed = false
  private sliderEditing = false

  override componentDidMount() {
    super.componentDidMount()
    if (!this.params.filepath) this.fail()
  }

  override paramsChanged() {
    this.loadAnew()
  }

  private loadAnew() {
    this.hasFailed = false
    this.setState(({ attempt }) => ({ playState: 'paused', playSeconds: 0, duration: 0, attempt: attempt + 1 }))
    if (!this.params.filepath) this.fail()
  }

  private play = () => (this.hasFailed ? this.loadAnew() : this.setState({ playState: 'playing' }))
  private pause = () => this.setState({ playState: 'paused' })

  private seek = (seconds: number) => {
    const playSeconds = Math.min(Math.max(seconds, 0), this.state.duration)
    this.player.current?.seek(playSeconds)
    this.setState({ playSeconds })
  }

  private jumpSeconds(seconds: number) {
    this.seek(this.state.playSeconds + seconds)
  }

  private follow = ({ currentTime }: { currentTime: number }) => {
    if (this.state.playState === 'playing' && !this.sliderEditing) this.setState({ playSeconds: currentTime })
  }

  private playComplete = () => {
    this.pause()
    this.seek(0)
  }

  private fail = () => {
    if (this.hasFailed) return
    this.hasFailed = true
    this.setState({ playState: 'paused', playSeconds: 0 })
    systemAlert('提示', '音频播放异常', [{ text: '确定' }])
  }

  override renderHeader() {
    return this.bar('播放音频', { viewStyle: styles.black })
  }

  override renderContent() {
    const { title, filepath, fileSize } = this.params
    const { playState, attempt } = this.state
    const isPlaying = playState === 'playing'
    return (
      <ScrollView style={styles.black} contentContainerStyle={styles.page} alwaysBounceVertical={false}>
        {!!filepath && (
          <Player
            key={attempt}
            ref={this.player}
            uri={filepath}
            paused={!isPlaying}
            progressInterval={100}
            onLoad={({ duration }) => this.setState({ duration: Math.max(duration || 0, 0), playState: 'playing' })}
            onProgress={this.follow}
            onPause={this.pause}
            onEnd={this.playComplete}
            onError={this.fail}
          />
        )}
        <View style={styles.card}>
          <Image source={images.yyfh()} style={styles.cover} />
          <View style={styles.buttons}>
            {this.renderJump(`后退${jump}秒`, images.ui_playjumpleft(), -jump)}
            <Tap label={isPlaying ? '暂停' : '播放'} onPress={isPlaying ? this.pause : this.play}>
              <Image source={isPlaying ? images.ui_pause() : images.ui_play()} style={styles.button} />
            </Tap>
            {this.renderJump(`前进${jump}秒`, images.ui_playjumpright(), jump)}
          </View>
        </View>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.small}>{fileSize}</Text>
        {this.renderPosition()}
      </ScrollView>
    )
  }

  private renderJump(label: string, image: ImageSourcePropType, seconds: number) {
    return (
      <Tap label={label} style={styles.button} onPress={() => this.jumpSeconds(seconds)}>
        <Image source={image} style={styles.jumpImage} />
        <Text style={styles.jumpText}>{jump}</Text>
      </Tap>
    )
  }

  private renderPosition() {
    const { playSeconds, duration } = this.state
    const setEditing = (isEditing: boolean) => () => {
      this.sliderEditing = isEditing
    }
    return (
      <View style={styles.position}>
        <Text style={styles.small}>{getAudioTimeString(playSeconds)}</Text>
        <Slider
          label="播放进度"
          value={playSeconds}
          max={duration}
          color={GlobalCache.baseColor}
          trackColor="gray"
          thumbColor={colors.white}
          style={styles.slider}
          onStart={setEditing(true)}
          onChange={this.seek}
          onComplete={setEditing(false)}
        />
        <Text style={styles.small}>{getAudioTimeString(duration)}</Text>
      </View>
    )
  }
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const
const styles = StyleSheet.create({
  black: { backgroundColor: colors.black },
  page: { alignItems: 'center', padding: getW(20) },
  card: { ...centred, alignSelf: 'stretch', height: getW(300), borderRadius: getW(12), backgroundColor: '#1C1C1E' },
  cover: { width: getW(150), height: getW(150) },
  buttons: { ...centred, flexDirection: 'row', gap: getW(30), marginTop: getW(36) },
  button: { ...centred, width: getW(48), height: getW(48) },
  jumpImage: { width: getW(30), height: getW(30) },
  jumpText: { position: 'absolute', fontSize: getF(11), color: colors.white },
  title: {
    maxWidth: getW(300),
    marginTop: getW(24),
    marginBottom: getW(8),
    textAlign: 'center',
    fontSize: getF(16),
    color: colors.white,
  },
  small: { fontSize: getF(12), fontVariant: ['tabular-nums'], color: colors.white },
  position: { ...centred, flexDirection: 'row', alignSelf: 'stretch', gap: getW(10), marginTop: getW(24) },
  slider: { flex: 1, height: 40 },
})
