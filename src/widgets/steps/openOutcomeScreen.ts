import type { StepRules } from '@/banking/steps/rules'
import { getScreenAndParams } from '@/core/records/configured'
import { isRecord } from '@/core/values/objects'
import { readText } from '@/core/values/readers'
import { leaveTo } from '@/navigation/leaveTo'
import { openRoute, returnTo } from '@/navigation/navigator'
import { getState } from '@/store/container'
import { isInside } from '@/store/session'

function findCustomerList(settings: unknown): string | undefined {
  if (typeof settings !== 'object' || settings === null) return undefined
  const entry = isRecord(settings) ? settings : {}
  const { screenName, paramsObj } = getScreenAndParams(readText(entry.screen_name))
  // The page is in the route or next to it. With a `componentType`, the same screen lists agents nearby instead.
  const page = paramsObj.page_id ?? readText(entry.page_id)
  if (screenName === 'ManageUserScreen' && page && !paramsObj.componentType) return `${screenName}?page_id=${page}`
  for (const value of Object.values(settings)) {
    const found = findCustomerList(value)
    if (found) return found
  }
  return undefined
}

/** The route of the list of the user's customers, which any of the bank's menus may contain. */
export const customerList = () => findCustomerList(getState().SiteSettingsReducer.siteSettingsData?.data)

/**
 * After a lost answer, opens the screen where the user sees whether the change was made. From a list, Back leads to the
 * filled form again.
 */
export function openOutcomeScreen({ newSecret, seenAt }: Pick<StepRules, 'newSecret' | 'seenAt'>) {
  if (!isInside() && returnTo('LoginScreen')) return
  const route = newSecret || !isInside() ? 'LoginScreen' : seenAt?.()
  if (route === 'LoginScreen') leaveTo(route)
  else if (route) openRoute(route)
}
