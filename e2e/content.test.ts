import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { countRequests, openInside, openPage, startSandbox } from './client.ts'
import { letPass, LOCK, MINUTE, pause, settle } from './clock.ts'
import { findFaults } from './faults.ts'
import { button, logIn, passBanners, passwordField, pushTo } from './steps.ts'

const SAVE_LANGUAGE = 'adapter/v1/updatelanguagepreference'
const language = (page: Page) => page.evaluate(() => document.documentElement.lang)
const radio = (page: Page, name: string | RegExp) => page.getByRole('radio', { name, exact: true })
const heading = (page: Page, name: string) => page.getByRole('heading', { name })
/** The bank's text on the page. */
const article = (page: Page, name: string) => page.frameLocator(`iframe[title="${name}"]`).locator('body')

async function openMenu(page: Page, entry: string, tab = 'Settings') {
  await pause(page)
  await button(page, 'Menu').click()
  await page.getByRole('tab', { name: tab }).click()
  await button(page, entry).click()
}

const answerAlert = (page: Page, name: string) => page.getByRole('alertdialog').getByRole('button', { name }).click()

test('the language changes once the user has confirmed it and the bank has saved it, on all their phones', async () => {
  const { bank, page } = await openInside()
  await openMenu(page, 'Change Language')
  await radio(page, 'မြန်မာ, Burmese').click()
  await button(page, 'Submit').click()
  await answerAlert(page, 'No')
  await page.getByRole('alertdialog').waitFor({ state: 'detached' })
  expect([countRequests(bank, SAVE_LANGUAGE), await language(page)]).toEqual([0, 'en'])

  bank.faults.play({ path: SAVE_LANGUAGE, kind: 'refuse' })
  await letPass(page, LOCK)
  await button(page, 'Submit').click()
  await answerAlert(page, 'Yes')
  await answerAlert(page, 'OK')
  await page.getByRole('alertdialog').waitFor({ state: 'detached' })
  expect([countRequests(bank, SAVE_LANGUAGE), await language(page)]).toEqual([1, 'en'])

  await letPass(page, LOCK)
  await button(page, 'Submit').click()
  await answerAlert(page, 'Yes')
  await button(page, 'မီနူး').waitFor()
  expect(await language(page)).toBe('my')

  const other = await openPage({ bank })
  await passBanners(other.page)
  await logIn(other.page)
  await button(other.page, 'မီနူး').waitFor()
  expect([...page.errors, ...other.page.errors]).toEqual([])
})

test('the languages can be chosen, even if the bank refused them when the app started', async () => {
  const bank = await startSandbox()
  bank.faults.play({ path: 'cms/v1/default_languages', kind: 'refuse' })
  const { page } = await openInside({ bank })
  await openMenu(page, 'Change Language')
  await radio(page, /Burmese/).waitFor()
})

test("a late answer to a change of language doesn't clear what the user types by then", async () => {
  const bank = await startSandbox()
  bank.switches.sessionTimeout = 60
  const { page } = await openInside({ bank })
  await openMenu(page, 'Change Language')
  await radio(page, /Burmese/).click()
  await button(page, 'Submit').click()
  const answer = bank.faults.hold(SAVE_LANGUAGE)
  await answerAlert(page, 'Yes')
  await expect.poll(() => countRequests(bank, SAVE_LANGUAGE)).toBe(1)
  await letPass(page, MINUTE)
  await answerAlert(page, 'OK')
  await passwordField(page).fill('2580')
  answer()
  await settle(page)
  expect(await passwordField(page).inputValue()).toBe('2580')
})

test("a logged-in user who opens the login's list of languages changes their own, not the next user's", async () => {
  const { bank, page } = await openInside()
  await pushTo(page, 'PreLanguageScreen', {})
  await radio(page, /Burmese/).click()
  await button(page, 'Submit').click()
  await answerAlert(page, 'Yes')
  await button(page, 'မီနူး').waitFor()
  expect(countRequests(bank, SAVE_LANGUAGE)).toBe(1)
})

