import { leaveTo } from '@/navigation/leaveTo'
import { goBack, returnTo } from '@/navigation/navigator'
import { AppConfig } from '@/platform/app/build'
import { isInside } from '@/store/session'

/** Whoever gives up before the first step may have an account. Those who are logged in keep their login. */
export function leaveSignUp() {
  if (isInside()) goBack()
  else if (!returnTo('LoginScreen')) leaveTo('LoginScreen')
}

/** A new customer logs in. Those who are logged in have registered somebody else. */
export const routeAfter = (route: string | undefined) =>
  isInside() && (!route || route.includes('LoginScreen')) ? AppConfig.initialHomeRoute : route || 'LoginScreen'
