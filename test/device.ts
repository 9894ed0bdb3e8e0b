// Drives the player, the slider and the map in a test.
import { fireEvent, screen } from '@testing-library/react'

/** The player that was mounted last, which is the one of the top screen. */
const video = () => screen.getAllByTestId<HTMLVideoElement>('player').at(-1) as HTMLVideoElement

/** Nothing plays in jsdom: the test says what the player reports. Times are seconds. */
export const player = {
  /** Waits until a player is mounted. */
  mounted: () => screen.findAllByTestId('player'),
  load(duration: number) {
    Object.defineProperty(video(), 'duration', { value: duration, configurable: true })
    fireEvent.loadedMetadata(video())
  },
  progress(seconds: number) {
    video().currentTime = seconds
    fireEvent.timeUpdate(video())
  },
  buffer: (isBuffering: boolean) => void fireEvent[isBuffering ? 'waiting' : 'canPlay'](video()),
  end: () => void fireEvent.ended(video()),
  /** The phone pauses the player, not the app. */
  interrupt() {
    video().pause()
    fireEvent.pause(video())
  },
  fail: () => void fireEvent.error(video()),
  /** The state that the app has set. */
  state() {
    const element = video()
    const { paused, currentTime, playbackRate } = element
    return { uri: element.getAttribute('src'), paused, position: currentTime, rate: playbackRate }
  },
}

const slider = () => screen.getAllByRole<HTMLInputElement>('slider').at(-1) as HTMLInputElement

export const sliderValue = () => Number(slider().value)

/** Drags the top screen's slider to a value and keeps the finger on it. The returned function lets it go. */
export function holdSlider(value: number): () => void {
  const input = slider()
  fireEvent.pointerDown(input)
  fireEvent.change(input, { target: { value } })
  return () => void fireEvent.pointerUp(input)
}

export const slideTo = (value: number) => holdSlider(value)()

/** What the maps show. A marker is pressed by its text, like anything else. */
export const map = {
  markers: () => screen.queryAllByTestId('map-marker').map(marker => marker.textContent),
  /** The number of points of each line. */
  lines: () => screen.queryAllByTestId('map-line').map(line => Number(line.dataset.points)),
  /** The app's camera moves, oldest first, each as [target, zoom, duration]. */
  moves: () => (window.nativeHost?.calls ?? []).filter(({ name }) => name === 'moveCamera').map(({ args }) => args),
}
