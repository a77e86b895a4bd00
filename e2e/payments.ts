import type { Page } from 'playwright-core'
import type { Bank } from './client.ts'
import { GUARD, letPass, MINUTE } from './clock.ts'
import { button, type } from './steps.ts'

export const SUMMARY = 'adapter/v1/paymentsummary'
export const SEND_CODE = 'adapter/v1/generatepaymentotp'
export const CHECK_CODE = 'adapter/v1/verifypaymentotp'
export const TRANSFER = 'adapter/v1/p2ptransfer'

export const balanceOf = ({ ledger }: Bank, phone: string) => ledger.balance(phone, 'EMONEY') / 100

export const tile = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

/** Types into fields by their labels. */
export async function fill(page: Page, fields: Readonly<Record<string, string>>) {
  for (const [label, value] of Object.entries(fields)) await type(page.getByLabel(label, { exact: true }), value)
}

export const pin = { 'Transaction PIN': '135790' }
export const toMinThu = { 'Mobile number': '09250000002', 'Amount (Ks)': '5000', ...pin }

export const next = (page: Page) => button(page, 'Next').click()

/** Goes to the page that shows the price. */
export async function toConfirmation(page: Page, fields: Readonly<Record<string, string>> = toMinThu) {
  await tile(page, 'Send money').click()
  await fill(page, fields)
  await next(page)
  await button(page, 'Confirm').waitFor()
}

/** Confirms after the time that a user needs to read the page. */
export async function confirm(page: Page) {
  await button(page, 'Confirm').waitFor()
  await letPass(page, GUARD)
  await button(page, 'Confirm').click()
}

export async function toOtp(page: Page) {
  await toConfirmation(page)
  await confirm(page)
  await page.getByRole('heading', { name: 'Verify Code' }).waitFor()
}

export async function typeOtp(page: Page, code = '123456') {
  await page.getByLabel('OTP').first().click()
  await page.keyboard.type(code)
  await button(page, 'Submit').click()
}

/** Requests another OTP, which is possible after a minute. */
export async function pressResendOtp(page: Page) {
  await button(page, 'Resend OTP').waitFor()
  await letPass(page, MINUTE)
  await button(page, 'Resend OTP').click()
  await closeAlert(page, 'We have sent a new code')
}

export async function closeAlert(page: Page, text: string | RegExp) {
  await page.getByText(text).waitFor()
  await button(page, 'OK').click()
  await page.getByText(text).waitFor({ state: 'detached' })
}
