import { action, observable } from 'mobx'

/** The name of the top screen. Views that read it are redrawn when it changes. */
export const routeStore = observable(
  {
    routeName: 'LoginPage',
    setRouteName(name: string) {
      this.routeName = name
    },
  },
  { setRouteName: action },
)
