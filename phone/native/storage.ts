import { randomFillSync } from 'node:crypto'
import type { Device, Rows } from './row.ts'

type Then = (error: null, found?: [string, string | null][]) => void

/** What the app stores on the phone. */
export const storage = ({ stored, noted }: Device): Rows => ({
  native: {
    RNCAsyncStorage: {
      multiGet: (keys: string[], then: Then) =>
        then(
          null,
          keys.map((key) => [key, stored.get(key) ?? null]),
        ),
      multiSet(entries: [string, string][], then: Then) {
        for (const [key, value] of entries) stored.set(key, value)
        then(null)
      },
      multiRemove(keys: string[], then: Then) {
        for (const key of keys) stored.delete(key)
        then(null)
      },
    },
  },
  expo: {
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key: string) => stored.get(key) ?? null,
      setValueWithKeyAsync: async (value: string, key: string) => void stored.set(key, value),
      deleteValueWithKeyAsync: async (key: string) => void stored.delete(key),
    },
    WebPages: { forget: noted('forgetPages'), forgetPhotos: noted('forgetPhotos') },
    ExpoCrypto: { getRandomValues: (bytes: Uint8Array) => void randomFillSync(bytes) },
    ExpoCryptoAES: { EncryptionKey: class {}, SealedData: class {} },
  },
})
