import { expect, test } from 'vitest'
import { openInside } from './client.ts'
import { letPass, LOCK, pause } from './clock.ts'
import {
  balanceOf,
  CHECK_CODE,
  closeAlert,
  confirm,
  fill,
  next,
  pin,
  pressResendOtp,
  SEND_CODE,
  SUMMARY,
  tile,
  toOtp,
  toConfirmation,
  toMinThu,
  TRANSFER,
  typeOtp,
} from './payments.ts'
import { button, type } from './steps.ts'

test('a user sends money: fees, an OTP, a receipt, and the new balance at home', async () => {
  const { bank, page, paths, paid } = await openInside()
  await toConfirmation(page)
  for (const text of ['5,000.00', '20.00', '5,020.00', 'Balance after Payment (Ks)', '244,980.00']) {
    await page.getByText(text, { exact: true }).waitFor()
  }
  const before = paths().length
  expect(paths().slice(-2)).toEqual(['getBalance', 'paymentsummary'])
  await confirm(page)
  await typeOtp(page)
  await page.getByText('Successful', { exact: true }).waitFor()
  await page.getByText(/^Transaction ID : \d+$/).waitFor()
  await page.getByText('Available Balance (Ks)').waitFor()
  await page.getByText('244,980.00', { exact: true }).waitFor()
  expect(paths().slice(before)).toEqual(['generatepaymentotp', 'verifypaymentotp', 'p2ptransfer'])

  await button(page, 'Back to home').click()
  await button(page, 'Min Thu Ks 5,000.00').waitFor()
  await button(page, 'View balance').click()
  await button(page, 'Show balance').click()
  await page.getByText('244,980.00').waitFor()
  expect([paid(), balanceOf(bank, '09250000002')]).toEqual([1, 25_000])

  const kept = await page.evaluate(() => location.href + JSON.stringify([localStorage, sessionStorage]))
  expect(kept + JSON.stringify(bank.records)).not.toMatch(/135790|123456/)
  expect(page.errors).toEqual([])
})

test('a phone number with its country code, and an amount that is corrected in the middle, are sent correctly', async () => {
  const { page } = await openInside()
  await tile(page, 'Send money').click()
  await fill(page, { 'Mobile number': '+95 9 250 000 002', 'Amount (Ks)': '1000', ...pin })
  expect(await page.getByLabel('Mobile number').inputValue()).toBe('09250000002')
  const amount = page.getByLabel('Amount (Ks)')
  await amount.press('Home')
  await amount.press('ArrowRight')
  await amount.pressSequentially(',5')
  expect(await amount.inputValue()).toBe('15000')
  await type(page.getByLabel('Mobile number'), '9250000002')
  await next(page)
  await page.getByText('Please enter a number such as 09 250 000 001').waitFor()
  await type(page.getByLabel('Mobile number'), '+959250000002')
  await letPass(page, LOCK)
  await next(page)
  for (const text of ['Min Thu', '15,000.00']) await page.getByText(text, { exact: true }).last().waitFor()
})

test('an amount above the balance keeps the user on the form, with all values', async () => {
  const { page, paid } = await openInside()
  await tile(page, 'Send money').click()
  const typed = { ...toMinThu, 'Amount (Ks)': '260000', Note: 'Rice' }
  await fill(page, typed)
  await next(page)
  await closeAlert(page, 'You do not have enough balance')
  for (const [label, value] of Object.entries(typed)) {
    expect(await page.getByLabel(label, { exact: true }).inputValue()).toBe(value)
  }
  expect(paid()).toBe(0)
})

test('the page for the OTP says what it pays; a wrong OTP shows an error, and a new one pays', async () => {
  const { page, paid } = await openInside()
  await toOtp(page)
  await page.getByText('Send money\nEnter the code from our text message').waitFor()
  await typeOtp(page, '000000')
  await closeAlert(page, 'This code is not right. Please check it, or ask for a new one.')
  await pressResendOtp(page)
  await letPass(page, LOCK)
  await typeOtp(page)
  await page.getByText('Successful', { exact: true }).waitFor()
  expect(paid()).toBe(1)
})

