import { expect, test } from 'vitest'
import { encrypt } from './qrPayload'

const KEY = 'c2FuZGJveC1xci1rZXktb2YtdGhpcnR5LTItYnl0ZXM='
const NONCE = 'sandbox-qr-nonce-24bytes'
const payload = { userName: 'ဒေါ် Aye', mobileNo: '09250000001', referral: '', UserEntityId: 'E1' }

test('the text is the secret box that other programs make of the same payload', () => {
  expect(encrypt(payload, KEY, NONCE)).toBe(
    'c2FuZGJveC1xci1ub25jZS0yNGJ5dGVz6P9sDDb3YFjuWnMoSnLkZxZlaPW9i5VO1K6XN4ANdcPLGb0dPw9ajLMmmjoF9BV/XdyQfPj4V5j+' +
      'LV9gce3yAzUjH5GXfegFBgBy8bR42C8Z7M+nEAZ8YCqJ+EeGqjYGx/tuM77siXHyEg==',
  )
})

test.each([
  ['a short key', KEY.slice(4), NONCE],
  ['no key', '', NONCE],
  ['a short nonce', KEY, NONCE.slice(1)],
])('with %s there is no code', (_, key, nonce) => expect(encrypt(payload, key, nonce)).toBe(''))
