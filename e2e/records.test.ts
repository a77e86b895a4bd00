import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { field, texts } from '../sandbox/data/fields.ts'
import { paymentPages } from '../sandbox/pages/paymentPages.ts'
import { countRequests, openInside } from './client.ts'
import { letPass, LOCK, pause, settle } from './clock.ts'
import { balanceOf, closeAlert, confirm, pin, tile, toConfirmation, toMinThu, typeOtp } from './payments.ts'
import { button, pushTo, untilToast } from './steps.ts'

const SCHEDULE = 'service/scheduleTransaction'
const SCHEDULES = 'service/schedules/'
/** How long the app shows that something was saved, in milliseconds. */
const SHOWN = 5000

const screen = (screenName: string, page_id: string) => ({ screen: { screenName, params: { page_id } } })
const chip = (page: Page, name: string) => page.getByRole('radio', { name, exact: true })
const box = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true })
const row = (page: Page, start: string) => button(page, new RegExp(`^${start}`))
const back = (page: Page) => button(page, 'back').last().click()

async function payMinThu(page: Page) {
  await toConfirmation(page, toMinThu)
  await confirm(page)
  await typeOtp(page)
}

/** Fills the form of a new schedule. */
async function fillSchedule(page: Page) {
  await button(page, 'Schedule').click()
  await box(page, 'Name').fill('Rent')
  await chip(page, 'Monthly').click()
  await chip(page, '1').first().click()
  await page.getByLabel('End Date').fill(`${new Date().getFullYear() + 1}-12-31`)
  await chip(page, '9').last().click()
  await chip(page, 'AM').click()
}

test('a payment is scheduled from its receipt, changed after a refusal without typing again, and deleted', async () => {
  const { bank, page } = await openInside()
  await payMinThu(page)
  await fillSchedule(page)
  await page.getByText('09250000002').last().waitFor()
  await page.getByText('5000', { exact: true }).last().waitFor()
  // The browser sends the new schedule again by itself.
  bank.faults.play({ path: SCHEDULE, kind: 'dropped' })
  await button(page, 'Save').click()
  await page.getByText('The payment will be repeated').waitFor()
  await letPass(page, SHOWN)
  await row(page, 'Rent, .*Monthly').click()

  await button(page, 'Edit').click()
  await chip(page, 'Weekly').click()
  const monday = page.getByRole('checkbox', { name: 'Monday' })
  await monday.click()
  bank.faults.play({ path: SCHEDULE, kind: 'refuse', code: '1107' })
  await button(page, 'Save').click()
  await button(page, 'OK').click()
  expect(await monday.isChecked()).toBe(true)
  await letPass(page, LOCK)
  await button(page, 'Save').click()
  await page.getByText('The payment will be repeated').waitFor()
  await letPass(page, SHOWN)
  await row(page, 'Rent, .*Weekly').waitFor()
  expect(await row(page, 'Rent').count()).toBe(1)

  await pause(page)
  const { x, y } = (await row(page, 'Rent').boundingBox())!
  await page.mouse.move(x + 200, y + 20)
  await page.mouse.down()
  await page.mouse.move(x + 50, y + 20, { steps: 5 })
  await page.mouse.up()
  await settle(page) // the row is still moving
  await button(page, 'Delete Rent').click()
  await button(page, 'Cancel').click()

  await pause(page)
  await button(page, 'Delete Rent').focus()
  await page.keyboard.press('Enter')
  await button(page, 'OK').click()
  await page.getByText('The schedule has been deleted').waitFor()
  await settle(page)
  await back(page)
  await button(page, 'View Balance').waitFor()
  await pushTo(page, 'ScheduleTransactionScreen', { page_id: 'VQZV1' })
  await page.getByText('Pay somebody, and have it repeated from the receipt').waitFor()
  expect(page.errors).toEqual([])
})

test("a new schedule that is pending isn't called a failure, and is in the list once", async () => {
  const { bank, page } = await openInside()
  await payMinThu(page)
  await fillSchedule(page)
  bank.faults.play({ path: SCHEDULE, kind: 'pending' })
  await button(page, 'Save').click()
  await closeAlert(page, 'Schedule Pending')
  await row(page, 'Rent').waitFor()
  expect(await row(page, 'Rent').count()).toBe(1)

  // If the record can't be loaded, the user can't edit it, and so can't overwrite it.
  bank.faults.play({ path: SCHEDULE, kind: 'refuse', code: '1107' })
  await row(page, 'Rent').click()
  await button(page, 'Try Again').waitFor()
  expect(await button(page, /^(Edit|Save)$/).count()).toBe(0)
  await button(page, 'Try Again').click()
  await button(page, 'Edit').waitFor()
  await back(page)

  // If the answer to a deletion is lost, the app doesn't call it a failure.
  await pause(page)
  await button(page, 'Delete Rent').focus()
  bank.faults.play({ path: SCHEDULES, kind: 'lost' })
  await page.keyboard.press('Enter')
  await button(page, 'OK').click()
  await closeAlert(page, 'Your change may have been made. Please check before you try again.')
  await page.getByText('Pay somebody, and have it repeated from the receipt').waitFor()
})

