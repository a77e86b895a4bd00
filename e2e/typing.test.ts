import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openInside, openPage } from './client.ts'
import { pause } from './clock.ts'
import { field, press } from './pages.ts'
import { fill, tile, toMinThu } from './payments.ts'
import { button, logIn, passBanners, passwordField } from './steps.ts'

/** The `autocomplete` value of each field, which tells browsers what to save. */
const kept = (page: Page) =>
  page
    .locator('input:visible')
    .evaluateAll((inputs) => inputs.map((input) => [input.ariaLabel, input.getAttribute('autocomplete')]))

test('browsers may save the login, but no PIN and no other value of a payment', async () => {
  const { page } = await openPage()
  await passBanners(page)
  await passwordField(page).waitFor()
  expect(await kept(page)).toEqual([
    ['Mobile number', 'username'],
    ['Password', 'current-password'],
  ])
  await logIn(page)
  await tile(page, 'Top-up').click()
  await field(page, 'Amount (Ks)').waitFor()
  expect(await kept(page)).toEqual([
    ['Mobile number', 'off'],
    ['Amount (Ks)', 'off'],
    ['Transaction PIN', 'one-time-code'],
  ])
})

test('a keyboard that composes words enters each word once, and the cursor stays after it', async () => {
  const { page } = await openInside()
  const keyboard = await page.context().newCDPSession(page)
  const compose = async (word: string) => {
    for (let end = 1; end <= word.length; end++) {
      const text = word.slice(0, end)
      await keyboard.send('Input.imeSetComposition', { text, selectionStart: end, selectionEnd: end })
    }
    await keyboard.send('Input.insertText', { text: word })
  }
  await tile(page, 'Top-up').click()
  const amount = field(page, 'Amount (Ks)')
  await amount.click()
  await compose('၁၀၀၀')
  await expect.poll(() => amount.inputValue()).toBe('1000')
  for (const _digit of '000') await page.keyboard.press('ArrowLeft')
  await compose('၂၅')
  await expect.poll(() => amount.inputValue()).toBe('125000')
  await page.keyboard.type('9')
  expect(await amount.inputValue()).toBe('1259000')
})

test('Enter in an incomplete PIN keeps the cursor there', async () => {
  const { page } = await openInside()
  await tile(page, 'Send money').click()
  await fill(page, { ...toMinThu, 'Transaction PIN': '1357' })
  await page.keyboard.press('Enter')
  await page.getByText('Please enter 6 digits').waitFor()
  await expect.poll(() => page.evaluate(() => document.activeElement?.ariaLabel)).toBe('Transaction PIN')
  await page.keyboard.type('90')
  expect(await field(page, 'Transaction PIN').inputValue()).toBe('135790')
})

test('while the name of the payee arrives, the amount stays below the finger', async () => {
  const { bank, page } = await openInside()
  await press(page, 'Scan')
  await button(page, /^Enter details manually/).click()
  const answer = bank.faults.hold('adapter/v1/checkNumber')
  await field(page, 'Mobile number').pressSequentially('09250000002')
  const amount = field(page, 'Amount (Ks)')
  await amount.click()
  const place = await amount.boundingBox()
  answer()
  await expect.poll(() => page.getByLabel('Name', { exact: true }).inputValue()).toBe('Min Thu')
  expect(await amount.boundingBox()).toEqual(place)
})

test('in a short list, the user finds an item by typing its name', async () => {
  const { page } = await openInside()
  await button(page, 'Menu').click()
  await tile(page, 'Bank accounts').click()
  await press(page, 'Link a bank account')
  const bank = page.getByRole('combobox', { name: 'Bank' })
  await bank.click()
  await page.getByRole('radio', { name: 'River Bank' }).waitFor()
  await page.keyboard.type('River')
  await pause(page)
  await page.keyboard.press('Enter')
  await expect.poll(() => bank.innerText()).toBe('River Bank')
})
