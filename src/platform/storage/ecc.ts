import { gcm } from '@noble/ciphers/aes.js'
import { hkdf } from '@noble/hashes/hkdf.js'
import { sha256 } from '@noble/hashes/sha2.js'
import { hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js'
import { fromBase64, toBase64 } from '@/core/values/base64'
import { AppConfig } from '../app/build'
import { randomBytes } from './random'
import { secureStore } from './secureStore'

/** Called once, with an error or with the result. */
type Answer = (error: unknown, result?: string) => void

/** The record that is sent, with all values in Base64. */
type Encrypted = Readonly<Record<'publicKey' | 'vector' | 'data' | 'signature', string | undefined>>

const CLIENT_KEY = 'ECC_CLIENT_KEY'
const VECTOR_LENGTH = 12

const loadCurve = async () => (await import('@noble/curves/nist.js')).p256
const signedText = ({ publicKey, vector, data }: Omit<Encrypted, 'signature'>) =>
  utf8ToBytes(`${publicKey}.${vector}.${data}`)

/** Each message has its own key, which also depends on the message's one-time public key. */
async function cipherFor(privateKey: Uint8Array, theirs: Uint8Array, oneOff: Uint8Array, vector: Uint8Array) {
  // Removes the first byte, which only says which of two points has this x coordinate.
  const secret = (await loadCurve()).getSharedSecret(privateKey, theirs).slice(1)
  return gcm(hkdf(sha256, secret, undefined, oneOff, 32), vector)
}

async function clientKey() {
  const key = await secureStore.get(CLIENT_KEY)
  if (!key) throw new Error('The bank has given no key')
  return fromBase64(key)
}

const ownKey = () => fromBase64(AppConfig.privateKeyEcc)

async function start(x: string, y: string) {
  const point = (await loadCurve()).Point.fromBytes(hexToBytes(`04${x}${y}`))
  await secureStore.set(CLIENT_KEY, toBase64(point.toBytes()))
  return 'ready'
}

async function seal(values: string, isSigned: boolean) {
  if (!values) return 'NIL_DATA_PASSED'
  const curve = await loadCurve()
  const { secretKey, publicKey } = curve.keygen(randomBytes(48))
  const vector = randomBytes(VECTOR_LENGTH)
  const cipher = await cipherFor(secretKey, await clientKey(), publicKey, vector)
  const sealed = {
    publicKey: toBase64(publicKey),
    vector: toBase64(vector),
    data: toBase64(cipher.encrypt(utf8ToBytes(values))),
  }
  const signature = isSigned ? { signature: toBase64(curve.sign(signedText(sealed), ownKey())) } : {}
  return JSON.stringify({ ...sealed, ...signature })
}

async function open(record: string, isSigned: boolean) {
  const sealed = JSON.parse(record) as Encrypted
  const { publicKey, vector, data, signature } = sealed
  if (!publicKey || !vector || !data) return 'NIL_DATA_PASSED'
  if (isSigned) {
    if (!signature) return 'SIGNATURE_NOT_FOUND'
    const curve = await loadCurve()
    // The bank's signatures may have either of the two forms.
    const isRight = curve.verify(fromBase64(signature), signedText(sealed), await clientKey(), { lowS: false })
    if (!isRight) return 'SIGNATURE_NOT_VERIFIED'
  }
  const oneOff = fromBase64(publicKey)
  const cipher = await cipherFor(ownKey(), oneOff, oneOff, fromBase64(vector))
  return new TextDecoder().decode(cipher.decrypt(fromBase64(data)))
}

const passResult = (work: Promise<string>, answer: Answer) =>
  void work.then(
    (result) => answer(null, result),
    (error: unknown) => answer(error),
  )

/**
 * Replaces the bank's own module. A build that has that module puts it in the place of this file. Failures are an
 * error, or one of the results NIL_DATA_PASSED, SIGNATURE_NOT_FOUND and SIGNATURE_NOT_VERIFIED.
 */
export const ECC = {
  /** Takes the bank's key: the two coordinates of a point of P-256, in hexadecimal digits. */
  initClient: (x: string, y: string, answer: Answer) => passResult(start(x, y), answer),
  /** Gives the JSON text of a record. */
  encrypt: (values: string, isSigned: boolean, answer: Answer) => passResult(seal(values, isSigned), answer),
  /** Takes the JSON text of such a record. */
  decrypt: (record: string, isSigned: boolean, answer: Answer) => passResult(open(record, isSigned), answer),
}
