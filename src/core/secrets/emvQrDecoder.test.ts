/*
 * Checks that a merchant's QR code is split into named objects and that damaged codes are refused.
 * Most codes are built by two helpers, which add the lengths and the checksum, so a case can break
 * one rule while the rest stays valid. One complete code with a fixed checksum doesn't depend on
 * them.
 */
import { expect, test } from 'vitest'
import { computeCRC, decode } from './emvQrDecoder'

/**
 * Writes the id, the length in two digits and the data: `object('01', '11')` gives "010211".
 */
const object = (id: string, data: string) => id + String(data.length).padStart(2, '0') + data
/**
 * The checksum also covers its own id and length, "6304", so these are appended before it is
 * computed.
 */
const withChecksum = (...objects: readonly string[]) => {
  const text = `${objects.join('')}6304`
  return text + computeCRC(text)
}

const NOODLES =
  '0002010102120216400012071234567026280004mmqr01169900020000000077520458125303104540445005802MM' +
  '5917Shwe Noodle House6006Yangon63048B0A'

const START = object('00', '01') + object('01', '11')
const BANK = object('26', object('00', 'mmqr') + object('01', '9900010000000051') + object('60', 'x'))

test("the QR code of another bank's shop is read, with a plain card number beside the account", () => {
  const objects = decode(NOODLES)
  // Integer-like keys come first in ascending order. Keys with a leading zero aren't such keys and
  // keep the order of insertion.
  expect(Object.keys(objects)).toEqual('26 52 53 54 58 59 60 63 00 01 02'.split(' '))
  expect(objects).toMatchObject({
    '02': { name: 'Merchant Account Information', len: 16, data: '4000120712345670' },
    '26': { data: { '00': { data: 'mmqr' }, '01': { name: 'Merchat PAN', data: '9900020000000077' } } },
    '54': { name: 'Transaction Amount', data: '4500' },
    '59': { name: 'Merchant Name', data: 'Shwe Noodle House' },
    '63': { len: 4, data: '8B0A' },
  })
})

test("only the scheme's templates are split into objects", () => {
  // The same content goes into 62, 64 and 80, so any difference in the result comes from the id
  // alone.
  const extra = object('01', 'Rice') + object('60', object('00', 'mm') + object('07', 'x'))
  const objects = decode(withChecksum(START, BANK, object('62', extra), object('64', extra), object('80', extra)))
  const opened = {
    '01': { name: 'Bill Number', data: 'Rice' },
    '60': { data: { '00': { name: 'Globally Unique Identifier' }, '07': { name: 'Payment System specific' } } },
  }
  expect(objects).toMatchObject({
    '26': { data: { '60': { name: undefined, data: 'x' } } },
    '62': { data: opened },
    '64': { data: opened },
    '80': { name: 'Unreserved Templates', data: extra },
  })
})

// `parseInt` reads the length "7A" as 7, which fits "Sevenup". An empty template gives an empty
// record, not an empty text.
test.each([
  ['a Burmese name, whose checksum covers its bytes', withChecksum(START, object('59', 'ရွှေလက်ဖက်')), '59', 'ရွှေလက်ဖက်'],
  ['two names, of which the second counts', withChecksum(object('59', 'One'), object('59', 'Two')), '59', 'Two'],
  ['a length with a letter', withChecksum('597ASevenup'), '59', 'Sevenup'],
  ['an empty template', withChecksum(START, '6200'), '62', {}],
])('%s', (_, code, id, data) => expect(decode(code)[id]?.data).toEqual(data))

test("the shop's number is found in a QR code whose lengths count the bytes of a Burmese name", () => {
  const [name, phone] = ['ရွှေလက်ဖက်', object('02', '09250000005')]
  const city = object('60', 'Yangon')
  // Burmese letters take three bytes each in UTF-8, so the ten characters of the name get the
  // length 30. Counted as characters, that would swallow the city and the start of object 62.
  const counted = withChecksum(
    START,
    BANK,
    `59${new TextEncoder().encode(name).length}${name}`,
    city,
    object('62', phone),
  )
  const objects = decode(counted)
  expect(objects).toMatchObject({ '59': { data: name }, '60': { data: 'Yangon' } })
  expect(objects['62']?.data).toMatchObject({ '02': { data: '09250000005' } })
})

const good = withChecksum(START, BANK)
// The split runs before the checksum is compared, so a code that fails both reports invalid data.
// An empty code has nothing to split and fails only at the checksum.
test.each([
  ['nothing', '', 'checksum validation failed.'],
  ['a web address', 'https://bank.example', 'Invalid EMV data'],
  ['a changed character', good.replace('mmqr', 'mmqx'), 'checksum validation failed.'],
  ['a checksum in small letters', NOODLES.replace('8B0A', '8b0a'), 'checksum validation failed.'],
  ['a negative length', withChecksum(START, '59-1x'), 'Invalid EMV data'],
  ['an account that is no list of objects', withChecksum(START, object('26', '4')), 'Invalid EMV data'],
  ['an end within an object', `${good}5`, 'Invalid EMV data'],
])('%s is refused', (_, code, reason) => expect(() => decode(code)).toThrow(reason))

test("the checksum follows the scheme's standard", () => {
  // "29B1" is the well-known check value of this CRC for "123456789". Without input, the start
  // value FFFF remains.
  expect([computeCRC('123456789'), computeCRC('')]).toEqual(['29B1', 'FFFF'])
})
