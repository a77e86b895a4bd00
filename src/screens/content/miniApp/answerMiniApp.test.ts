// @vitest-environment jsdom
import { createPublicKey } from 'node:crypto'
import { beforeEach, expect, test, vi } from 'vitest'
import { deliver } from '@/navigation/phone/deliver'
import { share } from '@/navigation/phone/share'
import { decryptRSA, encryptRSA } from '@/network/rsa'
import { AppConfig } from '@/platform/app/build'
import { secureStore } from '@/platform/storage/secureStore'
import { SecureStore } from '@/store/secureStore'
import { answerMiniApp } from './answerMiniApp'
import type { MiniAppHost } from './answerMiniApp'

vi.mock(import('@/navigation/phone/share'), () => ({ share: vi.fn<typeof share>(async () => {}) }))
vi.mock(import('@/navigation/phone/deliver'), () => ({ deliver: vi.fn<typeof deliver>(async () => {}) }))
vi.mock(import('@/platform/device/deviceInfo'), async (load) => ({
  ...(await load()),
  getUniqueId: async () => 'id-7',
}))

// The app itself reads what it has encrypted.
AppConfig.miniAppPublicKey = createPublicKey(AppConfig.privateKeyApp).export({ type: 'spki', format: 'pem' }).toString()

const userWith = (IDENTITY_VERIFY: object) => ({ UserAccountIdentifier: '+95925', KycDetail: { IDENTITY_VERIFY } })
const ayeChan = userWith({ ID_TYPE: 'NRCID', NRCID: { NRC_ID: '၁၂/ကမရ(နိုင်)123456' } })
const location = { latitude: 16.8, longitude: 96.1 }

const close = vi.fn<() => void>()
const app: MiniAppHost = {
  user: ayeChan,
  position: async () => location,
  isOpen: () => true,
  isInFront: () => true,
  close,
}

/** How often something was shared, delivered and closed. */
const done = () => [share, deliver, close].map((command) => vi.mocked(command).mock.calls.length)

const SEALED = ['phone', 'nrc', 'deviceID']

/** The reply as the mini app's server reads it. */
async function say(message: unknown, host: Partial<MiniAppHost> = {}) {
  const text = typeof message === 'string' ? message : JSON.stringify(message)
  const reply = await answerMiniApp(text, { ...app, ...host })
  if (!reply) return reply
  const read = Object.entries(reply).map(async ([name, value]) => [
    name,
    value && SEALED.includes(name) ? await decryptRSA(String(value)) : value,
  ])
  return Object.fromEntries(await Promise.all(read)) as Record<string, unknown>
}

const setToken = async (service: string, token: string, host?: Partial<MiniAppHost>) =>
  say({ event: 'setToken', service, token: await encryptRSA(token) }, host)

async function tokenOf(service: string, host?: Partial<MiniAppHost>) {
  const { token } = (await say({ event: 'getToken', service }, host))!
  return token && decryptRSA(String(token))
}

beforeEach(async () => {
  vi.clearAllMocks()
  await SecureStore.clear()
})

const device = { deviceOs: 'android', deviceID: 'id-7', isApp: true, location }
const refused = { event: 'error' }

test.each<[string, object, Partial<MiniAppHost>]>([
  ['who the user is', { phone: '+95925', nrc: '၁၂/ကမရ(နိုင်)123456' }, {}],
  [
    'a passport',
    { nrc: 'MA123' },
    { user: userWith({ ID_TYPE: 'PASSPORT', PASSPORT: { PASSPORT_ID: 'MA123' }, NRCID: { NRC_ID: '1' } }) },
  ],
  ['no other document', { nrc: '' }, { user: userWith({ ID_TYPE: 'NRCID|PASSPORT', NRCID: { NRC_ID: '1' } }) }],
  ['nobody, as long as the account is not known', { phone: '', nrc: '' }, { user: {} }],
  ['nobody where nobody is logged in', { phone: '', nrc: '' }, { user: undefined }],
])('a mini app learns %s', async (_, learnt, host) => {
  const message = { event: 'getToken', service: 'shop', own: 5 }
  expect(await say(message, host)).toEqual({ token: '', phone: '+95925', nrc: '', ...learnt, ...message, ...device })
})