test('back leads through each page to the filled form, and then home', async () => {
  const { page, paths, paid } = await openInside()
  await toOtp(page)
  const asked = paths().length
  await button(page, 'back').click()
  await page.getByText('Check before you confirm').waitFor()
  await page.goBack()
  await page.getByLabel('Mobile number').waitFor()
  for (const [label, value] of Object.entries(toMinThu)) {
    expect(await page.getByLabel(label, { exact: true }).inputValue()).toBe(value)
  }
  expect(paths()).toHaveLength(asked)
  await page.goBack()
  await button(page, 'Menu').waitFor()
  expect(paid()).toBe(0)
})

test('if a step is refused, the user sees why, and can continue', async () => {
  const { bank, page, paid } = await openInside()
  const refuse = (path: string) => bank.faults.play({ path, kind: 'refuse', code: '-120020' })
  const reason = 'Sorry, something went wrong. Please try again'
  refuse(SUMMARY)
  await tile(page, 'Send money').click()
  await fill(page, toMinThu)
  await next(page)
  await closeAlert(page, reason)
  await letPass(page, LOCK)
  await next(page)

  refuse(SEND_CODE)
  await confirm(page)
  await closeAlert(page, reason)
  await pause(page)
  await confirm(page)

  refuse(CHECK_CODE)
  await typeOtp(page)
  await closeAlert(page, reason)
  refuse(TRANSFER)
  await letPass(page, LOCK)
  await typeOtp(page)
  await closeAlert(page, reason)
  expect(paid()).toBe(0)

  await pressResendOtp(page)
  await letPass(page, LOCK)
  await typeOtp(page)
  await page.getByText('Successful', { exact: true }).waitFor()
  expect(paid()).toBe(1)
})

test('if the answer to an OTP is lost, the app goes back to the step before, which sends a new one at once', async () => {
  const { bank, page, paid } = await openInside()
  await toOtp(page)
  bank.faults.play({ path: CHECK_CODE, kind: 'lost' })
  await typeOtp(page)
  await closeAlert(page, /^No answer came, and the code may be used up/)
  await confirm(page)
  await typeOtp(page)
  await page.getByText('Successful', { exact: true }).waitFor()
  expect(paid()).toBe(1)
})

test("a payment can be made by keyboard, and a screen reader reads each page's title", async () => {
  const { page, paid } = await openInside()
  const region = () => page.evaluate(() => document.activeElement?.closest('[role=region]')?.getAttribute('aria-label'))
  const press = async (key: string, times = 1) => {
    for (let time = 0; time < times; time++) await page.keyboard.press(key)
  }
  await tile(page, 'Send money').focus()
  await press('Enter')
  await expect.poll(region).toBe('Send money')
  await page.getByLabel('Mobile number').focus()
  await page.keyboard.type('09250000002')
  await press('Enter')
  await page.keyboard.type('5000')
  await press('Enter', 2)
  await page.keyboard.type(pin['Transaction PIN'])
  await press('Enter')
  await page.getByText('Check before you confirm').waitFor()
  await expect.poll(region).toBe('Confirm, To 09250000002, Name Min Thu, Total (Ks) 5,020.00')
  await press('Tab')
  await press('Enter')
  await expect.poll(region).toBe('Verify Code')
  await page.keyboard.type('123456')
  await press('Enter')
  await expect.poll(region).toBe('Send money successful')
  expect(paid()).toBe(1)
})

test('the partner build pays, too', async () => {
  const { bank, page } = await openInside({ flavour: 'partner', phone: '09250000004' })
  const before = balanceOf(bank, '09250000004')
  await tile(page, 'Sell top-up').click()
  await fill(page, { 'Mobile number': '09250000001', 'Amount (Ks)': '1000', ...pin })
  await next(page)
  await confirm(page)
  await page.getByText('Successful', { exact: true }).waitFor()
  expect(balanceOf(bank, '09250000004')).toBe(before - 900)
})

test("an agent hands out cash, and the customer's wallet pays for it", async () => {
  const { bank, page } = await openInside({ flavour: 'partner', phone: '09250000004' })
  const before = balanceOf(bank, '09250000004')
  await tile(page, 'Cash out').click()
  await fill(page, { 'Number of the customer': '09250000001', 'Amount (Ks)': '1000', ...pin })
  await next(page)
  await confirm(page)
  await typeOtp(page)
  await page.getByText('Successful', { exact: true }).waitFor()
  expect([balanceOf(bank, '09250000004'), balanceOf(bank, '09250000001')]).toEqual([before + 1000, 248_980])
})
