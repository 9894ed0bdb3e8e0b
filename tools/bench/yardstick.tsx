import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import type { ComponentType } from 'react'
import { AppRegistry } from 'react-native'

const Stack = createNativeStackNavigator()

/** Registers an app that has nothing but one page, on the same navigator as the real one. */
export const registerYardstick = (Page: ComponentType) =>
  AppRegistry.registerComponent('ri-re', () => () => (
    <NavigationContainer>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="Page" component={Page} />
      </Stack.Navigator>
    </NavigationContainer>
  ))