test('a right-to-left language mirrors the app, and opens home without another login', async () => {
  const { page } = await openInside()
  await openMenu(page, 'Change Language')
  await radio(page, /Arabic/).click()
  await button(page, 'Submit').click()
  await Promise.all([page.waitForEvent('load'), answerAlert(page, 'Yes')])
  await button(page, 'Menu').waitFor()
  expect(await page.evaluate(() => document.documentElement.dir)).toBe('rtl')
  await openMenu(page, 'Change Language')
  await radio(page, /English/).waitFor()
  await settle(page)
  expect(await findFaults(page)).toEqual([])
})

test.each([
  ['becomes the language of the account', undefined],
  ['is used even if the bank refuses it, and the login succeeds', 'refuse'],
] as const)('a language that is chosen before the login %s', async (_what, kind) => {
  const bank = await startSandbox()
  bank.switches.loginLink = 'PreLanguageScreen'
  const { page } = await openPage({ bank })
  if (kind) bank.faults.play({ path: SAVE_LANGUAGE, kind })
  await passBanners(page)
  await page.getByText('More', { exact: true }).click()
  await radio(page, /Burmese/).click()
  await Promise.all([page.waitForEvent('load'), button(page, 'Submit').click()])
  await page.getByLabel('ဖုန်းနံပါတ်').fill('09250000001')
  await page.getByLabel('စကားဝှက်', { exact: true }).fill('258025')
  expect(countRequests(bank, SAVE_LANGUAGE)).toBe(0)
  await button(page, 'ဝင်ရောက်မည်').click()
  await page.getByLabel('OTP').first().click()
  await page.keyboard.type('123456')
  await button(page, 'တင်သွင်းမည်').click()
  await button(page, 'မီနူး').waitFor()
  expect(countRequests(bank, SAVE_LANGUAGE)).toBe(1)
})

/** The colours of accent and page, which the focus ring uses. */
const colours = (page: Page) => page.evaluate(() => document.documentElement.style.cssText)

test('colours change when they are submitted, also by keyboard, and stay after a restart', async () => {
  const { page } = await openInside()
  const light = await colours(page)
  const choose = async (...names: string[]) => {
    for (const name of names) {
      await radio(page, name).focus()
      await page.keyboard.press('Space')
      expect(await radio(page, name).getAttribute('aria-checked')).toBe('true')
    }
  }
  await openMenu(page, 'Change App Theme')
  await choose('Dark', 'Dark blue')
  await button(page, 'back').last().click()
  await openIcons(page)
  await choose('Orange')
  expect(await colours(page)).toBe(light)
  await choose('Dark', 'Dark blue')
  await button(page, 'Submit').focus()
  await page.keyboard.press('Enter')
  await expect.poll(() => colours(page)).not.toBe(light)
  const dark = await colours(page)
  await button(page, 'ic_filter_icon').waitFor()

  await settle(page)
  await page.reload()
  await button(page, 'Login').or(page.getByTestId('btnSkip')).first().waitFor()
  expect(await colours(page)).toBe(dark)
  expect(page.errors).toEqual([])
})

test("web pages of other companies follow the app's colours, not the phone's", async () => {
  const { page } = await openInside()
  const background = () =>
    page
      .frameLocator('iframe')
      .getByText('How can we help?')
      .evaluate(({ ownerDocument: { body } }) => getComputedStyle(body).backgroundColor)
  await openMenu(page, 'Help pages', 'Help')
  expect(await background()).toBe('rgb(255, 255, 255)')
  await button(page, 'back').last().click()
  await pause(page)
  await page.getByRole('tab', { name: 'Settings' }).click()
  await button(page, 'Change App Theme').click()
  await radio(page, 'Dark').click()
  await button(page, 'Submit').click()
  await page.getByRole('tab', { name: 'Help' }).click()
  await button(page, 'Help pages').click()
  expect(await background()).toBe('rgb(55, 55, 55)')
})

/** Opens the colours from the open menu, through the screen of the icons. */
async function openIcons(page: Page) {
  await page.getByRole('tab', { name: 'Tools' }).click()
  await button(page, 'Icons').click()
  await button(page, 'Change App Theme').last().click()
}

test("if the bank sets its own colours, the user can't choose an accent", async () => {
  const { page } = await openInside({ flavour: 'partner', phone: '09250000004' })
  await openMenu(page, 'Change App Theme')
  await radio(page, 'Dark').waitFor()
  expect(await page.getByRole('radio').count()).toBe(2)
})

