import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { shopCode } from '../sandbox/qr/codes.ts'
import { png } from '../sandbox/qr/png.ts'
import { teaShop } from '../sandbox/qr/samples.ts'
import { openInside, startSandbox } from './client.ts'
import type { Bank } from './client.ts'
import { GUARD, letPass, LOCK, pause, withClockStopped } from './clock.ts'
import { balanceOf, closeAlert, confirm, fill, next, pin, typeOtp } from './payments.ts'
import { holdUp, liveCameras, openScanner, pick } from './scanner.ts'
import { button, saved } from './steps.ts'

const [CUSTOMER, SHOP] = ['09250000001', '09250000005']
const PAY = 'adapter/v1/c2mtransfermmqr'
const REGISTER = 'adapter/v1/mmqrcustomerregistration'

const amount = (page: Page) => page.getByLabel('Amount (Ks)', { exact: true })
const successful = (page: Page) => page.getByText('Successful', { exact: true })

/** A bank whose customer has already agreed to the scheme's terms. */
async function bankOfPayer() {
  const bank = await startSandbox()
  const { details } = bank.users.find(({ phone }) => phone === CUSTOMER)!
  details.MMQR_CUSTOMER_INFO = { MMQR_ACCEPT_CONSENT: 'Yes', CUSTOMERREGISTRATIONSTATUS: 'Success' }
  return bank
}

async function scan(page: Page, name: string) {
  await holdUp(page, name)
  // Before that, the camera still sees the last QR code.
  await letPass(page, 200)
  await button(page, 'Scan').click()
}

test('a shop of another bank is paid once, even if the answer is late', async () => {
  const { bank, page, paid } = await openScanner()
  await scan(page, 'Shwe Noodle House')
  // The page of the terms claims that the payment is done.
  await page.frameLocator('iframe').getByText('National QR payments').waitFor()
  await button(page, 'Agree').click()
  await expect.poll(() => amount(page).inputValue()).toBe('4500')
  expect(await amount(page).isEditable()).toBe(false)
  expect([paid(), await liveCameras(page)]).toEqual([0, 0])
  await fill(page, pin)
  await next(page)
  const answer = bank.faults.hold(PAY)
  await confirm(page)
  const countdown = page.getByRole('dialog', { name: /Payment in progress/ })
  await countdown.waitFor()
  await withClockStopped(page, async () => {
    await page.goBack()
    await page.keyboard.press('Escape')
    await letPass(page, 10_000)
    expect(await countdown.isVisible()).toBe(true)
  })
  await letPass(page, 51_000)
  await page.getByText(/Check the passbook before you pay again/).waitFor()
  answer()
  await successful(page).waitFor()
  expect([paid(), balanceOf(bank, CUSTOMER)]).toEqual([1, 245_500])

  // The app doesn't show the terms again, and the next shop has another amount.
  await letPass(page, GUARD)
  await button(page, 'Back to home').click()
  await scan(page, 'City Bus')
  await page.getByLabel('Travel card', { exact: true }).waitFor()
  expect([await amount(page).inputValue(), await page.getByLabel('Ticket number', { exact: true }).count()]).toEqual([
    '',
    1,
  ])
  await fill(page, { 'Amount (Ks)': '200' })
  await button(page, 'back').last().click()
  await holdUp(page, 'Shwe Noodle House')
  await expect.poll(() => amount(page).inputValue()).toBe('4500')
  expect(await page.getByLabel('Travel card', { exact: true }).count()).toBe(0)
  expect(page.errors).toEqual([])
})

test('the app shows why a payment to a shop has failed, and the customer tries again with the same QR code', async () => {
  const { page, paid } = await openScanner({ bank: await bankOfPayer() })
  await scan(page, 'City Bus')
  await fill(page, { 'Amount (Ks)': '200', 'Transaction PIN': '000000' })
  await next(page)
  await confirm(page)
  await page.getByText(/^This PIN is not right/).waitFor()
  await letPass(page, LOCK)
  await button(page, 'Try Again').click()
  expect([await amount(page).inputValue(), await page.getByLabel('Shop', { exact: true }).inputValue()]).toEqual([
    '200',
    'City Bus',
  ])
  await fill(page, pin)
  await next(page)
  await confirm(page)
  await successful(page).waitFor()
  expect(paid()).toBe(1)
})

