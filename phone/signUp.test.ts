import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

test.each(['android', 'ios'] as const)('on %s somebody becomes a customer, and logs in', async (system) => {
  const phone = await openPhone({ system })
  phone.bank.switches.signUp = 'SignUpScreen'
  for (const name of ['Next', 'Next', 'Get Started', 'Create account']) await phone.press(name)
  await phone.type('Mobile number', '09250000114')
  await phone.press('Next')
  await phone.type(/^OTP/, '123456')
  await phone.press('Next')
  await phone.type('Name', 'Thandar')
  await phone.type('New password', '482913')
  await phone.type('Transaction PIN', '246801')
  await phone.press('Confirm')
  await phone.see('Registration process has been completed successfully')
  await phone.press('Back to home')
  await phone.type('Mobile number', '09250000114')
  await phone.type('Password', '482913')
  await phone.press('Login')
  await phone.see('Verify Code')
  expect(phone.calls).toEqual([])
})
