// @vitest-environment jsdom
import { randomBytes } from 'node:crypto'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { SANDBOX } from '../../settings/build'
import type { SettingName } from './settings'

/** Starts the app again, with only the stored data. */
async function start(onOutdated: (kind: string) => void = () => {}) {
  vi.resetModules()
  const [{ openStore }, { AppCache }, { flush }, { clearFor }, { settings }, { getState }, { run }] = await Promise.all(
    [
      import('./openStore'),
      import('./preferences'),
      import('./persistence'),
      import('./clearFor'),
      import('./settings'),
      import('./container'),
      import('./run'),
    ],
  )
  await openStore(onOutdated)
  return { AppCache, flush, clearFor, settings, getState, run }
}

const stored = () => Object.values(localStorage).join()
const texts = { mm: { 'common.ok': 'အိုကေ' } }

beforeEach(() => localStorage.clear())
afterEach(() => {
  vi.unstubAllEnvs()
  vi.unstubAllGlobals()
  vi.doUnmock('@/platform/storage/random')
  vi.doUnmock('@/network/socket')
})

test('settings stay after a restart, and only public ones are stored unencrypted', async () => {
  const { AppCache, flush } = await start()
  AppCache.set({ KEY_Locale: 'mm', MOBILENO: '09250000001', KEY_LANGUAGES_JSON: texts, Key_FromToWalletData: { a: 1 } })
  AppCache.setCache({ 'cms/pages': '{"page":1}', recent: 'Min Thu' })
  expect(await flush()).toBe(true)
  expect(stored()).toContain('အိုကေ')
  expect(stored()).not.toMatch(/09250000001|Min Thu/)

  const next = await start()
  expect(next.AppCache.get('KEY_Locale')).toBe('mm')
  expect(next.AppCache.get('MOBILENO')).toBe('09250000001')
  expect(next.AppCache.get('KEY_LANGUAGES_JSON')).toEqual(texts)
  expect(next.AppCache.get('Key_FromToWalletData')).toEqual(next.settings.Key_FromToWalletData.first)
  expect([next.AppCache.getCache('cms/pages'), next.AppCache.getCache('recent')]).toEqual(['{"page":1}', 'Min Thu'])
})

test('100 changes at once need one write, which does not include the language tables', async () => {
  const { AppCache, flush } = await start()
  AppCache.set({ KEY_LANGUAGES_JSON: texts, MOBILENO: '0925' })
  await flush()
  const write = vi.spyOn(Storage.prototype, 'setItem')
  for (let count = 1; count <= 100; count++) AppCache.set({ KEY_Session_Timeout: count })
  await vi.waitUntil(() => write.mock.calls.length > 0)
  await flush()
  expect(write.mock.calls.map(([key]) => key)).toEqual(['sealed'])
  write.mockRestore()
  expect((await start()).AppCache.get('KEY_Session_Timeout')).toBe(100)
})

test('a value that can not be read gets its default, and the others stay', async () => {
  const { AppCache, flush, settings } = await start()
  AppCache.set({ KEY_LANGUAGES_JSON: 'none' as never, KEY_Session_Timeout: [] as never, MOBILENO: '0925' })
  await flush()
  const next = await start()
  expect(next.AppCache.get('KEY_LANGUAGES_JSON')).toEqual({})
  expect(next.AppCache.get('KEY_Session_Timeout')).toBe(settings.KEY_Session_Timeout.first)
  expect(next.AppCache.get('MOBILENO')).toBe('0925')

  localStorage.setItem('sealed', 'a torn write')
  const last = await start()
  expect(last.AppCache.get('MOBILENO')).toBe('')
})

test('in a browser, the client of a real bank stores only settings that are no secret', async () => {
  vi.stubEnv('APP_MANIFEST', JSON.stringify({ extra: { ...SANDBOX, environment: 'production' } }))
  const { AppCache, flush } = await start()
  AppCache.set({ KEY_Locale: 'ar', KEY_ThemeType: 'theme2', KEY_PREF_FIRST_TIME: false, MOBILENO: '0925' })
  await flush()
  const { AppCache: next } = await start()
  const kept = (['KEY_Locale', 'KEY_ThemeType', 'KEY_PREF_FIRST_TIME', 'MOBILENO'] as const).map((name) =>
    next.get(name),
  )
  expect(kept).toEqual(['ar', 'theme2', false, ''])
})

