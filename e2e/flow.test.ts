import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { countRequests, openInside, openPage, startSandbox } from './client.ts'
import { GUARD, letPass, LOCK, MINUTE, pause, settle } from './clock.ts'
import { balanceOf, closeAlert, fill, pin, tile } from './payments.ts'
import { button, loginButton, logIn, passBanners, pushTo, sendCode, sendPassword } from './steps.ts'

const BUY = 'adapter/v1/buytickets'
const LAYOUT = 'cms/v1/default_layout_FLW01'

/** Only on the front screen: sheets and login pages lie over other screens. */
const box = (page: Page, name: string) => page.getByRole('textbox', { name })
const heading = (page: Page, name: string) => page.getByRole('heading', { name })
const next = (page: Page) => button(page, 'Next').click()

async function toTrip(page: Page, trip: string) {
  await tile(page, 'Bus tickets').click()
  await page.getByRole('radio', { name: trip }).click()
  await next(page)
}

/** Goes to the page that pays for three seats. */
async function toPay(page: Page) {
  await toTrip(page, 'Yangon – Mandalay')
  await heading(page, 'Choose your seats').waitFor()
  for (const price of ['37,000.20', '55,500.30']) {
    await button(page, 'Seats, One more').click()
    await page.getByText(price).waitFor()
    await pause(page)
  }
  await next(page)
  await heading(page, 'Check and pay').waitFor()
}

/** Pays after the time that a user needs to read the price. */
async function pay(page: Page, fields: Readonly<Record<string, string>> = pin) {
  await fill(page, fields)
  await letPass(page, Math.max(GUARD, LOCK))
  await button(page, 'Pay').click()
}

test('a user chooses, checks and pays for bus tickets, once, and can correct a wrong PIN', async () => {
  const { bank, page, paid } = await openInside()
  await toPay(page)
  await page.getByText('Fifty Five Thousand Five Hundred and Thirty cents').waitFor()
  await pay(page, { 'Transaction PIN': '111111' })
  await closeAlert(page, 'This PIN is not right. Please try again.')
  expect(await box(page, 'Transaction PIN').inputValue()).toBe('')
  await fill(page, pin)
  await letPass(page, LOCK)
  await button(page, 'Pay').dblclick({ delay: 20 })
  await heading(page, 'Your ticket').waitFor()
  await settle(page)
  expect([paid(), balanceOf(bank, '09250000001')]).toEqual([1, 194_499.7])

  // Back doesn't return from the ticket to the PIN.
  await tile(page, 'back').click()
  await button(page, 'View balance').click()
  await button(page, 'Show balance').click()
  await page.getByTestId('tvBalance').getByText('194,499.70').waitFor()
})

test('the pencil leads back to the seats, and the next steps use the new number', async () => {
  const { bank, page } = await openInside()
  await toPay(page)
  await button(page, /edit your tickets/i).click()
  expect(await page.getByTestId('tvQuantity').innerText()).toBe('3')
  await button(page, 'Seats, One less').click()
  await letPass(page, GUARD)
  await next(page)
  await page.getByText('37,000.20 Ks').waitFor()
  await page.getByText('Thirty Seven Thousand and Twenty cents').waitFor()
  await pay(page)
  await heading(page, 'Your ticket').waitFor()
  expect(bank.requests.find(({ path }) => path === BUY)?.body).toContain('"seats":"2"')
  expect(balanceOf(bank, '09250000001')).toBe(212_999.8)
})

test('back leads through the steps that the user has seen, and not to the seats of a full bus', async () => {
  const { page } = await openInside()
  await toPay(page)
  for (const title of ['Choose your seats', 'Choose a trip']) {
    await button(page, 'back').click()
    await heading(page, title).waitFor()
    await pause(page)
  }
  await page.getByRole('radio', { name: 'Yangon – Bagan' }).click()
  await letPass(page, LOCK)
  await next(page)
  await heading(page, 'Waiting list').waitFor()
  await button(page, 'back').click()
  await heading(page, 'Choose a trip').waitFor()
  await pause(page)
  await button(page, 'back').click()
  await button(page, 'Menu').waitFor()
})

