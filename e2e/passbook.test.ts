import { PDFDocument } from '@cantoo/pdf-lib'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { BANK, move } from '../sandbox/ledger.ts'
import { countRequests, openInside } from './client.ts'
import type { InsideOptions } from './client.ts'
import { pause, resizeWindow, settle, withClockStopped } from './clock.ts'
import { confirm, toConfirmation, toMinThu, typeOtp } from './payments.ts'
import { button, download, kitPage, logIn, loginButton, printed, push, saved, untilToast } from './steps.ts'

const LAYOUT = 'cms/v1/default_layout_reportLayout_XLMQN'
const LIST = 'adapter/v1/viewTransactionHistoryV2'
const DETAIL = 'adapter/v1/getTransactionStatus'

const rows = (page: Page) => button(page, /, (Successful|Failed|Pending|Reversed), /)
/** Title and amount of each. */
const texts = async (page: Page) =>
  (await rows(page).evaluateAll((all) => all.map((one) => one.ariaLabel ?? ''))).map((label) =>
    label.split(', ').slice(0, 2).join(' '),
  )
const row = (page: Page, start: string) =>
  rows(page)
    .and(page.locator(`[aria-label^="${start}, "]`))
    .first()
const option = (page: Page, name: string) => page.getByRole('radio', { name })
async function openFilter(page: Page) {
  await button(page, /^Filter/).click()
  await pause(page)
}
const back = (page: Page) => button(page, 'back').last().click()

const openPassbook = (options: InsideOptions = {}) =>
  openInside({ ...options, screen: { screenName: 'PassbookScreen', params: { page_id: 'XLMQN' } } })

const pad = (value: number) => String(value).padStart(2, '0')
function dayBefore(days: number) {
  const date = new Date()
  date.setDate(date.getDate() - days)
  return `${date.getFullYear()}-${pad(date.getMonth() + 1)}-${pad(date.getDate())}`
}

test('the latest payments are grouped by day, with the balance after each, and a day can be collapsed', async () => {
  const { page } = await openPassbook()
  await rows(page).first().waitFor()
  const today = new Date().toLocaleDateString('en-GB', { day: '2-digit', month: 'short', year: 'numeric' })
  const first = ['Fees - 20.00 Ks', 'Hla Hla - 1,500.00 Ks', 'Cash in + 50,000.00 Ks']
  expect((await texts(page)).slice(0, 3)).toEqual(first)
  await row(page, 'Fees').getByText('Balance Ks 250,000.00').waitFor()

  const header = button(page, today.replace('Sept', 'Sep'))
  await header.click()
  await row(page, 'Hla Hla, - 1,500.00 Ks').waitFor({ state: 'detached' })
  expect(await header.getAttribute('aria-expanded')).toBe('false')
  await pause(page)
  await header.click()
  await row(page, 'Hla Hla, - 1,500.00 Ks').waitFor()
  expect((await texts(page)).slice(0, 3)).toEqual(first)
  expect(page.errors).toEqual([])
})

test("payments that have faded in don't flicker when their day is opened again", async () => {
  const { page } = await openPassbook({ hasMotion: true })
  await rows(page).first().waitFor()
  await settle(page)
  const day = page.locator('[aria-expanded]').first()
  await day.click()
  await pause(page)
  await withClockStopped(page, async () => {
    await day.click()
    const isPale = rows(page)
      .first()
      .evaluate((one) => one.closest('[style*="opacity: 0"]') !== null)
    expect(await isPale).toBe(false)
  })
})

test('an agent reads the service of each payment: at home, in the passbook and in the saved table', async () => {
  const { page } = await openInside({ flavour: 'partner', phone: '09250000004' })
  await button(page, 'Cash in Ks 30,000.00').waitFor()
  await button(page, 'Cash out Ks 80,000.00').waitFor()
  await button(page, 'Passbook').click()
  await row(page, 'Cash in, Hla Hla, - 30,000.00 Ks').waitFor()
  await row(page, 'Cash out, Hla Hla, + 80,000.00 Ks').waitFor()
  const table = (await download(page, 'CSV')).content.toString()
  for (const shown of ['Cash in, Hla Hla', 'Cash out, Hla Hla']) expect(table).toContain(shown)
})

