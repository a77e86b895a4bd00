/*
 * Ends the login in three ways and checks what is left in the store, the preferences and the
 * token. The token is deleted asynchronously, so the tests poll for it or await the promise of the
 * expiry. That promise also waits for the alert, which has to be closed first.
 */
import { expect, test } from 'vitest'
import { actions } from '@/store/actions'
import { getState, store } from '@/store/container'
import { AppCache } from '@/store/preferences'
import { getUserToken, setUserToken } from '@/store/userToken'
import { closeOrRestartApp } from './back'
import { showAlert } from './overlays/alerts'
import { closeOverlay, overlays } from './overlays/overlayStack'
import { expireSession, leaveSession } from './session'

const older = { screenName: 'KitScreen', params: { page_id: 'OLD' } }
const newer = { screenName: 'KitScreen', params: { page_id: 'NEW' } }

const ways = {
  logout: () => void leaveSession(),
  exit: closeOrRestartApp,
  // The newer link arrives while the alert is still open. By then expireSession has run up to its
  // first wait and ended the login, so nothing that happens after the alert may clear the link
  // again.
  expiry() {
    void expireSession()
    AppCache.set({ KEY_REDIRECT_FROM_LINK: newer })
    closeOverlay(overlays.get()[0]!.id, 'positive')
  },
}

test.each([
  ['logout', null],
  ['exit', null],
  ['expiry', newer],
] as const)('after the %s, no user is logged in, no account is left, and the stored link is %j', async (way, link) => {
  AppCache.set({ KEY_IsLogin: true, KEY_REDIRECT_FROM_LINK: older, KEY_REDIRECT_TO_NOTIFICATION: { messageId: '1' } })
  setUserToken('Bearer 1')
  store.dispatch(actions.getUserAccountSuccess({ responseCode: 0, data: { UserAccount: [{ KycLevel: 'HKYC' }] } }))
  ways[way]()
  await expect.poll(getUserToken).toBe('')
  expect(AppCache.get('KEY_IsLogin')).toBe(false)
  expect(getState().LoginConfigurationReducer.getUserAccountData).toBeNull()
  expect(AppCache.get('KEY_REDIRECT_FROM_LINK')).toEqual(link)
  expect(AppCache.get('KEY_REDIRECT_TO_NOTIFICATION')).toBeNull()
})

test('one alert about the end of the session replaces all open overlays, and the token is deleted', async () => {
  AppCache.set({ KEY_IsLogin: true })
  setUserToken('Bearer 1')
  void showAlert({ description: 'Something else' })

  // The second call gets the first one's promise, so its own alert is never opened.
  const ends = [expireSession(), expireSession({ description: 'Invalid token' })]
  expect(AppCache.get('KEY_IsLogin')).toBe(false)
  expect(overlays.get()).toHaveLength(1)
  // Both promises wait for this alert; without closing it, the next line would never finish.
  closeOverlay(overlays.get()[0]!.id, 'positive')
  await Promise.all(ends)
  expect(getUserToken()).toBe('')

  // Once the first expiry has settled, a further one must open a new alert.
  void expireSession()
  expect(overlays.get()).toHaveLength(1)
})