const noAnswer = 'No answer. If you were paying, check first whether it went through.'

test.each([
  ['lost', noAnswer],
  ['pending', /Check the passbook before you pay again/],
] as const)('if the answer to a payment is %s, no failure is shown', async (kind, message) => {
  const { bank, page, paid } = await openInside()
  await toPay(page)
  bank.faults.play({ path: BUY, kind })
  await pay(page)
  await closeAlert(page, message)
  // If the user tries again, they get the ticket that is already paid.
  await letPass(page, LOCK)
  await button(page, 'Pay').click()
  await heading(page, 'Your ticket').waitFor()
  expect(paid()).toBe(1)
})

test('if the user changes the tickets after a lost answer, the bank sells other ones', async () => {
  const { bank, page, paid } = await openInside()
  await toPay(page)
  bank.faults.play({ path: BUY, kind: 'lost' })
  await pay(page)
  await closeAlert(page, noAnswer)
  await button(page, /edit your tickets/i).click()
  await button(page, 'Seats, One less').click()
  await letPass(page, GUARD)
  await next(page)
  await pay(page)
  await heading(page, 'Your ticket').waitFor()
  await page.getByText('37,000.20').filter({ visible: true }).first().waitFor()
  expect([paid(), balanceOf(bank, '09250000001')]).toEqual([2, 157_499.5])
})

test('a user who is logged out while buying tickets still sees the result', async () => {
  const bank = await startSandbox()
  bank.switches.sessionTimeout = 120 // less than a request may take
  const { page, paid } = await openInside({ bank })
  await toPay(page)
  const answer = bank.faults.hold(BUY)
  await pay(page)
  await expect.poll(paid).toBe(1)
  await letPass(page, 2 * MINUTE)
  await page.getByText('Your login has ended. Please log in again.').waitFor()
  await button(page, 'OK').click()
  answer()
  await closeAlert(page, 'Bus tickets Successful')
  await loginButton(page).waitFor()
})

test('an expired login ends the service', async () => {
  const { bank, page, paid } = await openInside()
  await toPay(page)
  bank.faults.play({ path: BUY, kind: 'expired' })
  await pay(page)
  await button(page, 'OK').click()
  await loginButton(page).waitFor()
  expect(paid()).toBe(0)
})

test('a service can be loaded again if its page or its data was refused', async () => {
  const { bank, page } = await openInside()
  bank.faults.play({ path: LAYOUT, kind: 'refuse' })
  bank.faults.play({ path: 'adapter/v1/lasttraveller', kind: 'lost' })
  await tile(page, 'Bus tickets').click()
  for (const path of [LAYOUT, 'adapter/v1/lasttraveller']) {
    await button(page, 'Try Again').waitFor()
    expect(countRequests(bank, path)).toBe(1)
    await pause(page)
    await button(page, 'Try Again').click()
  }
  await heading(page, 'Choose a trip').waitFor()
})

test('a new user registers with a second OTP, and can log in', async () => {
  const { page } = await openPage()
  await passBanners(page)
  await button(page, 'Register Now').click()
  await box(page, 'Mobile number').fill('09250000001')
  await next(page)
  await closeAlert(page, 'This number has an account already.')
  await box(page, 'Mobile number').fill('09250000115')
  await letPass(page, LOCK)
  await next(page)
  await heading(page, 'Verify Code').waitFor()
  const typeOtp = async (code: string) => {
    await page.getByLabel('OTP').first().click()
    await page.keyboard.type(code)
    await letPass(page, LOCK)
    await next(page)
  }
  await typeOtp('000000')
  await closeAlert(page, 'This code is not right. Please check it, or ask for a new one.')
  await letPass(page, MINUTE)
  await button(page, 'Resend OTP').click()
  await closeAlert(page, 'We have sent a new code')
  await typeOtp('123456')
  await fill(page, { Name: 'Daw Mya', 'New password': '258025', ...pin })
  await letPass(page, GUARD)
  await button(page, 'Register').click()
  await closeAlert(page, 'Welcome! You can log in now.')
  await logIn(page, '09250000115')
  await page.getByText(/Daw Mya/).waitFor()
})

