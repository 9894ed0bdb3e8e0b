import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { CommonActions, NavigationRouteContext } from '@react-navigation/native'
import { Component, type ComponentType, type ContextType } from 'react'
import { Image, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'
import { onBackButton } from '../../device/system/backButton'
import { onTap } from '../../device/system/taps'
import { colors } from '../core/colors'
import { exitOnSecondPress } from '../core/host/hostActions'
import { isOnTop, navigationRef } from '../core/navigation/navigation'
import { screenMetrics } from '../core/screenMetrics'

const { getW, getF } = screenMetrics
const Tab = createBottomTabNavigator()

export interface HomeTab {
  /** The visible label, and the tab's route. */
  name: string
  // biome-ignore lint/suspicious/noExplicitAny: each tab page has props of its own
  screen: ComponentType<any>
  icon: () => ImageSourcePropType
  chosenIcon: () => ImageSourcePropType
}

/** The tab bar has buttons of its own, which don't know by themselves whether a tap counts. */
function tabPress(press: { preventDefault(): void }) {
  let counts = false
  onTap(() => {
    counts = true
  })(press)
  if (!counts) press.preventDefault()
}

/** The home of a signed-in user, with a tab bar. Each kind of organisation has its own table of tabs. */
export abstract class HomeTabs extends Component<{ route?: { key: string } }, { refresh: boolean }> {
  static override contextType = NavigationRouteContext
  declare context: ContextType<typeof NavigationRouteContext>
  override state = { refresh: false }
  private stopBack?: () => void
  private rebuilding?: ReturnType<typeof setTimeout>

  abstract tabs(): HomeTab[]
  /** The tab that shows first. */
  abstract start: string

  override componentDidMount() {
    this.stopBack = onBackButton(this.handleBackButton)
  }

  override componentWillUnmount() {
    this.stopBack?.()
    clearTimeout(this.rebuilding)
  }

  /** Mounts all tabs anew and selects the first one shown. */
  refreshTab() {
    this.setState({ refresh: true }, () => {
      this.rebuilding = setTimeout(() => this.setState({ refresh: false }), 0)
    })
  }

  turnTo(name: string) {
    if (this.tabs().some(tab => tab.name === name)) navigationRef.dispatch(CommonActions.navigate(name, {}))
  }

  handleBackButton = () => isOnTop(this.props.route?.key ?? this.context?.key) && exitOnSecondPress()

  override render() {
    if (this.state.refresh) return <View />
    return (
      <SafeAreaInsetsContext.Consumer>
        {insets => (
          <Tab.Navigator
            initialRouteName={this.start}
            backBehavior="none"
            screenListeners={{ tabPress }}
            screenOptions={{
              headerShown: false,
              tabBarLabelPosition: 'below-icon',
              // Never seen, as the labels have their own colours. Without it the bar loads a library at every start to mix one.
              tabBarInactiveTintColor: colors.soft,
              tabBarItemStyle: styles.tab,
              tabBarIconStyle: styles.place,
              // The icons and labels grow with the width of the phone.
              tabBarStyle: { height: getW(42) + 15 + (insets?.bottom ?? 0) },
            }}
          >
            {this.tabs().map(({ name, screen, icon, chosenIcon }) => (
              <Tab.Screen
                key={name}
                name={name}
                component={screen}
                options={{
                  tabBarIcon: ({ focused }) => <Image source={focused ? chosenIcon() : icon()} style={styles.icon} />,
                  tabBarLabel: ({ focused }) => (
                    <Text style={[styles.label, focused && styles.chosen]}>{` ${name}`}</Text>
                  ),
                }}
              />
            ))}
          </Tab.Navigator>
        )}
      </SafeAreaInsetsContext.Consumer>
    )
  }
}

const styles = StyleSheet.create({
  tab: { padding: 2 },
  place: { height: getW(23) },
  icon: { width: getW(23), height: getW(23), marginLeft: 3 },
  label: { fontSize: getF(13), lineHeight: getF(getW(17)), marginBottom: 2, color: colors.soft },
  chosen: { color: colors.main },
})
