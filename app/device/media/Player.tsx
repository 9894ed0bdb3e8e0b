import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import Video, { type VideoRef } from 'react-native-video'
import { encodedAddress } from '../requests/encodedAddress'
import { os } from '../system/os'
import { StayAwake } from '../views/StayAwake'

export interface PlayerHandle {
  seek(seconds: number): void
}

/** All times are seconds. */
export interface PlayerProps {
  ref?: Ref<PlayerHandle>
  uri: string
  paused: boolean
  rate?: number
  /** The box into which the image is fitted. Without it the player takes no room, which suits audio. */
  style?: StyleProp<ViewStyle>
  /** Milliseconds between two progress reports on a phone; 250 by default. */
  progressInterval?: number
  onLoad?(report: { duration: number }): void
  onProgress?(report: { currentTime: number; seekableDuration: number }): void
  onBuffer?(isBuffering: boolean): void
  onEnd?(): void
  /**
   * A call, another app's sound or unplugged headphones interrupt the playback. The owner must set `paused` then:
   * Android doesn't pause by itself, and the play button would show the wrong state.
   */
  onPause?(): void
  /** Loading or decoding failed. To try again, mount the player anew (another `key`). */
  onError?(error: Error): void
}

/**
 * Plays a video or a recording, without controls of its own: once, not in the background, and also while an iPhone is
 * switched to silent. It stops when it is unmounted.
 */
export function Player({ ref, uri, paused, rate = 1, style, progressInterval = 250, ...on }: PlayerProps) {
  const video = useRef<VideoRef>(null)
  const lastSeek = useRef(0)
  const [isPlaying, setIsPlaying] = useState(false)
  useImperativeHandle(
    ref,
    () => ({
      seek(seconds) {
        lastSeek.current = Date.now()
        video.current?.seek(Math.max(0, seconds))
      },
    }),
    [],
  )
  const interrupted = () => !paused && on.onPause?.()
  // iOS pauses by itself, also for a moment at each seek. Android plays on, and reports a pause whenever it buffers.
  const changed = (isPlaying: boolean) => {
    setIsPlaying(isPlaying)
    if (os() === 'ios' && !isPlaying && Date.now() - lastSeek.current > 1000) interrupted()
  }
  return (
    <View style={style} pointerEvents="none">
      <Video
        ref={video}
        source={{ uri: encodedAddress(uri) }}
        style={StyleSheet.absoluteFill}
        paused={paused}
        rate={rate}
        resizeMode="contain"
        ignoreSilentSwitch="ignore"
        allowsExternalPlayback={false}
        progressUpdateInterval={progressInterval}
        onLoad={({ duration }) => on.onLoad?.({ duration })}
        onProgress={({ currentTime, seekableDuration }) => on.onProgress?.({ currentTime, seekableDuration })}
        onBuffer={({ isBuffering }) => on.onBuffer?.(isBuffering)}
        onEnd={() => on.onEnd?.()}
        onPlaybackStateChanged={({ isPlaying }) => changed(isPlaying)}
        onAudioFocusChanged={({ hasAudioFocus }) => !hasAudioFocus && interrupted()}
        onAudioBecomingNoisy={interrupted}
        onError={({ error }) => {
          setIsPlaying(false)
          on.onError?.(new Error(error.errorString ?? error.localizedDescription))
        }}
      />
      {isPlaying && <StayAwake />}
    </View>
  )
}