test('in a browser, texts that the bank has changed while the page was closed are loaded again', async () => {
  vi.stubEnv('APP_MANIFEST', JSON.stringify({ extra: { ...SANDBOX, environment: 'production' } }))
  const textsKey = '7c4830d2-2d79-4229-b88b-24f3e5d38342'
  let connect: (values: object, kind: 'connect') => void = () => {}
  vi.doMock('@/network/socket', () => ({ ActivitySocket: { onChanges: (take: typeof connect) => (connect = take) } }))
  const outdated = vi.fn<(kind: string) => void>()
  for (const version of ['1', '1', '2']) {
    const { flush } = await start(outdated)
    connect({ [textsKey]: version }, 'connect')
    await flush()
    expect(outdated.mock.calls).toEqual(version === '2' ? [['languages']] : [])
  }
})

test('a setting that an earlier version has stored encrypted is kept', async () => {
  const { AppCache, flush } = await start()
  AppCache.set({ KEY_Locale: 'mm', MOBILENO: '0925' })
  await flush()
  const { seal, unseal } = await import('./seal')
  const [sealed, plain] = [JSON.parse(await unseal(localStorage.sealed)), JSON.parse(localStorage.plain)]
  const entries = { ...sealed.entries, ...plain.entries }
  localStorage.sealed = await seal(JSON.stringify({ ...sealed, entries }))
  localStorage.removeItem('plain')

  const next = await start()
  next.AppCache.set({ MOBILENO: '0926' })
  await next.flush()
  expect((await start()).AppCache.get('KEY_Locale')).toBe('mm')
})

test('no settings are lost if the secure store refuses its key at the start', async () => {
  const { AppCache, flush } = await start()
  AppCache.set({ MOBILENO: '09250000001' })
  await flush()

  const refusal = vi.spyOn(Storage.prototype, 'getItem').mockImplementation((key) => {
    if (key === 'SETTINGS_KEY') throw new Error('the phone is locked')
    return localStorage[key] ?? null
  })
  const locked = await start()
  refusal.mockRestore()
  expect(locked.AppCache.get('MOBILENO')).toBe('')
  locked.AppCache.set({ KEY_Session_Timeout: 7 })
  expect(await locked.flush()).toBe(false)
  expect((await start()).AppCache.get('MOBILENO')).toBe('09250000001')
})

test("on a full phone, a new user never gets the last user's photo, and their own is loaded again", async () => {
  const { AppCache, clearFor, flush } = await start()
  const logIn = (LOGINUSERNAME: string) =>
    AppCache.set({ LOGINUSERNAME, KEY_USER_AVATAR: `photo of ${LOGINUSERNAME}`, KEY_PROFILE_PIC: LOGINUSERNAME })
  logIn('0925')
  await flush()

  const setItem = Storage.prototype.setItem
  const full = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (this: Storage, key, value) {
    if (key === 'sealed.USER_AVATAR') throw new Error('full')
    setItem.call(this, key, value)
  })
  clearFor('otherUser')
  logIn('0926')
  expect(await flush()).toBe(true)
  full.mockRestore()
  const next = await start()
  const kept = (['LOGINUSERNAME', 'KEY_USER_AVATAR', 'KEY_PROFILE_PIC'] as const).map((name) => next.AppCache.get(name))
  expect(kept).toEqual(['0926', 'AVATAR_07', ''])
})

test('a build for another bank starts with the defaults', async () => {
  const { AppCache, flush } = await start()
  AppCache.set({ MOBILENO: '09250000001', KEY_LANGUAGES_JSON: texts })
  await flush()
  vi.stubEnv('APP_MANIFEST', JSON.stringify({ extra: { ...SANDBOX, WebServiceUrl: 'http://other/api/' } }))
  const other = await start()
  expect(other.AppCache.get('KEY_WebServiceUrl')).toBe('http://other/api/')
  expect([other.AppCache.get('MOBILENO'), other.AppCache.get('KEY_LANGUAGES_JSON')]).toEqual(['', {}])
})

