import { beforeEach, expect, test } from 'vitest'
import { encrypt } from '@/core/secrets/qrPayload'
import { strings } from '@/localisation/strings'
import { AppConfig } from '@/platform/app/build'
import { getFlowConfiguration } from '../getFlowConfiguration'
import { merchantCode, object } from './samples.testing'
import { qrActionOf } from './qrAction'

const flowOf = (configured: object) => getFlowConfiguration(configured)
const byPhone = flowOf({})
const byBank = flowOf({ qr_code_configuration: { decodeQRCode: { enabled: '1', url: 'decode' } } })
const plain = flowOf({ flow_configuration: { isQRPositive: true } })

const OWN = '9900010000000051'
const BIN = 'common.mmqr.RIBinNumber'
beforeEach(() => strings.use('en', { en: { [BIN]: '990001' } }))
const phone = object('62', object('02', '09250000005'))
const name = object('59', 'Golden Tea Shop')
const encryptCode = (payload: object) => encrypt(payload as never, AppConfig.key, AppConfig.nonce)
const person = encryptCode({ userName: 'Min Thu', mobileNo: '09250000002' })
const partner = `${'x'.repeat(36)}${object('01', '09250000005')}${object('06', 'YOUTAP')}`
const invalid = (message: RegExp) => ({
  to: 'refused',
  verdict: { alert: { message: expect.stringMatching(message) as string } },
})

test.each([
  [
    "one of the bank's own shops",
    merchantCode(OWN, phone, name),
    { to: 'transfer', content: { data: { qrCodeJson: {} } } },
  ],
  ["one of the bank's own shops without a number", merchantCode(OWN, name), { to: 'scheme' }],
  ['a shop of another bank', merchantCode('9900020000000077', phone), { to: 'scheme' }],
  ['an encrypted QR code', person, { to: 'transfer', content: undefined }],
  ['a shop with a false checksum', merchantCode(OWN, phone).replace(/.$/, 'x'), invalid(/merchant QR code cannot/)],
  ['a web address', 'https://bank.example', invalid(/format of the merchant ID/)],
  ['a picture without a QR code', '', invalid(/not valid/)],
])('the screen for merchants has an action for %s', (_, code, expected) => {
  expect({ content: undefined, ...qrActionOf(code, byPhone, true) }).toMatchObject(expected)
})

test.each([
  ['only English texts', { en: { [BIN]: '990001' } }, 'transfer'],
  ['a number', { en: { [BIN]: 990001 } }, 'transfer'],
  ['Burmese digits', { mm: { [BIN]: '၉၉ဝဝဝ၁ ' } }, 'transfer'],
  ['a space in place of a translation', { mm: { [BIN]: ' ' }, en: { [BIN]: '990001' } }, 'transfer'],
  ['no texts yet', {}, 'texts'],
  ['only spaces', { mm: { [BIN]: '' }, en: { [BIN]: '' } }, 'texts'],
])("the bank's texts tell which shops are its own: %s", (_, tables, expected) => {
  strings.use('mm', tables as never)
  expect(qrActionOf(merchantCode(OWN, phone, name), byPhone, true).to).toBe(expected)
  // Without a phone number, a shop isn't the bank's own.
  expect(qrActionOf(merchantCode(OWN, name), byPhone, true).to).toBe('scheme')
})

test.each([
  ['104', 'transfer'],
  ['764', 'refused'],
])('a QR code in the currency %s leads to "%s"', (currency, expected) => {
  const code = merchantCode(OWN, object('53', currency), object('54', '100'), phone)
  expect(qrActionOf(code, byPhone, true).to).toBe(expected)
  expect(qrActionOf(code, byBank).to).toBe(expected === 'refused' ? 'refused' : 'bank')
})

const teaShop = { ToUser: '09250000005', ToUserName: 'Golden Tea Shop', ToUserBusinessName: 'Golden Tea Shop' }
const open = '***'

test.each([
  ['all', '1500', phone, { Amount: '1500', ...teaShop }],
  ['all but the amount', open, phone, teaShop],
  ['only the amount', '1500', object('62', object('02', open)), { Amount: '1500' }],
])("a QR code of this bank's merchant with %s is decoded as the bank would do it", (_, sum, whom, content) => {
  const action = qrActionOf(merchantCode(OWN, object('54', sum), whom, name), byPhone, true)
  expect(action).toEqual({ to: 'transfer', content: { data: { qrCodeJson: content } } })
})

test("the values of another bank's merchant have the names of their objects in the QR code", () => {
  const code = merchantCode('9900020000000077', object('62', object('02', '09') + object('60', object('07', 'x'))))
  expect(qrActionOf(code, byPhone, true)).toMatchObject({
    content: {
      data: {
        mmqr: { MMQRID01: '11', MMQRID2601: '9900020000000077', MMQRID6202: '09', MMQRID6260: { '07': 'x' } },
        qrCodeDetails: code,
      },
    },
  })
})

test.each([
  [
    "a partner's QR code",
    partner,
    byBank,
    { to: 'form', content: { data: { qrCodeJson: { ToUser: '09250000005' } } } },
  ],
  ['any other QR code that the bank decodes', person, byBank, { to: 'bank' }],
  ['an empty QR code', ' ', byBank, invalid(/no right content/)],
  ['a QR code with a plain text', 'table 12', plain, { to: 'form', content: 'table 12' }],
  ["a person's QR code", person, byPhone, { to: 'form', content: '09250000002' }],
  [
    "a person's QR code with spaces instead of plus signs",
    person.replaceAll('+', ' '),
    byPhone,
    { content: '09250000002' },
  ],
  ['an encrypted QR code without a number', encryptCode({ userName: 'Min Thu' }), byPhone, invalid(/no right content/)],
  ['a web address', 'https://bank.example', byPhone, invalid(/no right content/)],
])('a payment page has an action for %s', (_, code, flow, expected) => {
  expect(qrActionOf(code, flow)).toMatchObject(expected)
})

test.each([
  ['0', false],
  [0, false],
  [false, false],
  ['1', true],
  [true, true],
])('if the page enables decoding with %j, the bank decodes QR codes: %s', (enabled, expected) => {
  const flow = flowOf({ qr_code_configuration: { decodeQRCode: { enabled } } })
  expect(qrActionOf('any', flow).to === 'bank').toBe(expected)
})
