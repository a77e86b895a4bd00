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

/** If it fails, nobody is kept from their money by it. */
const clearPages = () =>
  forgetPages().catch((error: unknown) => logger('What web pages have left stays:', String(error)))

/**
 * Somebody begins to log in. What web pages have kept of anybody else goes before the bank is asked: later, the cookies of
 * this very login would go along.
 */
export async function startLogin(username: unknown) {
  forgetLogin()
  if (username !== AppCache.get('LOGINUSERNAME')) await clearPages()
}

/** A login is under way: its requests carry this token, which goes with the app if the login isn't finished. */
export const beginSession = (token: string) => setUserToken(token)

type Login = Readonly<{ username: string; password: string }>

/** The login has succeeded: the user whose account this is stands inside. Nothing of another user is left. */
export async function openSession({ username, password }: Login, account: UserAccount) {
  const user = account.UserAccountIdentifier ?? username
  const lastUser = AppCache.get('LOGINUSERNAME')
  if (lastUser && lastUser !== user) {
    const answer = getState().LoginConfigurationReducer.getUserAccountData
    await forgetOwner()
    store.dispatch(actions.getUserAccountSuccess(answer))
  }
  const { ACCESS_TOKEN, PASSWORD } = SecureStore.keys
  await Promise.all([SecureStore.set(ACCESS_TOKEN, getUserToken()), SecureStore.set(PASSWORD, password)])
  // Whoever is inside has their profile saved, too: see `keepAccount`.
  AppCache.set({ LOGINUSERNAME: user, KEY_IsLogin: true, KEY_IS_USER_FORGOTTEN: false })
}

/** The bank has given the logged-in user another token. The old one may be refused from now on, also after a restart. */
export async function renewSession(token: string) {
  setUserToken(token)
  await SecureStore.set(SecureStore.keys.ACCESS_TOKEN, token)
}

/** Whoever has left, or never came in, leaves neither a token nor an answer of the bank's in memory. */
export function forgetLogin() {
  setUserToken('')
  clearFor('logout')
}

/** Neither the token nor photos, receipts and lists stay on the phone. */
async function forgetTraces() {
  quietly('Files are left', forgetFiles())
  await SecureStore.set(SecureStore.keys.ACCESS_TOKEN, '')
}

/** Ends the login. The password stays for the next biometric one. */
export async function closeSession() {
  ActivitySocket.logUserActivity('Sign Out')
  // What still waited in this login has had its time. What comes from now on waits for the next one.
  if (isInside()) AppCache.set({ KEY_REDIRECT_TO_NOTIFICATION: null, KEY_REDIRECT_FROM_LINK: null })
  forgetLogin()
  await forgetTraces()
}

/**
 * The bank has taken another login secret, or may have. Biometric logins go on only with one that is known: an old one
 * would be refused until the account is locked.
 */
export async function secretChanged(newSecret = '') {
  if (!newSecret) disableBiometric()
  await SecureStore.set(SecureStore.keys.PASSWORD, newSecret)
}

/**
 * The bank has refused this login secret. If it is the stored one, it was changed elsewhere, or the app ended before it
 * heard of the change.
 */
export async function secretRefused(secret: unknown) {
  if (secret && secret === (await SecureStore.get(SecureStore.keys.PASSWORD))) await secretChanged()
}

/** Not what web pages keep: see `startLogin`. */
async function forgetOwner() {
  clearFor('otherUser')
  AppCache.set({ KEY_IS_USER_FORGOTTEN: true })
  quietly('Notices stay on the phone', dismissNotices())
  await SecureStore.clear()
}

/** Somebody else will log in: nothing of the last user stays on the phone. */
export async function forgetUser() {
  // Whoever logs in next tells the bank another address.
  forgetPushToken()
  await Promise.all([forgetOwner(), clearPages()])
}

/** Whether somebody is logged in and the session hasn't run out. */
export const isInside = () => AppCache.get('KEY_IsLogin')

/** How long a session lives without a touch, in milliseconds. */
export function sessionTimeout() {
  const seconds = AppCache.get('KEY_Session_Timeout')
  return 1000 * (seconds > 0 ? seconds : settings.KEY_Session_Timeout.first)
}

/** At a start: the last login goes on only after a restart from inside. Nobody logs out of an app that is killed. */
export async function resumeSession(isFromInside: boolean) {
  if (isFromInside) {
    setUserToken(await SecureStore.get(SecureStore.keys.ACCESS_TOKEN))
    AppCache.set({ KEY_IsLogin: true })
  } else {
    forgetLogin()
    // Nobody waits for it: secure stores are slow.
    void forgetTraces()
  }
}
