import Director, { Orientation } from 'react-native-orientation-director'

export type ScreenOrientation = 'portrait' | 'landscape'

/** Turns the screen and keeps it that way, however the phone is held. */
export const lockOrientation = (orientation: ScreenOrientation): void =>
  Director.lockTo(orientation === 'landscape' ? Orientation.landscapeRight : Orientation.portrait)
