import { constants, createPublicKey, generateKeyPairSync, privateDecrypt, publicEncrypt } from 'node:crypto'
import { expect, test } from 'vitest'
import { AppConfig } from '@/platform/app/build'
import { decryptRSA, encryptRSA } from './rsa'

const padding = { padding: constants.RSA_PKCS1_OAEP_PADDING, oaepHash: 'sha256' }
const publicKey = createPublicKey(AppConfig.privateKeyApp)
const { privateKey, publicKey: given } = generateKeyPairSync('rsa', { modulusLength: 2048 })
AppConfig.miniAppPublicKey = given.export({ type: 'spki', format: 'pem' }).toString()

const decryptAsServer = (cipher: string) =>
  Buffer.concat(
    cipher.split('::').map((piece) => privateDecrypt({ key: privateKey, ...padding }, Buffer.from(piece, 'base64'))),
  ).toString()

const encryptForApp = (text: string) => {
  const bytes = Buffer.from(text)
  const pieces = Array.from({ length: Math.ceil(bytes.length / 190) }, (_, at) =>
    bytes.subarray(at * 190, at * 190 + 190),
  )
  return pieces.map((piece) => publicEncrypt({ key: publicKey, ...padding }, piece).toString('base64')).join('::')
}

test.each([
  ['09250000001', 1],
  ['x'.repeat(190), 1],
  ['x'.repeat(191), 2],
  ['၁၂/ကမရ(နိုင်)123456'.repeat(5), 2],
])("the server and the app can decrypt each other's texts: %s in %i pieces", async (text, pieces) => {
  const cipher = await encryptRSA(text)
  expect(cipher?.split('::')).toHaveLength(pieces)
  expect(decryptAsServer(cipher!)).toBe(text)
  expect(await decryptRSA(encryptForApp(text))).toBe(text)
})

test('encrypting the same text twice gives different results', async () => {
  expect(await encryptRSA('09250000001')).not.toBe(await encryptRSA('09250000001'))
})

test('an empty text stays empty, and the app can only decrypt texts that are meant for it', async () => {
  expect(await encryptRSA('')).toBe('')
  const [one = '', other = ''] = encryptForApp('x'.repeat(191)).split('::')
  for (const cipher of ['', 'abc', `${one}::`, `${one}::${other.slice(4)}`, (await encryptRSA('x'))!]) {
    expect(await decryptRSA(cipher)).toBeUndefined()
  }
})
