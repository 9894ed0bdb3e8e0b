import type { RouteName, Screen } from './routes'

let find: ((name: RouteName) => Screen) | undefined

/** The route table registers itself here, because features must not import it. */
export const provideScreens = (finder: (name: RouteName) => Screen) => {
  find = finder
}

/** Another feature's screen as a component, to be rendered inside a page: `const Bar = screenOf('TabBar')`. */
export function screenOf(name: RouteName): Screen {
  if (!find) throw new Error('The route table has not been loaded')
  return find(name)
}
