// @vitest-environment jsdom
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { forgetPages } from '@/platform/views/forgetPages'
import { fetchAccount, readAccount } from './account'
import { openStore } from './openStore'
import { AppCache } from './preferences'
import { run } from './run'
import { MiniAppTokens, SecureStore } from './secureStore'
import {
  beginSession,
  closeSession,
  forgetUser,
  isInside,
  openSession,
  resumeSession,
  secretChanged,
  startLogin,
} from './session'
import { getState } from './container'
import { getUserToken } from './userToken'

vi.mock('@/platform/views/forgetPages', () => ({ forgetPages: vi.fn<() => Promise<void>>(async () => {}) }))

const HOUR = 60 * 60
const now = () => Math.floor(Date.now() / 1000)

const accountOf = (UserAccountIdentifier: string, FULL_NAME_IN_ENGLISH: string, more: object = {}) => ({
  UserAccountIdentifier,
  UserEntityId: `E${UserAccountIdentifier}`,
  KycLevel: 'HKYC',
  Param1: '1',
  KycDetail: { PERSONAL_DETAILS: { FULL_NAME_IN_ENGLISH, ...more } },
})
const ayeChan = accountOf('0925', 'Aye Chan', { DISPLAY_PHOTOGRAPH: 'aye.jpg' })
const minThu = accountOf('0926', 'Min Thu')

/** The bank's answers, by the last part of the path. */
let bank: Record<string, () => object | Promise<object>>
const asked = vi.fn<(path: string) => void>()

beforeAll(() => openStore(() => {}))
beforeEach(async () => {
  await closeSession()
  await forgetUser()
  AppCache.set({ KEY_GET_USER_ACCOUNT_ALWAYS: 1 })
  bank = { downloadFile: () => ({ responseCode: 1 }) }
  asked.mockClear()
  vi.stubGlobal('fetch', async (url: string) => {
    const path = url.split('/').at(-1)!
    asked(path)
    return Response.json(await bank[path]?.())
  })
})
afterEach(() => vi.unstubAllGlobals())

async function logIn(account: typeof ayeChan) {
  const username = account.UserAccountIdentifier
  bank.getUserAccount = () => ({ responseCode: 0, data: { UserAccount: [account] } })
  beginSession(`Bearer ${username}`)
  await openSession({ username, password: '258025' }, readAccount(await fetchAccount(username))!)
}

const profile = () =>
  (['LOGINUSERNAME', 'FIRSTNAME', 'MOBILENO', 'KEY_UserEntityID'] as const).map((name) => AppCache.get(name))

test('no data of the last user is left for the next one', async () => {
  await logIn(ayeChan)
  bank.getBalance = () => ({ responseCode: 0, data: '250,000.00' })
  await run('GET_WALLETS', {})
  await closeSession()
  expect(profile()).toEqual(['0925', 'Aye Chan', '0925', 'E0925'])

  AppCache.setCache({ recentReceivers: ['Ma Sandar'] })
  await logIn(minThu)
  expect(profile()).toEqual(['0926', 'Min Thu', '0926', 'E0926'])
  expect(JSON.stringify(getState())).not.toMatch(/Aye Chan|250,000|Ma Sandar|0925/)
  expect(readAccount(getState().LoginConfigurationReducer.getUserAccountData)?.UserAccountIdentifier).toBe('0926')
  expect(await SecureStore.get('ACCESS_TOKEN')).toBe('Bearer 0926')
})

test('the next user gets no secrets, even if a full phone has lost the settings that name the last one', async () => {
  await logIn(ayeChan)
  await MiniAppTokens.set('shop', 'of Aye Chan')
  await closeSession()
  await logIn(ayeChan)
  expect(await MiniAppTokens.get('shop')).toBe('of Aye Chan')
  await closeSession()
  AppCache.reset()
  await logIn(minThu)
  expect(await MiniAppTokens.get('shop')).toBe('')
})

test('the data of web pages is removed for another user, but never during a login', async () => {
  await logIn(ayeChan)
  await closeSession()
  vi.mocked(forgetPages).mockClear()
  await startLogin('0925')
  await logIn(ayeChan)
  await closeSession()
  expect(forgetPages).not.toHaveBeenCalled()

  vi.mocked(forgetPages).mockRejectedValueOnce(new Error('Nothing on this phone draws web pages'))
  await startLogin('0926')
  expect(forgetPages).toHaveBeenCalledOnce()
  await logIn(minThu)
  expect(forgetPages).toHaveBeenCalledOnce()
  await forgetUser()
  expect(forgetPages).toHaveBeenCalledTimes(2)
})

test('a user whose app was killed is logged out', async () => {
  await logIn(ayeChan)
  AppCache.setCache({ recentReceivers: ['Ma Sandar'] })
  await resumeSession(false)
  expect([isInside(), getUserToken()]).toEqual([false, ''])
  expect(AppCache.getCache('recentReceivers')).toBeUndefined()
  await vi.waitFor(async () => expect(await SecureStore.get('ACCESS_TOKEN')).toBe(''))
})

