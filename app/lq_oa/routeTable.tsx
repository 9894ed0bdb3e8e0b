import { createNativeStackNavigator, type NativeStackNavigationOptions } from '@react-navigation/native-stack'
import type { ReactElement } from 'react'
import { Constants } from './core/constants'
import { GlobalCache } from './core/globalCache'
import { type RouteName, routeNames } from './core/routes'
import { provideScreens } from './core/screens'
import { findScreen } from './screens'

export const Stack = createNativeStackNavigator()

provideScreens(findScreen)

/** Screens that no swipe from the edge may close. */
const withoutSwipe: RouteName[] = ['LoginPage', 'QuestionSurveyDetailPage', 'TrainingDetailPage', 'TabBarPersonal']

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
        getComponent={() => findScreen(name)}
        options={options}
        initialParams={initialParams[name]}
      />
    )
  })
}
