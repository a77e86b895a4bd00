import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { countRequests, openKit } from './client.ts'
import { pause, settle } from './clock.ts'
import { button } from './steps.ts'

const TOWNSHIPS = 'adapter/v1/townships'

const field = (page: Page, name: string) => page.getByRole('combobox', { name })
const offered = (page: Page) => page.getByRole('dialog').getByRole('radio').allInnerTexts()

async function choose(page: Page, list: string, name: string) {
  await field(page, list).click()
  await page.getByRole('radio', { name, exact: true }).click()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
}

test('townships can be loaded again after a lost answer, and belong to the last region', async () => {
  const { bank, page } = await openKit('FLD02')
  const failure = page.getByText('Sorry, something went wrong. Please try again')
  bank.faults.play({ path: TOWNSHIPS, kind: 'lost' })
  await choose(page, 'Region', 'Yangon')
  await failure.waitFor()
  bank.faults.play({ path: TOWNSHIPS, kind: 'lost' })
  await field(page, 'Try Again').click()
  await expect.poll(() => countRequests(bank, TOWNSHIPS)).toBe(2)
  await failure.waitFor()

  const answerYangon = bank.faults.hold(TOWNSHIPS)
  await pause(page)
  await field(page, 'Try Again').click()
  await expect.poll(() => countRequests(bank, TOWNSHIPS)).toBe(3)
  await choose(page, 'Region', 'Mandalay')
  await expect.poll(() => field(page, 'Township').isEnabled()).toBe(true)
  answerYangon()
  await settle(page)
  await field(page, 'Township').click()
  expect(await offered(page)).toEqual(['Amarapura', 'Chanayethazan', 'Maha Aungmye'])
})

test('a user finds one of two thousand branches by keyboard', async () => {
  const { page } = await openKit('FLD02')
  const branch = field(page, 'Branch')
  await expect.poll(() => branch.isEnabled()).toBe(true) // once its list is there
  await branch.focus()
  await page.keyboard.press('Enter')
  await page.getByRole('dialog', { name: 'Branch' }).waitFor()
  expect((await offered(page)).length).toBeLessThan(100) // only items near the visible ones are drawn
  await page.keyboard.type('xyz')
  await page.getByText('"xyz" not found.').waitFor()
  for (const _letter of 'xyz') await page.keyboard.press('Backspace')
  await page.keyboard.type('hle')
  await expect.poll(() => offered(page)).toEqual(['Hledan'])
  await page.keyboard.press('ArrowDown')
  await page.keyboard.press('Space')
  await expect.poll(() => branch.innerText()).toBe('Hledan')
  expect(await branch.evaluate((element) => element === document.activeElement)).toBe(true)

  await pause(page)
  // The list opens again at the chosen item.
  await page.keyboard.press('Enter')
  const chosen = page.getByRole('radio', { name: 'Hledan', checked: true })
  await expect.poll(() => chosen.evaluate((element) => element === document.activeElement)).toBe(true)
  expect(await chosen.evaluate((element) => element.getBoundingClientRect().top)).toBeGreaterThan(0)
})

test('the terms open from their link, and must be accepted', async () => {
  const { page } = await openKit('FLD02')
  const terms = page.getByRole('checkbox', { name: 'I accept the terms and conditions' })
  await button(page, 'Order').click()
  await page.getByRole('checkbox', { name: 'I accept the terms and conditions, This field is required' }).waitFor()
  await page.getByText('I accept the').click()
  expect(await terms.isChecked()).toBe(true)
  await page.getByRole('link', { name: 'terms and conditions' }).click()
  await page.getByRole('heading', { name: 'Terms and Conditions' }).waitFor()
})

test('an exchange checks the limits of the amount, and pays into the chosen wallet', async () => {
  const { page } = await openKit('FLD04')
  const amount = page.getByLabel('Amount (Ks)')
  const converted = page.getByText(/^= /)
  await expect.poll(() => amount.inputValue()).toBe('250000.00')
  await page.getByText('Ks 12,500.00').waitFor()

  await amount.fill('100')
  await amount.blur()
  await settle(page)
  expect(await amount.inputValue()).toBe('100')

  await amount.fill('300000')
  await button(page, 'Change').click()
  await page.getByText('Please enter a value between 1,000 and 250,000').waitFor()
  await field(page, 'To, This field is required').waitFor()

  await converted.waitFor()
  await amount.fill('')
  await converted.waitFor({ state: 'detached' })
  await pause(page)
  await button(page, 'Change').click()
  await expect.poll(() => page.getByText('This field is required').count()).toBe(2)

  await amount.fill('100000')
  await choose(page, 'To', 'Vidiv Wallet')
  await pause(page)
  await button(page, 'Change').click()
  await page.getByText('"toWallet":"VIDIV"').waitFor()
})

test("after a submit, the page scrolls to an error that isn't visible", async () => {
  const { page } = await openKit('FLD01')
  await page.getByText('Ks 12,500.00').waitFor()
  const captcha = page.getByLabel('Type what you see')
  await captcha.fill(await page.getByLabel(/^((capital )?\w, ){5}(capital )?\w$/).innerText())
  await button(page, 'Next').click()
  const error = page.getByText('This field is required').first()
  await expect.poll(async () => (await error.boundingBox())?.y).toBeLessThan(700)
  expect((await error.boundingBox())?.y).toBeGreaterThan(200)
})
