import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { configureLogger, logger, redact } from './logger'

const log = vi.spyOn(console, 'log').mockImplementation(() => {})
beforeEach(() => configureLogger({ enabled: true, maskedFields: () => ['MSISDN'] }))
afterEach(() => log.mockClear())

const words = (text: string) => text.trim().split(/\s+/)

test.each(
  words(`
    password oldPassword PASSWORD newpassword pin MPIN transactionPin oldtransactionPin USER_TRN_PIN newPin2
    otp verifyOtp OTPCode access_token accessToken fcmToken X-XSRF-TOKEN sharedSecret1 Authorization
    set-cookie cardNumber card_no cardnumber PAN cvv MSISDN msisdn
    uniqueNumber answer1 securityAnswer
  `),
)('%s is blanked', (name) => {
  expect(redact({ [name]: '1234' })).toEqual({ [name]: '***' })
})

test.each(
  words(`
    pinned shipping mapping spinner company responseCode page_id CheckSum cardType passport footprint
    stepIndex
  `),
)('%s stays', (name) => {
  expect(redact({ [name]: '1234' })).toEqual({ [name]: '1234' })
})

describe('secrets are found', () => {
  test.each<[string, unknown, unknown]>([
    ['at any depth', { a: [{ pin: 1234, b: 1 }] }, { a: [{ pin: '***', b: 1 }] }],
    ['as a whole record', { token: { value: 'abc' } }, { token: '***' }],
    ['beside their names', { fieldId: 'otp', fieldValue: '1234' }, { fieldId: 'otp', fieldValue: '***' }],
    ['in a JSON text', { body: '{"pin":"1234","a":2}' }, { body: '{"pin":"***","a":2}' }],
    ['in JSON within JSON', '{"body":"{\\"pin\\":\\"1234\\"}"}', '{"body":"{\\"pin\\":\\"***\\"}"}'],
    [
      'in a log line',
      'login (12 ms) 200 : {"token":"abc","a":[1]} \n',
      'login (12 ms) 200 : {"token":"***","a":[1]} \n',
    ],
    ['in lines of JSON', 'Request : {"pin":"1"}\nHeaders : {"a":"b"}', 'Request : {"pin":"***"}\nHeaders : {"a":"b"}'],
    ['in JSON that was cut off', '{"a":"b","password":"my \\"own\\" word","c', '{"a":"b","password":***,"c'],
    ['in an address', 'https://bank/pay?a=1&pin=1234&b=2', 'https://bank/pay?a=1&pin=***&b=2'],
    ['in a query', '?pin=1&a=2', '?pin=***&a=2'],
    ['in a header value', ['Bearer abc.d-e_f=', 'Basic YTpi'], ['Bearer ***', 'Basic ***']],
  ])('%s', (_, value, expected) => {
    expect(redact(value)).toEqual(expected)
  })
})

test('values that help to find a fault stay', () => {
  const value = {
    isOTP: true,
    pin: '',
    otp: null,
    at: '14:07:09',
    message: 'a: b',
    list: [1, null],
    path: 'v1/verifyotp: failed',
  }
  expect(redact(value)).toEqual(value)
})

test("`redact` doesn't change its argument, and never throws", () => {
  const frozen = Object.freeze({ pin: '1234', inner: Object.freeze({ otp: 1 }) })
  expect(redact(frozen)).toEqual({ pin: '***', inner: { otp: '***' } })
  expect(frozen).toEqual({ pin: '1234', inner: { otp: 1 } })
  const cyclic: Record<string, unknown> = { pin: '1234' }
  cyclic.self = cyclic
  expect(redact(cyclic)).toEqual({ pin: '***', self: '(circular)' })
  const broken = {
    get pin() {
      throw new Error('no')
    },
  }
  expect(redact(broken)).toBe('***')
})

test('a line holds both values, records as JSON, and no secret', () => {
  logger({ a: 1, password: 'x' })
  logger('answer', { otp: '123456', at: new Date(0) })
  logger('alone', ' ')
  logger('OTP', '123456')
  expect(log.mock.calls).toEqual([
    ['{"a":1,"password":"***"}'],
    ['answer {"otp":"***","at":"1970-01-01T00:00:00.000Z"}'],
    ['alone'],
    ['OTP ***'],
  ])
})

test('nothing is logged for a value without a JSON text, or while the logger is off', () => {
  logger({ big: 1n })
  configureLogger({ enabled: false, maskedFields: () => [] })
  logger('a')
  expect(log).not.toHaveBeenCalled()
})
