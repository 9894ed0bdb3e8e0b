/*
 * Checks the player and the slider through the helpers of `test/device`, which play the media's
 * and the finger's part. The player is rendered, driven and then rendered again with other props,
 * to show that it follows them and passes its events on.
 */
import { cleanup, render } from '@testing-library/react'
import { createRef } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { holdSlider, player, sliderValue } from '../../test/device'
import { Player, type PlayerHandle } from './Player'
import { Slider } from './Slider'

afterEach(cleanup)

test('the player follows its props and reports the length with each progress', () => {
  const ref = createRef<PlayerHandle>()
  const on = { onLoad: vi.fn(), onProgress: vi.fn(), onEnd: vi.fn(), onError: vi.fn() }
  const { rerender } = render(<Player ref={ref} uri="/a.mp4" paused={false} {...on} />)
  player.load(120)
  player.progress(5)
  expect(on.onLoad).toHaveBeenCalledWith({ duration: 120 })
  // The progress itself only brings the 5; the 120 is the length known since the load.
  expect(on.onProgress).toHaveBeenCalledWith({ currentTime: 5, seekableDuration: 120 })
  expect(player.state()).toEqual({ uri: '/a.mp4', paused: false, position: 5, rate: 1 })

  rerender(<Player ref={ref} uri="/a.mp4" paused rate={1.5} {...on} />)
  // The position is no prop, so it is changed through the ref. A seek to before the start has to
  // end at 0.
  ref.current?.seek(-15)
  expect(player.state()).toMatchObject({ paused: true, position: 0, rate: 1.5 })
  player.end()
  player.fail()
  expect([on.onEnd.mock.calls.length, on.onError.mock.calls.length]).toEqual([1, 1])
})

test('a held slider follows the finger and not the playback', () => {
  const onComplete = vi.fn()
  const { rerender } = render(<Slider value={5} max={120} onComplete={onComplete} />)
  const release = holdSlider(60)
  // The playback moves on to 6 during the drag, which must neither move the held slider nor
  // complete the choice.
  rerender(<Slider value={6} max={120} onComplete={onComplete} />)
  expect(sliderValue()).toBe(60)
  expect(onComplete).not.toHaveBeenCalled()
  release()
  expect(onComplete.mock.calls).toEqual([[60]])
  // `onComplete` is a mock that doesn't hand the 60 back, so the slider returns to its latest
  // `value`.
  expect(sliderValue()).toBe(6)
})