test.each([
  ['Scheduled payments', SCHEDULES, 'Pay somebody, and have it repeated from the receipt'],
  ['Bank accounts', 'adapter/v1/bankaccounts', 'You have linked no account yet'],
  ['Favourites', 'demo/v1/front_report_getFavouriteTransaction', 'Send money To Hla Hla'],
])('if the list "%s" is refused, it shows an error, and can be loaded again', async (name, path, shown) => {
  const { bank, page } = await openInside()
  bank.faults.play({ path, kind: 'refuse', code: '7002' })
  await button(page, 'Menu').click()
  await tile(page, name).click()
  await button(page, 'Try Again').waitFor()
  expect(await page.getByText(shown).count()).toBe(0)
  await button(page, 'Try Again').click()
  await page.getByText(shown).waitFor()
})

test('an account is linked, renamed and, after a confirmation and an OTP, unlinked', async () => {
  const { page } = await openInside(screen('BankAccountListScreen', '8A6IT'))
  await button(page, 'Link a bank account').click()
  await page.getByRole('combobox', { name: 'Bank' }).click()
  await page.getByText('Golden Bank').last().click()
  await box(page, 'Account number').fill('123456789')
  await box(page, 'Nickname').fill('Savings')
  await button(page, 'Save').click()
  await page.getByText('The bank account has been added').waitFor()
  await settle(page)
  await back(page)

  await row(page, 'Bank Golden Bank, .*Savings').click()
  await button(page, 'Edit').click()
  await box(page, 'Nickname').fill('House')
  await button(page, 'Save').click()
  await typeOtp(page)
  await page.getByText('The bank account has been changed').waitFor()
  await settle(page)
  await back(page)

  await row(page, 'Bank Golden Bank, .*House').click()
  await button(page, 'Edit').click()
  await pause(page)
  await button(page, 'Delete').click()
  await button(page, 'Confirm').click()
  await typeOtp(page)
  await page.getByText('The bank account has been deleted').waitFor()
  await settle(page)
  await back(page)
  await page.getByText('You have linked no account yet').waitFor()
  expect(page.errors).toEqual([])
})

test('a meter is added, changed and deleted, and the app confirms each change', async () => {
  const { page } = await openInside()
  await button(page, 'Menu').click()
  await tile(page, 'Meters').click()
  await button(page, 'Add a meter').click()
  await box(page, 'Meter number').fill('777')
  await box(page, 'Name').fill('Shop')
  await button(page, 'Save').click()
  await page.getByText('The meter has been added').waitFor()
  await settle(page)
  await back(page)

  await row(page, 'Name Shop').click()
  await button(page, 'Edit').click()
  await box(page, 'Name').fill('Store')
  await button(page, 'Save').click()
  await page.getByText('The meter has been changed').waitFor()
  await letPass(page, SHOWN)

  await row(page, 'Name Store').click()
  await button(page, 'Edit').click()
  await pause(page)
  await button(page, 'Delete').click()
  await button(page, 'Confirm').click()
  await page.getByText('The meter has been deleted').waitFor()
  await back(page)
  await page.getByText('You have saved no meter yet').waitFor()
  expect(page.errors).toEqual([])
})

test('an open payment lists a payee that the user has just saved, and clears one that was deleted', async () => {
  const externalURL = { URL: 'adapter/v1/meters', method: 'POST', request: [], label: 'name', value: 'meterKey' }
  const filled = { changeBindIn: 'mobile', changeResponseField: 'meterNumber' }
  const fields = [
    field('select', 'payee', texts('Payee'), { externalURL, ...filled }),
    field('link', 'manage', texts('Change payees'), {
      screen_name: 'BankAccountListScreen?page_id=NK8O&type=meter_beneficiary',
    }),
  ]
  paymentPages
    .find(({ page_id }) => page_id === 'OUOBX')!
    .page_field_configuration.unshift(...fields.map((one) => ({ row: [one] })))
  const { page } = await openInside()
  const number = page.getByLabel('Mobile number', { exact: true })
  await tile(page, 'Send money').click()
  await page.getByText('Change payees').click()
  await button(page, 'Add a meter').click()
  await box(page, 'Meter number').fill('09250000002')
  await box(page, 'Name').fill('Ma Ma')
  await button(page, 'Save').click()
  await page.getByText('The meter has been added').waitFor()
  await settle(page)
  await back(page)
  await pause(page)
  await back(page)
  await pause(page)
  await page.getByRole('combobox', { name: 'Payee' }).click()
  await chip(page, 'Ma Ma').click()
  await expect.poll(() => number.inputValue()).toBe('09250000002')

  await pause(page)
  await page.getByText('Change payees').click()
  await row(page, 'Name Ma Ma').click()
  await button(page, 'Edit').click()
  await pause(page)
  await button(page, 'Delete').click()
  await button(page, 'Confirm').click()
  await page.getByText('The meter has been deleted').waitFor()
  await settle(page)
  await back(page)
  await pause(page)
  await back(page)
  await expect.poll(() => number.inputValue()).toBe('')
  expect(page.errors).toEqual([])
})

