import { action, observable } from 'mobx'

/**
 * The name of the top screen, for MobX observers. Kept for callers outside this repository; nothing here reads it. Use
 * the event `currentRouteName` instead.
 */
export const routeStore = observable(
  {
    routeName: 'LoginPage',
    setRouteName(name: string) {
      this.routeName = name
    },
  },
  { setRouteName: action },
)
