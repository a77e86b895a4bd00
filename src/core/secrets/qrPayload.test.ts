import { expect, test } from 'vitest'
import { decodeQrCode, decrypt, encrypt } from './qrPayload'

const KEY = 'c2FuZGJveC1xci1rZXktb2YtdGhpcnR5LTItYnl0ZXM='
const NONCE = 'sandbox-qr-nonce-24bytes'
const payload = { userName: 'ဒေါ် Aye', mobileNo: '09250000001', referral: '', UserEntityId: 'E1' }

test('the encrypted text is the one that other programs make of the same payload', () => {
  expect(encrypt(payload, KEY, NONCE)).toBe(
    'c2FuZGJveC1xci1ub25jZS0yNGJ5dGVz6P9sDDb3YFjuWnMoSnLkZxZlaPW9i5VO1K6XN4ANdcPLGb0dPw9ajLMmmjoF9BV/XdyQfPj4V5j+' +
      'LV9gce3yAzUjH5GXfegFBgBy8bR42C8Z7M+nEAZ8YCqJ+EeGqjYGx/tuM77siXHyEg==',
  )
})

test.each([
  ['a short key', KEY.slice(4), NONCE],
  ['no key', '', NONCE],
  ['a short nonce', KEY, NONCE.slice(1)],
])('with %s there is no QR code', (_, key, nonce) => expect(encrypt(payload, key, nonce)).toBe(''))

test('an encrypted payload can be decrypted, also with a space before it', () => {
  const text = encrypt(payload, KEY, NONCE)
  expect([decrypt(text, KEY), decrypt(` ${text}`, KEY)]).toEqual([payload, payload])
})

test.each([
  ['another key', encrypt(payload, KEY, NONCE), KEY.replace('c2', 'c3')],
  ['a changed letter', encrypt(payload, KEY, NONCE).replace('6P9', '6P8'), KEY],
  ['no code of the app', 'https://bank.example/pay?to=09250000001', KEY],
  ['nothing', '', KEY],
])('with %s there is no payload', (_, text, key) => expect(decrypt(text, key)).toBeUndefined())

const object = (id: string, data: string) => id + String(data.length).padStart(2, '0') + data
const others = ['02', '03', '04', '05'].map((id) => object(id, 'other')).join('')

test.each([
  ['with name', object('01', '09250000005') + others + object('06', 'Golden Tea Shop'), 'Golden Tea Shop'],
  ['that ends early', object('01', '09250000005') + others, ''],
])("a partner's QR code %s names the receiver", (_, objects, ToUserBusinessName) => {
  const { qrCodeJson } = decodeQrCode('x'.repeat(36) + objects).data
  expect(qrCodeJson).toEqual({ ToUser: '09250000005', ToUserBusinessName })
})
