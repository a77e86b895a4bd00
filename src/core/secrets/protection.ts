import { cbc } from '@noble/ciphers/aes.js'
import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { fromBase64, toBase64 } from '../values/base64'

/** The first two salt the checksum, the last two are key and vector of the field cipher. */
export type Secrets = Readonly<Record<'sharedSecret1' | 'sharedSecret2' | 'sharedSecret3' | 'sharedSecret4', string>>

export type RequestNonce = {
  /** Whole seconds since 1970. */
  timestamp: number
  /** The same second in UTC as "second:minute:hour:year:day:month", two digits each. */
  nonce: string
}

export function getNonce(now = Date.now()): RequestNonce {
  const timestamp = Math.floor(now / 1000)
  const iso = new Date(timestamp * 1000).toISOString() // 2024-03-05T14:07:09.000Z
  const nonce = [17, 14, 11, 2, 8, 5].map((start) => iso.slice(start, start + 2)).join(':')
  return { timestamp, nonce }
}

/** A checksum of the JSON text of `data`, so the request must send its members in the same order. */
export function generateCheckSumWithSecret(data: unknown, secrets: Secrets): string {
  if (!data) return ''
  return digest(digest(JSON.stringify(data) + secrets.sharedSecret1) + secrets.sharedSecret2)
}

export const digest = (text: string) => bytesToHex(sha256(utf8ToBytes(text)))

/**
 * Encrypts numbers as text, and null as an empty text. Missing values, flags, records and lists come back as they are.
 * Throws if the encryption fails, so that no secret is sent unencrypted.
 */
export function encryptAES(value: string | number | null, secrets: Secrets): string
export function encryptAES(value: unknown, secrets: Secrets): unknown
export function encryptAES(value: unknown, secrets: Secrets): unknown {
  if (typeof value !== 'string' && typeof value !== 'number' && value !== null) return value
  const cipher = cbc(utf8ToBytes(secrets.sharedSecret3), utf8ToBytes(secrets.sharedSecret4))
  return toBase64(cipher.encrypt(utf8ToBytes(String(value ?? ''))))
}

export const stringToBase64 = (text: string): string => toBase64(utf8ToBytes(text))

export const base64ToString = (text: string): string => new TextDecoder().decode(fromBase64(text))
