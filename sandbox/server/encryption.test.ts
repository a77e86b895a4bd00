// @vitest-environment jsdom
import { createDecipheriv, createECDH, createPrivateKey, createPublicKey, hkdfSync, sign, verify } from 'node:crypto'
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { SANDBOX } from '../../settings/build.ts'
import { encryptAnswer } from './encryption.ts'
import { ECC } from '../../src/platform/storage/ecc.ts'
import { parseJson } from '../../src/core/values/json.ts'
import { decrypt, encrypt } from '../../src/network/payloadCipher.ts'
import { stubBank } from '../../src/network/stubBank.testing.ts'

// The bank's side uses Node's own cryptography.

/** The bank's key pair. The app knows only the public key. */
const bank = createECDH('prime256v1')
/**
 * JSON web keys hold their numbers as base64url without padding, not as plain base64.
 */
const url = (bytes: Buffer) => bytes.toString('base64url')

function keyOf(pair: ReturnType<typeof createECDH>) {
  // An uncompressed point has 65 bytes: a marker in byte 0, x in bytes 1 to 32, and y in bytes 33
  // to 64.
  const point = pair.getPublicKey()
  const jwk = { kty: 'EC', crv: 'P-256', x: url(point.subarray(1, 33)), y: url(point.subarray(33)) }
  return createPrivateKey({ key: { ...jwk, d: url(pair.getPrivateKey()) }, format: 'jwk' })
}

const app = createECDH('prime256v1')
app.setPrivateKey(SANDBOX.privateKeyEcc, 'base64')

type Sealed = Record<'publicKey' | 'vector' | 'data' | 'signature' | 'CheckSum', string>
/**
 * The signature covers the base64 texts joined by dots, not the bytes behind them, and leaves out
 * `CheckSum`.
 */
const signedText = ({ publicKey, vector, data }: Sealed) => Buffer.from(`${publicKey}.${vector}.${data}`)

/**
 * Mirrors `encryptFor`: the one-off public key serves both for the shared secret and as the info
 * of the key derivation, so both sides must use the same bytes of it.
 */
function openAtBank(sealed: Sealed) {
  const [oneOff, vector, data] = [sealed.publicKey, sealed.vector, sealed.data].map((text) =>
    Buffer.from(text, 'base64'),
  )
  const key = Buffer.from(hkdfSync('sha256', bank.computeSecret(oneOff!), '', oneOff!, 32))
  // The last 16 bytes are the GCM tag. `final` throws if the tag doesn't match, so a changed text
  // can't pass as a decrypted one.
  const cipher = createDecipheriv('aes-256-gcm', key, vector!).setAuthTag(data!.subarray(-16))
  return cipher.update(data!.subarray(0, -16), undefined, 'utf8') + cipher.final('utf8')
}

let settings: ReturnType<typeof stubBank>['settings']
beforeAll(async () => {
  bank.generateKeys()
  // In hex, the marker takes 2 digits and each coordinate 64, hence the cuts at 2 and 66.
  const point = bank.getPublicKey('hex')
  await new Promise((resolve) => ECC.initClient(point.slice(2, 66), point.slice(66), resolve))
})
beforeEach(() => {
  settings = stubBank().settings
})

test("the bank can decrypt the texts of a request, whose structure isn't encrypted", async () => {
  settings.cipher.isSigned = true
  const body = { data: { name: 'မအေးချမ်း', amount: 5, list: ['a', null, { b: 'c', c: true }] } }
  const { data, encryptedData } = await encrypt(body)
  const sealed = encryptedData as unknown as Sealed

  // Texts are numbered in the order in which they are met, while numbers, booleans and null stay
  // in place. "$2" therefore stands for the second text, "a".
  expect(data).toEqual({ data: { name: '$1', amount: 5, list: ['$2', null, { b: '$3', c: true }] } })
  expect(openAtBank(sealed)).toBe('မအေးချမ်း%!~a%!~c')
  const signature = Buffer.from(sealed.signature, 'base64')
  // This form is r and s side by side, 64 bytes in all. Without the option Node expects DER, and
  // `verify` would fail.
  const key = { key: createPublicKey(keyOf(app)), dsaEncoding: 'ieee-p1363' } as const
  expect(verify('sha256', signedText(sealed), key, signature)).toBe(true)
})

const answerOf = (body: Record<string, unknown>) => encryptAnswer({ body }, false).body as { encryptedData: Sealed }

// With twelve texts, "$1" is also the start of "$10". "$&" and "$$" have a special meaning in the
// replacement text of `String.replace`.
test.each([
  ['twelve texts', Array.from({ length: 12 }, (_, place) => `text ${place}`)],
  ['special characters of JSON', ['"', '\\', 'a\nb', '","x":"y']],
  ['texts that look like placeholders', ['$2', '$1', '"$3"', '$&', '$$']],
  ['empty texts', ['', '', 'a']],
  ['no texts', []],
])('an answer with %s is decrypted unchanged', async (_, texts) => {
  // The key `$1` looks like a placeholder but must survive, as only values are replaced. Without
  // texts its value is undefined, and JSON leaves it out.
  const body = { responseCode: 0, data: { texts, $1: texts[0] } }
  expect(await decrypt(answerOf(body))).toEqual({ data: body })
})

test("the number of a card, which isn't encrypted, keeps all its digits", async () => {
  // Above 2^53, which is 9007199254740992, a number can't hold every odd integer. The card is
  // therefore an even literal here, and `parseJson` must hand it over as a text.
  const received = parseJson(JSON.stringify(answerOf({ card: 9503011234567892, name: '9503011234567891' })))
  expect(await decrypt(received as Sealed)).toEqual({ data: { card: '9503011234567892', name: '9503011234567891' } })
})

test("if signatures are required, an answer without the bank's signature is refused", async () => {
  settings.cipher.isSigned = true
  const answer = answerOf({ name: 'Aye Chan' })
  const { encryptedData } = answer
  const refused = { responseCode: 1, errCode: 1001 }
  await expect(decrypt(answer)).rejects.toEqual(refused)

  const signedBy = (pair: typeof bank) => {
    const key = { key: keyOf(pair), dsaEncoding: 'ieee-p1363' } as const
    const signature = sign('sha256', signedText(encryptedData), key).toString('base64')
    return { ...answer, encryptedData: { ...encryptedData, signature } }
  }
  // A well-formed signature by the wrong key pair must fail just like a missing one.
  await expect(decrypt(signedBy(app))).rejects.toEqual(refused)
  // Each signature is different, and half of them have a form that some libraries refuse.
  for (let times = 0; times < 8; times++) {
    expect(await decrypt(signedBy(bank))).toEqual({ data: { name: 'Aye Chan' } })
  }
})

test('an answer with a wrong checksum is refused', async () => {
  const answer = answerOf({ name: 'Aye Chan' })
  const changed = { ...answer, encryptedData: { ...answer.encryptedData, CheckSum: 'another' } }
  await expect(decrypt(changed)).rejects.toEqual({ responseCode: 1, errCode: 1002 })
})