test('if the registration with the scheme fails, the app shows why, and the user can try again', async () => {
  const { bank, page } = await openScanner()
  const agree = async (message: RegExp) => {
    await button(page, 'Agree').click()
    await closeAlert(page, message)
  }
  /** After this time, the scanner accepts the same QR code again. */
  const later = () => letPass(page, 5000)
  await scan(page, 'City Bus')
  await button(page, 'Agree').waitFor()
  await page.goBack()
  await page.context().setOffline(true)
  await holdUp(page, 'Shwe Noodle House')
  // The user can't agree to terms that haven't loaded.
  await button(page, 'Try Again').waitFor()
  expect(await button(page, 'Agree').count()).toBe(0)
  await page.context().setOffline(false)
  await button(page, 'Try Again').click()
  await page.frameLocator('iframe').getByText('National QR payments').waitFor()
  await page.context().setOffline(true)
  await agree(/^You are offline/)
  await page.context().setOffline(false)
  await later()

  bank.faults.play({ path: REGISTER, kind: 'refuse', code: '-120008' })
  await agree(/balance is too low/)
  await later()

  bank.switches.registersPayers = false
  await agree(/registration is in progress/)
  bank.switches.registersPayers = true
  await later()
  await amount(page).waitFor()
})

/** The shop's card with its QR code for this amount. */
async function cardOf(bank: Bank, asked: string) {
  const shop = await openInside({ bank, phone: SHOP, flavour: 'partner' })
  await button(shop.page, 'My QR code').first().click()
  await shop.page.getByText('MMQR', { exact: true }).waitFor()
  await pause(shop.page)
  await button(shop.page, 'Enter Amount').click()
  await amount(shop.page).fill(asked)
  await button(shop.page, 'Show the code').click()
  await shop.page.getByText('1,234.50').waitFor()
  await pause(shop.page)
  const card = await saved(shop.page, () => button(shop.page, 'Download').last().click())
  return { ...shop, card: card.content }
}

test('a shop of this bank is paid by its QR code, and refunds the payment', async () => {
  const { bank, page } = await openScanner()
  const shop = await cardOf(bank, '1234.5')
  await button(page, 'Scan').click()
  await pick(page, shop.card)
  await expect.poll(() => page.getByLabel('Name', { exact: true }).inputValue()).toBe('Golden Tea Shop')
  expect([await amount(page).inputValue(), await amount(page).isEditable()]).toEqual(['1234.5', false])
  await fill(page, pin)
  await next(page)
  await typeOtp(page)
  await successful(page).waitFor()
  expect([balanceOf(bank, CUSTOMER), balanceOf(bank, SHOP)]).toEqual([248_765.5, 76_235])

  await button(shop.page, 'back').last().click()
  await button(shop.page, 'Menu').click()
  await button(shop.page, 'Shop payments').click()
  await button(shop.page, /Aye Chan/).click()
  await button(shop.page, 'Refund').click()
  await fill(shop.page, { 'Transaction PIN': '111111' })
  await next(shop.page)
  await confirm(shop.page)
  await shop.page.getByText(/^This PIN is not right/).waitFor()
  await button(shop.page, 'Try Again').click()
  await fill(shop.page, pin)
  await letPass(shop.page, LOCK)
  await next(shop.page)
  await confirm(shop.page)
  await successful(shop.page).waitFor()
  expect([balanceOf(bank, CUSTOMER), balanceOf(bank, SHOP)]).toEqual([250_000, 75_000.5])
  expect([...page.errors, ...shop.page.errors]).toEqual([])
})

test('if a QR code has a false name, the page shows the name that the bank knows', async () => {
  const { page } = await openScanner()
  await button(page, 'Scan').click()
  await pick(page, png(shopCode({ ...teaShop, phone: '09250000002' })))
  await expect.poll(() => page.getByLabel('Name', { exact: true }).inputValue()).toBe('Min Thu')
})

test('if the QR code of a shop has no phone number, the user enters it', async () => {
  const { page } = await openScanner()
  await button(page, 'Scan').click()
  await pick(page, png(shopCode({ ...teaShop, phone: '***' })))
  await fill(page, { 'Mobile number': SHOP })
  await expect.poll(() => page.getByLabel('Name', { exact: true }).inputValue()).toBe('Golden Tea Shop')
})

test.each([true, false])('a shop of this bank is paid with "Scan", for the national scheme: %s', async (isScheme) => {
  const bank = await startSandbox()
  bank.switches.scansNationalScheme = isScheme
  const { page } = await openScanner({ bank })
  await scan(page, 'Golden Tea Shop')
  await expect.poll(() => page.getByLabel('Name', { exact: true }).inputValue()).toBe('Golden Tea Shop')
  expect(await page.getByLabel('Name', { exact: true }).isEditable()).toBe(false)
  await fill(page, { 'Amount (Ks)': '1500', ...pin })
  await next(page)
  await typeOtp(page)
  await successful(page).waitFor()
  expect([balanceOf(bank, CUSTOMER), balanceOf(bank, SHOP)]).toEqual([248_500, 76_500.5])
})
