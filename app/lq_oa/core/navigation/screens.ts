import type { RouteName, Screen } from './routes'

let find: ((name: RouteName) => Screen) | undefined

/** The route table tells here where the screens are, so that nobody else needs to import it. */
export const provideScreens = (finder: (name: RouteName) => Screen) => {
  find = finder
}

/** Another feature's screen, to be rendered as a part: `const Bar = screenOf('TabBar')`. */
export function screenOf(name: RouteName): Screen {
  if (!find) throw new Error('The route table has not been loaded')
  return find(name)
}
