import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createCodes } from './codes.ts'
import { createSessions } from './sessions.ts'

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

function sentCode() {
  const codes = createCodes()
  const sessions = createSessions()
  const session = sessions.open()
  codes.send(session, 'T1')
  return {
    check: (code: string, by = session) => codes.check(by, 'T1', code),
    resend: () => codes.resend(session, 'T1'),
    other: sessions.open(),
  }
}

test('a code is good for one use, by the login that asked for it', () => {
  const { check, other } = sentCode()
  expect(() => check('123456', other)).toThrow('this login')
  check('123456')
  expect(() => check('123456')).toThrow('unused code')
})

test('a code lasts two minutes, and a resent one two more', () => {
  const { check, resend } = sentCode()
  vi.advanceTimersByTime(120_000)
  expect(() => check('123456')).toThrow('two minutes')
  resend()
  vi.advanceTimersByTime(119_999)
  check('123456')
})

test('the third wrong try ends a code, until it is sent again', () => {
  const { check, resend } = sentCode()
  for (const wrong of ['000000', '', '12345']) expect(() => check(wrong)).toThrow('tries are left')
  expect(() => check('123456')).toThrow('new code')
  resend()
  check('123456')
})
