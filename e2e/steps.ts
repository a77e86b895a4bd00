import type { Page } from 'playwright-core'

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name })

/** Through the banners of the first run to the login screen. */
export async function passBanners(page: Page) {
  for (const name of ['Next', 'Next', 'Get Started']) {
    await button(page, name).click()
    await page.waitForTimeout(300) // a second tap right after the first does nothing
  }
  await loginButton(page).waitFor()
}

export const loginButton = (page: Page) => button(page, 'Login')

/** On the login page. Whoever was there last isn't asked for the number. */
export async function sendPassword(page: Page, { phone = '09250000001', password = '258025' } = {}) {
  await page.getByLabel('Password').waitFor()
  const number = page.getByLabel('Mobile number')
  if (await number.isVisible()) await number.fill(phone)
  await page.getByLabel('Password').fill(password)
  await loginButton(page).click()
}

export async function sendCode(page: Page, code = '123456') {
  await page.getByRole('heading', { name: 'Verify Code' }).waitFor()
  await page.getByLabel('OTP').first().click()
  await page.keyboard.type(code)
  await button(page, 'Submit').click()
}

export async function logIn(page: Page, phone?: string) {
  await sendPassword(page, { phone })
  await sendCode(page)
}

/** From a first start to the home screen. */
export async function enter(page: Page, phone?: string) {
  await passBanners(page)
  await logIn(page, phone)
  await page.getByRole('heading', { name: 'Kit' }).waitFor()
}
