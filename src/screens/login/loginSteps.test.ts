// @vitest-environment jsdom
import { beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { parseResponse } from '@/forms/page/parseResponse'
import { closeOverlays } from '@/navigation/overlays/overlayStack'
import { OFFLINE, staticResponseObj } from '@/network/answer'
import type { ApiResponse } from '@/network/types'
import { LocationService } from '@/platform/device/location'
import { isOnline } from '@/platform/device/network'
import { actions } from '@/store/actions'
import { getState, store } from '@/store/container'
import { openStore } from '@/store/openStore'
import { AppCache } from '@/store/preferences'
import { SecureStore } from '@/store/secureStore'
import { beginSession } from '@/store/session'
import { getUserToken } from '@/store/userToken'
import { previousLoginStep, submitStep } from './loginSteps'
import type { Login } from './loginSteps'

vi.mock(import('@/platform/device/network'), { spy: true })

beforeAll(() => openStore(() => {}))
beforeEach(closeOverlays)

test('when the user leaves a login, its token and account are removed', () => {
  beginSession('Bearer 1')
  store.dispatch(actions.getUserAccountSuccess({ responseCode: 0, data: { UserAccount: [{ FIRSTNAME: 'Aye Chan' }] } }))
  expect(previousLoginStep({ sent: [{ username: '0925' }], transactionId: 'T1' })).toEqual({ sent: [] })
  expect(getUserToken()).toBe('')
  expect(JSON.stringify(getState())).not.toContain('Aye Chan')
})

const [number, password] = [{ username: '0925' }, { password: '258025' }]
const lost = staticResponseObj()

test.each<[string, Login, ApiResponse, Login['sent']]>([
  ['an OTP', { sent: [{ ...number, ...password }], transactionId: 'T1' }, lost, []],
  ['an OTP after a separate step for the password', { sent: [number, password], transactionId: 'T1' }, lost, [number]],
  ['an OTP with a gateway error', { sent: [password], transactionId: 'T1' }, staticResponseObj(502), []],
  ['a last step without an OTP', { sent: [number] }, lost, [number]],
])(
  'if the answer to %s is lost, the user continues at a step where another try can succeed',
  async (_, login, answer, expected) => {
    const page = parseResponse({ page_submit_configuration: { page_submit_url: 'login' } })
    const step = {
      page,
      request: { otp: '123456' },
      count: login.sent.length + 1,
      isOpen: () => true,
      clearSecrets: () => {},
    }
    const refused = { statusCode: 200, responseCode: 1, errCode: '-150021' }
    expect(await submitStep(async () => refused, login, step)).toBe(login)
    // The request may have reached the bank, unless the phone was offline before.
    const offline = { ...lost, errCode: OFFLINE }
    expect((await submitStep(async () => offline, login, step)).sent).toEqual(expected)
    vi.mocked(isOnline).mockResolvedValueOnce(false)
    expect(await submitStep(async () => offline, login, step)).toBe(login)
    expect((await submitStep(async () => answer, login, step)).sent).toEqual(expected)
  },
)

test.each([
  { errCode: '-150033' },
  { errCode: '-120082' },
  { errCode: '-120083' },
  { errCode: '5', data: { errCode: '-150033' } },
])('a stored password that the bank refuses with %j is not sent again by the next fingerprint', async (refusal) => {
  AppCache.set({ KEY_Fingerprint: true })
  await SecureStore.set(SecureStore.keys.PASSWORD, '258025')
  const page = parseResponse({ page_submit_configuration: { page_submit_url: 'login' } })
  const step = { page, request: { ...number, ...password }, count: 2, isOpen: () => true, clearSecrets: () => {} }
  await submitStep(async () => ({ statusCode: 200, responseCode: 1, ...refusal }), { sent: [] }, step)
  expect([await SecureStore.get(SecureStore.keys.PASSWORD), AppCache.get('KEY_Fingerprint')]).toEqual(['', false])
})

test.each([
  ['ADD', 1],
  ['UPDATE', 0],
])(
  "if the bank's first answer says %s, the phone's place is searched %i times before the OTP",
  async (deviceAction, count) => {
    const search = vi.spyOn(LocationService, 'getLatestLocation').mockResolvedValue({ status: 'denied' })
    onTestFinished(() => search.mockRestore())
    const page = parseResponse({ page_submit_configuration: { page_submit_url: 'login', isDialog: false } })
    const data = { access_token: 'T', twoFactorEnable: 'true', transactionId: 'T1', deviceAction }
    const step = { page, request: { ...number, ...password }, count: 2, isOpen: () => true, clearSecrets: () => {} }
    const login = await submitStep(async () => ({ statusCode: 200, responseCode: 0, data }), { sent: [] }, step)
    expect([login.transactionId, search.mock.calls.length]).toEqual(['T1', count])
  },
)
