import type { Page } from 'playwright-core'
import type { Bank } from './client.ts'
import { letPass, LOCK } from './clock.ts'
import { button, type } from './steps.ts'

// Pages that follow each other. Those that were sent stay in the document, but are hidden.

const visible = { visible: true }
/** A text that opens a screen or a page. */
export const link = (page: Page, name: string) => page.getByText(name, { exact: true }).filter(visible)
export const press = (page: Page, name: string) => button(page, name).filter(visible).click()

export const field = (page: Page, name: string) =>
  page.locator('input, textarea').and(page.getByLabel(name)).filter(visible)

/** Fills the current page, and sends it. */
export async function send(page: Page, fields: Readonly<Record<string, string>>, by = 'Next') {
  for (const [name, value] of Object.entries(fields)) await type(field(page, name), value)
  await letPass(page, LOCK)
  await press(page, by)
}

export async function sendCode(page: Page, code = '123456', by = 'Next') {
  await page.getByLabel('OTP').filter(visible).first().click()
  await page.keyboard.type(code)
  await letPass(page, LOCK)
  await press(page, by)
}

export async function choose(page: Page, name: string, item: string) {
  await page.getByRole('combobox', { name }).filter(visible).click()
  await page.getByRole('radio', { name: item }).click()
}

/** Takes a photo of a document or the user's face for a field, which uploads it at once. */
export async function takePhoto(page: Page, name: string) {
  await button(page, new RegExp(`^${name}, (Choose File|Take Selfie)$`))
    .filter(visible)
    .click()
  await button(page, /^Take (Photo|Selfie)$/)
    .and(page.getByTestId('btnCapture'))
    .click()
}

/** Takes a photo, and waits until the bank has it. */
export async function photograph(page: Page, name: string) {
  await takePhoto(page, name)
  await button(page, `View, ${name}`).filter(visible).waitFor()
}

/** Everything that the browser has stored, and that the app has logged. */
export async function storedAndLogged({ records }: Bank, page: Page) {
  const kept = await page.evaluate(() => location.href + JSON.stringify([localStorage, sessionStorage]))
  return kept + JSON.stringify(records)
}
