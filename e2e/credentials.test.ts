import { expect, test } from 'vitest'
import { countRequests, openInside, openPage, startSandbox } from './client.ts'
import type { Bank } from './client.ts'
import { creepTo, letPass, LOCK, settle, withClockStopped } from './clock.ts'
import { closeAlert, confirm, pressResendOtp, tile, toMinThu } from './payments.ts'
import { choose, field, link, press, send, sendCode, storedAndLogged } from './pages.ts'
import { button, passBanners, passwordField, pushTo, sendPassword } from './steps.ts'

const twice = (name: string, secret = '482913') => ({ [name]: secret, 'Once more': secret })
const at = (screenName: string) => ({ screen: { screenName, params: {} } })

/** Whether the user can log in with this password. */
const canLogIn = async ({ enter }: Bank, password: string, phone = '09250000001') =>
  (await enter(phone, password)).transactionId !== undefined

async function openLogin(flavour?: string, lead = '') {
  const bank = await startSandbox()
  bank.switches.loginLink = lead
  const opened = await openPage({ bank, flavour })
  await passBanners(opened.page)
  return opened
}

test('a user who has forgotten the password sets a new one after an OTP, and logs in with it', async () => {
  const { bank, page } = await openLogin()
  const before = bank.requests.length
  const answers = ['cms/v1/default_layout_UTVPR', 'adapter/v1/login'].map((path) => bank.faults.hold(path))
  await link(page, 'Forgot password?').click()
  await expect.poll(() => bank.requests.length - before).toBe(2)
  answers.forEach((answer) => answer())

  await send(page, { 'Mobile number': '09250000001' })
  await sendCode(page)
  await send(page, twice('New password'), 'Save')
  await page.getByText('Your password has been changed').waitFor()
  expect(bank.requests.length - before).toBe(5)
  expect(await storedAndLogged(bank, page)).not.toMatch(/482913|123456/)

  await press(page, 'Back to home')
  await passwordField(page).waitFor()
  await settle(page, LOCK)
  await sendPassword(page)
  await closeAlert(page, 'The number or the password is not right. Please try again.')
  await letPass(page, LOCK)
  await sendPassword(page, { password: '482913' })
  await page.getByRole('heading', { name: 'Verify Code' }).waitFor()
  expect(page.errors).toEqual([])
})

test('each step of a recovery can be corrected, and going back sends no request', async () => {
  const { bank, page } = await openLogin('consumer', 'ForgotPINScreen')
  await link(page, 'More').click()
  await send(page, { 'Mobile number': '09259999999' })
  await closeAlert(page, 'This number was not found. Please check it.')
  await send(page, { 'Mobile number': '09250000001' })
  await sendCode(page, '000000')
  await closeAlert(page, 'This code is not right. Please check it, or ask for a new one.')
  await pressResendOtp(page)

  const before = bank.requests.length
  await press(page, 'back')
  expect(await field(page, 'Mobile number').inputValue()).toBe('09250000001')
  await settle(page)
  expect(bank.requests.length).toBe(before)

  await letPass(page, LOCK)
  await press(page, 'Next')
  await sendCode(page)
  await send(page, { 'New PIN': '482913', 'Once more': '482914' }, 'Save')
  await page.getByText('This is not the same as above').waitFor()
  await send(page, twice('New PIN'), 'Save')
  await page.getByText('Your PIN has been changed').waitFor()
  expect(await canLogIn(bank, '482913')).toBe(true)
})

test('a request for money waits until the recovery of a PIN is closed, and then goes to the logged-in user', async () => {
  const { bank, page } = await openInside(at('ForgotPINScreen'))
  await send(page, { 'Mobile number': '09250000002' })
  await page.getByLabel('OTP').first().waitFor()
  await pushTo(page, 'PushPaymentScreen', { page_id: 'FLW03', requestId: 'TEA45' })
  await settle(page)
  expect(await page.getByText('Golden Tea Shop').count()).toBe(0)

  await press(page, 'back')
  await press(page, 'back')
  await page.getByText('Golden Tea Shop').waitFor()
  const { body } = bank.requests.findLast(({ path }) => path.endsWith('paymentrequest'))!
  expect(JSON.parse(body).data.userIdentifier).toBe('09250000001')
})

test('a new PIN is valid after the last step, and ends the login', async () => {
  const { bank, page } = await openInside(at('ChangePINScreen'))
  const secret = () => page.evaluate(() => localStorage.getItem('PASSWORD'))
  await send(page, { 'Old PIN': '258025', ...twice('New PIN') })
  await page.getByLabel('OTP').first().waitFor()
  expect([await secret(), await canLogIn(bank, '258025')]).toEqual(['258025', true])

  await sendCode(page, '123456', 'Confirm')
  await page.getByText('Your PIN has been changed').waitFor()
  expect([await secret(), await canLogIn(bank, '482913')]).toEqual(['482913', true])
  const before = bank.requests.length
  await press(page, 'Back to home')
  await passwordField(page).waitFor()
  await settle(page, LOCK)
  expect(bank.requests.slice(before).filter(({ headers }) => headers.authorization?.startsWith('Bearer'))).toEqual([])
})

