import { ActivitySocket } from '../network/socket'
import { clearFor } from './clearFor'
import { AppCache } from './preferences'
import { SecureStore } from './secureStore'
import { settings } from './settings'
import { getUserToken, setUserToken } from './userToken'

/** A login is under way: its requests carry this token, which goes with the app if the login isn't finished. */
export const beginSession = (token: string) => setUserToken(token)

/** The login has succeeded: the user is inside. */
export async function openSession() {
  await SecureStore.set(SecureStore.keys.ACCESS_TOKEN, getUserToken())
  AppCache.set({ KEY_IsLogin: true })
}

/** Ends the login. The password stays for the next biometric one. */
export async function closeSession() {
  ActivitySocket.logUserActivity('Sign Out')
  setUserToken('')
  clearFor('logout')
  await SecureStore.set(SecureStore.keys.ACCESS_TOKEN, '')
}

/** Whether somebody is logged in and the session hasn't run out. */
export const isInside = () => AppCache.get('KEY_IsLogin')

/** How long a session lives without a touch, in milliseconds. */
export function sessionTimeout() {
  const seconds = AppCache.get('KEY_Session_Timeout')
  return 1000 * (seconds > 0 ? seconds : settings.KEY_Session_Timeout.first)
}

/** At a start: the last login goes on only after a restart from inside, else its token is forgotten. */
export async function resumeSession(isFromInside: boolean) {
  const { ACCESS_TOKEN } = SecureStore.keys
  setUserToken(isFromInside ? await SecureStore.get(ACCESS_TOKEN) : '')
  if (!isFromInside) await SecureStore.set(ACCESS_TOKEN, '')
}
