import type { Page, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { countRequests, openInside, startSandbox } from './client.ts'
import { GUARD, letPass, LOCK, settle } from './clock.ts'
import { balanceOf, closeAlert, confirm, fill, next, pin, pressResendOtp, tile, typeOtp } from './payments.ts'
import { button } from './steps.ts'

const AYE_CHAN = '09250000001'
const REFUSED = 'Sorry, something went wrong. Please try again'

/** The code of a voucher. Each has its own. */
const VOUCHER = /^\d{4} \d{4} \d{4}$/

const shown = (page: Page, text: string | RegExp) => page.getByText(text, { exact: true }).waitFor()

/** The steps up to the submit, and those after the bank has refused it. */
type Steps = [name: string, path: string, pays: (page: Page) => Promise<void>, again: (page: Page) => Promise<void>]

const pays =
  (fields: Readonly<Record<string, string>>, ...more: ((page: Page) => Promise<void>)[]) =>
  async (page: Page) => {
    await fill(page, { 'Amount (Ks)': '1000', ...fields })
    await next(page)
    for (const step of more) await step(page)
  }
const afterLock = (step: (page: Page) => Promise<void>) => async (page: Page) => {
  await letPass(page, LOCK)
  await step(page)
}

test.each<[...Steps, ends: (string | RegExp)[], left: number]>([
  [
    'Top-up',
    'buy',
    pays({ 'Mobile number': '09250000002', ...pin }, (page) => shown(page, '249,100.00'), confirm),
    confirm,
    ['Successful', '249,100.00'],
    249_100,
  ],
  [
    'Pay bill',
    'buy',
    pays({ 'Bill number': '77', ...pin }, confirm),
    afterLock(async (page) => {
      await next(page)
      await confirm(page)
    }),
    ['Successful', '77', '249,000.00'],
    249_000,
  ],
  [
    'Cash out',
    'cashout',
    pays({ 'Number of the agent': '09250000004', ...pin }, typeOtp, confirm),
    async (page) => {
      // The OTP is used up, so its page is open again.
      await pressResendOtp(page)
      await afterLock(typeOtp)(page)
      await confirm(page)
    },
    ['Successful', '248,980.00'],
    248_980,
  ],
  ['Voucher', 'voucherotp', pays(pin, typeOtp), afterLock(typeOtp), ['Successful', VOUCHER, '249,000.00'], 249_000],
])('%s pays once, also after a refusal', async (name, path, pay, again, ends, left) => {
  const { bank, page, paid } = await openInside()
  bank.faults.play({ path: `adapter/v1/${path}`, kind: 'refuse', code: '-120020' })
  await tile(page, name).click()
  await pay(page)
  await closeAlert(page, REFUSED)
  expect(paid()).toBe(0)
  await again(page)
  for (const text of ends) await shown(page, text)
  expect([paid(), balanceOf(bank, AYE_CHAN)]).toEqual([1, left])
  await button(page, 'Back to home').click()
  await button(page, 'Menu').waitFor()
})

test('a voucher is paid with a new OTP after three wrong ones', async () => {
  const { page, paid } = await openInside()
  await tile(page, 'Voucher').click()
  await pays(pin)(page)
  for (let tries = 0; tries < 3; tries++) {
    await typeOtp(page, '000000')
    await closeAlert(page, 'This code is not right. Please check it, or ask for a new one.')
    await letPass(page, LOCK)
  }
  await pressResendOtp(page)
  await afterLock(typeOtp)(page)
  await shown(page, VOUCHER)
  expect(paid()).toBe(1)
})

test("a card is charged on another company's page, and the app ignores messages from frames in it", async () => {
  const { bank, page, paid } = await openInside()
  const card = page.frameLocator('iframe')
  const open = async () => {
    await tile(page, 'Load from card').click()
    await pays({})(page)
    await card.getByRole('heading', { name: 'Card payment' }).waitFor()
    await letPass(page, GUARD) // the progress view still covers the frame while it closes
  }
  await open()
  await card.getByRole('button', { name: 'Show an offer' }).click()
  await card.frameLocator('iframe').getByText('You have won!').waitFor()
  await settle(page)
  await card.getByRole('button', { name: 'Cancel' }).click()
  await shown(page, 'Load from card failed')
  expect(paid()).toBe(0)
  await button(page, 'Back to home').click()

  await open()
  const lose = async (route: Route) => {
    await route.fetch()
    await route.abort()
  }
  await page.route('**/card/*', lose, { times: 1 })
  await card.getByRole('button', { name: 'Pay by card' }).click()
  await card.getByText('you pay only once').waitFor()
  expect(await card.getByRole('button', { name: 'Cancel' }).count()).toBe(0)
  await card.getByRole('button', { name: 'Pay by card' }).click()
  await shown(page, 'Load from card successful')
  expect([paid(), balanceOf(bank, AYE_CHAN)]).toEqual([1, 251_000])
})

test.each([
  ['49141', 'staticqr', 'Aye Chan'],
  ['LASTP', 'lastpayment', '1,500.00'],
])('the page %s is shown at once, or after an error with another try', async (id, path, text) => {
  const bank = await startSandbox()
  bank.faults.play({ path: `adapter/v1/${path}`, kind: 'refuse' })
  const { page } = await openInside({ bank, screen: { screenName: 'FormScreenNew', params: { page_id: id } } })
  await button(page, 'Try Again').click()
  await shown(page, text)
  expect(countRequests(bank, `adapter/v1/${path}`)).toBe(2)
  await page.goBack()
  await button(page, 'Menu').waitFor()
})
