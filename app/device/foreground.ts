import { AppState } from 'react-native'

/** Runs each time the user comes back to the app; in a browser, to its page. Returns the unsubscribe function. */
export function onForeground(run: () => void): () => void {
  const listening = AppState.addEventListener('change', state => state === 'active' && run())
  return () => listening.remove()
}
