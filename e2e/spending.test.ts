import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { move } from '../sandbox/ledger.ts'
import { countRequests, openInside } from './client.ts'
import { pause, settle } from './clock.ts'
import { button } from './steps.ts'

const FIGURES = 'adapter/v1/getchart'
const total = (page: Page, amount: string) => page.getByText(`Total spendings : ${amount} Ks`, { exact: true })
const period = (page: Page, name: string) => page.getByRole('radio', { name, exact: true })
const choose = async (page: Page, name: string) => {
  await period(page, name).click()
  await pause(page)
}

async function openSpendings() {
  const inside = await openInside()
  await button(inside.page, 'Menu').click()
  await button(inside.page, 'Spendings').click()
  await inside.page.getByText(/^Total spendings : [\d,]+\.\d\d\sKs$/).waitFor()
  return inside
}

test('an amount on the spending page opens its payments, and back leads to the same period', async () => {
  const { bank, page } = await openSpendings()
  const year = new Date().getFullYear()
  await page.getByRole('combobox', { name: 'Year' }).getByText(String(year)).waitFor()
  const requests = countRequests(bank, FIGURES)
  await choose(page, 'DAILY')
  await total(page, '1,000.00').waitFor()
  await period(page, 'By service').click()
  await page.getByRole('img', { name: 'Top-up: 1,000.00' }).waitFor()
  await settle(page)
  expect(countRequests(bank, FIGURES)).toBe(requests + 1)

  await button(page, 'Top-up, 1,000.00 Ks, 100%').click()
  await page.getByRole('heading', { name: 'Top-up' }).waitFor()
  await button(page, /^Top-up, - 1,000\.00 Ks/).waitFor()
  await button(page, 'back').last().click()
  await total(page, '1,000.00').waitFor()
  expect(await period(page, 'DAILY').getAttribute('aria-checked')).toBe('true')
  expect(page.errors).toEqual([])
})

test('a new payment appears in the bar of its hour', async () => {
  const { bank, page } = await openSpendings()
  const at = new Date()
  const legs = move('09250000001', '09250000002', 'EMONEY', 2_000_00)
  bank.ledger.post({ id: 'new', at, service: 'P2P_TRANSFER', remarks: '', legs })
  await choose(page, 'HOURLY')
  // Just after midnight, the same hour contains another payment.
  const column = button(
    page,
    new RegExp(`^${String(at.getHours()).padStart(2, '0')}, Spending: (2,000|3,500)\\.00 Ks$`),
  )
  await column.focus()
  await page.keyboard.press('Enter')
  await page
    .getByTestId('btnTip')
    .getByText(/Spending: (2,000|3,500)\.00 Ks$/)
    .waitFor()
})

test("a period that can't be loaded shows no amounts of another one", async () => {
  const { bank, page } = await openSpendings()
  bank.faults.play({ path: FIGURES, kind: 'refuse' })
  await choose(page, 'DAILY')
  await button(page, 'Try Again').waitFor()
  expect(await page.getByText(/\d Ks/).count()).toBe(0)
  await button(page, 'Try Again').click()
  await total(page, '1,000.00').waitFor()

  await page.context().setOffline(true)
  await choose(page, 'WEEKLY')
  await button(page, 'Try Again').waitFor()
  expect(await page.getByText(/\d Ks/).count()).toBe(0)
  await page.context().setOffline(false)

  await choose(page, 'YEARLY')
  await page.getByRole('combobox', { name: 'Year' }).click()
  await page.getByRole('radio', { name: '2010' }).click()
  await page.getByText('Nothing to show').waitFor()
})

test("the passbook's chart opens others with the same total, and Back closes them", async () => {
  const { bank, page } = await openInside()
  bank.switches.passbookChart = true
  await button(page, 'Passbook').click()
  const bar = button(page, 'Transaction Type')
  await bar.click()
  const slides = page.getByRole('tablist').last()
  for (const title of ['In / Out', 'Status', 'Service']) {
    await slides.getByRole('tab', { name: title }).click()
    await pause(page)
  }
  expect(await button(page, /, Successful, /).count()).toBe(0)
  await page.evaluate(() => history.back())
  await bar.waitFor()
  await button(page, /, Successful, /)
    .first()
    .waitFor()
  await pause(page)
  await button(page, 'back').last().click()
  await button(page, 'Menu').waitFor()
  expect(page.errors).toEqual([])
})
