import { BackHandler } from 'react-native'

/** Listens to the phone's back button, the newest listener first; true from `run` ends the press. Returns the unsubscribe function. */
export function onBackButton(run: () => boolean): () => void {
  const listening = BackHandler.addEventListener('hardwareBackPress', run)
  return () => listening.remove()
}

/** Ends the app's screens on Android, as the back button does on the first one: what the host showed before comes back. */
export const exitApp = () => BackHandler.exitApp()