test("the terms can be read before the login, can be loaded again, and don't ask for the location", async () => {
  const script = () => {
    const asks = { count: 0 }
    Object.assign(window, { asks })
    navigator.geolocation.getCurrentPosition = () => {
      asks.count++
    }
  }
  const { bank, page } = await openPage({ script })
  await passBanners(page)
  bank.faults.play({ path: 'cms/v1/default_pages', kind: 'refuse' })
  await page.getByText('Terms', { exact: true }).click()
  await button(page, 'Try Again').click()
  await heading(page, 'Terms and Conditions').waitFor()
  await article(page, 'Terms and Conditions').getByText('It belongs to you alone.').waitFor()
  expect(await page.evaluate(() => (window as unknown as { asks: { count: number } }).asks.count)).toBe(0)
  await button(page, 'back').click()
  await passwordField(page).waitFor()
})

test('terms that are a whole web page, as high as its window, are as high as their text', async () => {
  const { page } = await openPage()
  await page.route('**/default_pages_getPageById_*', async (route) => {
    const answer = await route.fetch()
    const terms =
      '<style>html, body { height: 100% } main { min-height: 100vh; padding: 9px }</style><main>Be fair</main>'
    const body = (await answer.text()).replace(/"content":"[^]*?[^\\]"/g, `"content":"${terms}"`)
    await route.fulfill({ response: answer, body })
  })
  await passBanners(page)
  await page.getByText('Terms', { exact: true }).click()
  await article(page, 'Terms and Conditions').getByText('Be fair').waitFor()
  const height = async () => (await page.locator('iframe').boundingBox())!.height
  await expect.poll(height).toBeGreaterThan(20)
  await settle(page)
  expect(await height()).toBeLessThan(200)
})

test('the menu opens each text of the bank, or shows an error and can load it again', async () => {
  const { page } = await openInside()
  await pause(page)
  await button(page, 'Menu').click()
  await page.getByRole('tab', { name: 'Help' }).click()
  const texts = {
    'Password Policy': 'capital and small letters',
    'Transaction PIN Policy': 'It has six digits.',
    'Privacy Policy': 'We sell nothing.',
    'Contact Us': 'help@bank.example',
  }
  const examples: string[] = []
  for (const [title, words] of Object.entries(texts)) {
    await page.context().setOffline(true)
    await button(page, title).click()
    await page.getByText(/^You are offline/).waitFor()
    await page.context().setOffline(false)
    await button(page, 'Try Again').click()
    await article(page, title).getByText(words).waitFor()
    await settle(page)
    expect(await findFaults(page)).toEqual([])
    examples.push(...(await page.getByTestId('tvRotateNumber').allInnerTexts()))
    await button(page, 'back').last().click()
  }
  expect(examples).toEqual([expect.stringMatching(/^(?=.*@)[\w@$#*&]{10}$/), expect.stringMatching(/^\d{6}$/)])
})

test("a search keeps the questions' headings, and an open answer with its question", async () => {
  const { bank, page } = await openInside()
  bank.faults.play({ path: 'cms/v1/default_faqquestion', kind: 'refuse' })
  await openMenu(page, 'FAQs', 'Help')
  await button(page, 'Try Again').click()
  const headings = () => page.getByTestId('tvTitleFAQs').allInnerTexts()
  await expect.poll(headings).toEqual(['Wallet', 'Sending money', 'Security'])

  const asks = 'Does a wallet cost anything?'
  await button(page, asks).click()
  await article(page, asks).getByText('No. You only pay for some services').waitFor()
  await button(page, 'Search here...').click()
  await page.getByTestId('tiSearch').fill('WALLET')
  await expect.poll(() => page.getByTestId('tvQuestionFAQ').count()).toBe(4)
  expect(await headings()).toEqual(['Wallet', 'Sending money', 'Security'])
  expect(await page.getByRole('button', { expanded: true, name: '?' }).allInnerTexts()).toEqual([asks])
  await page.getByTestId('tiSearch').fill('PIN')
  await expect.poll(headings).toEqual(['Security'])
  expect(await page.locator('iframe').count()).toBe(0)
  expect(page.errors).toEqual([])
})
