import { leaveToFirst } from '@/navigation/leaveTo'
import { goBack, isFirstScreen, isScreen, navigateReset } from '@/navigation/navigator'
import type { RouteName, RouteParams } from '@/navigation/routes'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'

/**
 * Leaves the introduction. If a menu has opened it again later, goes back there, unless `screenName` names a screen. The
 * bank may name one that the app doesn't have.
 */
export function finishFirstRun({ screenName = '', screenParams }: RouteParams['IntroBannerScreen'] = {}) {
  AppCache.set({ KEY_PREF_FIRST_TIME: false })
  if (isScreen(screenName)) navigateReset(screenName as RouteName, screenParams)
  else if (isInside() && !isFirstScreen()) goBack()
  else leaveToFirst()
}
