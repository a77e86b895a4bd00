import { AYE_CHAN } from './app.ts'
import type { Phone } from './phone.ts'

/** From a first start to the home screen. */
export async function enter(phone: Phone) {
  for (const name of ['Next', 'Next', 'Get Started']) await phone.press(name)
  await phone.type('Mobile number', AYE_CHAN)
  await phone.type('Password', '258025')
  await phone.press('Login')
  await phone.see('Verify Code')
  await phone.type(/^OTP/, '123456')
  await phone.press('Submit')
}
