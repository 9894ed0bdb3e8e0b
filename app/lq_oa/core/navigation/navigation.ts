import { CommonActions, createNavigationContainerRef, StackActions } from '@react-navigation/native'
import type { ParamsArgument, RouteName } from './routes'

/** The one container of all screens; not ready until it has mounted. */
export const navigationRef = createNavigationContainerRef()

/**
 * Goes to a screen: back to the topmost open one of that name, closing those above it, or to a new one. If going back would
 * discard half-typed input (a push notice can open screens above a form), a new copy opens on top instead.
 */
export function navigate<N extends RouteName>(name: N, ...params: ParamsArgument<N>) {
  const open = entries()
    .map(route => route.name)
    .lastIndexOf(name)
  if (open > 0 && placesWithInput().some(place => place >= open)) push(name, ...params)
  else returnTo(name, ...params)
}

/**
 * Like `navigate`, but always goes back to an open screen, whatever was typed above it. Without new params that screen
 * keeps its own. Does nothing before the container has mounted.
 */
export function returnTo<N extends RouteName>(name: N, ...[params]: ParamsArgument<N>) {
  const merge = !Object.keys(params ?? {}).length
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.navigate(name, params, { pop: true, merge }))
}

/** Puts a new copy of a screen on top, even when it is open already. */
export function push<N extends RouteName>(name: N, ...[params]: ParamsArgument<N>) {
  if (navigationRef.isReady()) navigationRef.dispatch(StackActions.push(name, params))
}

/** Puts a screen in the place of the top one. */
export function replace(name: RouteName) {
  if (navigationRef.isReady()) navigationRef.dispatch(StackActions.replace(name))
}

/** Closes all screens but the first and opens this one above it. If it is open already, it stays as it is. */
export function startOver(name: RouteName) {
  const state = navigationRef.isReady() && navigationRef.getRootState()
  if (!state) return
  const [first, ...others] = state.routes
  const screen = others.find(route => route.name === name) ?? { name, params: {} }
  navigationRef.dispatch(CommonActions.reset({ ...state, index: 1, routes: [first, screen] }))
}

interface State {
  routes: readonly { key?: string; state?: unknown }[]
}

/** Whether a screen lies in a tab bar inside the given state. */
const holds = (state: unknown, key: string): boolean =>
  !!(state as State | undefined)?.routes.some(route => route.key === key || holds(route.state, key))

/** The routes of the root stack, bottom first; none before the container has mounted. */
const entries = () => (navigationRef.isReady() ? (navigationRef.getRootState()?.routes ?? []) : [])

/** The position in the stack of the screen with this route key, of the tab bar for a tab page; -1 for none. */
export const placeInStack = (key?: string): number =>
  key ? entries().findIndex(route => route.key === key || holds(route.state, key)) : -1

export const isOnTop = (key?: string) => !!key && placeInStack(key) === entries().length - 1

const inputs = new Set<() => string | undefined>()

/** Registers a screen that can hold input: `holder` returns its route key while some of that is unsent. */
export function guardInput(holder: () => string | undefined) {
  inputs.add(holder)
  return { remove: () => void inputs.delete(holder) }
}

/** The positions in the stack of the screens with unsent input. */
export const placesWithInput = () => [...inputs].map(holder => placeInStack(holder())).filter(place => place >= 0)

/** Closes `count` screens from the one at `place` downwards; those above it stay. */
export const closeScreens = (place: number, count: number) =>
  navigationRef.dispatch({
    ...StackActions.pop(count),
    source: entries()[place].key,
    target: navigationRef.getRootState()?.key,
  })
