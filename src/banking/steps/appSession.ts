import type { ApiResponse } from '@/network/types'
import { isInside } from '@/store/session'
import { isAppLogin, setUserToken } from '@/store/userToken'
import { authorizationIn, fetchAppToken } from './fetchAppToken'

/** The open screens that use the app's own login for all their requests, and the answer to that login. */
const screens = new Set<object>()
let login: ApiResponse | undefined

/**
 * Logs in with the app's own credentials, so that a new customer can register. All requests of these screens use the
 * token, until the last of them has closed. If a user is logged in, other requests use the user's token, and only the
 * steps that register a customer use the app's.
 */
export async function joinAppSession(screen: object) {
  screens.add(screen)
  if (login && (isInside() || isAppLogin())) return login
  const answer = await fetchAppToken()
  const token = authorizationIn(answer)
  if (token && screens.has(screen)) {
    login = answer
    if (!isInside()) setUserToken(token, true)
  }
  return answer
}

/** A screen has closed. After the last one, the app's token is removed, but not that of a user who has logged in since. */
export function leaveAppSession(screen: object) {
  screens.delete(screen)
  if (screens.size > 0) return
  if (isAppLogin()) setUserToken('')
  login = undefined
}
