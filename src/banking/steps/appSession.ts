import type { ApiResponse } from '@/network/types'
import { isInside } from '@/store/session'
import { isAppLogin, setUserToken } from '@/store/userToken'
import { authorizationIn, fetchAppToken } from './fetchAppToken'

/** Screens that need the app's own login for all their requests, and its answer. */
const holders = new Set<object>()
let login: ApiResponse | undefined

/**
 * The app logs in for whoever becomes a customer: lists, photos and what follows on the screen go out with its token,
 * until the last screen that joined has left. Whoever is logged in keeps their own for those, and only the steps share
 * it.
 */
export async function joinAppSession(holder: object) {
  holders.add(holder)
  if (login && (isInside() || isAppLogin())) return login
  const answer = await fetchAppToken()
  const token = authorizationIn(answer)
  if (token && holders.has(holder)) {
    login = answer
    if (!isInside()) setUserToken(token, true)
  }
  return answer
}

/** Somebody may have logged in meanwhile: their token stays. */
export function leaveAppSession(holder: object) {
  holders.delete(holder)
  if (holders.size > 0) return
  if (isAppLogin()) setUserToken('')
  login = undefined
}
