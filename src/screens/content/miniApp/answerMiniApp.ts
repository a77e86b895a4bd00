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

/** What a page may say. Its other members come back in the reply. */
type Message = Readonly<Record<string, unknown>>

/** The screen round the page. */
export type MiniAppHost = Readonly<{
  /** Whoever is logged in, as far as the bank has told. Without a user the page learns and keeps nothing. */
  user: UserAccount | undefined
  position: () => Promise<Readonly<{ latitude: number; longitude: number }>>
  /** Whether the page still shows, and still to the same user. */
  isOpen: () => boolean
  /** Whether no other screen lies over it. */
  isInFront: () => boolean
  close: () => void
}>

const textOf = (value: unknown) => readText(value) ?? ''

async function seal(plain: string) {
  const sealed = await encryptRSA(plain)
  if (sealed === undefined) throw new Error('Not encrypted')
  return sealed
}

/** Where each kind of document has its number. */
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

/** The reply to those who may know which phone it is, and where. */
const withDevice = async (message: Message, { position }: MiniAppHost) => ({
  ...message,
  deviceOs: deviceOs().toLowerCase(),
  deviceID: await seal(await getUniqueId()),
  isApp: true,
  location: await position(),
})

/** Encrypted, in characters: some 4 KB. A phone takes seconds to read more, and other mini apps wait. */
const LONGEST_TOKEN = 8000

async function readToken({ token }: Message) {
  const cipher = textOf(token)
  return cipher.length > LONGEST_TOKEN ? undefined : decryptRSA(cipher)
}

async function keepToken({ service }: Message, token: string | undefined, { user, isOpen }: MiniAppHost) {
  // What is kept while nobody is logged in would be the next user's.
  if (token === undefined || !user || !isOpen()) throw new Error('Nothing to keep')
  await MiniAppTokens.set(textOf(service), token)
}

/** A page that shares without end still leaves its user the time to close it, in milliseconds. */
const REST = 1000
let nextShare = 0

function shareAtTimes(shareIt: () => Promise<void>) {
  if (performance.now() < nextShare) return
  nextShare = Infinity
  // Nobody waits until the user has shared it.
  void shareIt().finally(() => (nextShare = performance.now() + REST))
}

const events: Readonly<Record<string, (message: Message, app: MiniAppHost) => Promise<object | void>>> = {
  async setToken(message, app) {
    await keepToken(message, await readToken(message), app)
    return withDevice(message, app)
  },
  async getToken(message, app) {
    const { user } = app
    return {
      token: await seal(user ? await MiniAppTokens.get(textOf(message.service)) : ''),
      phone: await seal(user?.UserAccountIdentifier ?? ''),
      nrc: await seal(user ? identityNumber(user) : ''),
      ...(await withDevice(message, app)),
    }
  },
  async clearToken(message, app) {
    await keepToken(message, '', app)
    return withDevice(message, app)
  },
  /** A page can name any file of the app's, so only what it could open itself is shared. */
  async Share(message, { isInFront }) {
    const url = textOf(message.url)
    const isPicture = /^data:image\/(png|jpeg|gif|webp);base64,/.test(url)
    if (url && !isPicture && !originOf(url)) throw new Error('Not to be shared')
    if (!isInFront()) return
    shareAtTimes(() =>
      isPicture
        ? deliver((async () => pictureFile(getAppNameForDownloadTitle(), url))(), 'share')
        : share({ url, message: textOf(message.message) }),
    )
  },
  async closeMiniApp(_message, { isInFront, close }) {
    if (isInFront()) close()
  },
}

async function obey(text: string, app: MiniAppHost) {
  const message: unknown = JSON.parse(text)
  if (!isRecord(message)) throw new Error('No message')
  const event = textOf(message.event)
  return Object.hasOwn(events, event) ? events[event]!(message, app) : undefined
}

async function answer(text: string, app: MiniAppHost) {
  if (!app.isOpen()) return undefined
  const reply = await obey(text, app).catch(() => ({ event: 'error' }))
  return app.isOpen() && reply ? reply : undefined
}

let last: Promise<unknown> = Promise.resolve()

/**
 * Does what a mini app asks for, and gives the reply to it, if there is one. One message follows the other: two tokens
 * that are set at once would each rewrite the list of their keys.
 */
export function answerMiniApp(text: string, app: MiniAppHost): Promise<object | undefined> {
  const reply = last.then(() => answer(text, app))
  last = reply
  return reply
}
