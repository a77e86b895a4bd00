import { bytesToHex } from '@noble/hashes/utils.js'
import { randomBytes } from '../storage/random'
import { storage } from '../storage/plainStorage'
import type { ReadUniqueId } from './uniqueId'

const KEY = 'browserId'

async function storedId() {
  const stored = await storage.get(KEY)
  if (stored) return stored
  const id = bytesToHex(randomBytes(8))
  await storage.set(KEY, id)
  return id
}

let id: Promise<string> | undefined

/** Browsers have no id, so the app creates one at the first start and keeps it. */
export const readUniqueId: ReadUniqueId = () => (id ??= storedId())
