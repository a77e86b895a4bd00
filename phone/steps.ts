import type { Phone } from './phone.ts'

/** From a first start to the home screen, as Aye Chan with 250,000.00. */
export async function enter(phone: Phone) {
  for (const name of ['Next', 'Next', 'Get Started']) await phone.press(name)
  await phone.type('Mobile number', '09250000001')
  await phone.type('Password', '258025')
  await phone.press('Login')
  await phone.see('Verify Code')
  await phone.type(/^OTP/, '123456')
  await phone.press('Submit')
}
