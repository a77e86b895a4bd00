import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openInside, restartInside } from './client.ts'
import { GUARD, letPass, settle } from './clock.ts'
import { balanceOf } from './payments.ts'
import { holdUp, openScanner } from './scanner.ts'
import { button } from './steps.ts'

/** What a screen reader reads at the focus: the region that it has entered, and the control. */
const spoken = (page: Page) =>
  page.evaluate(() => {
    const { activeElement: element } = document
    const part = element?.closest('[role=region]')?.getAttribute('aria-label') ?? ''
    return element?.role === 'region' ? part : [part, element?.ariaLabel ?? element?.textContent].join(' · ')
  })

async function press(page: Page, ...keys: string[]) {
  for (const key of keys) await page.keyboard.press(key)
}

test.each([
  { locale: 'en', tile: 'Send money', expected: 'Confirm, To 09250000002, Name Min Thu, Total (Ks) 5,020.00' },
  { locale: 'my', tile: 'ငွေလွှဲ', expected: 'အတည်ပြုမည်, သို့ 09250000002, အမည် Min Thu, စုစုပေါင်း (ကျပ်) 5,020.00' },
])(
  'in $locale, a screen reader reads the receiver and the amount before the user confirms a payment',
  async ({ locale, tile, expected }) => {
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
    await expect.poll(() => spoken(page)).toBe(expected)
    await letPass(page, GUARD)
    await press(page, 'Tab', 'Enter')
    await page.getByTestId('etotp').first().waitFor()
    await page.keyboard.type('123456')
    await press(page, 'Enter')
    await expect.poll(() => balanceOf(bank, '09250000002')).toBe(25_000)
  },
)

test("a screen reader reads a shop's name after its QR code, and the amount before the OTP is sent", async () => {
  const { bank, page } = await openScanner()
  await holdUp(page, 'Golden Tea Shop')
  await button(page, 'Scan').click()
  await expect
    .poll(() => spoken(page))
    .toBe('Scan and pay, Mobile number 09250000005, Name Golden Tea Shop · Amount (Ks)')
  await page.keyboard.type('3000')
  await press(page, 'Enter')
  await page.keyboard.type('135790')
  await press(page, 'Enter')
  await expect
    .poll(() => spoken(page))
    .toBe('Verify Code, Mobile number 09250000005, Name Golden Tea Shop, Amount (Ks) 3,000.00 · OTP')
  await page.keyboard.type('123456')
  await press(page, 'Enter')
  await expect.poll(() => balanceOf(bank, '09250000001')).toBeLessThan(250_000)
})

test.each([
  { path: ['Pay a bill'], expected: 'Find a bill · Bill number' },
  {
    path: ['Settings', 'Reset transaction PIN'],
    expected: 'Reset transaction PIN, Step 1 of 2 · Your first school?, First answer',
  },
])('after $path in the menu, a screen reader reads the title and the first field', async ({ path, expected }) => {
  const { page } = await openInside()
  await button(page, 'Menu').press('Enter')
  await page.getByRole('dialog', { name: 'Menu' }).waitFor()
  for (const name of path) await button(page, name).or(page.getByRole('tab', { name })).press('Enter')
  await page.locator('input:focus').waitFor()
  expect(await spoken(page)).toBe(expected)
})

test('a screen reader reads the title of the full profile', async () => {
  const { page } = await openInside()
  await button(page, 'Menu').press('Enter')
  await button(page, /Profile$/).press('Enter')
  await button(page, 'Show all').press('Enter')
  await expect.poll(() => spoken(page)).toBe('Profile')
})

test('after a filter was submitted without a required choice, a screen reader reads which one is missing', async () => {
  const { page } = await openInside()
  await button(page, 'Menu').press('Enter')
  await button(page, 'Card statement').press('Enter')
  await button(page, 'Submit').press('Enter')
  await expect.poll(() => spoken(page)).toBe(' · Month, This field is required')
})

type Disappearing = Readonly<{
  name: string
  entry: string
  isRefused?: boolean
  keys: readonly string[]
  expected: string
}>

const disappearing: readonly Disappearing[] = [
  { name: 'a list was loaded again', entry: 'Passbook', isRefused: true, keys: ['Try Again'], expected: 'Passbook' },
  { name: 'a filter has opened', entry: 'Passbook', keys: ['Duration: Last 30 payments'], expected: 'Filter' },
  {
    name: 'a saved payment was deleted',
    entry: 'Remove saved payments',
    keys: ['Delete Top-up Bank', 'OK'],
    expected: 'The favourite has been deleted',
  },
]

test.each(disappearing)(
  'after $name, and the pressed button has gone, a screen reader reads the title',
  async ({ entry, isRefused, keys, expected }) => {
    const { bank, page } = await openInside()
    await button(page, 'Menu').press('Enter')
    if (isRefused) bank.faults.play({ path: 'adapter/v1/viewTransactionHistoryV2', kind: 'refuse', code: '7002' })
    for (const name of [entry, ...keys]) {
      await page.getByRole('button', { name, exact: true }).last().press('Enter')
      await settle(page)
    }
    expect(await page.locator(':focus').textContent()).toBe(expected)
  },
)
