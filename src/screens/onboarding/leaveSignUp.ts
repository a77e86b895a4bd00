import { leaveTo } from '@/navigation/leaveTo'
import { goBack, returnTo } from '@/navigation/navigator'
import { AppConfig } from '@/platform/app/build'
import { isInside } from '@/store/session'

/** Leaves a sign-up for the login page, since the user may have an account. A logged-in user goes back one screen. */
export function leaveSignUp() {
  if (isInside()) goBack()
  else if (!returnTo('LoginScreen')) leaveTo('LoginScreen')
}

/** After a sign-up the new customer logs in. A logged-in user has registered another person, and goes home. */
export const routeAfter = (route: string | undefined) =>
  isInside() && (!route || route.includes('LoginScreen')) ? AppConfig.initialHomeRoute : route || 'LoginScreen'
