import { expect, test } from 'vitest'
import { asked, openInside, openPage, startSandbox } from './client.ts'
import type { Bank } from './client.ts'
import { letPass, LOCK, settle } from './clock.ts'
import { choose, field, link, press, send, sendCode } from './pages.ts'
import { closeAlert } from './payments.ts'
import { passBanners, passwordField } from './steps.ts'

const NUMBER = '09250000114'
const secrets = { 'New password': '482913', 'Transaction PIN': '246801' }

async function openSignUp(signUp: string) {
  const bank = await startSandbox()
  bank.switches.signUp = signUp
  const opened = await openPage({ bank })
  await passBanners(opened.page)
  await link(opened.page, 'Create account').click()
  return opened
}

const opens = async ({ enter }: Bank) => (await enter(NUMBER, '482913')).transactionId !== undefined

test('three steps make a customer, who logs in at once', async () => {
  const { bank, page } = await openSignUp('SignUpScreen')
  await send(page, { 'Mobile number': '09250000001' })
  await closeAlert(page, 'This account already exists.')
  await send(page, { 'Mobile number': NUMBER })
  await sendCode(page, '000000')
  await closeAlert(page, 'OTP validation failed')
  await sendCode(page)
  await send(page, { Name: 'Thandar', ...secrets }, 'Confirm')
  await page.getByText('Registration process has been completed successfully').waitFor()
  expect(await opens(bank)).toBe(true)
  await press(page, 'Back to home')
  await passwordField(page).waitFor()
  expect(page.errors).toEqual([])
})

test('two steps do so, too: with a captcha that counts once, and the words of a choice', async () => {
  const { bank, page } = await openSignUp('SignUpScreenV3?page_id=SGNV3')
  // A screen reader spells it.
  const captcha = async () => (await page.getByLabel(/^\w \w \w \w$/).innerText()).trim()
  const first = await captcha()
  await send(page, { 'Mobile number': '09250000001', 'Type the letters below': first })
  await closeAlert(page, 'This account already exists.')
  expect(await captcha()).not.toBe(first)
  await send(page, { 'Mobile number': NUMBER, 'Type the letters below': await captcha() })
  await choose(page, 'Region', 'Yangon')
  for (const [name, value] of Object.entries({ Name: 'Thandar', ...secrets })) await field(page, name).fill(value)
  await sendCode(page, '123456', 'Confirm')
  await page.getByRole('alertdialog').getByText('Registration process has been completed successfully').waitFor()
  await press(page, 'OK')
  await passwordField(page).waitFor()
  expect(await opens(bank)).toBe(true)
})

test('only a temporary customer is completed, whoever serves them', async () => {
  const { bank, page } = await openInside({
    phone: '09250000004',
    flavour: 'partner',
    screen: { screenName: 'CustomerUpdateKYCScreen', params: { page_id: 'KYCUP' } },
  })
  await send(page, { 'Mobile number': '09250000001' })
  await closeAlert(page, 'Your details are up to date already')
  await send(page, { 'Mobile number': '09250000014' })
  await sendCode(page)
  await page.getByText('09250000014').waitFor()
  await page.getByText('Customer', { exact: true }).waitFor()
  await page.screenshot({ path: 'tmp/kyc.png' })
  await settle(page)
  await letPass(page, LOCK)
  expect(asked(bank, 'adapter/v1/findcustomer')).toBe(2)
})
