import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'
import { logIn, toLogin } from './steps.ts'

test.each(['android', 'ios'] as const)('on %s a new user registers, and logs in', async (system) => {
  const phone = await openPhone({ system })
  phone.bank.switches.loginLink = 'SignUpScreen'
  await toLogin(phone)
  await phone.press('More')
  await phone.type('Mobile number', '09250000114')
  await phone.press('Next')
  await phone.type(/^OTP/, '123456')
  await phone.press('Next')
  await phone.type('Name', 'Thandar')
  await phone.type('New password', '482913')
  await phone.type('Transaction PIN', '246801')
  await phone.press('Confirm')
  await phone.see('The registration is complete')
  await phone.press('Back to home')
  await logIn(phone, '09250000114', '482913')
  expect(phone.calls.filter(({ name }) => !name.startsWith('forget'))).toEqual([])
})