test('on small phones, the passbook shows five payments, and actions are below the last one, and below a receipt', async () => {
  const window = { width: 360, height: 640 }
  const { page } = await openPassbook({ window })
  const { y, height } = (await rows(page).nth(4).boundingBox())!
  expect(y + height).toBeLessThanOrEqual(window.height)
  const table = await download(page, 'CSV')
  expect(table.content.toString()).toContain('Hla Hla')

  await row(page, 'Hla Hla, - 1,500.00 Ks').click()
  const [last, action] = [page.getByText('Reference No.'), button(page, 'Download').last()]
  await last.waitFor()
  await resizeWindow(page, { width: 320, height: 568 })
  const end = (await last.boundingBox())!
  expect(end.y + end.height).toBeLessThan(Math.min(568, (await action.boundingBox())!.y))
})

test('a filter applies once it is submitted, and one press clears it', async () => {
  const { page } = await openPassbook()
  await openFilter(page)
  await option(page, 'Last week').click()
  await option(page, 'Failed').click()
  await button(page, 'Submit').click()
  await expect.poll(() => texts(page)).toEqual(['Pay bill - 12,000.00 Ks'])
  await button(page, 'Filter 2').waitFor()
  await openFilter(page)

  await option(page, 'Success').click()
  await back(page)
  await button(page, 'Status: Failed').waitFor()
  expect(await texts(page)).toEqual(['Pay bill - 12,000.00 Ks'])

  await openFilter(page)
  await button(page, 'Clear').click()
  await row(page, 'Fees, - 20.00 Ks').waitFor()
  await button(page, 'Status: all').waitFor()

  await pause(page)
  await openFilter(page)
  await option(page, 'Last week').click()
  await option(page, 'Cancelled').click()
  await button(page, 'Submit').click()
  await page.getByText('Nothing to show').waitFor()
  expect(await button(page, 'Try Again').count()).toBe(0)
})

test("the user filters by a single day, or by a period whose end isn't before its start", async () => {
  const { page } = await openPassbook()
  await openFilter(page)
  await option(page, 'Custom date').click()
  await page.getByRole('checkbox', { name: 'Select Range' }).click()
  await page.getByLabel('To Date').fill(dayBefore(1))
  await button(page, 'YES').click()
  await page.getByText('The first day must not be after the last day').waitFor()
  await button(page, 'NO').click()
  expect(await option(page, 'Last 30 payments').getAttribute('aria-checked')).toBe('true')

  await pause(page)
  await option(page, 'Custom date').click()
  await page.getByLabel('Date', { exact: true }).fill(dayBefore(3))
  await button(page, 'YES').click()
  await button(page, 'Submit').click()
  await expect.poll(() => texts(page)).toEqual(['Pay bill - 12,000.00 Ks'])
})

test('a payment opens as a receipt, and back leads to the same position in the list', async () => {
  const { page } = await openPassbook()
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await row(page, 'Hla Hla, - 1,500.00 Ks').click()
  for (const shown of ['Successful', 'Ks 1,520.00', 'Fee', 'Ks 20.00', 'Rice', 'Hla Hla']) {
    await page.getByText(shown, { exact: true }).last().waitFor()
  }
  await untilToast(page, 'Copied', () => button(page, 'Copy Transaction ID').click())
  const copied = await page.evaluate(() => navigator.clipboard.readText())
  await page.getByText(copied, { exact: true }).waitFor()
  await back(page)

  for (const [name, shown] of [
    ['Top-up, - 1,000.00 Ks', ['1 GB data', 'Ks 900.00', 'Ks 100.00']],
    ['Points, - 12 Pts', ['12 Pts']],
  ] as const) {
    await row(page, name).scrollIntoViewIfNeeded()
    const { y } = (await row(page, name).boundingBox())!
    await row(page, name).click()
    for (const text of shown) await page.getByText(text, { exact: true }).waitFor()
    await back(page)
    expect((await row(page, name).boundingBox())!.y).toBeCloseTo(y, 0)
  }
})

test('a new payment is at the top, with the id of its receipt', async () => {
  const { page } = await openInside()
  await toConfirmation(page, { ...toMinThu, Note: 'common.success' })
  await confirm(page)
  await typeOtp(page)
  const line = await page.getByText(/^Transaction ID : /).innerText()
  await button(page, 'Back to home').click()
  await button(page, 'Passbook').click()
  await row(page, 'Min Thu, - 5,000.00 Ks').click()
  for (const shown of [line.replace('Transaction ID : ', ''), 'common.success']) {
    await page.getByText(shown, { exact: true }).waitFor()
  }
})

