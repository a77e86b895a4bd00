import { NavigationContainer } from '@react-navigation/native'
import { CardStyleInterpolators, createStackNavigator } from '@react-navigation/stack'
import type { StackNavigationOptions } from '@react-navigation/stack'
import { useEffect } from 'react'
import { pressBack } from '../navigation/back'
import { getCurrentRoute, navigationRef } from '../navigation/navigator'
import type { RouteName } from '../navigation/routes'
import { onBackButton } from '../platform/backButton'
import { routes } from './routes'
import type { RouteRow } from './routes'

const Stack = createStackNavigator()

const rowInFront = () => routes[getCurrentRoute() as RouteName]

const everyScreen: StackNavigationOptions = {
  headerShown: false,
  gestureEnabled: false,
  // In browsers, too, screens scroll inside the window, which overlays cover.
  cardStyle: { flex: 1 },
  cardStyleInterpolator: CardStyleInterpolators.forHorizontalIOS,
}
const sheet: StackNavigationOptions = {
  presentation: 'transparentModal',
  cardOverlayEnabled: true,
  cardStyleInterpolator: CardStyleInterpolators.forVerticalIOS,
}

/** All screens of the app, on one stack. */
export function RootNavigator() {
  useEffect(() => onBackButton(() => void pressBack(rowInFront()?.back)), [])
  return (
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator initialRouteName="SplashScreen" screenOptions={everyScreen}>
        {(Object.entries(routes) as [string, RouteRow][]).map(([name, row]) => (
          <Stack.Screen key={name} name={name} getComponent={row.screen} options={row.sheet ? sheet : {}} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  )
}