test('tokens are kept by service, and all of them go when another user comes', async () => {
  const services = ['shop', 'coffee & tea', 'ဆိုင်']
  await Promise.all(services.map((service) => setToken(service, `token of ${service}`)))
  expect(await Promise.all(services.map((service) => tokenOf(service)))).toEqual(
    services.map((service) => `token of ${service}`),
  )
  expect(await tokenOf('shop', { user: undefined })).toBe('')

  const message = { event: 'clearToken', service: 'shop' }
  expect(await say(message)).toEqual({ ...message, ...device })
  expect([await tokenOf('shop'), await tokenOf('ဆိုင်')]).toEqual(['', 'token of ဆိုင်'])

  await SecureStore.clear()
  expect(await Promise.all(services.map((service) => tokenOf(service)))).toEqual(['', '', ''])
})

test.each<[string, () => Promise<unknown>]>([
  ['is not encrypted', () => say({ event: 'setToken', service: 'shop', token: 'plain' })],
  ['would keep the phone busy', () => setToken('shop', 'x'.repeat(5000))],
  ['comes while nobody is logged in', () => setToken('shop', 'x', { user: undefined })],
  ['would take the place of the list', () => setToken('ARRAY', 'x')],
  [
    'the phone does not keep',
    () => {
      vi.spyOn(secureStore, 'set').mockRejectedValueOnce(new Error('full'))
      return setToken('shop', 'x')
    },
  ],
])('a token that %s is refused, and nothing is kept', async (_, act) => {
  expect(await act()).toEqual(refused)
  expect(await tokenOf('shop')).toBe('')
})

test.each<[unknown, object | undefined]>([
  ['not JSON', refused],
  ['["getToken"]', refused],
  [{ event: 'siteColor', color: 'red' }, undefined],
  [{ event: 'constructor' }, undefined],
  [{}, undefined],
  [{ event: 'Share', url: 'file:///data/settings' }, refused],
  [{ event: 'Share', url: '/data/settings' }, refused],
  [{ event: 'Share', url: 'data:text/html,<script>' }, refused],
  [{ event: 'Share', url: 'content://settings', message: 'x' }, refused],
])('%j is answered by %j, and nothing leaves the app', async (message, reply) => {
  expect(await say(message)).toEqual(reply)
  expect(done()).toEqual([0, 0, 0])
})

test('a mini app shares links, texts and pictures, and closes itself, but only while it is in front', async () => {
  const messages = [
    { event: 'Share', url: 'https://shop.example', message: 'Tea' },
    { event: 'Share', message: 'Tea' },
    { event: 'Share', url: 'data:image/png;base64,iVBORw0K' },
    { event: 'closeMiniApp' },
  ]
  for (const message of messages) expect(await say(message, { isInFront: () => false })).toBeUndefined()
  expect(done()).toEqual([0, 0, 0])

  let now = 0
  vi.spyOn(performance, 'now').mockImplementation(() => now)
  for (const message of messages) {
    now += 1000
    // The second comes too soon, and is not heard.
    for (const _time of message.event === 'Share' ? [1, 2] : [1]) expect(await say(message)).toBeUndefined()
  }
  expect(vi.mocked(share).mock.calls).toEqual([
    [{ url: 'https://shop.example', message: 'Tea' }],
    [{ url: '', message: 'Tea' }],
  ])
  expect(await vi.mocked(deliver).mock.calls[0]?.[0]).toMatchObject({
    type: 'image/png',
    name: expect.stringMatching(/png$/),
  })
  expect(done()).toEqual([2, 1, 1])
})

test('whoever logs out meanwhile is not named, and leaves no token', async () => {
  const untilAsked = () => vi.fn<() => boolean>(() => false).mockReturnValueOnce(true)
  expect(await say({ event: 'getToken' }, { isOpen: untilAsked() })).toBeUndefined()
  expect(await setToken('shop', 'x', { isOpen: untilAsked() })).toBeUndefined()
  expect(await tokenOf('shop')).toBe('')
})
