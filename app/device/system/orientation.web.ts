import type { ScreenOrientation } from './orientation'

/** A browser's window can't be turned; the stand-in host records the call. */
export const lockOrientation = (orientation: ScreenOrientation): void =>
  void window.nativeHost?.calls.push({ name: 'lockOrientation', args: [orientation] })
