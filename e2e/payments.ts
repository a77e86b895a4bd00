import type { Page } from 'playwright-core'
import { openPage, startSandbox } from './client.ts'
import { button, enter } from './steps.ts'

export const SUMMARY = 'adapter/v1/paymentsummary'
export const SEND_CODE = 'adapter/v1/generatepaymentotp'
export const CHECK_CODE = 'adapter/v1/verifypaymentotp'
export const TRANSFER = 'adapter/v1/p2ptransfer'

export type Bank = Awaited<ReturnType<typeof startSandbox>>

/** At home, logged in as Aye Chan with 250,000.00. */
export async function openHome(options: { flavour?: string; phone?: string; sessionTimeout?: number } = {}) {
  const { flavour, phone, sessionTimeout = 300 } = options
  const bank = await startSandbox()
  bank.switches.sessionTimeout = sessionTimeout
  const page = await openPage({ bank: bank.url, flavour })
  await enter(page, phone)
  const asked = bank.requests.length
  const first = bank.ledger.postings.length
  return {
    bank,
    page,
    /** What the app has asked the bank for since then. */
    paths: () => bank.requests.slice(asked).map(({ path }) => path.replace('adapter/v1/', '')),
    /** How many payments the bank has posted since then. */
    paid: () => bank.ledger.postings.length - first,
  }
}

export const balanceOf = ({ ledger }: Bank, phone: string) => ledger.balance(phone, 'EMONEY') / 100

export const tile = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

/** Types into fields by their labels, and sends the page. */
export async function fill(page: Page, fields: Readonly<Record<string, string>>) {
  for (const [label, value] of Object.entries(fields)) await page.getByLabel(label, { exact: true }).fill(value)
}

export const pin = { 'Transaction PIN': '135790' }
export const toMinThu = { 'Mobile number': '09250000002', 'Amount (Ks)': '5000', ...pin }

export const next = (page: Page) => button(page, 'Next').click()

/** To the page that shows what it will cost. */
export async function toConfirmation(page: Page, fields: Readonly<Record<string, string>> = toMinThu) {
  await tile(page, 'Send money').click()
  await fill(page, fields)
  await next(page)
  await button(page, 'Confirm').waitFor()
}

export async function toCode(page: Page) {
  await toConfirmation(page)
  await button(page, 'Confirm').click()
  await page.getByRole('heading', { name: 'Verify Code' }).waitFor()
}

export async function typeCode(page: Page, code = '123456') {
  await page.getByLabel('OTP').first().click()
  await page.keyboard.type(code)
  await button(page, 'Submit').click()
}

/** Has another code sent, a minute later. */
export async function resendCode(page: Page) {
  await page.evaluate(() => {
    const now = Date.now
    Date.now = () => now() + 60_000
  })
  await button(page, 'Resend OTP').click()
  await closeAlert(page, 'OTP send successfully')
}

export async function closeAlert(page: Page, text: string | RegExp) {
  await page.getByText(text).waitFor()
  await button(page, 'OK').click()
  await page.getByText(text).waitFor({ state: 'detached' })
}
