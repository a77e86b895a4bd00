import { getEnv } from '../app/build'
import type { KeyValueStore } from './keyValueStore'
import { storage } from './plainStorage'

const values = new Map<string, string>()

const memory: KeyValueStore = {
  get: async (key) => values.get(key) ?? null,
  set: async (key, value) => void values.set(key, value),
  remove: async (key) => void values.delete(key),
}

/** Whether the values survive a restart of the app. */
export const isLasting = getEnv() === 'sandbox'

/**
 * Browsers have no safe storage for secrets. The sandbox's are harmless, so they stay in the browser's storage and
 * survive a reload. A real bank's are only kept in memory, until the page closes.
 */
export const secureStore: KeyValueStore = isLasting ? storage : memory
