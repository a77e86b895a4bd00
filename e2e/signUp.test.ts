import { isDeepStrictEqual } from 'node:util'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { countRequests, openInside, openPage, startSandbox } from './client.ts'
import type { Bank } from './client.ts'
import { letPass, LOCK } from './clock.ts'
import { choose, field, link, photograph, press, send, sendCode, storedAndLogged } from './pages.ts'
import { closeAlert } from './payments.ts'
import { passBanners, passwordField, sendPassword } from './steps.ts'

const NUMBER = '09250000114'
const REGISTERED = 'The registration is complete'
const secrets = { 'New password': '482913', 'Transaction PIN': '246801' }

async function openSignUp(screen = 'SignUpScreenV2') {
  const bank = await startSandbox()
  bank.switches.loginLink = screen
  const { page } = await openPage({ bank })
  await passBanners(page)
  await field(page, 'Mobile number').fill(NUMBER)
  await link(page, 'More').click()
  return { bank, page }
}

const userOf = ({ users }: Pick<Bank, 'users'>, number = NUMBER) => users.find(({ phone }) => phone === number)
const canLogIn = async ({ enter }: Bank) => (await enter(NUMBER, '482913')).transactionId !== undefined

/** Fills the details that the bank needs of all users, up to the identity card. */
async function describe(page: Page, name: string) {
  await send(page, { 'Full name': name, 'Date of birth': '1995-05-07' })
  await choose(page, 'Region', 'Yangon')
  await choose(page, 'Township', 'Hlaing')
  await send(page, { Street: '12 Baho Road' })
  await page.getByRole('radio', { name: 'Identity card' }).click()
}

async function confirm(page: Page) {
  await page.getByRole('heading', { name: 'Confirm your details' }).waitFor()
  await letPass(page, LOCK)
  await press(page, 'Confirm')
}

test('users register by themselves, and can log in even if the last answer was lost', async () => {
  const { bank, page } = await openSignUp()
  await send(page, { 'Mobile number': NUMBER })
  await sendCode(page, '000000')
  await closeAlert(page, 'This code is not right. Please check it, or ask for a new one.')
  bank.faults.play({ path: 'adapter/v1/verifyregistrationotp', kind: 'lost' })
  await sendCode(page)
  await closeAlert(page, /^No answer came, and the code may be used up/)
  await send(page, { 'Mobile number': NUMBER })
  await sendCode(page)
  await send(page, secrets)
  expect(await field(page, 'Mobile number').isEditable()).toBe(false)
  await describe(page, 'Thandar')
  await send(page, { 'Card number': '၁၂/ကမရ(နိုင်)123456' }, 'Submit')
  await closeAlert(page, /^This identity card belongs to another account/)
  await send(page, { 'Card number': '12/KAMAYA(N)999999' }, 'Submit')
  await page.getByText('07.May.1995').waitFor()
  await page.getByText('Yangon').filter({ visible: true }).waitFor()

  expect(await storedAndLogged(bank, page)).not.toMatch(/482913|246801|otp\W+123456/)

  const path = 'adapter/v1/selfonboarding'
  bank.faults.play({ path, kind: 'lost' })
  await confirm(page)
  await closeAlert(page, 'Your change may have been made. Please check before you try again.')
  expect([countRequests(bank, path), userOf(bank)?.name]).toEqual([1, 'Thandar'])

  // The user finds out by a login whether the account exists.
  await passwordField(page).waitFor()
  expect(await field(page, 'Mobile number').inputValue()).toBe(NUMBER)
  const before = bank.requests.length
  await sendPassword(page, { phone: NUMBER, password: '482913' })
  await page.getByRole('heading', { name: 'Verify Code' }).waitFor()
  expect(bank.requests.slice(before).filter(({ headers }) => headers.authorization?.startsWith('Bearer'))).toEqual([])
})

test('a registration of three steps opens an account, which can log in at once', async () => {
  const { bank, page } = await openSignUp('SignUpScreen')
  await send(page, { 'Mobile number': '09250000001' })
  await closeAlert(page, 'This number has an account already.')
  bank.faults.play({ path: 'adapter/v1/openaccount', kind: 'pending' })
  await send(page, { 'Mobile number': NUMBER })
  await closeAlert(page, /^Your change may have been made/)
  await send(page, {})
  await page.getByRole('region', { name: 'Verify Code, Step 2 of 3' }).waitFor()
  await sendCode(page)
  await send(page, { Name: 'Thandar', ...secrets }, 'Confirm')
  await page.getByText(REGISTERED).waitFor()
  expect(await canLogIn(bank)).toBe(true)
  await press(page, 'Back to home')
  await passwordField(page).waitFor()
  expect(page.errors).toEqual([])
})

test('a registration of two steps sends the name of the chosen region, and uses each captcha once', async () => {
  const { bank, page } = await openSignUp('SignUpScreenV3?page_id=SGNV3')
  // The label spells the captcha for screen readers.
  const captcha = async () => (await page.getByRole('img', { name: /^((capital )?\w(, |$)){4}$/ }).innerText()).trim()
  const first = await captcha()
  await send(page, { 'Mobile number': '09250000001', 'Type the letters below': first })
  await closeAlert(page, 'This number has an account already.')
  expect(await captcha()).not.toBe(first)
  await send(page, { 'Mobile number': NUMBER, 'Type the letters below': await captcha() })
  await choose(page, 'Region', 'Yangon')
  for (const [name, value] of Object.entries({ Name: 'Thandar', ...secrets })) await field(page, name).fill(value)
  await sendCode(page, '123456', 'Confirm')
  await closeAlert(page, REGISTERED)
  await passwordField(page).waitFor()
  expect(await canLogIn(bank)).toBe(true)
})

test('an agent completes the account of a temporary customer, and changes no other', async () => {
  const { bank, page } = await openInside({ phone: '09250000004', flavour: 'partner', permissions: ['camera'] })
  const before = structuredClone(bank.users)
  await press(page, 'Menu')
  await letPass(page, LOCK)
  await link(page, 'Update KYC').click()
  await send(page, { 'Mobile number': '09250000001' })
  await closeAlert(page, 'These details are up to date already')
  await send(page, { 'Mobile number': '09250000002' })
  await sendCode(page)
  await closeAlert(page, 'This customer has no temporary account.')

  await link(page, 'Update KYC').click()
  await send(page, { 'Mobile number': '09250000014' })
  await sendCode(page)
  await page.getByText('09250000014').waitFor()
  await page.getByText('Customer', { exact: true }).waitFor()
  await letPass(page, LOCK)
  await press(page, 'Confirm')
  await send(page, { 'Date of birth': '1995-05-07' })
  await photograph(page, 'Document, front')
  await page.getByRole('radio', { name: 'Passport' }).click()
  await send(page, { 'Passport number': 'MB123456' })
  await page.getByRole('radio', { name: 'No' }).click()
  await send(page, {}, 'Submit')
  await closeAlert(page, /^We have received the details/)

  const changed = bank.users.filter((user, place) => !isDeepStrictEqual(user, before[place]))
  expect(changed.map(({ phone, kycLevel, details }) => [phone, kycLevel, details.ADDRESS])).toEqual([
    ['09250000014', 'HKYC', userOf({ users: before }, '09250000014')?.details.ADDRESS],
  ])
  expect(page.errors).toEqual([])
})
