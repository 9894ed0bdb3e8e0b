/*
 * Checks playback in two ways: `Player` through the helpers of `test/device`, and `PhonePlayer` on
 * top of a mocked `react-native-video`. The mock draws nothing and leaves its props in `video`, so
 * a test plays the phone's part by calling the handlers it finds there. The last test is about the
 * slider that shows the position.
 */
import { act, cleanup, render } from '@testing-library/react'
import { createRef, type ReactNode } from 'react'
import type { ReactVideoProps } from 'react-native-video'
import { afterEach, expect, test, vi } from 'vitest'
import { createNativeHost } from '../../../preview/nativeHost'
import { holdSlider, player, sliderValue } from '../../../test/device'
import * as sleep from '../system/awake'
import type { Os } from '../system/os'
import { Slider } from '../views/Slider'
import { Player, type PlayerHandle } from './Player'
import { Player as PhonePlayer } from './Player.tsx'

/**
 * Replaced at each render, so a handler read from it belongs to the latest props.
 */
let video: ReactVideoProps = {}
vi.mock('react-native-video', () => ({
  default(props: ReactVideoProps): ReactNode {
    video = props
    return null
  },
}))

afterEach(cleanup)

test('the player follows its props and reports the length with each progress', () => {
  const ref = createRef<PlayerHandle>()
  const on = { onLoad: vi.fn(), onProgress: vi.fn(), onEnd: vi.fn(), onError: vi.fn() }
  const { rerender } = render(<Player ref={ref} uri="/a.mp4" paused={false} {...on} />)
  player.load(120)
  player.progress(5)
  expect(on.onLoad).toHaveBeenCalledWith({ duration: 120 })
  expect(on.onProgress).toHaveBeenCalledWith({ currentTime: 5, seekableDuration: 120 })
  expect(player.state()).toEqual({ uri: '/a.mp4', paused: false, position: 5, rate: 1 })

  rerender(<Player ref={ref} uri="/a.mp4" paused rate={1.5} {...on} />)
  ref.current?.seek(-15)
  expect(player.state()).toMatchObject({ paused: true, position: 0, rate: 1.5 })
  player.end()
  player.fail()
  expect([on.onEnd.mock.calls.length, on.onError.mock.calls.length]).toEqual([1, 1])
})

test('a recording that fails before anybody listens is reported, too', () => {
  const onError = vi.fn()
  const element = HTMLMediaElement.prototype
  // Set before the render, so the element has its error from the start and no event announces it:
  // only the check at the mount can report it. `configurable` allows the deletion below, which
  // keeps the error out of later tests.
  Object.defineProperty(element, 'error', { value: { message: 'no such file' }, configurable: true })
  render(<Player uri="/a.mp3" paused onError={onError} />)
  Reflect.deleteProperty(element, 'error')
  expect(onError.mock.calls).toEqual([[new Error('no such file')]])
})

/**
 * Both helpers return a function that reads `video` only when called, because the table below is
 * built before anything is rendered.
 */
const changed = (isPlaying: boolean) => () => video.onPlaybackStateChanged?.({ isPlaying, isSeeking: false })
const focused = (hasAudioFocus: boolean) => () => video.onAudioFocusChanged?.({ hasAudioFocus })

// The same report means different things: a stop is an interruption on iOS, but may be mere
// buffering on Android, where the loss of the audio focus or the noisy event tells of one.
test.each<[what: string, os: Os, report: () => void, isTold: boolean]>([
  ['pulled headphones', 'android', () => video.onAudioBecomingNoisy?.(), true],
  ['a call', 'android', focused(false), true],
  ['the end of a call', 'android', focused(true), false],
  ['buffering', 'android', changed(false), false],
  ['a call', 'ios', changed(false), true],
  ['going on', 'ios', changed(true), false],
])('the owner of the player hears of an interruption: %s on %s', (_what, os, report, isTold) => {
  window.nativeHost = createNativeHost(os, () => {})
  const ref = createRef<PlayerHandle>()
  const onPause = vi.fn()
  const { rerender } = render(<PhonePlayer ref={ref} uri="/a.mp3" paused={false} onPause={onPause} />)
  report()
  expect(onPause).toHaveBeenCalledTimes(isTold ? 1 : 0)
  // iOS pauses for a moment at each seek.
  ref.current?.seek(5)
  // A stop right after a seek must not count as an interruption, so the number of calls has to
  // stay as it was.
  changed(false)()
  rerender(<PhonePlayer ref={ref} uri="/a.mp3" paused onPause={onPause} />)
  // The owner has paused by itself now, so even a report that counted before has nothing to tell
  // it.
  report()
  expect(onPause).toHaveBeenCalledTimes(isTold ? 1 : 0)
})

test.each<[what: string, stop: (unmount: () => void) => void]>([
  ['pause or end', changed(false)],
  ['failure', () => video.onError?.({ error: { errorString: 'lost' } })],
  ['closed screen', unmount => unmount()],
])('the phone stays awake while a recording plays, until a %s', async (_what, stop) => {
  // The spy may still hold the calls of the case before, and `results[0]` below has to be the one
  // of this case.
  const awake = vi.spyOn(sleep, 'awake').mockClear()
  const { unmount } = render(<PhonePlayer uri="/a.mp3" paused={false} />)
  // `paused={false}` only asks for playback. The phone is kept awake from the report that it has
  // begun.
  expect(awake).not.toHaveBeenCalled()
  act(changed(true))
  expect(awake).toHaveBeenCalledOnce()
  const slept = vi.fn()
  // The promise from `awake` settles when the phone may sleep again, which `slept` records.
  awake.mock.results[0].value.then(slept)
  // Gives a promise that had already settled the time to call `slept`; without this the next check
  // would pass in any case.
  await Promise.resolve()
  expect(slept).not.toHaveBeenCalled()
  act(() => stop(unmount))
  await vi.waitFor(() => expect(slept).toHaveBeenCalled())
})

test('a phone plays a file with a Chinese name', () => {
  render(<PhonePlayer uri="https://a.test/录音 1.mp3?token=a%2Fb" paused />)
  // Encoded a second time, `%2F` would become `%252F` and the server would get another token.
  expect(video.source).toEqual({ uri: 'https://a.test/%E5%BD%95%E9%9F%B3%201.mp3?token=a%2Fb' })
})

test('a held slider follows the finger and not the playback', () => {
  const onComplete = vi.fn()
  const { rerender } = render(<Slider value={5} max={120} onComplete={onComplete} />)
  const release = holdSlider(60)
  rerender(<Slider value={6} max={120} onComplete={onComplete} />)
  expect(sliderValue()).toBe(60)
  expect(onComplete).not.toHaveBeenCalled()
  release()
  expect(onComplete.mock.calls).toEqual([[60]])
  // Nobody has passed the 60 back as `value`, so the released slider shows the 6 that came in
  // while it was held.
  expect(sliderValue()).toBe(6)
})
