import type { RouteParams } from '@/navigation/routes'
import { AppConfig } from '@/platform/app/build'

type First = 'IntroBannerScreen' | 'LoginScreen' | 'DashboardScreen'
export type FirstRoute = { [Name in First]: Readonly<{ name: Name; params: RouteParams[Name] }> }[First]

type Situation = Readonly<{
  /** The user hasn't seen the banners yet. */
  firstRun: boolean
  /** The user was logged in, and the app has restarted by itself, for another language. */
  fromInside: boolean
  skipLogin: boolean
}>

/** The banners open the screen that would have been the first one without them. */
export function firstRoute({ firstRun, fromInside, skipLogin }: Situation): FirstRoute {
  const next =
    fromInside || skipLogin
      ? ({ name: 'DashboardScreen', params: AppConfig.homeScreenParams } as const)
      : ({ name: 'LoginScreen', params: {} } as const)
  return firstRun ? { name: 'IntroBannerScreen', params: { screenName: next.name, screenParams: next.params } } : next
}
