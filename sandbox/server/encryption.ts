/*
 * Encrypts the texts of an answer for the app and leaves its structure readable. `encryptAnswer`
 * collects the texts while parsing a copy of the JSON, and `encryptFor` encrypts them as one
 * joined text. Plain texts and streams pass through unchanged.
 */
import { createCipheriv, createECDH, createHash, hkdfSync, randomBytes } from 'node:crypto'
import { Readable } from 'node:stream'
import { SANDBOX } from '../../settings/build.ts'
import type { Answer } from '../answer.ts'

const SPLITTER = '%!~'
const base64 = (bytes: Uint8Array) => Buffer.from(bytes).toString('base64')
const digest = (text: string) => createHash('sha256').update(text).digest('hex')

function encryptFor(app: Buffer, values: string) {
  const oneOff = createECDH('prime256v1')
  oneOff.generateKeys()
  // The compressed form has 33 bytes. The key derivation uses these same bytes, so the receiver
  // must not convert them first.
  const publicKey = oneOff.getPublicKey(null, 'compressed')
  const key = hkdfSync('sha256', oneOff.computeSecret(app), '', publicKey, 32)
  const vector = randomBytes(12)
  const cipher = createCipheriv('aes-256-gcm', Buffer.from(key), vector)
  // The tag can be read only after `final`, and goes last.
  const data = Buffer.concat([cipher.update(values, 'utf8'), cipher.final(), cipher.getAuthTag()])
  return { publicKey: base64(publicKey), vector: base64(vector), data: base64(data) }
}

function appKey() {
  const app = createECDH('prime256v1')
  app.setPrivateKey(SANDBOX.privateKeyEcc, 'base64')
  return app.getPublicKey()
}

/** Replaces the answer's texts by "$1", "$2" …, and adds them encrypted. `isDamaged` changes one character. */
export function encryptAnswer({ body, ...answer }: Answer, isDamaged: boolean): Answer {
  if (typeof body !== 'object' || body instanceof Readable) return { ...answer, body }
  const plain = JSON.stringify(body)
  const values: string[] = []
  const data: unknown = JSON.parse(plain, (_name, value: unknown) =>
    typeof value === 'string' ? `$${values.push(value)}` : value,
  )
  const encrypted = encryptFor(appKey(), values.join(SPLITTER))
  // Swapping the first character keeps the base64 valid, so the damage shows only in decryption.
  if (isDamaged) encrypted.data = (encrypted.data.startsWith('A') ? 'B' : 'A') + encrypted.data.slice(1)
  return { ...answer, body: { data, encryptedData: { ...encrypted, CheckSum: digest(digest(plain)) } } }
}
