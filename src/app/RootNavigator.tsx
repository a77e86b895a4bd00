import { NavigationContainer, useIsFocused } from '@react-navigation/native'
import { CardStyleInterpolators, createStackNavigator } from '@react-navigation/stack'
import type { StackNavigationOptions } from '@react-navigation/stack'
import { useEffect } from 'react'
import type { ReactNode } from 'react'
import { Easing, View } from 'react-native'
import { Boundary } from '@/components/states/Boundary'
import { quietly } from '@/core/log/quietly'
import { readOwn } from '@/core/values/objects'
import { readValue } from '@/core/values/readers'
import { pressBack } from '@/navigation/back'
import { askForChange } from '@/navigation/consent'
import { screens } from '@/navigation/phone/capture'
import { followLink } from '@/navigation/links'
import { checkAgain, getCurrentRoute, navigationRef } from '@/navigation/navigator'
import { openingOf } from '@/navigation/openings'
import { watchPush } from '@/navigation/push'
import type { RouteName } from '@/navigation/routes'
import { provideConsent } from '@/network/consent'
import { onBackButton } from '@/platform/app/backButton'
import { isRightToLeft } from '@/platform/screen/direction'
import { onLink } from '@/platform/app/links'
import { isMotionReduced } from '@/platform/screen/motion'
import { Layer } from '@/platform/screen/layer'
import { allowTurning } from '@/platform/screen/orientation'
import { FailedScreen } from './FailedScreen'
import { fetchInside } from './inside'
import { linkRules, routes } from './routes'
import type { RouteRow } from './routes'

const Stack = createStackNavigator()

provideConsent(askForChange)

const rowInFront = () => routes[getCurrentRoute() as RouteName]

const turnWithRoute = () => quietly('The screen does not turn', allowTurning(rowInFront()?.rotates === true))

const move = { animation: 'timing', config: { duration: 200, easing: Easing.out(Easing.cubic) } } as const
const everyScreen: StackNavigationOptions = {
  headerShown: false,
  gestureEnabled: false,
  // So screens scroll inside the window in browsers, too, and overlays cover them.
  cardStyle: { flex: 1 },
  cardStyleInterpolator: CardStyleInterpolators.forHorizontalIOS,
  transitionSpec: { open: move, close: move },
}
const atOnce: StackNavigationOptions = {
  transitionSpec: { open: { animation: 'timing', config: { duration: 0 } }, close: move },
}
/** The bank may configure a form that opens without the transition. It closes with it. */
const opensAtOnce = (params: unknown) => readValue(readOwn(params, 'animationEnabled')) === 'false'
const sheet: StackNavigationOptions = {
  presentation: 'transparentModal',
  cardOverlayEnabled: true,
  cardStyleInterpolator: CardStyleInterpolators.forVerticalIOS,
}

/** A screen below another one can't be used, even if it is visible. When it is in front again, the focus returns. */
const ScreenLayer = ({ children }: { children: ReactNode }) => (
  <Layer isCovered={!useIsFocused()} style={{ flex: 1 }}>
    {children}
  </Layer>
)

/** The stack of all screens, with the listeners for the back button, links and push messages. */
export function RootNavigator() {
  useEffect(() => onBackButton(() => void pressBack(rowInFront()?.back)), [])
  useEffect(() => onLink((address) => void followLink(address, linkRules)), [])
  useEffect(watchPush, [])
  return (
    <View ref={screens} collapsable={false} style={{ flex: 1 }}>
      <NavigationContainer
        ref={navigationRef}
        direction={isRightToLeft() ? 'rtl' : 'ltr'}
        // A browser's tab keeps the app's name, not the route's.
        documentTitle={{ enabled: false }}
        onReady={() => {
          turnWithRoute()
          // Android may close the window but keep the script running. Then the old window no longer calls its listeners.
          checkAgain()
        }}
        onStateChange={() => {
          turnWithRoute()
          fetchInside()
        }}
      >
        <Stack.Navigator
          initialRouteName="SplashScreen"
          screenLayout={({ children, navigation, route }) => (
            <Boundary
              fallback={(retry) => (
                <FailedScreen
                  // `canGoBack` would describe the screen in front.
                  isBack={navigation.getState().routes[0]?.key !== route.key}
                  hasChanged={openingOf(route.params)?.hasChanged === true}
                  onRetry={retry}
                />
              )}
            >
              <ScreenLayer>{children}</ScreenLayer>
            </Boundary>
          )}
          screenOptions={() => ({ ...everyScreen, animation: isMotionReduced() ? 'none' : undefined })}
        >
          {(Object.entries(routes) as [string, RouteRow][]).map(([name, row]) => (
            <Stack.Screen
              key={name}
              name={name}
              getComponent={row.screen}
              options={({ route }) => ({ ...(row.sheet && sheet), ...(opensAtOnce(route.params) && atOnce) })}
            />
          ))}
        </Stack.Navigator>
      </NavigationContainer>
    </View>
  )
}
