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

function readKeys(list: string): string[] {
  try {
    const keys: unknown = JSON.parse(list)
    return Array.isArray(keys) ? keys.filter((key): key is string => typeof key === 'string') : []
  } catch {
    return []
  }
}

/** Short secrets. Nothing here fails: a value that can't be read is no value. */
export const SecureStore = {
  keys: SecureStoreKeys,
  get,
  set: (key: string, value: string) => orNothing(phone.set(key, value)),

  /** Removes every secret, but not the key that seals the stored settings. */
  async clear() {
    const miniApps = readKeys(await get(SecureStoreKeys.MINI_APP_ARRAY))
    const { PASSWORD, ACCESS_TOKEN, MINI_APP_ARRAY } = SecureStoreKeys
    await Promise.all([PASSWORD, ACCESS_TOKEN, MINI_APP_ARRAY, ...miniApps].map((key) => orNothing(phone.remove(key))))
  },
}
