import type { Page } from 'playwright-core'
import type { Bank } from './client.ts'
import { letPass, LOCK } from './clock.ts'
import { button, type } from './steps.ts'

// Pages that follow each other. Those that were sent are kept out of sight.

const inSight = { visible: true }
/** Words that lead somewhere. */
export const link = (page: Page, name: string) => page.getByText(name, { exact: true }).filter(inSight)
export const press = (page: Page, name: string) => button(page, name).filter(inSight).click()

export const field = (page: Page, name: string) => page.locator('input').and(page.getByLabel(name)).filter(inSight)

/** Fills in a page that the user is on, and sends it. */
export async function send(page: Page, fields: Readonly<Record<string, string>>, by = 'Next') {
  for (const [name, value] of Object.entries(fields)) await type(field(page, name), value)
  await letPass(page, LOCK)
  await press(page, by)
}

export async function sendCode(page: Page, code = '123456', by = 'Next') {
  await page.getByLabel('OTP').filter(inSight).first().click()
  await page.keyboard.type(code)
  await letPass(page, LOCK)
  await press(page, by)
}

export async function choose(page: Page, name: string, item: string) {
  await page.getByRole('combobox', { name }).filter(inSight).click()
  await page.getByRole('radio', { name: item }).click()
}

/** Photographs a document or the user's face for a field, which sends it at once. */
export async function takePhoto(page: Page, name: string) {
  await button(page, new RegExp(`^${name}, (Choose File|Take Selfie)$`))
    .filter(inSight)
    .click()
  await button(page, /^Take (Photo|Selfie)$/)
    .and(page.getByTestId('btnCapture'))
    .click()
}

/** Does so until the bank has the photo. */
export async function photograph(page: Page, name: string) {
  await takePhoto(page, name)
  await button(page, `View, ${name}`).filter(inSight).waitFor()
}

/** What the phone still knows, and what anybody could have read on the way. */
export async function leftBehind({ records }: Bank, page: Page) {
  const kept = await page.evaluate(() => location.href + JSON.stringify([localStorage, sessionStorage]))
  return kept + JSON.stringify(records)
}
