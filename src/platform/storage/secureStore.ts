import * as SecureStore from 'expo-secure-store'
import type { KeyValueStore } from './keyValueStore'

// Secrets stay on this phone: a backup can't carry them to another one. A notification can start the app while the
// phone is locked, so they can be read from the first unlocking on.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY }

/** The phone's keychain or keystore. Takes short texts; keys may hold letters, digits, ".", "-" and "_". */
export const secureStore: KeyValueStore = {
  get: (key) => SecureStore.getItemAsync(key, options),
  set: (key, value) => SecureStore.setItemAsync(key, value, options),
  remove: (key) => SecureStore.deleteItemAsync(key, options),
}
