import { BackHandler } from 'react-native'

/** Listens to the phone's back button, the newest listener first; true from `run` ends the press. Returns the unsubscribe function. */
export function onBackButton(run: () => boolean): () => void {
  const listening = BackHandler.addEventListener('hardwareBackPress', run)
  return () => listening.remove()
}

/** Returns to the host's own screen on Android, as the back button does on the first screen of the app. */
export const exitApp = () => BackHandler.exitApp()
