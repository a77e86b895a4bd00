import type { StepRules } from '@/banking/steps/rules'
import { getScreenAndParams } from '@/core/records/configured'
import { isRecord } from '@/core/values/objects'
import { readText } from '@/core/values/readers'
import { leaveTo } from '@/navigation/leaveTo'
import { openRoute, returnTo } from '@/navigation/navigator'
import { getState } from '@/store/container'
import { isInside } from '@/store/session'

/** Of agents near by, the same screen has a list with a type. */
function isCustomerList(route: string | undefined) {
  const { screenName, paramsObj } = getScreenAndParams(route)
  return screenName === 'ManageUserScreen' && !paramsObj.componentType
}

function findCustomerList(settings: unknown): string | undefined {
  if (typeof settings !== 'object' || settings === null) return undefined
  const route = isRecord(settings) ? readText(settings.screen_name) : undefined
  if (isCustomerList(route)) return route
  for (const value of Object.values(settings)) {
    const found = findCustomerList(value)
    if (found) return found
  }
  return undefined
}

/** The list of those whom the user serves, wherever the bank's menus name it. */
export const customerList = () => findCustomerList(getState().SiteSettingsReducer.siteSettingsData?.data)

/**
 * Leads from a change whose answer is lost to where the user sees whether it was made. Back leads from a list to what was
 * typed.
 */
export function leadToProof({ newSecret, seenAt }: Pick<StepRules, 'newSecret' | 'seenAt'>) {
  if (!isInside() && returnTo('LoginScreen')) return
  const route = newSecret || !isInside() ? 'LoginScreen' : seenAt?.()
  if (route === 'LoginScreen') leaveTo(route)
  else if (route) openRoute(route)
}
