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

export const loginButton = (page: Page) => page.getByTestId('btnLogin')

/** From a first start to the home screen. */
export async function enter(page: Page) {
  await passBanners(page)
  await loginButton(page).click()
  await page.getByRole('heading', { name: 'Kit' }).waitFor()
}
