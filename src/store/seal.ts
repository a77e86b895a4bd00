import { xchacha20poly1305 } from '@noble/ciphers/chacha.js'
import { managedNonce } from '@noble/ciphers/utils.js'
import { bytesToHex, hexToBytes } from '@noble/hashes/utils.js'
import { randomBytes } from '../platform/random'
import { secureStore } from '../platform/secureStore'

const KEY_NAME = 'SETTINGS_KEY'

/** The key of the stored settings; it is made on the first start and never leaves the phone's secure store. */
async function getKey() {
  const stored = await secureStore.get(KEY_NAME)
  if (stored) return hexToBytes(stored)
  const key = randomBytes(32)
  await secureStore.set(KEY_NAME, bytesToHex(key))
  return key
}

let cipher: ReturnType<typeof openCipher> | undefined
const openCipher = async () => managedNonce(xchacha20poly1305)(await getKey())
const getCipher = () => {
  cipher ??= openCipher()
  // A secure store that refused once may answer the next time.
  cipher.catch(() => (cipher = undefined))
  return cipher
}

export const seal = async (text: string) => bytesToHex((await getCipher()).encrypt(new TextEncoder().encode(text)))
export const unseal = async (sealed: string) =>
  new TextDecoder().decode((await getCipher()).decrypt(hexToBytes(sealed)))
