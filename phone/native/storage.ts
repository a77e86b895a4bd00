import { randomFillSync } from 'node:crypto'
import type { Device, Rows } from './row.ts'

type Then = (error: null, found?: [string, string | null][]) => void

/** What the app stores on the phone. */
export const storage = ({ stored, noted }: Device): Rows => {
  const plain = new Map(Object.entries(stored))
  const secrets = new Map(plain)
  return {
    native: {
      RNCAsyncStorage: {
        multiGet: (keys: string[], then: Then) =>
          then(
            null,
            keys.map((key) => [key, plain.get(key) ?? null]),
          ),
        multiSet(entries: [string, string][], then: Then) {
          for (const [key, value] of entries) plain.set(key, value)
          then(null)
        },
        multiRemove(keys: string[], then: Then) {
          for (const key of keys) plain.delete(key)
          then(null)
        },
      },
    },
    expo: {
      ExpoSecureStore: {
        getValueWithKeyAsync: async (key: string) => secrets.get(key) ?? null,
        setValueWithKeyAsync: async (value: string, key: string) => void secrets.set(key, value),
        deleteValueWithKeyAsync: async (key: string) => void secrets.delete(key),
      },
      WebPages: { forget: noted('forgetPages'), forgetPhotos: noted('forgetPhotos') },
      ExpoCrypto: { getRandomValues: (bytes: Uint8Array) => void randomFillSync(bytes) },
      ExpoCryptoAES: { EncryptionKey: class {}, SealedData: class {} },
    },
  }
}
