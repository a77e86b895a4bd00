import { xchacha20poly1305 } from '@noble/ciphers/chacha.js'
import { managedNonce } from '@noble/ciphers/utils.js'
import { bytesToHex, hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js'
import { fromBase64, toBase64 } from '@/core/values/base64'
import { randomBytes } from '@/platform/storage/random'
import { secureStore } from '@/platform/storage/secureStore'

const KEY_NAME = 'SETTINGS_KEY'

/** The key that encrypts the stored settings. The first start creates it in the phone's secure store. */
async function getKey() {
  const stored = await secureStore.get(KEY_NAME)
  if (stored) return hexToBytes(stored)
  const key = randomBytes(32)
  await secureStore.set(KEY_NAME, bytesToHex(key))
  return key
}

const openCipher = async () => managedNonce(xchacha20poly1305, randomBytes)(await getKey())

/**
 * Created once. If the secure store refuses the key, nothing is encrypted or stored until the next start, so that
 * settings that can't be read now aren't overwritten.
 */
let cipher: ReturnType<typeof openCipher> | undefined
const getCipher = () => (cipher ??= openCipher())

export const seal = async (text: string) => toBase64((await getCipher()).encrypt(utf8ToBytes(text)))
export const unseal = async (sealed: string) =>
  new TextDecoder().decode((await getCipher()).decrypt(fromBase64(sealed)))
