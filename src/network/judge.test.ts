import { beforeEach, describe, expect, test, vi } from 'vitest'
import { strings } from '@/localisation/strings'
import { getFormattedResponse, UNREADABLE } from './answer'
import type { AnswerStatus } from './answer'
import { errorText, isRefused, judge, paymentError } from './judge'
import type { ApiResponse } from './types'

const SORRY = 'Sorry, something went wrong. Please try again'
const SLOW = 'Your internet connection is slow. Please try to reconnect again using another method.'
const serverTexts = {
  en: {
    'error.message.1006': 'Log in again',
    'error.message.1005': 'Wrong device',
    'error.message.-20999': SLOW,
    'error.message.-150033': 'Wrong {password}',
  },
}
beforeEach(() => strings.use('en', serverTexts))

const pending = { statusCode: 200, responseCode: 2, errCode: '-11000' }
const accepted = { accepted: true, endsLogin: false }
const refused = { accepted: false, endsLogin: false }
const failure = (message: string) => ({ type: 'Failure', title: 'Failure!', message })
const expired = (message: string) => ({ type: 'SessionExpire', title: 'Session Error!', message })
const code = (errCode: number | string, more = {}) => ({ statusCode: 200, responseCode: 1, errCode, ...more })

const sorry = { ...refused, alert: failure(SORRY) }
const offline = {
  ...refused,
  alert: {
    type: 'NetworkError',
    title: 'Status',
    message: 'Not connected to internet. Please check internet connectivity.',
  },
}
const slow = { type: 'NetworkError', title: 'Status', message: SLOW }

type Case = [string, answer: Parameters<typeof judge>[0], screen: object, list: object]

describe('a screen and a list have their own result for', () => {
  test.each<Case>([
    ['success', { statusCode: 200, responseCode: 0 }, accepted, accepted],
    ['success as a text', { statusCode: 400, responseCode: '0' }, accepted, accepted],
    ['something new', { statusCode: 201, responseCode: 0 }, accepted, accepted],
    ['a list', [], accepted, accepted],
    ['no answer', undefined, sorry, refused],
    ['no response code', { statusCode: 200 }, sorry, refused],
    ['an error status with the code of a success', { statusCode: 404, responseCode: 0 }, sorry, refused],
    ['status 498', { statusCode: 498 }, sorry, refused],
    ['a known code', code('-120074'), { ...refused, alert: failure('OTP validation failed') }, refused],
    ['an unknown code', code(99), sorry, refused],
    ['a refusal with the code of a success', code('1'), sorry, refused],
    ['no network', { statusCode: 404, responseCode: 1, errCode: 'network' }, offline, refused],
    ['a pending request', pending, sorry, refused],
  ])('%s', (_, answer, screen, list) => {
    expect(judge(answer)).toEqual(screen)
    expect(judge(answer, { isList: true })).toEqual(list)
  })
})

describe('a screen and a list have the same result for', () => {
  const ended = { accepted: false, endsLogin: true }
  test.each<[string, Parameters<typeof judge>[0], object]>([
    ['status 401', { statusCode: 401 }, { ...ended, alert: expired('Session has expired.') }],
    ['an expired login', code(1006), { ...ended, alert: expired('Log in again') }],
    ['an expired login of another code, as a text', code('1005'), { ...ended, alert: failure('Wrong device') }],
    [
      'a forced logout',
      code('-5100012'),
      { ...ended, alert: failure('Device Authentication failed , kindly login again') },
    ],
    ['a slow network', code(-20999), { ...refused, alert: slow }],
  ])('%s', (_, answer, expected) => {
    expect(judge(answer)).toEqual(expected)
    expect(judge(answer, { isList: true })).toEqual(expected)
  })
})

test.each([1107, '-120066', -120072])('code %s: an empty list is no failure', (errCode) => {
  expect(judge(code(errCode), { isList: true })).toEqual(accepted)
  expect(judge(code(errCode)).accepted).toBe(false)
})

test("the vendor's message follows the text of a known code", () => {
  const closed = 'Meter 12 is closed'
  for (const VendorResponseMessage of [closed, { locale: { en: closed } }]) {
    const data = { VendorResponse: { VendorResponseMessage } }
    expect(judge(code('-120074', { data })).alert?.message).toBe(`OTP validation failed\n${closed}`)
    expect(judge(code(99, { data })).alert?.message).toBe(SORRY)
  }
})

test('a success that the bank marks as a dialog is shown, and then the screen closes', () => {
  const answer = { statusCode: 200, responseCode: 0, message: 'Registered', data: { isDialog: true } }
  const alert = { type: 'Success', title: 'Status', message: 'Registered', goesBack: true }
  expect(judge(answer)).toEqual({ ...refused, alert })
  expect(judge(answer, { isList: true })).toEqual(refused)
})

test.each([
  ['consumer', 'Wrong MPIN'],
  ['partneruat', 'Wrong MPIN'],
  ['csr', 'Wrong {password}'],
])('in the build %s, the message for a wrong password is "%s"', async (flavour, message) => {
  vi.resetModules()
  vi.stubEnv('APP_MANIFEST', JSON.stringify({ extra: { flavour, timeServers: '' } }))
  const build = { ...(await import('./judge')), ...(await import('@/localisation/strings')) }
  build.strings.use('en', serverTexts)
  expect(build.judge(code('-150033')).alert?.message).toBe(message)
  vi.unstubAllEnvs()
})

const refusal = { statusCode: 200, responseCode: 1, errCode: '-120008', data: {} }
const vendor = { VendorResponse: { VendorTransactionMessage: 'Number is blocked' } }
test.each<[string, ApiResponse]>([
  ['You do not have sufficient balance to complete this transaction.', refusal],
  ['Number is blocked', { ...refusal, data: vendor }],
  ['Blocked', { ...refusal, data: { VendorResponse: { VendorTransactionMessage: { locale: { en: 'Blocked' } } } } }],
  ['OTP validation failed', { ...refusal, data: { ...vendor, additionalResponseCode: 1, errCode: '-120074' } }],
  ['Number is blocked', { ...refusal, data: { ...vendor, additionalResponseCode: 1, errCode: 'none' } }],
  [SORRY, { ...refusal, errCode: 'none' }],
  [SORRY, { ...refusal, errCode: '1' }],
])('the message for a refusal is "%s"', (text, answer) => {
  expect(errorText(answer)).toBe(text)
  const ofPayment = 'The server is temporarily unable to process your request. Try again later.'
  expect(paymentError(answer)).toBe(text === SORRY ? ofPayment : text)
})

const answered = (body: unknown, status = 200): AnswerStatus => ({ kind: 'answered', status, body })
test.each<[boolean, string, AnswerStatus]>([
  [true, 'a refusal', answered(refusal)],
  [true, 'a refusal with a status of its own', answered({ responseCode: 1, errCode: '-150024' }, 400)],
  [false, 'a success', answered({ responseCode: 0 })],
  [false, 'the end of the login', answered({ responseCode: 1, errCode: '1006' })],
  [false, 'an expired token', answered('', 401)],
  [false, 'the login page of a public Wi-Fi', answered('<!doctype html>')],
  [false, 'an answer that can not be decrypted', answered(UNREADABLE)],
  [false, 'a crash', answered('', 500)],
  [false, 'a missing network', { kind: 'offline' }],
  [false, 'a lost answer', { kind: 'lost' }],
  [false, 'a late answer', { kind: 'timedOut' }],
])('%s: the bank itself has refused with %s', (isNo, _name, outcome) => {
  expect(isRefused(getFormattedResponse(outcome))).toBe(isNo)
})
