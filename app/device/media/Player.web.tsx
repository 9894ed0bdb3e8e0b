import { useEffect, useImperativeHandle, useLayoutEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import type { PlayerProps } from './Player'

/** 0 for a stream, whose duration is infinite, and while nothing has loaded. */
const lengthOf = ({ duration }: HTMLVideoElement) => (Number.isFinite(duration) ? duration : 0)

/** The browser's own video element. The web version of `react-native-video` reports no length and can't be sized. */
export function Player({ ref, uri, paused, rate = 1, style, ...on }: PlayerProps) {
  const video = useRef<HTMLVideoElement>(null)
  useImperativeHandle(
    ref,
    () => ({
      seek(seconds) {
        if (video.current) video.current.currentTime = Math.max(0, seconds)
      },
    }),
    [],
  )

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new address stops the element, which has to start again
  useEffect(() => {
    const element = video.current
    if (!element || paused) return
    // A browser refuses sound until the user has touched the page. A broken source is reported by the error event.
    const play = () => void element.play().catch(() => {})
    play()
    document.addEventListener('pointerup', play, { once: true })
    return () => {
      document.removeEventListener('pointerup', play)
      element.pause()
    }
  }, [paused, uri])

  const failed = ({ error }: HTMLVideoElement) => on.onError?.(new Error(error?.message || 'Playback failed'))

  // A cached file can load, and a broken one fail, before React has attached its event handlers.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only what happened before the mount is made up for
  useLayoutEffect(() => {
    if (video.current?.readyState) on.onLoad?.({ duration: lengthOf(video.current) })
    if (video.current?.error) failed(video.current)
  }, [])

  useEffect(() => {
    if (video.current) Object.assign(video.current, { defaultPlaybackRate: rate, playbackRate: rate })
  }, [rate])

  return (
    <View style={[style, styles.box]}>
      <video
        ref={video}
        src={uri}
        data-testid="player"
        playsInline
        style={{ position: 'absolute', width: '100%', height: '100%' }}
        onLoadedMetadata={({ currentTarget }) => on.onLoad?.({ duration: lengthOf(currentTarget) })}
        onTimeUpdate={({ currentTarget }) =>
          on.onProgress?.({ currentTime: currentTarget.currentTime, seekableDuration: lengthOf(currentTarget) })
        }
        onWaiting={() => on.onBuffer?.(true)}
        onCanPlay={() => on.onBuffer?.(false)}
        onPause={({ currentTarget }) => currentTarget.paused && !paused && on.onPause?.()}
        onEnded={() => on.onEnd?.()}
        onError={({ currentTarget }) => failed(currentTarget)}
      />
    </View>
  )
}

const styles = StyleSheet.create({ box: { pointerEvents: 'none' } })
