import * as SecureStore from 'expo-secure-store'
import type { KeyValueStore } from './keyValueStore'

// Backups don't copy the secrets to another phone. A notification can start the app while the phone is locked, so the
// app can read them as soon as the phone has been unlocked once.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY }

/** Whether the values survive a restart of the app. */
export const isLasting = true

/** The phone's keychain or keystore. Takes short texts; keys may hold letters, digits, ".", "-" and "_". */
export const secureStore: KeyValueStore = {
  get: (key) => SecureStore.getItemAsync(key, options),
  set: (key, value) => SecureStore.setItemAsync(key, value, options),
  remove: (key) => SecureStore.deleteItemAsync(key, options),
}