test('if the answer to a new password is lost, the app deletes the old one and opens the login page', async () => {
  const { bank, page } = await openInside(at('ChangeLoginPasswordScreen'))
  const path = 'adapter/v1/changepassword'
  bank.faults.play({ path, kind: 'lost' })
  for (const [name, value] of Object.entries({ 'Old password': '258025', ...twice('New password') })) {
    await field(page, name).fill(value)
  }
  // The user taps twice.
  await button(page, 'Save').dblclick()
  await closeAlert(page, 'Your change may have been made. Please check before you try again.')
  await passwordField(page).waitFor()
  expect([countRequests(bank, path), await canLogIn(bank, '482913')]).toEqual([1, true])
  expect(await page.evaluate(() => localStorage.getItem('PASSWORD'))).toBeFalsy()
})

test('after a change, payments need the new transaction PIN', async () => {
  const { page, paid } = await openInside(at('ChangeTransactionPINScreen'))
  await send(page, { 'Old transaction PIN': '135790', ...twice('New transaction PIN', '246801') }, 'Save')
  await page.getByText('Your PIN has been changed').waitFor()
  await press(page, 'Back to home')

  await tile(page, 'Send money').click()
  await send(page, toMinThu)
  await closeAlert(page, /^This PIN is not right/)
  await send(page, { 'Transaction PIN': '246801' })
  await confirm(page)
  await sendCode(page, '123456', 'Submit')
  await page.getByText('Successful', { exact: true }).waitFor()
  expect(paid()).toBe(1)
})

test('the reset of the transaction PIN asks the new security questions', async () => {
  const { bank, page } = await openInside(at('ResetSecurityQuestionScreen'))
  await choose(page, 'First question', 'Your favourite teacher?')
  await field(page, 'First answer').fill('Daw Mya')
  // The second of two quick taps must not submit the next step.
  await button(page, 'Next').dblclick()
  await choose(page, 'Second question', 'Your first pet?')
  expect(await page.getByText('This field is required').count()).toBe(0)
  await send(page, { 'Second answer': 'Shwe Wa' }, 'Save')
  await page.getByText('Your security questions have been changed').waitFor()
  await press(page, 'Back to home')

  await press(page, 'Menu')
  await page.getByRole('tab', { name: 'Settings' }).click()
  await link(page, 'Reset transaction PIN').click()
  await page.getByText('Your favourite teacher?').waitFor()
  await send(page, { 'First answer': 'Daw Mya', 'Second answer': 'Aung' })
  await closeAlert(page, 'This is not right. Please check what you have entered.')
  await send(page, { 'Second answer': 'Shwe Wa' })
  await withClockStopped(page, async () => {
    await send(page, twice('New transaction PIN', '246801'), 'Save')
    await creepTo(page, page.getByText('Your PIN has been reset'))
    await page.clock.runFor(1000)
    expect(await page.getByText('Your PIN has been reset').isVisible()).toBe(true)
    await page.clock.runFor(1500)
  })
  await button(page, 'Logout').waitFor()
  expect(await storedAndLogged(bank, page)).not.toMatch(/Daw Mya|Shwe Wa|246801/)
})

test.each([
  ['consumer', '09250000003'],
  ['partner', '09250000023'],
])('in the %s build, an account is active after the last step of its activation', async (flavour, phone) => {
  const { bank, page } = await openLogin(flavour)
  await link(page, 'Activate account').click()
  await send(page, { 'Mobile number': phone })
  await send(page, { Birthday: '1990-03-05' })

  const lastStep = 'adapter/v1/activate'
  await field(page, 'New password').waitFor()
  bank.faults.play({ path: lastStep, kind: 'refuse' })
  for (const [name, value] of Object.entries(twice('New password'))) await field(page, name).fill(value)
  await sendCode(page, '123456', 'Activate')
  await closeAlert(page, 'Sorry, something went wrong. Please try again')
  await link(page, 'Send another code').click()
  await expect.poll(() => countRequests(bank, 'adapter/v1/resendactivationotp')).toBe(1)
  await sendCode(page, '123456', 'Activate')
  await page.getByText('Your account is active now').waitFor()
  await press(page, 'Back to home')
  await passwordField(page).waitFor()
  expect(await canLogIn(bank, '482913', phone)).toBe(true)
})
