import { BackHandler } from 'react-native'

/** Hears the phone's back button, the newest listener first; true from `run` ends the press. The answer stops listening. */
export function onBackButton(run: () => boolean): () => void {
  const listening = BackHandler.addEventListener('hardwareBackPress', run)
  return () => listening.remove()
}