test('a reminder is added, changed and deleted, and shows formatted dates', async () => {
  const { page } = await openInside(screen('PassbookScreen', 'VQZV2'))
  await button(page, 'Add a reminder').click()
  await box(page, 'Name').fill('Fees')
  await page.getByLabel('First day').fill('2026-12-30')
  await page.getByLabel('Last day').fill('2027-01-05')
  await button(page, 'Save').click()
  await page.getByText('The reminder has been saved').waitFor()
  await letPass(page, SHOWN)

  await row(page, 'Fees, SMS, 30 Dec 2026 To 05 Jan 2027').click()
  await page.getByText('30 Dec 2026', { exact: true }).waitFor()
  await button(page, 'Edit').click()
  await box(page, 'Name').fill('School')
  await button(page, 'Save').click()
  await page.getByText('The reminder has been saved').waitFor()
  await letPass(page, SHOWN)

  await row(page, 'School, SMS').waitFor()
  await pause(page)
  await button(page, 'Delete School').focus()
  await page.keyboard.press('Enter')
  await button(page, 'OK').click()
  await page.getByText('The reminder has been deleted').waitFor()
  await settle(page)
  await back(page)
  await button(page, 'View Balance').waitFor()
  await pushTo(page, 'PassbookScreen', { page_id: 'VQZV2' })
  await page.getByText('Nothing to show').waitFor()
  expect(page.errors).toEqual([])
})

test('a new favourite is at the top of its list, and opens its receipt', async () => {
  const { page } = await openInside()
  await payMinThu(page)
  await untilToast(page, 'Kept among your favourites', () => button(page, 'Add to favourites').click())
  expect(await button(page, 'Added to favourites').isDisabled()).toBe(true)
  await button(page, 'Back to home').click()
  await pause(page)
  await button(page, 'Menu').click()
  await tile(page, 'Favourites').click()
  const first = button(page, / To /).first()
  await first.and(row(page, 'Send money To Min Thu, - 5000.00')).click()
  await page.getByText('Ks 5,020.00').waitFor()
  await page.getByText('Send money', { exact: true }).last().waitFor()
  await button(page, 'back').last().click()
  await pause(page)
  await row(page, 'Send money To Hla Hla, - 1500.00').click()
  await page.getByText('Rice', { exact: true }).waitFor()
  expect(page.errors).toEqual([])
})

test('notices that the bell opens stay unread; the bottom menu marks them as read', async () => {
  const { bank, page } = await openInside()
  const alerts = tile(page, 'Alerts')
  await settle(page)
  const read = await alerts.innerHTML()
  await payMinThu(page)
  await button(page, 'Back to home').click()
  await settle(page)
  const unread = await alerts.innerHTML()
  expect(unread).not.toBe(read)
  await button(page, /^Notification/).click()
  await page.getByText('Paid: Ks 5,000.00').last().waitFor()
  await settle(page)
  await back(page)
  await settle(page)
  expect(await alerts.innerHTML()).toBe(unread)
  expect(countRequests(bank, 'adapter/v1/updatenotificationstatus')).toBe(0)

  await alerts.click()
  await page.getByText('Paid: Ks 5,000.00').last().waitFor()
  await settle(page)
  await back(page)
  await settle(page)
  expect(countRequests(bank, 'adapter/v1/updatenotificationstatus')).toBe(1)
  expect(await alerts.innerHTML()).not.toBe(unread)
  expect(page.errors).toEqual([])
})

test('a request for money is approved and paid once, and disappears from the list', async () => {
  const { bank, page, paid } = await openInside(screen('PassbookScreen', 'QXEQD'))
  const before = balanceOf(bank, '09250000002')
  await row(page, 'Request for money, Min Thu, Ks 3,000.00, .*Request Pending').click()
  await page.getByText('Ks 3,000.00').last().waitFor()
  await button(page, 'Approve').click()
  await page.getByLabel('Transaction PIN', { exact: true }).fill(pin['Transaction PIN'])
  // The browser sends the payment again by itself.
  bank.faults.play({ path: 'adapter/v1/payrequest', kind: 'dropped' })
  await button(page, 'Pay').last().click()
  await page.getByText('The request is paid').waitFor()
  expect([paid(), balanceOf(bank, '09250000002') - before]).toEqual([1, 3000])
  await settle(page)
  await button(page, 'Back to home').click()
  await pause(page)
  await button(page, 'Menu').click()
  await tile(page, 'Requests for money').click()
  await row(page, 'Request for money, Golden Tea Shop').waitFor()
  expect(await row(page, 'Request for money, Min Thu').count()).toBe(0)
})
