import { createNativeStackNavigator, type NativeStackNavigationOptions } from '@react-navigation/native-stack'
import type { ComponentType, ReactElement } from 'react'
import { withErrorBoundary } from './components/withErrorBoundary'
import { Constants } from './core/constants'
import { GlobalCache } from './core/globalCache'
import { type RouteName, routeNames } from './core/routes'
import { provideScreens } from './core/screens'
import { findScreen } from './screens'

export const Stack = createNativeStackNavigator()

provideScreens(findScreen)

/** Screens that no swipe from the edge may close. */
const withoutSwipe: RouteName[] = ['LoginPage', 'QuestionSurveyDetailPage', 'TrainingDetailPage', 'TabBarPersonal']

const guarded = new Map<RouteName, ComponentType>()

/** A screen without an error page of its own gets this one: an error that reaches the root would end the whole app. */
function screenAt(name: RouteName): ComponentType {
  const screen = guarded.get(name) ?? withErrorBoundary(findScreen(name))
  guarded.set(name, screen)
  return screen
}

/** Every screen of the app, ready for the one stack. */
export const routeTable = (): ReactElement[] => {
  const initialParams: Partial<Record<RouteName, object>> = {
    ArchiveDetailPage: GlobalCache.approvalId ? { fromType: Constants.WAITING_MY_APPLY } : {},
  }
  return routeNames.map(name => {
    const options: NativeStackNavigationOptions = withoutSwipe.includes(name) ? { gestureEnabled: false } : {}
    return (
      <Stack.Screen
        key={name}
        name={name}
        getComponent={() => screenAt(name)}
        options={options}
        initialParams={initialParams[name]}
      />
    )
  })
}
