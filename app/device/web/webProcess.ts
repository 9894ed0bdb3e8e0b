import { useReducer } from 'react'

/** A page that brings its process down whenever it loads isn't tried for ever. */
const attempts = 5

/**
 * Phones end a web view's process when memory runs short, mostly while the app is in the background, and the view stays
 * blank then. `loadAnew` belongs in both of its events about that, and the changed key mounts another view.
 */
export function useWebProcess() {
  const [ended, loadAnew] = useReducer((count: number) => count + 1, 0)
  return { key: Math.min(ended, attempts), loadAnew }
}
