import { getEnv } from '../app/build'
import type { KeyValueStore } from './keyValueStore'
import { storage } from './plainStorage'

const values = new Map<string, string>()

const memory: KeyValueStore = {
  get: async (key) => values.get(key) ?? null,
  set: async (key, value) => void values.set(key, value),
  remove: async (key) => void values.delete(key),
}

/**
 * A browser has no safe place for secrets. Those of the sandbox bank open nothing, so they may lie in its
 * storage and survive a reload; those of a real bank are forgotten with the page.
 */
export const secureStore: KeyValueStore = getEnv() === 'sandbox' ? storage : memory