test('an address that the bank has pushed counts until the next start, so that a wrong one locks no user out', async () => {
  const { AppCache, flush, settings } = await start()
  AppCache.set({ KEY_WebServiceUrl: 'http://wrong/api/', KEY_WebSocketUrl: 'http://wrong' })
  await flush()
  const next = await start()
  for (const name of ['KEY_WebServiceUrl', 'KEY_WebSocketUrl'] as const) {
    expect(next.AppCache.get(name)).toBe(settings[name].first)
  }
})

test('settings are encrypted on phones, too, which have no "crypto" object', async () => {
  vi.stubGlobal('crypto', undefined)
  vi.doMock('@/platform/storage/random', () => ({
    randomBytes: (count: number) => Uint8Array.from(randomBytes(count)),
  }))
  const { AppCache, flush } = await start()
  AppCache.set({ MOBILENO: '09250000001' })
  expect(await flush()).toBe(true)
  expect((await start()).AppCache.get('MOBILENO')).toBe('09250000001')
})

/** Cleared at a logout. */
const login = {
  KEY_IsLogin: true,
  Key_Temp_Username: '09250000001',
  CurrentStateExternalId: 'S1',
  Key_FromToWalletData: { from: 'EMONEY' },
  Key_RefreshBalance: 1,
  Key_RefreshNotification: 1,
  Key_RefreshRecentTransaction: 1,
}
/** Cleared when another user logs in. */
const user = {
  LOGINUSERNAME: '09250000001',
  FIRSTNAME: 'Aye',
  MIDDLENAME: 'Aye',
  LASTNAME: 'Chan',
  ADDRESSLINE1: '1 Pagoda Road',
  ADDRESSLINE2: 'Yangon',
  Email: 'aye.chan@example.com',
  MOBILENO: '09250000001',
  Referral: 'AYE1',
  JOIN_DATE: '2026-01-01',
  IS_ACTIVE: '1',
  KEY_USER_AVATAR: 'AVATAR_01',
  KEY_PROFILE_PIC: 'photo',
  Key_Agent_UserCategory: 'agent',
  KEY_KYC_LEVEL: 'HKYC',
  KEY_UserEntityID: 'E1',
  KEY_LAST_GETUSERDETAIL_TIME: 5,
  KEY_LAST_GETUSERDETAIL_DATA: { name: 'Aye Chan' },
  KEY_MMQR_TERMS_CONDITION_CONSENT_REGISTRATION_STATUS: 1,
  KEY_MERCHANTREGISTRATIONSTATUS: 'done',
  KEY_REDIRECT_TO_NOTIFICATION: { id: 1 },
  KEY_Fingerprint: true,
}
const app = { KEY_Locale: 'mm', KEY_ThemeType: 'theme2', KEY_REDIRECT_FROM_LINK: { link: 'a' } }

const names = Object.keys({ ...login, ...user, ...app }) as SettingName[]

test.each([
  { when: 'logout', left: { ...user, ...app } },
  { when: 'otherUser', left: app },
] as const)('after clearFor("$when"), memory and storage contain only the data that stays', async ({ when, left }) => {
  const { AppCache, flush, clearFor, getState, run } = await start()
  const read = (cache: typeof AppCache) => Object.fromEntries(names.map((name) => [name, cache.get(name)]))
  const expected = { ...read(AppCache), ...left }
  AppCache.set({ ...login, ...user, ...app })
  AppCache.setCache({ 'cms/v1/pages': 'public', recentReceivers: ['Min Thu'] })
  vi.stubGlobal('fetch', async () => Response.json({ responseCode: 0, data: { name: 'Aye Chan' } }))
  await run('GET_USER_ACCOUNT', { userIdentifier: login.Key_Temp_Username })
  await run('GET_WALLETS', {})
  await run('GET_LANGUAGES')
  vi.unstubAllGlobals()

  clearFor(when)
  expect(read(AppCache)).toEqual(expected)
  const { LoginConfigurationReducer, walletsReducer, AppSettingsReducer } = getState()
  expect([LoginConfigurationReducer.getUserAccountData, walletsReducer.walletsData]).toEqual([null, null])
  expect(AppSettingsReducer.languages).toMatchObject({ responseCode: 0 })

  await flush()
  const next = await start()
  expect(read(next.AppCache)).toEqual(expected)
  expect([next.AppCache.getCache('cms/v1/pages'), next.AppCache.getCache('recentReceivers')]).toEqual([
    'public',
    undefined,
  ])
})
