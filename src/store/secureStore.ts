import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { readList, readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import { secureStore as phone } from '@/platform/storage/secureStore'

const SecureStoreKeys = {
  /** What the user typed at the login; biometric logins send it. */
  PASSWORD: 'PASSWORD',
  ACCESS_TOKEN: 'ACCESS_TOKEN',
  /** Followed by the name of a mini app. */
  MINI_APP: 'MINI_APP_',
  /** JSON list of the mini apps' keys. */
  MINI_APP_ARRAY: 'MINI_APP_ARRAY',
} as const

const orNothing = async (work: Promise<unknown>) => {
  await work.catch(() => undefined)
}

async function get(key: string, fallback = '') {
  const value = await phone.get(key).catch(() => null)
  return isEmpty(value) ? fallback : value
}

/** Fails if the list can't be read: whoever wrote a new one would leave the others' tokens to the next user. */
async function miniAppKeys() {
  const keys: unknown = JSON.parse((await phone.get(SecureStoreKeys.MINI_APP_ARRAY)) || '[]')
  return readList(readText)(keys) ?? []
}

/** Keys take few signs, so a name with any other is written in codes. */
function keyOf(service: string) {
  const name = /^(?!\.\.)[\w.-]*$/.test(service) ? service : `..${bytesToHex(utf8ToBytes(service))}`
  const key = SecureStoreKeys.MINI_APP + name
  if (key === SecureStoreKeys.MINI_APP_ARRAY) throw new Error('No mini app may have this name')
  return key
}

/** The tokens of mini apps, by the names of their services. What can't be kept fails, so that no page relies on it. */
export const MiniAppTokens = {
  get: async (service: string) => (await phone.get(keyOf(service))) ?? '',

  async set(service: string, token: string) {
    const [key, keys] = [keyOf(service), await miniAppKeys()]
    // First the list: a token that isn't in it would stay for the next user.
    if (!keys.includes(key)) await phone.set(SecureStoreKeys.MINI_APP_ARRAY, JSON.stringify([...keys, key]))
    await phone.set(key, token)
  },
}

/** Short secrets. Nothing here fails: a value that can't be read is no value. */
export const SecureStore = {
  keys: SecureStoreKeys,
  get,
  set: (key: string, value: string) => orNothing(phone.set(key, value)),

  /**
   * Removes every secret, but not the key that seals the stored settings. The list of the mini apps' keys stays, too: the
   * app may end before all their tokens have gone, and then the next start finds the rest by it.
   */
  async clear() {
    const miniApps = await miniAppKeys().catch(() => [])
    const { PASSWORD, ACCESS_TOKEN } = SecureStoreKeys
    await Promise.all([PASSWORD, ACCESS_TOKEN, ...miniApps].map((key) => orNothing(phone.remove(key))))
  },
}
