import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { readList, readText } from '@/core/values/readers'
import { isEmpty } from '@/core/values/validators'
import { secureStore as phone } from '@/platform/storage/secureStore'

const SecureStoreKeys = {
  /** The password that the user typed at the login. Biometric logins send it. */
  PASSWORD: 'PASSWORD',
  ACCESS_TOKEN: 'ACCESS_TOKEN',
  /** Followed by the name of a token. */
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

/** Rejects if the list can't be read: a new list would lack older tokens, which would stay for the next user. */
async function miniAppKeys() {
  const keys: unknown = JSON.parse((await phone.get(SecureStoreKeys.MINI_APP_ARRAY)) || '[]')
  return readList(readText)(keys) ?? []
}

/** Keys allow few characters, so the name is written in hexadecimal. */
const keyOf = (name: string) => SecureStoreKeys.MINI_APP + bytesToHex(utf8ToBytes(name))

/** The tokens of mini apps, by any names. Rejects if a token can't be stored or read. */
export const MiniAppTokens = {
  get: async (name: string) => (await phone.get(keyOf(name))) ?? '',

  async set(name: string, token: string) {
    const [key, keys] = [keyOf(name), await miniAppKeys()]
    // The list is stored first: a token that isn't in it would stay for the next user.
    if (!keys.includes(key)) await phone.set(SecureStoreKeys.MINI_APP_ARRAY, JSON.stringify([...keys, key]))
    await phone.set(key, token)
  },
}

/** Stores short secrets. Never rejects: a value that can't be read counts as missing. */
export const SecureStore = {
  keys: SecureStoreKeys,
  get,
  set: (key: string, value: string) => orNothing(phone.set(key, value)),

  /**
   * Removes every secret, except the key of the stored settings. The list of the mini apps' keys stays, too: if the app
   * ends before all their tokens are removed, the next call finds the rest by it.
   */
  async clear() {
    const miniApps = await miniAppKeys().catch(() => [])
    const { PASSWORD, ACCESS_TOKEN } = SecureStoreKeys
    await Promise.all([PASSWORD, ACCESS_TOKEN, ...miniApps].map((key) => orNothing(phone.remove(key))))
  },
}
