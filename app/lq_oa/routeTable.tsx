import { createNativeStackNavigator, type NativeStackNavigationOptions } from '@react-navigation/native-stack'
import type { ComponentType, ReactElement } from 'react'
import { withErrorBoundary } from './components/page/withErrorBoundary'
import { Constants } from './core/constants'
import { GlobalCache } from './core/globalCache'
import { type RouteName, routeNames } from './core/navigation/routes'
import { provideScreens } from './core/navigation/screens'
import { findScreen } from './screens'

export const Stack = createNativeStackNavigator()

/** No swipe from the edge closes the screen. */
const noSwipe: NativeStackNavigationOptions = { gestureEnabled: false }
const ownOptions: Partial<Record<RouteName, NativeStackNavigationOptions>> = {
  LoginPage: noSwipe,
  QuestionSurveyDetailPage: noSwipe,
  TrainingDetailPage: noSwipe,
  TabBarPersonal: noSwipe,
  // It turns with `lockOrientation`, which the navigator's option would override.
  VideoFullScreenPage: { orientation: undefined },
}

const guarded = new Map<RouteName, ComponentType>()

/** Every screen gets an error boundary: an error that reaches the root would unmount the whole app. */
function screenAt(name: RouteName): ComponentType {
  const screen = guarded.get(name) ?? withErrorBoundary(findScreen(name))
  guarded.set(name, screen)
  return screen
}

provideScreens(screenAt)

/** The `Stack.Screen` elements of all screens. */
export const routeTable = (): ReactElement[] => {
  const initialParams: Partial<Record<RouteName, object>> = {
    ArchiveDetailPage: GlobalCache.approvalId ? { fromType: Constants.WAITING_MY_APPLY } : {},
  }
  return routeNames.map(name => (
    <Stack.Screen
      key={name}
      name={name}
      getComponent={() => screenAt(name)}
      options={ownOptions[name]}
      initialParams={initialParams[name]}
    />
  ))
}
