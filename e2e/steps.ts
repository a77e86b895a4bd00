import { readFile } from 'node:fs/promises'
import type { Locator, Page } from 'playwright-core'
import { creepTo, pause, withClockStopped } from './clock.ts'

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name })

/** Types key by key, and replaces the old text. Days such as "1990-03-05" are typed part by part. */
export async function type(box: Locator, text: string) {
  await box.selectText()
  await box.pressSequentially(text.replace(/^(\d{4})-(\d\d)-(\d\d)$/, '$2$3$1'))
}

/** Goes through the banners of the first run to the login page. */
export async function passBanners(page: Page) {
  for (const name of ['Next', 'Next', 'Get Started']) {
    await button(page, name).click()
    await pause(page)
  }
  await loginButton(page).waitFor()
}

/** Restarts the app, and skips the advertisement that customers see before the login page. */
export const reopen = (page: Page) =>
  withClockStopped(page, async () => {
    await page.reload()
    await creepTo(page, page.getByTestId('btnSkip'))
    await button(page, /^(Skip|[^ ]+ \d)/).click()
  })

/** A toast closes by itself, so the clock moves only while the journey looks for it. */
export const untilToast = <Result>(page: Page, words: string | RegExp, act: () => Promise<Result>) =>
  withClockStopped(page, async () => {
    const [result] = await Promise.all([act(), creepTo(page, page.getByTestId('tvToastMsg').getByText(words))])
    return result
  })

export const loginButton = (page: Page) => page.getByRole('button', { name: 'Login', exact: true })

/** Not the button in it, which shows the password. */
export const passwordField = (page: Page) => page.getByLabel('Password', { exact: true })

/** Fills the login page, which doesn't ask the last user for the phone number. */
export async function sendPassword(page: Page, { phone = '09250000001', password = '258025' } = {}) {
  await passwordField(page).waitFor()
  const number = page.getByLabel('Mobile number')
  if (await number.isVisible()) await type(number, phone)
  await type(passwordField(page), password)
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

/** Goes from the first start to the home screen. */
export async function enter(page: Page, phone?: string) {
  await passBanners(page)
  await logIn(page, phone)
  await button(page, 'Menu').waitFor()
}

/** The kit's page that was opened with this id. */
export const kitPage = (page: Page, page_id: string) => page.getByText(`Opened with ${JSON.stringify({ page_id })}`)

/** Opens a push message that leads to a screen. */
export const pushTo = (page: Page, screenName: string, params: object) =>
  page.evaluate(
    (data) => {
      const notification = { title: 'Payment received', body: '1,000.00 Ks' }
      dispatchEvent(new CustomEvent('push', { detail: { messageId: JSON.stringify(data), notification, data } }))
    },
    { screenName, screenParams: JSON.stringify(params) },
  )

export const push = (page: Page, page_id: string, screenName = 'KitScreen') => pushTo(page, screenName, { page_id })

/** The file that a press saves. */
export async function saved(page: Page, press: () => Promise<void>) {
  const [file] = await Promise.all([page.waitForEvent('download'), press()])
  return { name: file.suggestedFilename(), content: await readFile(await file.path()) }
}

/** What a test's own `window.print` writes to the console. It begins with "printed". */
export async function printed(page: Page, press: () => Promise<void>) {
  const message = page.waitForEvent('console', (one) => one.text().startsWith('printed'))
  await press()
  return (await message).text()
}

export const download = (page: Page, kind: string) =>
  saved(page, async () => {
    // Not a click: a long list draws its last rows only now, and they move the button.
    await button(page, 'Download').press('Enter')
    await button(page, kind).click()
  })
