import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openInside, startSandbox } from './client.ts'
import { LOCK, settle } from './clock.ts'
import { field } from './pages.ts'
import { balanceOf, confirm, fill, next, pin, tile, toOtp, toConfirmation, TRANSFER, typeOtp } from './payments.ts'
import { button, pushTo } from './steps.ts'

const MIN_THU = '09250000002'
const OTHER = '09250000003'
const QUESTION = 'A message has led to this page. Do you want to send this request to the bank?'

test('a message can suggest visible values of a payment, but not change the others', async () => {
  const { bank, page, paid } = await openInside()
  const before = balanceOf(bank, MIN_THU)
  const evil = { amount: '90000', mobile: OTHER, remarks: 'Gift' }
  await pushTo(page, `FormScreenNew?userIdentifier=${OTHER}`, {
    page_id: 'OUOBX',
    ...evil,
    response: { remarks: 'Rice', transactionPin: '111111' },
    title: { en: 'Send money' },
  })
  // A message may suggest values that the user sees.
  await expect.poll(() => page.getByLabel('Note', { exact: true }).inputValue()).toBe('Rice')
  expect(await page.getByLabel('Transaction PIN', { exact: true }).inputValue()).toBe('')
  await fill(page, { 'Mobile number': MIN_THU, 'Amount (Ks)': '100', ...pin })
  await next(page)
  await confirm(page)
  await typeOtp(page)
  await page.getByText('Successful', { exact: true }).waitFor()
  expect([paid(), balanceOf(bank, MIN_THU) - before]).toEqual([1, 100])
  const sent = JSON.parse(bank.requests.findLast(({ path }) => path.endsWith('p2ptransfer'))!.body)
  expect(sent.data).toMatchObject({ userIdentifier: '09250000001', remarks: 'Rice' })
  expect(page.errors).toEqual([])
})

test.each([
  ['for its request', { request: { data: { requestId: 'TEA45' } } }],
  ['for its lines', { responseBindFromObject: { requestId: 'TEA45', amount: '4500' } }],
  ['for fields that the user only reads', { response: { requestId: 'TEA45', amount: '4500' } }],
])('a payment that needs data from a message %s would be half empty, so the notices open instead', async (_, data) => {
  const { page } = await openInside()
  await pushTo(page, 'FormScreenNew', { page_id: '16II6', ...data })
  await page.getByRole('heading', { name: 'Alerts' }).waitFor()
  await settle(page)
  expect(await button(page, 'Pay').count()).toBe(0)
  await button(page, 'back').last().click()
  await button(page, 'Menu').waitFor()
})

test('a notice opens its payment, as the bank describes it', async () => {
  const { bank, page } = await openInside()
  const received = bank.ledger.entriesOf('09250000001').find(({ leg }) => leg.unit === 'EMONEY' && leg.amount > 0)!
  const amount = (received.leg.amount / 100).toLocaleString('en', { minimumFractionDigits: 2 })
  const untrue = { Service: 'You have received 500,000 Ks', TransactionAmount: '500000', userIdentifier: OTHER }
  await pushTo(page, 'TransactionDetailScreen', {
    page_id: 'TRNMS',
    responseBindFromObject: { ...untrue, TransactionId: received.posting.id },
  })
  await page.getByText(`Ks ${amount}`).waitFor()
  expect(await page.getByText(/500,?000/).count()).toBe(0)
  const { data } = JSON.parse(bank.requests.findLast(({ path }) => path.endsWith('shoppayment'))!.body)
  expect(data).toMatchObject({ userIdentifier: '09250000001', TransactionId: received.posting.id })
})

test('notices about personal data open the form that they name', async () => {
  const bank = await startSandbox()
  bank.users.find(({ phone }) => phone === '09250000001')!.accountStatus = 1
  const { page } = await openInside({ bank })
  const name = field(page, 'Full name')
  await pushTo(page, 'ProfileDetailScreen', { selfKYC: '1', allowFor: 'OPEN' })
  await expect.poll(() => name.inputValue()).toBe('Aye Chan')
  await button(page, 'back').last().click()
  await button(page, 'Menu').waitFor()
  await pushTo(page, 'OnBoardScreen', { type: '2', page_id: 'CUSTOMER_OPERATING_ENTITY_TEMPLATE' })
  await expect.poll(() => name.inputValue()).toBe('')
})

