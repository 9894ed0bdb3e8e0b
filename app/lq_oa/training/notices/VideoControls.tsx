import { Image, type ImageSourcePropType, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { Slider } from '../../../device/views/Slider'
import { Tap } from '../../components/Tap'
import { colors } from '../../core/colors'
import { images } from '../../core/images'
import { screenMetrics } from '../../core/screenMetrics'
import { clockText } from './playback'

const { getW, getF, addIpxBottomHeight } = screenMetrics

interface VideoControlsProps {
  fullscreen?: boolean
  isPaused: boolean
  position: number
  duration: number
  rate: number
  onTogglePause(): void
  onSeekStart(): void
  onSeek(seconds: number): void
  onNextRate(): void
  onToggleFullScreen(): void
}

/** The bar along the bottom of a video, and in full screen the way back. */
export function VideoControls({ fullscreen, isPaused, position, duration, rate, ...on }: VideoControlsProps) {
  return (
    <>
      {fullscreen && (
        <IconButton
          label="返回"
          icon={images.icon_player_return()}
          style={styles.back}
          onPress={on.onToggleFullScreen}
        />
      )}
      <View style={[styles.bar, fullscreen && styles.fullBar]}>
        <IconButton
          label={isPaused ? '播放' : '暂停'}
          icon={isPaused ? images.icon_video_play() : images.icon_video_pause()}
          onPress={on.onTogglePause}
        />
        <Text style={styles.text}>{`${clockText(position)}/${clockText(duration)}`}</Text>
        <Slider
          label="播放进度"
          value={position}
          max={duration}
          color={colors.red}
          trackColor={colors.white}
          style={styles.slider}
          onStart={on.onSeekStart}
          onComplete={on.onSeek}
        />
        <Tap style={styles.button} onPress={on.onNextRate}>
          <Text style={styles.text}>{`x${rate}`}</Text>
        </Tap>
        <IconButton
          label={fullscreen ? '退出全屏' : '全屏'}
          icon={images.icon_video_fullscreen()}
          onPress={on.onToggleFullScreen}
        />
      </View>
    </>
  )
}

interface IconButtonProps {
  label: string
  icon: ImageSourcePropType
  style?: StyleProp<ViewStyle>
  onPress(): void
}

const IconButton = ({ label, icon, style, onPress }: IconButtonProps) => (
  <Tap label={label} style={[styles.button, style]} onPress={() => onPress()}>
    <Image source={icon} style={styles.icon} resizeMode="contain" />
  </Tap>
)

const backgroundColor = 'rgba(0,0,0,0.75)'
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor,
  },
  fullBar: { paddingHorizontal: addIpxBottomHeight(), paddingBottom: getW(5) + addIpxBottomHeight() },
  back: {
    position: 'absolute',
    top: getW(15),
    left: getW(15) + addIpxBottomHeight(),
    borderRadius: getW(19),
    backgroundColor,
  },
  button: { width: getW(38), height: getW(38), alignItems: 'center', justifyContent: 'center' },
  icon: { width: getW(18), height: getW(18) },
  text: { fontSize: getF(11), fontVariant: ['tabular-nums'], color: colors.white },
  slider: { flex: 1, marginLeft: getW(8) },
})
