import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { countRequests, openInside, openPage, startSandbox } from './client.ts'
import { letPass, LOCK, settle } from './clock.ts'
import { choose, field, link, photograph, press, send, sendCode } from './pages.ts'
import { closeAlert, pressResendOtp } from './payments.ts'
import { button, passBanners, sendPassword } from './steps.ts'

const NUMBER = '09250000114'
const reviewed = (page: Page) => page.getByText('Confirm your details').waitFor()
const pick = (page: Page, name: string) => page.getByRole('radio', { name }).click()

/** Fills the form up to the section about documents. */
async function describe(page: Page, name = 'Thandar') {
  await field(page, 'Date of birth').first().fill('1995-05-07')
  await send(page, { 'Full name': name })
  await choose(page, 'Region', 'Yangon')
  await choose(page, 'Township', 'Bahan')
  await send(page, { Street: '3 Pyay Road' })
}

test('a new user registers alone, with an identity card that no other user has', async () => {
  const bank = await startSandbox()
  bank.switches.loginLink = 'SignUpScreenV2'
  const { page } = await openPage({ bank })
  await passBanners(page)
  await link(page, 'More').click()
  await send(page, { 'Mobile number': NUMBER })
  await sendCode(page)
  await send(page, { 'New password': '482913', 'Transaction PIN': '246801' })
  const number = field(page, 'Mobile number')
  expect([await number.inputValue(), await number.isEditable()]).toEqual([NUMBER, false])
  await describe(page)
  await pick(page, 'Identity card')
  await send(page, { 'Card number': '၁၂/ကမရ(နိုင်)123456' }, 'Submit')
  await closeAlert(page, /^This identity card belongs to another account/)
  await send(page, { 'Card number': '12/BHN(N)654321' }, 'Submit')
  await reviewed(page)
  for (const value of ['07.May.1995', 'Yangon', '12/BHN(N)654321']) await page.getByText(value).last().waitFor()

  await letPass(page, LOCK)
  await button(page, 'Confirm').dblclick()
  await page.getByText('The registration is complete').waitFor()
  await settle(page)
  expect(countRequests(bank, 'adapter/v1/selfonboarding')).toBe(1)
  await press(page, 'Back to home')
  await sendPassword(page, { phone: NUMBER, password: '482913' })
  await page.getByRole('heading', { name: 'Verify Code' }).waitFor()
  expect(page.errors).toEqual([])
})

test('an agent registers one customer after the other, each with their own data', async () => {
  const bank = await startSandbox()
  bank.switches.onboardingOtp = true
  const { page } = await openInside({ bank, phone: '09250000004', flavour: 'partner', permissions: ['camera'] })
  await press(page, 'Register customer')
  for (const [phone, name] of [
    [NUMBER, 'Thandar'],
    ['09250000115', 'Zaw Zaw'],
  ] as const) {
    expect(await field(page, 'Mobile number').inputValue()).toBe('')
    await send(page, { 'Mobile number': phone })
    await pick(page, 'Basic')
    await send(page, {})
    await describe(page, name)
    await photograph(page, 'Document, front')
    await pick(page, 'Passport')
    await send(page, { 'Passport number': `P${phone}` }, 'Submit')
    await reviewed(page)
    await page.getByRole('img', { name: 'Document, front' }).waitFor()
    await letPass(page, LOCK)
    await press(page, 'Confirm')
    await pressResendOtp(page)
    await sendCode(page, '123456', 'Confirm')
    await letPass(page, LOCK)
    await press(page, 'On Board New Customer')
    await field(page, 'Mobile number').waitFor()
  }
  const opened = bank.users.slice(-2).map(({ phone, name, details }) => [phone, name, details.IDENTITY_VERIFY])
  const document = (number: string) => ({
    NATIONALITY: 'PASSPORT',
    PASSPORT: { PASSPORT_ID: `P${number}` },
    ID_FRONT: expect.stringMatching(/\.jpg$/) as string,
    SELFIE: '',
  })
  expect(opened).toEqual([
    [NUMBER, 'Thandar', document(NUMBER)],
    ['09250000115', 'Zaw Zaw', document('09250000115')],
  ])
  expect(page.errors).toEqual([])
})

test("if answers are lost, a registration keeps its data and isn't called a failure", async () => {
  const { bank, page } = await openInside({ phone: '09250000006', flavour: 'csr', permissions: ['camera'] })
  const lose = (path: string) => bank.faults.play({ path: `adapter/v1/${path}`, kind: 'lost' })
  await press(page, 'Register')
  lose('getUserAccount')
  await send(page, { 'Mobile number': NUMBER })
  await press(page, 'OK')
  bank.faults.play({ path: 'cms/v1/default_onBoardingFieldDetails', kind: 'refuse' })
  await send(page, {})
  await press(page, 'Try Again')
  await describe(page)
  await photograph(page, 'Document, front')
  await pick(page, 'Identity card')
  lose('checkIdentity')
  await send(page, { 'Card number': '12/BHN(N)654321' }, 'Submit')
  await press(page, 'OK')
  await send(page, {}, 'Submit')
  await reviewed(page)
  lose('userOnboarding')
  await letPass(page, LOCK)
  await press(page, 'Confirm')
  await closeAlert(page, /^Your change may have been made/)
  expect(bank.users.at(-1)).toMatchObject({ phone: NUMBER, name: 'Thandar' })
  await page.getByRole('heading', { name: 'My customers' }).waitFor()
  await page.getByText('Thandar').filter({ visible: true }).waitFor()

  await press(page, 'back')
  await page.getByText('3 Pyay Road').last().waitFor()
  await letPass(page, LOCK)
  await press(page, 'Confirm')
  await closeAlert(page, /Your first try got no answer, and has probably worked/)
})