test("an inactive account is activated at its first login, or isn't logged in", async () => {
  const { page } = await openPage()
  await passBanners(page)
  await logIn(page, '09250000003')
  await heading(page, 'Activate account').waitFor()
  await button(page, 'back').click()
  await loginButton(page).waitFor()
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toMatch(/Bearer|258025/)

  await logIn(page, '09250000003')
  expect(await box(page, 'Mobile number').inputValue()).toBe('09250000003')
  await letPass(page, LOCK)
  await next(page)
  await page.getByLabel('Birthday').fill('1990-03-05')
  await next(page)
  await page.getByLabel('OTP').first().click()
  await page.keyboard.type('123456')
  for (const name of ['New password', 'Once more']) await box(page, name).fill('482913')
  await letPass(page, GUARD)
  await button(page, 'Activate').click()
  await closeAlert(page, 'Your account is active. Log in with your new password.')
  await sendPassword(page, { phone: '09250000003', password: '482913' })
  await sendCode(page)
  await page.getByText(/Su Mon/).waitFor()
})

test('a request for money opens over any screen, and is paid once', async () => {
  const { bank, page, paid } = await openInside()
  // The amount in a message is ignored.
  const ask = (amount: string) => pushTo(page, 'PushPaymentScreen', { page_id: 'FLW03', requestId: 'TEA45', amount })
  await ask('1')
  await page.getByText('Golden Tea Shop').waitFor()
  await page.getByText('4,500.00').waitFor()
  await page.getByTestId('itbClose').click()
  await button(page, 'Menu').click()
  expect(paid()).toBe(0)

  await page.keyboard.press('Escape')
  await ask('2')
  await pay(page)
  await page.getByText('Successful', { exact: true }).waitFor()
  await page.getByText('Golden Tea Shop').last().waitFor()
  expect([balanceOf(bank, '09250000001'), balanceOf(bank, '09250000005')]).toEqual([245_500, 79_500.5])
  await button(page, 'Back to home').click()
  await ask('3')
  await page.getByText('This is not available any more.').waitFor()
})

test('a user who asks for a loan reads what happens next', async () => {
  const bank = await startSandbox()
  bank.switches.moreServices = true
  const { page } = await openInside({ bank })
  await tile(page, 'Loan').click()
  await fill(page, { 'Amount (Ks)': '300000' })
  await letPass(page, GUARD)
  await button(page, 'Apply').click()
  await closeAlert(page, 'We have your request, and call you within two days.')
  await button(page, 'Menu').waitFor()
})

test('a closed service shows why, and opens home', async () => {
  const bank = await startSandbox()
  Object.assign(bank.switches, { moreServices: true, lendsMoney: false })
  const { page } = await openInside({ bank })
  await tile(page, 'Loan').click()
  await page.getByText('We lend no money today.').waitFor()
  await button(page, 'Close').click()
  await button(page, 'Menu').waitFor()
})

test('agents take cash in for a customer', async () => {
  const { bank, page } = await openInside({ flavour: 'partner', phone: '09250000004' })
  await tile(page, 'Cash in').click()
  await fill(page, { 'Mobile number': '09250000002', 'Amount (Ks)': '5000' })
  await next(page)
  await page.getByText('Min Thu').waitFor()
  await pay(page)
  await page.getByText('Successful', { exact: true }).waitFor()
  for (const shown of ['Min Thu', '09250000002', '5,000.00 Ks']) await page.getByText(shown).last().waitFor()
  expect(balanceOf(bank, '09250000002')).toBe(25_000)
})
