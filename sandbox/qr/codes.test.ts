/*
 * Reads the sandbox's QR codes from both ends. The client's decoders must understand what
 * `codes.ts` writes, and `openCode` must find the receiver. The samples are built once, when the
 * module loads.
 */
import { expect, test } from 'vitest'
import { decode } from '../../src/core/secrets/emvQrDecoder.ts'
import { decodeQrCode, decrypt } from '../../src/core/secrets/qrPayload.ts'
import { SANDBOX } from '../../settings/build.ts'
import { sampleUsers } from '../users.ts'
import { openCode, sealedCode } from './codes.ts'
import { sampleCodes } from './samples.ts'

const codes = sampleCodes(sampleUsers)
const minThu = sampleUsers.find(({ name }) => name === 'Min Thu')!
const toShop = { ToUser: '09250000005', ToUserBusinessName: 'Golden Tea Shop' }

test('the client can read the QR codes that the bank creates', () => {
  // Pins the nesting: piece 26 has length 28, since "0004mmqr" takes 8 characters and the account
  // with its id and length takes 20.
  expect(codes['Shwe Noodle House, also for cards']).toBe(
    '0002010102120216400012071234567026280004mmqr01169900020000000077520458125303104540445005802MM' +
      '5917Shwe Noodle House6006Yangon63048B0A',
  )
  expect(decode(codes['City Bus']!)[59]).toMatchObject({ data: 'City Bus' })
  expect(() => decode(codes['Bad: a false checksum']!)).toThrow('checksum')
  expect(decodeQrCode(codes["Golden Tea Shop, a partner's code"]!)).toEqual({ data: { qrCodeJson: toShop } })
  expect(decrypt(codes['To pay Min Thu']!, SANDBOX.qrKey)).toMatchObject({ mobileNo: minThu.phone })
})

test.each([
  ['a shop of this bank', codes['Golden Tea Shop']!, toShop],
  ['a person who asks for an amount', sealedCode(minThu, '1234.5'), { ToUser: minThu.phone, Amount: '1234.5' }],
])('the bank finds the receiver in the QR code of %s', (_, code, owner) => expect(openCode(code)).toMatchObject(owner))

// "City Bus" has a right checksum but no piece 62, so no phone. The other two already fail at the
// checksum in `readShop`.
test.each(['City Bus', 'Bad: a false checksum', 'Bad: a web address'])('the bank knows no receiver for "%s"', (name) =>
  expect(openCode(codes[name]!)).toBeUndefined(),
)
