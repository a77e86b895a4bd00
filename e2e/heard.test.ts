import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openInside, restartInside } from './client.ts'
import { GUARD, letPass } from './clock.ts'
import { balanceOf } from './payments.ts'
import { holdUp, openScanner } from './scanner.ts'
import { button } from './steps.ts'

/** What a screen reader says where the focus is: the part of the page that it has come into, and the control. */
const heard = (page: Page) =>
  page.evaluate(() => {
    const { activeElement: element } = document
    const part = element?.closest('[role=region]')?.getAttribute('aria-label') ?? ''
    return element?.role === 'region' ? part : [part, element?.ariaLabel ?? element?.textContent].join(' · ')
  })

async function press(page: Page, ...keys: string[]) {
  for (const key of keys) await page.keyboard.press(key)
}

test.each([
  { locale: 'en', tile: 'Send money', says: 'Confirm, To 09250000002, Name Min Thu, Total 5,020.00' },
  { locale: 'my', tile: 'ငွေလွှဲ', says: 'အတည်ပြုမည်, သို့ 09250000002, အမည် Min Thu, စုစုပေါင်း 5,020.00' },
])(
  'in $locale, whoever sends money hears to whom and how much before the last consent',
  async ({ locale, tile, says }) => {
    const { bank, page } = await restartInside({ locale })
    await page.getByRole('button', { name: tile, exact: true }).last().focus()
    await press(page, 'Enter')
    await page.locator('input:visible').nth(0).focus()
    await page.keyboard.type('09250000002')
    await press(page, 'Enter')
    await page.keyboard.type('5000')
    await press(page, 'Enter', 'Enter')
    await page.keyboard.type('135790')
    await press(page, 'Enter')
    await expect.poll(() => heard(page)).toBe(says)
    await letPass(page, GUARD)
    await press(page, 'Tab', 'Enter')
    await page.getByTestId('etotp').first().waitFor()
    await page.keyboard.type('123456')
    await press(page, 'Enter')
    await expect.poll(() => balanceOf(bank, '09250000002')).toBe(25_000)
  },
)

test('whoever pays a shop by its code hears its name first, and the amount before the code is sent', async () => {
  const { bank, page } = await openScanner()
  await holdUp(page, 'Golden Tea Shop')
  await button(page, 'Scan').click()
  await expect
    .poll(() => heard(page))
    .toBe('Scan and pay, Name Golden Tea Shop, Mobile number 09250000005 · Amount (Ks)')
  await page.keyboard.type('3000')
  await press(page, 'Enter')
  await page.keyboard.type('135790')
  await press(page, 'Enter')
  await expect
    .poll(() => heard(page))
    .toBe('Verify Code, Name Golden Tea Shop, Mobile number 09250000005, Amount (Ks) 3,000.00 · OTP')
  await page.keyboard.type('123456')
  await press(page, 'Enter')
  await expect.poll(() => balanceOf(bank, '09250000001')).toBeLessThan(250_000)
})

test.each([
  { entry: 'Pay a bill', says: 'Find a bill · Bill number' },
  { entry: 'Reset transaction PIN', says: 'Reset transaction PIN, Step 1 of 2 · Your first school?, First answer' },
])('whoever presses "$entry" in the menu hears where they are, and what is asked', async ({ entry, says }) => {
  const { page } = await openInside()
  await button(page, 'Menu').press('Enter')
  await page.getByRole('dialog', { name: 'Menu' }).waitFor()
  await button(page, entry).press('Enter')
  await page.locator('input:focus').waitFor()
  expect(await heard(page)).toBe(says)
})

test('whoever opens their whole profile hears so', async () => {
  const { page } = await openInside()
  await button(page, 'Menu').press('Enter')
  await button(page, /Profile$/).press('Enter')
  await button(page, 'Show all').press('Enter')
  await expect.poll(() => heard(page)).toBe('Profile')
})
