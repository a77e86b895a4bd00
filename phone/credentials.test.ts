import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'
import { logIn, toLogin } from './steps.ts'

test.each(['android', 'ios'] as const)(
  'on %s a forgotten password is replaced, and the new one logs in',
  async (system) => {
    const phone = await openPhone({ system })
    await toLogin(phone)
    await phone.press('Forgot password?')
    await phone.type('Mobile number', '09250000001')
    await phone.press('Next')
    await phone.type(/^OTP/, '123456')
    await phone.press('Next')
    await phone.type('New password', '482913')
    await phone.type('Once more', '482913')
    await phone.press('Save')
    await phone.see('Your password has been changed')
    await phone.press('Back to home')
    await logIn(phone, '09250000001', '482913')
    expect(phone.calls.filter(({ name }) => !name.startsWith('forget'))).toEqual([])
  },
)