test('a page that a message has opened sends nothing before the user agrees', async () => {
  const { page, paths } = await openInside()
  const sent = () => paths().filter((path) => path === 'staticqr').length
  const open = () => pushTo(page, 'FormScreenNew', { page_id: '49141', a: 1 })
  await open()
  await page.getByText(QUESTION).waitFor()
  await page.getByRole('alertdialog', { name: 'My QR code' }).waitFor()
  await settle(page)
  expect(sent()).toBe(0)
  // If the user cancels, the app goes back and shows no error.
  await button(page, 'Cancel').click()
  await button(page, 'Menu').waitFor()
  await settle(page)
  expect([sent(), await page.getByRole('alertdialog').count()]).toEqual([0, 0])

  await pushTo(page, 'FormScreenNew', { page_id: '49141' })
  await page.getByText(QUESTION).waitFor()
  await settle(page)
  await button(page, 'Confirm').click()
  await button(page, 'Enter Amount').waitFor()
  expect(sent()).toBe(1)
})

test('the result of a payment is covered only by a notice that the user taps there', async () => {
  const { bank, page } = await openInside()
  await toOtp(page)
  const answer = bank.faults.hold(TRANSFER)
  await typeOtp(page)
  await page.getByText('Sending your money').waitFor()
  await pushTo(page, 'PushPaymentScreen', { page_id: 'FLW03', requestId: 'TEA45' })
  await pushTo(page, 'PassbookScreen', { page_id: 'XLMQN' })
  answer()
  await page.getByText('Successful', { exact: true }).waitFor()
  await settle(page, LOCK)
  expect(await page.getByText('Duration').count()).toBe(0)
  await pushTo(page, 'PassbookScreen', { page_id: 'XLMQN', title: 'U Ba has paid you' })
  await page.getByText('Duration').waitFor()
  expect(await page.getByText('U Ba has paid you').count()).toBe(0)
  await button(page, 'back').last().click()
  await settle(page, LOCK)
  expect(await page.getByText(/Golden Tea Shop|Duration/).count()).toBe(0)

  await button(page, 'Back to home').click()
  await page.getByText('Golden Tea Shop').waitFor()
  await page.getByTestId('itbClose').click()
  await page.getByText('Duration').waitFor()
})

const toForm = async (page: Page) => {
  await tile(page, 'Send money').click()
  await fill(page, pin)
}

test.each([
  ['the PIN in its form', toForm, 1],
  ['the confirmation', toConfirmation, 2],
  ['an OTP', toOtp, 3],
])('while a payment asks for %s, notices and requests for money wait', async (_, come, steps) => {
  const { page } = await openInside()
  await come(page)
  await settle(page)
  await pushTo(page, 'PushPaymentScreen', { page_id: 'FLW03', requestId: 'TEA45' })
  await pushTo(page, 'PassbookScreen', { page_id: 'XLMQN' })
  await settle(page)
  const sheets = page.getByText('Golden Tea Shop')
  expect([await sheets.count(), await page.getByText('Duration').count()]).toEqual([0, 0])

  for (let step = 0; step < steps; step++) {
    await button(page, 'back').last().click()
    await settle(page)
  }
  await sheets.waitFor()
  // Another request waits until the user has answered this one.
  await pushTo(page, 'PushPaymentScreen', { page_id: 'FLW03', requestId: 'TEA45', again: true })
  await settle(page)
  expect(await page.getByTestId('itbClose').count()).toBe(1)
})

test("a message can't claim that money has arrived", async () => {
  const { page } = await openInside()
  await pushTo(page, 'SuccessFailureScreen', { message: 'U Ba has paid you 500,000 Ks' })
  await page.getByRole('heading', { name: 'Alerts' }).waitFor()
  expect(await page.getByText('U Ba has paid you').count()).toBe(0)
})