test("a picture and a table contain all rows, also those that the user hasn't scrolled to", async () => {
  const { page } = await openPassbook()
  const { height } = (await row(page, 'Fees').boundingBox())!
  expect((await button(page, 'Download').boundingBox())!.y).toBeLessThan(page.viewportSize()!.height)
  const table = await download(page, 'CSV')
  expect(table.content.toString().trimEnd().split('\n')).toHaveLength(31)

  await pause(page)
  const picture = await download(page, 'Image')
  const shown = await page.evaluate(async (content) => {
    const image = Object.assign(new Image(), { src: `data:image/jpeg;base64,${content}` })
    await image.decode()
    return image.naturalHeight / devicePixelRatio
  }, picture.content.toString('base64'))
  expect(shown).toBeGreaterThan(30 * height)
})

test('a long list is shared as a PDF of several pages', async () => {
  const { page } = await openPassbook()
  await openFilter(page)
  await option(page, 'Last 3 months').click()
  await button(page, 'Submit').click()
  await button(page, 'Last 3 months').waitFor()
  const { name, content } = await saved(page, () => button(page, 'Share').press('Enter'))
  expect(name).toMatch(/^Report_\d+\.pdf$/)
  const sheets = (await PDFDocument.load(content)).getPages().map((sheet) => Math.round(sheet.getHeight()))
  expect(sheets.length).toBeGreaterThan(5)
  expect([...new Set(sheets)]).toEqual([842])
})

test('on the pages of a long list, long words beside an amount never break it into two lines', async () => {
  const { page } = await openPassbook()
  const service =
    'Calls and messages to all networks in the whole country for one month, 30 GB, and a gift for a friend'
  await page.route(`**/${LIST}`, async (route) => {
    const response = await route.fetch()
    const body = (await response.text()).replaceAll('"TOP_UP"', JSON.stringify(service))
    await route.fulfill({
      response,
      body: body.replaceAll(/"TransactionAmount":[^,}]*/g, '"TransactionAmount":"12345678.50"'),
    })
  })
  await openFilter(page)
  await option(page, 'Last 3 months').click()
  await button(page, 'Submit').click()
  await button(page, 'Last 3 months').waitFor()
  await page.addInitScript(() => {
    window.print = () => {
      const cells = [...document.querySelectorAll('td')].filter((cell) => cell.textContent === '12345678.50')
      const lines = cells.map((cell) => {
        const range = document.createRange()
        range.selectNodeContents(cell.firstChild!)
        return range.getClientRects().length
      })
      const width = Math.max(...[...document.querySelectorAll('table')].map((table) => table.offsetWidth))
      console.log('printed', cells.length > 100, Math.max(...lines), width)
    }
  })
  expect(await printed(page, () => button(page, 'Print').press('Enter'))).toBe('printed true 1 730')
})

test('a list below another screen is loaded again after a payment', async () => {
  const { bank, page } = await openPassbook()
  await row(page, 'Fees').waitFor()
  await push(page, 'P1')
  await kitPage(page, 'P1').waitFor()
  const legs = move(BANK, '09250000001', 'EMONEY', 7_000_00)
  bank.ledger.post({ id: 'new', at: new Date(), service: 'CASH_IN', remarks: '', legs })
  await button(page, 'Money has moved').click()
  await page.goBack()
  await row(page, 'Cash in, + 7,000.00 Ks').waitFor()
})

test('a favourite is deleted by a swipe, a press or by keyboard, after a confirmation', async () => {
  const { page } = await openInside()
  await button(page, 'Menu').click()
  await button(page, 'Remove saved payments').click()
  await page.getByText('Send money To Hla Hla').waitFor()
  const { x, y } = (await page.getByText('Top-up To Bank').boundingBox())!
  await page.mouse.move(x + 100, y)
  await page.mouse.down()
  await page.mouse.move(x, y, { steps: 5 })
  await page.mouse.up()
  await settle(page) // the row is still moving
  await button(page, 'Delete Top-up').click()
  await page.getByRole('alertdialog', { name: 'Do you want to delete this? Top-up Bank' }).waitFor()
  await button(page, 'Cancel').click()

  await button(page, 'Delete Send money Hla Hla').focus()
  await page.keyboard.press('Enter')
  await button(page, 'OK').click()
  await page.getByText('The favourite has been deleted').waitFor()
  await button(page, 'back').last().click()
  await button(page, 'Menu').click()
  await button(page, 'Remove saved payments').click()
  await page.getByText('Top-up To Bank').waitFor()
  expect(await page.getByText('Send money To Hla Hla').count()).toBe(0)
  expect(page.errors).toEqual([])
})

