import type { ScreenOrientation } from './orientation'

/** A browser's window stays as it is; the stand-in host writes down that the screen would have turned. */
export const lockOrientation = (orientation: ScreenOrientation): void =>
  void window.nativeHost?.calls.push({ name: 'lockOrientation', args: [orientation] })
