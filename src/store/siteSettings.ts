import { useSelector } from 'react-redux'
import { judge } from '@/network/judge'
import { getUserType } from './bindings'
import { fromSiteSettings } from './fromSiteSettings'
import { AppCache, usePreference } from './preferences'
import { run } from './run'
import type { RootState } from './state'
import { store } from './container'

/** The kind of user in the last request. An agent's exact kind is only known after the login. */
let userType: string | undefined
let answeredAt = -Infinity

/** The time for a start and a login, in milliseconds. The answer is large, and loading it once is enough for both. */
const FRESH = 5 * 60_000

/** Loads the bank's services, menus and settings for this kind of user. */
export async function loadSiteSettings() {
  const requestedType = getUserType()
  if (userType !== requestedType) {
    store.dispatch({ type: 'CLEAR_SITE_SETTING' })
    answeredAt = -Infinity
  }
  userType = requestedType
  const answer = await run('GET_SITE_SETTING', { userType })
  // Another kind of user may have logged in meanwhile.
  if (requestedType === getUserType() && judge(answer, { isList: true }).accepted) {
    AppCache.set(fromSiteSettings(answer.data))
    answeredAt = Date.now()
  }
  return answer
}

/** Called when the bank has changed them, so that the next login loads them again. */
export const forgetSiteSettings = () => void (answeredAt = -Infinity)

/** Loads them again, unless they were loaded for this kind of user a moment ago. */
export async function renewSiteSettings() {
  const isFresh = Math.abs(Date.now() - answeredAt) < FRESH
  if (!isFresh || userType !== getUserType()) await loadSiteSettings()
}

/** The bank's last accepted answer, unless that was for another kind of user. */
export function useSiteSettings() {
  const { siteSettingsData, siteSettingsError } = useSelector((state: RootState) => state.SiteSettingsReducer)
  usePreference('Key_Agent_UserCategory')
  const answer = userType === getUserType() ? siteSettingsData : null
  return { answer, status: answer ? 'ready' : siteSettingsError ? 'failed' : 'loading' } as const
}
