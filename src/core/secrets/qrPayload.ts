import { xsalsa20poly1305 } from '@noble/ciphers/salsa.js'
import { concatBytes, utf8ToBytes } from '@noble/ciphers/utils.js'
import { fromBase64, toBase64 } from '../values/base64'

/** Whom the user's own QR code pays. Its members are written in this order. */
export type QrPayload = Readonly<{
  userName: string
  /** The account's identifier. The app that scans the code pays to it. */
  mobileNo: string
  /** Always empty. */
  referral: string
  UserEntityId: string
}>

/**
 * The text of the user's own QR code: the nonce, then the sealed payload, in Base64. `key` is Base64 of 32 bytes, the
 * nonce a text of 24 bytes. If either is unfit, there is no text, and nothing to draw.
 */
export function encrypt(payload: QrPayload, key: string, nonce: string): string {
  const start = utf8ToBytes(nonce)
  try {
    const sealed = xsalsa20poly1305(fromBase64(key), start).encrypt(utf8ToBytes(JSON.stringify(payload)))
    return toBase64(concatBytes(start, sealed))
  } catch {
    return ''
  }
}
