import { xsalsa20poly1305 } from '@noble/ciphers/salsa.js'
import { concatBytes, utf8ToBytes } from '@noble/ciphers/utils.js'
import { fromBase64, toBase64 } from '../values/base64'
import { parseJson } from '../values/json'

/** The receiver in the user's own QR code. Its members are written in this order. */
export type QrPayload = Readonly<{
  userName: string
  /** The account's identifier, to which the app that scans the QR code pays. */
  mobileNo: string
  /** Always empty. */
  referral: string
  UserEntityId: string
}>

/**
 * The text of the user's own QR code: the nonce, then the encrypted payload, in Base64. `key` is Base64 of 32 bytes,
 * the nonce a text of 24 bytes. Returns "" if one of them is invalid, and then no QR code is drawn.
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

/** Decrypts a text of `encrypt`. The payload may be any JSON value. `undefined` for other QR codes. */
export function decrypt(text: string, key: string): unknown {
  const bytes = fromBase64(text)
  try {
    const opened = xsalsa20poly1305(fromBase64(key), bytes.subarray(0, NONCE_LENGTH)).decrypt(
      bytes.subarray(NONCE_LENGTH),
    )
    return parseJson(new TextDecoder('utf-8', { fatal: true }).decode(opened))
  } catch {
    return undefined
  }
}

/** Where the receiver's data starts in a partner's QR code. */
const PARTNER_START = 36

/** The receiver in a partner's QR code, in the form of the bank's answers about QR codes. Missing values are "". */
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
