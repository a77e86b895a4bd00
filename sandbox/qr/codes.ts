import { randomBytes } from 'node:crypto'
import { xsalsa20poly1305 } from '@noble/ciphers/salsa.js'
import { SANDBOX } from '../../settings/build.ts'
import type { User } from '../users.ts'

/** The user who is paid by a QR code. */
export type CodeOwner = Readonly<{ ToUser: string; ToUserName: string; ToUserBusinessName: string; Amount?: string }>

const key = Buffer.from(SANDBOX.qrKey, 'base64')
const NONCE = 24

const sealText = (text: string) => {
  const nonce = randomBytes(NONCE)
  return Buffer.concat([nonce, xsalsa20poly1305(key, nonce).encrypt(Buffer.from(text))]).toString('base64')
}

/** An encrypted QR code for payments to this user. Only the app and the bank can read it. */
export const sealedCode = ({ phone, name }: User, amount?: string) =>
  sealText(
    JSON.stringify({
      userName: name,
      mobileNo: phone,
      referral: '',
      UserEntityId: `E${phone}`,
      ...(amount && { amount }),
    }),
  )

type Piece = readonly [id: string, value: string | readonly Piece[]]

/** Writes QR data in the form of the national scheme: an id, a length, and a text or more pieces. */
const write = (pieces: readonly Piece[]): string =>
  pieces
    .map(([id, value]) => {
      const text = typeof value === 'string' ? value : write(value)
      return `${id}${String(text.length).padStart(2, '0')}${text}`
    })
    .join('')

/** CRC-16/CCITT of the text's bytes. */
function checksum(text: string) {
  let sum = 0xffff
  for (const byte of Buffer.from(text)) {
    sum ^= byte << 8
    for (let bit = 0; bit < 8; bit++) sum = (sum & 0x8000 ? (sum << 1) ^ 0x1021 : sum << 1) & 0xffff
  }
  return sum.toString(16).toUpperCase().padStart(4, '0')
}

type Shop = Readonly<{ name: string; account: string; phone?: string; amount?: string; card?: string }>

/** The QR code on a shop's counter, in the national scheme that all banks share. */
export function shopCode({ name, account, phone, amount, card }: Shop) {
  const text = write([
    ['00', '01'],
    ['01', amount ? '12' : '11'],
    ...(card ? [['02', card] as const] : []),
    [
      '26',
      [
        ['00', 'mmqr'],
        ['01', account],
      ],
    ],
    ['52', '5812'],
    ['53', '104'],
    ...(amount ? [['54', amount] as const] : []),
    ['58', 'MM'],
    ['59', name],
    ['60', 'Yangon'],
    ...(phone ? [['62', [['02', phone]]] as const] : []),
  ])
  const covered = `${text}6304`
  return covered + checksum(covered)
}

/** A partner company's QR code: 36 characters of its own, then six pieces. The first and last name the receiver. */
export const partnerCode = ({ phone, name }: User) =>
  'YOUTAP'.padEnd(36, '0') +
  write([
    ['01', phone],
    ['02', 'MM'],
    ['03', '104'],
    ['04', '1'],
    ['05', '0'],
    ['06', name],
  ])

function openSealed(code: string): CodeOwner | undefined {
  const bytes = Buffer.from(code, 'base64')
  try {
    const opened = xsalsa20poly1305(key, bytes.subarray(0, NONCE)).decrypt(bytes.subarray(NONCE))
    const { userName, mobileNo, amount } = JSON.parse(Buffer.from(opened).toString()) as Record<string, string>
    if (!mobileNo) return undefined
    return { ToUser: mobileNo, ToUserName: userName!, ToUserBusinessName: userName!, ...(amount && { Amount: amount }) }
  } catch {
    return undefined
  }
}

function readPieces(text: string) {
  const pieces: Record<string, string> = {}
  for (let at = 0; at < text.length;) {
    const length = Number(text.slice(at + 2, at + 4))
    pieces[text.slice(at, at + 2)] = text.slice(at + 4, at + 4 + length)
    at += 4 + length
  }
  return pieces
}

/** Reads the QR code of a shop of any bank. */
export function readShop(code: string) {
  if (checksum(code.slice(0, -4)) !== code.slice(-4)) return undefined
  const { 54: amount, 59: name = '', 62: more = '' } = readPieces(code)
  return { name, amount, phone: readPieces(more)['02'] }
}

function openShop(code: string): CodeOwner | undefined {
  const { name = '', amount, phone } = readShop(code) ?? {}
  return phone
    ? { ToUser: phone, ToUserName: name, ToUserBusinessName: name, ...(amount && { Amount: amount }) }
    : undefined
}

/** The receiver in a QR code of the bank's users, or of a shop whose code has a phone number. */
export const openCode = (code: string) => openSealed(code) ?? openShop(code)
