import { leaveToFirst } from '@/navigation/leaveTo'
import { goBack, isFirstScreen, isScreen, navigateReset } from '@/navigation/navigator'
import type { RouteName, RouteParams } from '@/navigation/routes'
import { AppCache } from '@/store/preferences'
import { isInside } from '@/store/session'

/**
 * Leaves what a new user sees once. It can be opened later, too, from a menu: then it leads back there, unless it was
 * told where to. The bank may name a screen that the app doesn't have.
 */
export function finishFirstRun({ screenName = '', screenParams }: RouteParams['IntroBannerScreen'] = {}) {
  AppCache.set({ KEY_PREF_FIRST_TIME: false })
  if (isScreen(screenName)) navigateReset(screenName as RouteName, screenParams)
  else if (isInside() && !isFirstScreen()) goBack()
  else leaveToFirst()
}