test("a card payment opens on its own page, which shows the list's values if the bank refuses the others", async () => {
  const { bank, page } = await openInside()
  await button(page, 'Menu').click()
  await button(page, 'Card payments').click()
  const payment = button(page, 'Corner Store, 2,500.00 (Ks)').first()
  await payment.waitFor()
  bank.faults.play({ path: 'adapter/v1/cardpayment', kind: 'refuse', code: '1107' })
  await payment.click()
  await page.getByText('Ks 2,500.00').waitFor()
  expect(await page.getByText('Aye Chan', { exact: true }).count()).toBe(0)
  expect(await page.getByText('Ks 0.00').count()).toBe(0) // the fee isn't known yet
  await button(page, 'Try Again').click()
  for (const shown of ['Paid', 'Aye Chan', 'Ks 10.00']) await page.getByText(shown, { exact: true }).waitFor()
})

test.each([
  [LAYOUT, 'refuse'],
  [LIST, 'refuse'],
  [LIST, 'nonsense'],
  [LIST, 'lost'],
] as const)('if %s fails by "%s", the passbook shows an error, and can be loaded again', async (path, kind) => {
  const { bank, page } = await openInside()
  bank.faults.play({ path, kind })
  await button(page, 'Passbook').click()
  await page.getByText('Sorry, something went wrong').waitFor()
  expect(await page.getByText('Nothing to show').count()).toBe(0)
  await button(page, 'Try Again').click()
  await rows(page).first().waitFor()
})

test('a list that was opened offline can be loaded again', async () => {
  const { page } = await openPassbook()
  await rows(page).first().waitFor()
  await page.context().setOffline(true)
  await openFilter(page)
  await button(page, 'Clear').click()
  await page.getByText('You are offline. Please check your connection, and try again.').waitFor()
  await page.context().setOffline(false)
  await button(page, 'Try Again').click()
  await rows(page).first().waitFor()
})

test("a refused receipt keeps the list open, and a late one doesn't open", async () => {
  const { bank, page } = await openPassbook()
  bank.faults.play({ path: DETAIL, kind: 'refuse' })
  await row(page, 'Cash in').click()
  await page.getByRole('alertdialog').waitFor()
  await button(page, 'OK').click()
  expect((await texts(page)).length).toBeGreaterThan(3)

  const answer = bank.faults.hold(DETAIL)
  await pause(page)
  await row(page, 'Cash in').click()
  await expect.poll(() => countRequests(bank, DETAIL)).toBe(2)
  await openFilter(page)
  answer()
  await settle(page)
  await option(page, 'Last week').waitFor()
  expect(await page.getByText('Transaction ID').count()).toBe(0)
})

test('an expired login leads to the login page, and the next user sees nothing of the last one', async () => {
  const { bank, page } = await openInside()
  await button(page, 'Hla Hla Ks 1,500.00').waitFor()
  bank.faults.play({ path: LIST, kind: 'expired' })
  await button(page, 'Passbook').click()
  await button(page, 'OK').click()
  await loginButton(page).waitFor()
  await button(page, 'Not you?')
    .or(page.getByRole('link', { name: 'Not you?' }))
    .click()
  await logIn(page, '09250000002')
  await button(page, 'Golden Tea Shop Ks 3,000.00').waitFor()
  const answer = bank.faults.hold(LIST)
  await button(page, 'စာရင်း').click()
  await page.getByRole('progressbar').waitFor()
  const amounts = page.getByText(/^[+-] [\d,.]+ Ks$/)
  expect(await amounts.count()).toBe(0)
  answer()
  await amounts.first().waitFor()
  expect((await amounts.allInnerTexts()).slice(0, 2)).toEqual(['+ 15,000.00 Ks', '+ 2,000.00 Ks'])
})
