import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createOtps } from './otps.ts'
import { createSessions } from './sessions.ts'

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

function sendOtp() {
  const otps = createOtps()
  const sessions = createSessions()
  const session = sessions.open()
  otps.send(session, 'T1')
  return {
    check: (code: string, by = session) => otps.check(by, 'T1', code),
    resend: () => otps.resend(session, 'T1'),
    other: sessions.open(),
  }
}

test('an OTP can be used once, by the login that requested it', () => {
  const { check, other } = sendOtp()
  expect(() => check('123456', other)).toThrow('this login')
  check('123456')
  expect(() => check('123456')).toThrow('unused code')
})

test('an OTP is valid for two minutes, and for two more if it is sent again', () => {
  const { check, resend } = sendOtp()
  vi.advanceTimersByTime(120_000)
  expect(() => check('123456')).toThrow('two minutes')
  resend()
  vi.advanceTimersByTime(119_999)
  check('123456')
})

test('after three wrong tries an OTP is refused, until it is sent again', () => {
  const { check, resend } = sendOtp()
  for (const wrong of ['000000', '', '12345']) expect(() => check(wrong)).toThrow('tries are left')
  expect(() => check('123456')).toThrow('new code')
  resend()
  check('123456')
})
