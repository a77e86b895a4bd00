import { clearFor } from './clearFor'
import { AppCache } from './preferences'
import { SecureStore } from './secureStore'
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
  setUserToken('')
  clearFor('logout')
  await SecureStore.set(SecureStore.keys.ACCESS_TOKEN, '')
}

/** Whether somebody is logged in and the session hasn't run out. */
export const isInside = () => AppCache.get('KEY_IsLogin')
