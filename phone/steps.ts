import { AYE_CHAN } from './app.ts'
import type { Phone } from './phone.ts'

/** Goes from the first start to the login page. */
export async function toLogin(phone: Phone) {
  for (const name of ['Next', 'Next', 'Get Started']) await phone.press(name)
}

/** Logs in, but doesn't enter the OTP. */
export async function logIn(phone: Phone, number = AYE_CHAN, password = '258025') {
  await phone.type('Mobile number', number)
  await phone.type('Password', password)
  await phone.press('Login')
  await phone.see('Verify Code')
}

/** Goes from the first start to the home screen. */
export async function enter(phone: Phone) {
  await toLogin(phone)
  await logIn(phone)
  await phone.type(/^OTP/, '123456')
  await phone.press('Submit')
}
