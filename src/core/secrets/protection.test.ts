/*
 * Checks the nonce, the checksum, the field encryption and the Base64 helpers that protect a
 * request. Node's own crypto and `Buffer` provide the expected results, so an error in the code
 * can't also hide in the expectation.
 */
import { createDecipheriv, createHash } from 'node:crypto'
import { expect, test } from 'vitest'
import { base64ToString, encryptAES, generateCheckSumWithSecret, getNonce, stringToBase64 } from './protection'

/**
 * AES-256 needs a key of 32 bytes and CBC a vector of 16, so the last two texts must keep their
 * lengths.
 */
const secrets = {
  sharedSecret1: 'one',
  sharedSecret2: 'two',
  sharedSecret3: 'a-field-cipher-key-of-32-bytes!!',
  sharedSecret4: 'vector-of-16-byt',
}

test('the nonce is the time in UTC, in whole seconds', () => {
  // Months count from 0, so 2 is March and the nonce ends in "05:03". The 999 milliseconds are
  // dropped, not rounded up.
  const now = Date.UTC(2024, 2, 5, 14, 7, 9, 999)
  expect(getNonce(now)).toEqual({ nonce: '09:07:14:24:05:03', timestamp: Math.floor(now / 1000) })
})

const sha256 = (text: string) => createHash('sha256').update(text).digest('hex')

test.each<[unknown, string | undefined]>([
  [{ note: 'မင်္ဂလာပါ', amount: 5, missing: undefined }, '{"note":"မင်္ဂလာပါ","amount":5}'],
  [{ amount: 5, note: 'မင်္ဂလာပါ' }, '{"amount":5,"note":"မင်္ဂလာပါ"}'],
  [{}, '{}'],
  [undefined, undefined],
  [0, undefined],
  ['', undefined],
])('the checksum of %j covers %j', (data, json) => {
  // The second hash covers the first one's hexadecimal text, not its raw bytes. An empty record
  // still gets a checksum, but 0 doesn't.
  const expected = json === undefined ? '' : sha256(sha256(json + 'one') + 'two')
  expect(generateCheckSumWithSecret(data, secrets)).toBe(expected)
})

const decrypt = (text: unknown) => {
  const cipher = createDecipheriv('aes-256-cbc', secrets.sharedSecret3, secrets.sharedSecret4)
  return cipher.update(String(text), 'base64', 'utf8') + cipher.final('utf8')
}

// Unlike in the checksum, 0 counts as a value here and is encrypted as "0".
test.each<[unknown, string]>([
  ['258025', '258025'],
  ['ကျပ် and 32 bytes or more of text', 'ကျပ် and 32 bytes or more of text'],
  [258025, '258025'],
  [0, '0'],
  ['', ''],
  [null, ''],
])('the bank reads %j as %j', (value, text) => {
  expect(decrypt(encryptAES(value, secrets))).toBe(text)
})

test('only texts and numbers are encrypted', () => {
  const values = [undefined, true, { a: 1 }, ['a']]
  expect(values.map((value) => encryptAES(value, secrets))).toEqual(values)
})

test('a failed encryption throws, and never returns the plain value', () => {
  expect(() => encryptAES('258025', { ...secrets, sharedSecret3: 'short' })).toThrow(/key/)
  expect(() => encryptAES('258025', { ...secrets, sharedSecret4: '' })).toThrow(/nonce/)
})

// Texts of one, two and three bytes cover each form of Base64 padding.
test.each(['', 'a', 'ab', 'abc', 'ÿ>?~', 'ကျပ် 😀'])('Base64 of %j', (text) => {
  const encoded = stringToBase64(text)
  expect(encoded).toBe(Buffer.from(text).toString('base64'))
  expect(base64ToString(encoded)).toBe(text)
})
