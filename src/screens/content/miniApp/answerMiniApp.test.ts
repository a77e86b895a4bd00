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

// The test decrypts replies with the app's own private key.
AppConfig.miniAppPublicKey = createPublicKey(AppConfig.privateKeyApp).export({ type: 'spki', format: 'pem' }).toString()

const userWith = (IDENTITY_VERIFY: object) => ({ UserAccountIdentifier: '+95925', KycDetail: { IDENTITY_VERIFY } })
const ayeChan = userWith({ ID_TYPE: 'NRCID', NRCID: { NRC_ID: '၁၂/ကမရ(နိုင်)123456' } })
const location = { latitude: 16.8, longitude: 96.1 }

const close = vi.fn<() => void>()
const app: MiniAppHost = {
  origin: 'https://shop.example',
  user: ayeChan,
  position: async () => location,
  isOpen: () => true,
  isInFront: () => true,
  close,
}

/** How often a link or text was shared, a picture was shared, and the mini app was closed. */
const commandCounts = () => [share, deliver, close].map((command) => vi.mocked(command).mock.calls.length)

const ENCRYPTED = ['phone', 'nrc', 'deviceID']

/** Sends a message, and returns the reply as the mini app's server decrypts it. */
async function send(message: unknown, host: Partial<MiniAppHost> = {}) {
  const text = typeof message === 'string' ? message : JSON.stringify(message)
  const reply = await answerMiniApp(text, { ...app, ...host })
  if (!reply) return reply
  const read = Object.entries(reply).map(async ([name, value]) => [
    name,
    value && ENCRYPTED.includes(name) ? await decryptRSA(String(value)) : value,
  ])
  return Object.fromEntries(await Promise.all(read)) as Record<string, unknown>
}

const setToken = async (service: string, token: string, host?: Partial<MiniAppHost>) =>
  send({ event: 'setToken', service, token: await encryptRSA(token) }, host)

async function tokenOf(service: string, host?: Partial<MiniAppHost>) {
  const { token } = (await send({ event: 'getToken', service }, host))!
  return token && decryptRSA(String(token))
}

beforeEach(async () => {
  vi.clearAllMocks()
  await SecureStore.clear()
})

const device = { deviceOs: 'android', deviceID: 'id-7', isApp: true, location }
const refused = { event: 'error' }

test.each<[string, object, Partial<MiniAppHost>]>([
  ["the user's phone number and identity number", { phone: '+95925', nrc: '၁၂/ကမရ(နိုင်)123456' }, {}],
  [
    "the passport's number",
    { nrc: 'MA123' },
    { user: userWith({ ID_TYPE: 'PASSPORT', PASSPORT: { PASSPORT_ID: 'MA123' }, NRCID: { NRC_ID: '1' } }) },
  ],
  [
    'no identity number if the kind of document is unclear',
    { nrc: '' },
    { user: userWith({ ID_TYPE: 'NRCID|PASSPORT', NRCID: { NRC_ID: '1' } }) },
  ],
  ['nothing about the user until the account has loaded', { phone: '', nrc: '' }, { user: {} }],
  ['nothing about the user without a login', { phone: '', nrc: '' }, { user: undefined }],
])('a mini app gets %s', async (_, expected, host) => {
  const message = { event: 'getToken', service: 'shop', own: 5 }
  expect(await send(message, host)).toEqual({ token: '', phone: '+95925', nrc: '', ...expected, ...message, ...device })
})

test('each service has a token of its own, and all tokens are removed with the data of the last user', async () => {
  const services = ['shop', 'coffee & tea', 'ဆိုင်']
  await Promise.all(services.map((service) => setToken(service, `token of ${service}`)))
  expect(await Promise.all(services.map((service) => tokenOf(service)))).toEqual(
    services.map((service) => `token of ${service}`),
  )
  expect(await tokenOf('shop', { user: undefined })).toBe('')

  const message = { event: 'clearToken', service: 'shop' }
  expect(await send(message)).toEqual({ ...message, ...device })
  expect([await tokenOf('shop'), await tokenOf('ဆိုင်')]).toEqual(['', 'token of ဆိုင်'])

  await SecureStore.clear()
  expect(await Promise.all(services.map((service) => tokenOf(service)))).toEqual(['', '', ''])
})

test('another website gets and changes no token of this one, even if it names the same service', async () => {
  await setToken('shop', 'first')
  const other = { origin: 'https://coffee.example' }
  expect(await tokenOf('shop', other)).toBe('')
  await setToken('shop', 'second', other)
  expect([await tokenOf('shop'), await tokenOf('shop', other)]).toEqual(['first', 'second'])
})

test.each<[string, () => Promise<unknown>]>([
  ['is not encrypted', () => send({ event: 'setToken', service: 'shop', token: 'plain' })],
  ['is too long', () => setToken('shop', 'x'.repeat(5000))],
  ['is sent without a login', () => setToken('shop', 'x', { user: undefined })],
  [
    'the phone fails to store',
    () => {
      vi.spyOn(secureStore, 'set').mockRejectedValueOnce(new Error('full'))
      return setToken('shop', 'x')
    },
  ],
])('a token that %s is refused, and nothing is stored', async (_, act) => {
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
])('the message %j gets the reply %j, and nothing is shared', async (message, reply) => {
  expect(await send(message)).toEqual(reply)
  expect(commandCounts()).toEqual([0, 0, 0])
})

test('a mini app can share links, texts and pictures, and close itself, but only while it is the front screen', async () => {
  const messages = [
    { event: 'Share', url: 'https://shop.example', message: 'Tea' },
    { event: 'Share', message: 'Tea' },
    { event: 'Share', url: 'data:image/png;base64,iVBORw0K' },
    { event: 'closeMiniApp' },
  ]
  for (const message of messages) expect(await send(message, { isInFront: () => false })).toBeUndefined()
  expect(commandCounts()).toEqual([0, 0, 0])

  let now = 0
  vi.spyOn(performance, 'now').mockImplementation(() => now)
  for (const message of messages) {
    now += 1000
    // The second message comes too soon, and is ignored.
    for (const _time of message.event === 'Share' ? [1, 2] : [1]) expect(await send(message)).toBeUndefined()
  }
  expect(vi.mocked(share).mock.calls).toEqual([
    [{ url: 'https://shop.example', message: 'Tea' }],
    [{ url: '', message: 'Tea' }],
  ])
  expect(await vi.mocked(deliver).mock.calls[0]?.[0]).toMatchObject({
    type: 'image/png',
    name: expect.stringMatching(/png$/),
  })
  expect(commandCounts()).toEqual([2, 1, 1])
})

test('if the user logs out meanwhile, the mini app gets no reply, and no token is stored', async () => {
  const untilAsked = () => vi.fn<() => boolean>(() => false).mockReturnValueOnce(true)
  expect(await send({ event: 'getToken' }, { isOpen: untilAsked() })).toBeUndefined()
  expect(await setToken('shop', 'x', { isOpen: untilAsked() })).toBeUndefined()
  expect(await tokenOf('shop')).toBe('')
})
