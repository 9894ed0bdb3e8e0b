import { AppState } from 'react-native'

/** Runs each time the user comes back to the app; in a browser, to its page. Returns the unsubscribe function. */
export function onForeground(run: () => void): () => void {
  let before = AppState.currentState
  const listening = AppState.addEventListener('change', state => {
    // On iOS a question of the system, such as whether another app may open, only makes the app inactive.
    if (state === 'active' && before !== 'inactive') run()
    before = state
  })
  return () => listening.remove()
}

/** Resolves at once while the app is in use, otherwise when its user has come back. */
export const untilForeground = () =>
  new Promise<void>(done => {
    if (AppState.currentState === 'active') return done()
    // Also after a mere interruption, which `onForeground` doesn't report.
    const listening = AppState.addEventListener('change', state => {
      if (state !== 'active') return
      listening.remove()
      done()
    })
  })