test('a waiting link opens for the next user who logs in, a notification only for its own user', async () => {
  await logIn(ayeChan)
  await closeSession()
  const link = { screenName: 'RedPacketClaimScreen', params: { w: '1' } }
  AppCache.set({ KEY_REDIRECT_FROM_LINK: link, KEY_REDIRECT_TO_NOTIFICATION: { messageId: '1' } })
  await logIn(minThu)
  expect(AppCache.get('KEY_REDIRECT_FROM_LINK')).toEqual(link)
  expect(AppCache.get('KEY_REDIRECT_TO_NOTIFICATION')).toBeNull()
})

test('answers that arrive after a logout are not stored', async () => {
  const late = Promise.withResolvers<object>()
  const photo = Promise.withResolvers<object>()
  bank.downloadFile = () => photo.promise
  await logIn(ayeChan)
  await vi.waitFor(() => expect(asked).toHaveBeenCalledWith('downloadFile'))
  bank.getUserAccount = () => late.promise
  const answer = run('GET_USER_ACCOUNT', { userIdentifier: '0925' })
  await closeSession()
  await forgetUser()
  photo.resolve({ responseCode: 0, data: { file: '/9j/4AAQ' } })
  late.resolve({ responseCode: 0, data: { UserAccount: [ayeChan] } })
  await answer
  await new Promise((resolve) => setTimeout(resolve, 20))
  expect(JSON.stringify(getState())).not.toMatch(/Aye Chan|4AAQ/)
})

test.each([
  ['from an hour ago is used', {}, 0],
  ['from 25 hours ago is loaded again', { KEY_LAST_GETUSERDETAIL_TIME: now() - 25 * HOUR }, 1],
  ['from before the clock was set back is loaded again', { KEY_LAST_GETUSERDETAIL_TIME: now() + 25 * HOUR }, 1],
  ['is loaded again if the bank requires it', { KEY_GET_USER_ACCOUNT_ALWAYS: 1 }, 1],
  [
    'of another user is not used',
    { KEY_LAST_GETUSERDETAIL_DATA: { responseCode: 0, data: { UserAccount: [minThu] } } },
    1,
  ],
  [
    'that is not active yet is loaded again',
    { KEY_LAST_GETUSERDETAIL_DATA: { responseCode: 0, data: { UserAccount: [{ ...ayeChan, Param1: '2' }] } } },
    1,
  ],
])('a stored account %s', async (_name, changes, times) => {
  AppCache.set({ KEY_GET_USER_ACCOUNT_ALWAYS: 0 })
  await logIn(ayeChan)
  expect(AppCache.get('KEY_LAST_GETUSERDETAIL_TIME')).toBeGreaterThan(now() - HOUR)
  await closeSession()
  AppCache.set(changes)
  asked.mockClear()
  expect(readAccount(await fetchAccount('0925'))?.UserAccountIdentifier).toBe('0925')
  expect(asked.mock.calls.flat().filter((path) => path === 'getUserAccount')).toHaveLength(times)
})

test('a photo is loaded once, and again after a failure', async () => {
  await logIn(ayeChan)
  await vi.waitFor(() => expect(asked).toHaveBeenCalledWith('downloadFile'))
  expect([AppCache.get('KEY_USER_AVATAR'), AppCache.get('KEY_PROFILE_PIC')]).toEqual(['AVATAR_07', ''])

  bank.downloadFile = () => ({ responseCode: 0, data: { file: '/9j/4AAQ' } })
  await logIn(ayeChan)
  await vi.waitFor(() => expect(AppCache.get('KEY_USER_AVATAR')).toBe('data:image/jpeg;base64,/9j/4AAQ'))
  asked.mockClear()
  await logIn(ayeChan)
  expect(asked.mock.calls.flat()).not.toContain('downloadFile')
})

test.each([
  ['482913', true],
  ['', false],
])('after a change to the login secret "%s", biometric logins are possible: %s', async (secret, isOn) => {
  AppCache.set({ KEY_Fingerprint: true })
  await SecureStore.set(SecureStore.keys.PASSWORD, '258025')
  await secretChanged(secret)
  expect([await SecureStore.get(SecureStore.keys.PASSWORD), AppCache.get('KEY_Fingerprint')]).toEqual([secret, isOn])
})

test.each([
  [true, '258025'],
  [false, ''],
])('with a biometric login that is on: %s, a logout leaves the password "%s"', async (isOn, left) => {
  await SecureStore.set(SecureStore.keys.PASSWORD, '258025')
  AppCache.set({ KEY_Fingerprint: isOn })
  await closeSession()
  expect(await SecureStore.get(SecureStore.keys.PASSWORD)).toBe(left)
})
