import { pictureFile } from '@/core/files/outFile'
import { originOf } from '@/core/text/links'
import { isRecord } from '@/core/values/objects'
import { getValueUsingKey } from '@/core/values/paths'
import { readText } from '@/core/values/readers'
import { deliver } from '@/navigation/phone/deliver'
import { share } from '@/navigation/phone/share'
import { decryptRSA, encryptRSA } from '@/network/rsa'
import { getAppNameForDownloadTitle } from '@/platform/app/build'
import { deviceOs, getUniqueId } from '@/platform/device/deviceInfo'
import type { UserAccount } from '@/store/account'
import { MiniAppTokens } from '@/store/secureStore'

/** A message from the page. The reply contains all its members, too. */
type Message = Readonly<Record<string, unknown>>

/** What the screen around the page provides. */
export type MiniAppHost = Readonly<{
  /** The website of the page. */
  origin: string
  /** The logged-in user, as far as the account has loaded. Without a user, the page gets no data and stores no token. */
  user: UserAccount | undefined
  position: () => Promise<Readonly<{ latitude: number; longitude: number }>>
  /** Whether the page is still open, and the user hasn't logged in or out since. */
  isOpen: () => boolean
  /** Whether no other screen covers it. */
  isInFront: () => boolean
  close: () => void
}>

const textOf = (value: unknown) => readText(value) ?? ''

async function encrypt(plain: string) {
  const encrypted = await encryptRSA(plain)
  if (encrypted === undefined) throw new Error('Not encrypted')
  return encrypted
}

/** The path of the identity number, by kind of document. */
const numberPaths = new Map([
  ['PASSPORT', 'PASSPORT.PASSPORT_ID'],
  ['DRIVING_LICENSE', 'DRIVING_LICENSE.NRC_ID'],
  ['NRCID', 'NRCID.NRC_ID'],
])

function identityNumber(user: UserAccount) {
  const read = (path: string) => textOf(getValueUsingKey(`KycDetail.IDENTITY_VERIFY.${path}`, user))
  const path = numberPaths.get(read('ID_TYPE'))
  return path ? read(path) : ''
}

/** Adds the phone's id and location to the reply. */
const withDevice = async (message: Message, { position }: MiniAppHost) => ({
  ...message,
  deviceOs: deviceOs().toLowerCase(),
  deviceID: await encrypt(await getUniqueId()),
  isApp: true,
  location: await position(),
})

/** In encrypted characters, for a token of about 4 KB. A phone needs seconds to decrypt more, and other messages wait. */
const MAX_TOKEN_LENGTH = 8000

/** Each website has its own tokens, since another company's page can name the same service. */
const tokenName = ({ service }: Message, { origin }: MiniAppHost) => `${origin} ${textOf(service)}`

async function readToken({ token }: Message) {
  const cipher = textOf(token)
  return cipher.length > MAX_TOKEN_LENGTH ? undefined : decryptRSA(cipher)
}

async function storeToken(message: Message, token: string | undefined, app: MiniAppHost) {
  // Without a login, the stored token would belong to the next user.
  if (token === undefined || !app.user || !app.isOpen()) throw new Error('Nothing to store')
  await MiniAppTokens.set(tokenName(message, app), token)
}

/** The pause after a share dialog, in milliseconds. In it the user can close a page that opens one after the other. */
const PAUSE = 1000
let nextShare = 0

function shareWithPause(shareIt: () => Promise<void>) {
  if (performance.now() < nextShare) return
  nextShare = Infinity
  // Other messages needn't wait until the user has closed the dialog.
  void shareIt().finally(() => (nextShare = performance.now() + PAUSE))
}

const events: Readonly<Record<string, (message: Message, app: MiniAppHost) => Promise<object | void>>> = {
  async setToken(message, app) {
    await storeToken(message, await readToken(message), app)
    return withDevice(message, app)
  },
  async getToken(message, app) {
    const { user } = app
    return {
      token: await encrypt(user ? await MiniAppTokens.get(tokenName(message, app)) : ''),
      phone: await encrypt(user?.UserAccountIdentifier ?? ''),
      nrc: await encrypt(user ? identityNumber(user) : ''),
      ...(await withDevice(message, app)),
    }
  },
  async clearToken(message, app) {
    await storeToken(message, '', app)
    return withDevice(message, app)
  },
  /** The address could be a private file of the app, so only web addresses and pictures in the message are shared. */
  async Share(message, { isInFront }) {
    const url = textOf(message.url)
    const isPicture = /^data:image\/(png|jpeg|gif|webp);base64,/.test(url)
    if (url && !isPicture && !originOf(url)) throw new Error('Not to be shared')
    if (!isInFront()) return
    shareWithPause(() =>
      isPicture
        ? deliver((async () => pictureFile(getAppNameForDownloadTitle(), url))(), 'share')
        : share({ url, message: textOf(message.message) }),
    )
  },
  async closeMiniApp(_message, { isInFront, close }) {
    if (isInFront()) close()
  },
}

async function handle(text: string, app: MiniAppHost) {
  const message: unknown = JSON.parse(text)
  if (!isRecord(message)) throw new Error('No message')
  const event = textOf(message.event)
  return Object.hasOwn(events, event) ? events[event]!(message, app) : undefined
}

async function answer(text: string, app: MiniAppHost) {
  if (!app.isOpen()) return undefined
  const reply = await handle(text, app).catch(() => ({ event: 'error' }))
  return app.isOpen() && reply ? reply : undefined
}

let last: Promise<unknown> = Promise.resolve()

/**
 * Handles a mini app's message, and returns the reply, if there is one. Messages are handled one after the other, since
 * two tokens that are stored at once would overwrite each other's change to the list of keys.
 */
export function answerMiniApp(text: string, app: MiniAppHost): Promise<object | undefined> {
  const reply = last.then(() => answer(text, app))
  last = reply
  return reply
}
