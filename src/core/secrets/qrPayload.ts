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

const NONCE_LENGTH = 24

/** What `encrypt` has written, or whatever else was sealed with this key. Nothing, if the code is another one. */
export function decrypt(text: string, key: string): unknown {
  const bytes = fromBase64(text)
  try {
    const opened = xsalsa20poly1305(fromBase64(key), bytes.subarray(0, NONCE_LENGTH)).decrypt(
      bytes.subarray(NONCE_LENGTH),
    )
    return JSON.parse(new TextDecoder('utf-8', { fatal: true }).decode(opened))
  } catch {
    return undefined
  }
}

/** Where a partner's code begins to say who is paid. */
const PARTNER_START = 36

/** Who is paid by a partner's code, in the form of the bank's own answers about codes. What isn't there is "". */
export function decodeQrCode(text: string) {
  const values: string[] = []
  for (let at = PARTNER_START; values.length < 6;) {
    const length = Math.max(0, parseInt(text.slice(at + 2, at + 4), 10) || 0)
    values.push(text.slice(at + 4, at + 4 + length))
    at += 4 + length
  }
  const [ToUser = ''] = values
  return { data: { qrCodeJson: { ToUser, ToUserBusinessName: values.at(-1) ?? '' } } }
}
