import { getScreenAndParams } from '@/core/records/configured'
import { AppConfig } from '@/platform/app/build'
import { isInside } from '@/store/session'
import { goHome, isScreen, navigateReset, openRoute } from './navigator'
import type { LooseParams } from './routes'
import { leaveSession } from './session'

/**
 * Opens the route that the bank has configured for the end of a service. Without a route, or with an address of the
 * bank's website, the home screen opens. The login page opens only after a logout.
 */
export function leaveTo(route: string, params?: LooseParams) {
  const { screenName } = getScreenAndParams(route)
  if (screenName === 'LoginScreen') void leaveSession()
  else if (screenName === AppConfig.initialHomeRoute || !isScreen(screenName)) goHome()
  else {
    // Closes the service first, since Back must not return to it.
    goHome()
    openRoute(route, params)
  }
}

/** Closes all screens and opens the home screen, or the login page if no user is logged in. */
export const leaveToFirst = () => navigateReset(isInside() ? 'DashboardScreen' : 'LoginScreen')
