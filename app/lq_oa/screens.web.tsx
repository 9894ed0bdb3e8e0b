import { lazy, Suspense } from 'react'
import type { RouteName, Screen } from './core/navigation/routes'

/**
 * A browser loads a screen's file, which has the route's name, when the screen opens. The call has no type arguments: they
 * would hide it from Vitest, whose cache would then keep the list of files of an earlier run.
 */
const files = import.meta.glob(['./*/**/*.tsx', '!./**/*.test.tsx']) as Record<
  string,
  () => Promise<{ default: Screen }>
>
const byName = new Map(Object.entries(files).map(([path, load]) => [path.slice(path.lastIndexOf('/') + 1, -4), load]))
const found = new Map<RouteName, Screen>()

/** Adds a screen that isn't part of the app, such as the preview's `Blocks`. */
export const addScreen = (name: string, load: () => Promise<{ default: Screen }>) => void byName.set(name, load)

export function findScreen(name: RouteName): Screen {
  const load = byName.get(name)
  if (!load) throw new Error(`No file bears the name of the screen ${name}`)
  if (!found.has(name)) {
    const Loaded = lazy(load)
    found.set(name, props => (
      <Suspense fallback={<div data-screen-loading />}>
        <Loaded {...props} />
      </Suspense>
    ))
  }
  return found.get(name) as Screen
}
