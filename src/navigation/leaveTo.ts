import { getScreenAndParams } from '@/core/records/configured'
import { AppConfig } from '@/platform/app/build'
import { isInside } from '@/store/session'
import { goHome, isScreen, navigateReset, openRoute } from './navigator'
import type { LooseParams } from './routes'
import { leaveSession } from './session'

/**
 * Leaves what has ended for the route text that the bank configured. Without one it leads home, and so does an address
 * of the bank's website, which no screen has. The login page is reached without a login only.
 */
export function leaveTo(route: string, params?: LooseParams) {
  const { screenName } = getScreenAndParams(route)
  if (screenName === 'LoginScreen') void leaveSession()
  else if (screenName === AppConfig.initialHomeRoute || !isScreen(screenName)) goHome()
  else {
    // Back must not lead to what has ended, which would only lead here again.
    goHome()
    openRoute(route, params)
  }
}

/** Where everybody can begin anew, whatever stands on the stack: home, or the login page before the login. */
export const leaveToFirst = () => navigateReset(isInside() ? 'DashboardScreen' : 'LoginScreen')
