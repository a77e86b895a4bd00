import { logger } from '@/core/log/logger'
import { quietly } from '@/core/log/quietly'
import { ActivitySocket } from '@/network/socket'
import { dismissNotices, forgetPushToken } from '@/platform/device/push'
import { forgetFiles } from '@/platform/files/forgetFiles'
import { forgetPages } from '@/platform/views/forgetPages'
import type { UserAccount } from './account'
import { actions } from './actions'
import { disableBiometric } from './bindings'
import { clearFor } from './clearFor'
import { AppCache } from './preferences'
import { SecureStore } from './secureStore'
import { settings } from './settings'
import { getState, store } from './container'
import { getUserToken, setUserToken } from './userToken'

/** A failure is only logged, since it must not stop a login. */
const clearPages = () =>
  forgetPages().catch((error: unknown) => logger('What web pages have left stays:', String(error)))

/**
 * Called when a user starts to log in. Removes the data that web pages have stored for another user. After the first
 * request, that would also remove the cookies of this login.
 */
export async function startLogin(username: unknown) {
  forgetLogin()
  if (username !== AppCache.get('LOGINUSERNAME')) await clearPages()
}

/** Sets the token for the requests of a login. Until the login is complete, the token is in memory only. */
export const beginSession = (token: string) => setUserToken(token)

type Login = Readonly<{ username: string; password: string }>

/** Completes the login of the account's user, and removes all data of another user. */
export async function openSession({ username, password }: Login, account: UserAccount) {
  const user = account.UserAccountIdentifier ?? username
  const lastUser = AppCache.get('LOGINUSERNAME')
  if (lastUser && lastUser !== user) {
    const answer = getState().LoginConfigurationReducer.getUserAccountData
    await forgetOwner()
    store.dispatch(actions.getUserAccountSuccess(answer))
  }
  // The phone may have lost the settings, with the name of the last user, but not that user's secrets.
  if (!lastUser) await SecureStore.clear()
  const { ACCESS_TOKEN, PASSWORD } = SecureStore.keys
  await Promise.all([SecureStore.set(ACCESS_TOKEN, getUserToken()), SecureStore.set(PASSWORD, password)])
  // After this, `keepAccount` also saves the user's profile.
  AppCache.set({ LOGINUSERNAME: user, KEY_IsLogin: true, KEY_IS_USER_FORGOTTEN: false })
}

/** Replaces the logged-in user's token, also for a restart. The bank may refuse the old one from now on. */
export async function renewSession(token: string) {
  setUserToken(token)
  await SecureStore.set(SecureStore.keys.ACCESS_TOKEN, token)
}

/** Removes the token and the bank's answers from memory, after a logout or an unfinished login. */
export function forgetLogin() {
  setUserToken('')
  clearFor('logout')
}

/** Removes the token, photos, receipts and lists from the phone, and a password that no biometric login needs. */
async function forgetTraces() {
  quietly('Files are left', forgetFiles())
  await SecureStore.set(SecureStore.keys.ACCESS_TOKEN, '')
  if (!AppCache.get('KEY_Fingerprint')) await SecureStore.set(SecureStore.keys.PASSWORD, '')
}

/** Logs the user out. The password stays for the next biometric login, if the user has switched that on. */
export async function closeSession() {
  ActivitySocket.logUserActivity('Sign Out')
  // A notification or link that still waits won't open any more. Later ones wait for the next login.
  if (isInside()) AppCache.set({ KEY_REDIRECT_TO_NOTIFICATION: null, KEY_REDIRECT_FROM_LINK: null })
  forgetLogin()
  await forgetTraces()
}

/**
 * Called when the user's login secret at the bank has changed, or may have. If the new one is unknown, biometric logins
 * are switched off: they would send the old one until the bank locks the account.
 */
export async function secretChanged(newSecret = '') {
  if (!newSecret) disableBiometric()
  await SecureStore.set(SecureStore.keys.PASSWORD, newSecret)
}

/**
 * Called when the bank has refused this login secret. If it is the stored one, the user has changed it elsewhere, or
 * the app ended before the answer to the change arrived.
 */
export async function secretRefused(secret: unknown) {
  if (secret && secret === (await SecureStore.get(SecureStore.keys.PASSWORD))) await secretChanged()
}

/** Removes the last user's data, except that of web pages: see `startLogin`. */
async function forgetOwner() {
  clearFor('otherUser')
  AppCache.set({ KEY_IS_USER_FORGOTTEN: true })
  quietly('Notices stay on the phone', dismissNotices())
  await SecureStore.clear()
}

/** Removes all data of the last user from the phone, because another one will log in. */
export async function forgetUser() {
  // The next login sends a new push token to the bank.
  forgetPushToken()
  await Promise.all([forgetOwner(), clearPages()])
}

/** Whether a user is logged in, and the session hasn't run out. */
export const isInside = () => AppCache.get('KEY_IsLogin')

/**
 * For a request that is answered even if its screen has closed. Gives nothing if the login has ended or changed
 * meanwhile: the bank may answer that the last login has expired, which must not end the next one.
 */
export async function inSameLogin<Answer>(asked: Promise<Answer>): Promise<Answer | undefined> {
  const login = getUserToken()
  const answer = await asked
  return login === getUserToken() ? answer : undefined
}

/** How long a user stays logged in without a touch, in milliseconds. */
export function sessionTimeout() {
  const seconds = AppCache.get('KEY_Session_Timeout')
  return 1000 * (seconds > 0 ? seconds : settings.KEY_Session_Timeout.first)
}

/** Called at each start. Only after a restart by the app itself, a logged-in user stays logged in. */
export async function resumeSession(isFromInside: boolean) {
  if (isFromInside) {
    setUserToken(await SecureStore.get(SecureStore.keys.ACCESS_TOKEN))
    AppCache.set({ KEY_IsLogin: true })
  } else {
    forgetLogin()
    // The start doesn't wait for this: secure stores are slow.
    void forgetTraces()
  }
}
