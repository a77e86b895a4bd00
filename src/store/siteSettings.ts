import { useSelector } from 'react-redux'
import { judge } from '@/network/judge'
import { getUserType } from './bindings'
import { fromSiteSettings } from './fromSiteSettings'
import { AppCache, usePreference } from './preferences'
import { run } from './run'
import type { RootState } from './state'
import { store } from './container'

/** Whom the last answer is for. An agent's own kind is known only after the login. */
let userType: string | undefined
let answeredAt = -Infinity

/** As long as a start with its login takes, in milliseconds. The answer grows with each service. */
const FRESH = 5 * 60_000

/** Services, menus and settings that the bank has for this kind of user. */
export async function loadSiteSettings() {
  const asked = getUserType()
  if (userType !== asked) {
    store.dispatch({ type: 'CLEAR_SITE_SETTING' })
    answeredAt = -Infinity
  }
  userType = asked
  const answer = await run('GET_SITE_SETTING', { userType })
  // Another kind of user may have come meanwhile.
  if (asked === getUserType() && judge(answer, { isList: true }).accepted) {
    AppCache.set(fromSiteSettings(answer.data))
    answeredAt = Date.now()
  }
  return answer
}

/** The bank has changed them: the next login asks anew. */
export const forgetSiteSettings = () => void (answeredAt = -Infinity)

/** Asks anew, unless the bank has answered for this kind of user a moment ago. */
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
