import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { countRequests, openPage } from './client.ts'
import { letPass, LOCK, MINUTE, pause, settle } from './clock.ts'
import { tile } from './payments.ts'
import {
  button,
  kitPage,
  logIn,
  loginButton,
  passBanners,
  passwordField,
  push,
  reopen,
  sendCode,
  sendPassword,
} from './steps.ts'

const HOME_LAYOUT = 'cms/v1/default_layout_ZDKWE'

const home = (page: Page) => button(page, 'Menu')
const codePage = (page: Page) => page.getByRole('heading', { name: 'Verify Code' })

/** Waits for an alert with this text, and closes it. */
async function confirmAlert(page: Page, words: string) {
  await page.getByRole('alertdialog').getByText(words).waitFor()
  await button(page, 'OK').click()
  await page.getByRole('alertdialog').waitFor({ state: 'detached' })
}

type Watched = Window & { seen: string[] }

/** Collects the matching texts that are drawn from now on, even if only for a moment. */
const watchFor = (page: Page, { source }: RegExp) =>
  page.evaluate((pattern) => {
    const words = new RegExp(pattern, 'g')
    const found: string[] = ((window as unknown as Watched).seen = [])
    const look = () => found.push(...(document.body.innerHTML.match(words) ?? []))
    new MutationObserver(look).observe(document.body, {
      subtree: true,
      childList: true,
      attributes: true,
      characterData: true,
    })
  }, source)
const seen = (page: Page) => page.evaluate(() => (window as unknown as Watched).seen)

async function openLogin(flavour?: string) {
  const opened = await openPage({ flavour })
  await passBanners(opened.page)
  return opened
}

test('a wrong password and a wrong OTP can be corrected, also by keyboard', async () => {
  const { bank, page } = await openLogin()
  await page.getByLabel('Mobile number').focus()
  await page.keyboard.type('09250000001')
  await page.keyboard.press('Enter')
  await page.keyboard.type('111111')
  await page.keyboard.press('Enter')
  await page.getByText('The number or the password is not right. Please try again.').waitFor()
  await page.keyboard.press('Enter')
  await page.getByRole('alertdialog').waitFor({ state: 'detached' })
  expect(await page.getByLabel('Mobile number').inputValue()).toBe('09250000001')

  // The refused password is gone, and the cursor is in its field.
  await page.locator('input[type=password]:focus').waitFor()
  await page.keyboard.type('258025')
  await letPass(page, LOCK)
  await page.keyboard.press('Enter')
  await codePage(page).waitFor()
  // The app loads home's layout before the user enters the OTP, so that they don't wait for it afterwards.
  await expect.poll(() => countRequests(bank, HOME_LAYOUT)).toBe(1)
  await page.keyboard.type('000000')
  await page.keyboard.press('Enter')
  await confirmAlert(page, 'This code is not right. Please check it, or ask for a new one.')
  await letPass(page, LOCK)
  await page.keyboard.type('123456')
  await page.keyboard.press('Enter')
  await button(page, 'Send money').waitFor()
  expect(countRequests(bank, HOME_LAYOUT)).toBe(1)
})

test('"Login" is visible on the smallest phones', async () => {
  const { page } = await openPage({ window: { width: 320, height: 568 } })
  await passBanners(page)
  const { y, height } = (await loginButton(page).boundingBox())!
  expect(y + height).toBeLessThan(568)
})

test('the language of the login page becomes the language of the account', async () => {
  const { page } = await openLogin()
  await page.getByLabel('Mobile number').fill('09250000001')
  await button(page, 'Change Language').click()
  await Promise.all([page.waitForEvent('load'), page.getByRole('radio', { name: 'မြန်မာ' }).click()])
  expect(await page.getByLabel('ဖုန်းနံပါတ်').inputValue()).toBe('09250000001')

  await reopen(page)
  await page.getByLabel('ဖုန်းနံပါတ်').fill('09250000001')
  await page.getByLabel('စကားဝှက်', { exact: true }).fill('258025')
  await button(page, 'ဝင်ရောက်မည်').click()
  await page.getByLabel('OTP').first().click()
  await page.keyboard.type('123456')
  await button(page, 'တင်သွင်းမည်').click()
  await page.getByText(/Aye Chan/).waitFor()
  // The account's own language was English.
  expect(await page.evaluate(() => document.documentElement.lang)).toBe('my')
})

test("a user who doesn't enter the OTP isn't logged in, and no token is stored", async () => {
  const { bank, page } = await openLogin()
  await sendPassword(page)
  await codePage(page).waitFor()
  const stored = () => page.evaluate(() => JSON.stringify(localStorage))
  expect(await stored()).not.toMatch(/Bearer|258025/)

  await reopen(page)
  const before = bank.requests.length
  await page.getByLabel('Mobile number').waitFor()
  await logIn(page)
  await home(page).waitFor()
  const tokens = bank.requests.slice(0, before).map(({ headers }) => headers.authorization)
  expect(tokens.filter((token) => token?.startsWith('Bearer'))).toEqual([])
})

test('the next user sees nothing of the last one', async () => {
  const { page } = await openLogin()
  await logIn(page)
  await home(page).waitFor()
  await reopen(page)
  await page.getByText('Welcome Back Aye Chan').waitFor()
  expect(await page.getByLabel('Mobile number').count()).toBe(0)

  await button(page, 'Not you?').focus()
  await page.keyboard.press('Enter')
  await page.getByLabel('Mobile number').waitFor()
  expect(await page.getByText('Aye Chan').count()).toBe(0)
  // Aye Chan greeted by name, and somebody who gets money from her. She has also paid the next user.
  await watchFor(page, /\S Aye Chan|Hla Hla|250,000|data:image\/jpeg|Min Thu/)
  await logIn(page, '09250000002')
  await page.getByText(/Min Thu/).waitFor()
  expect(await page.evaluate(() => document.documentElement.lang)).toBe('my')
  await settle(page, 1500)
  expect(new Set(await seen(page))).toEqual(new Set(['Min Thu']))
})

test.each([
  ['a refused device', { path: 'adapter/v1/adddevicedetails', kind: 'refuse' }],
  // The bank accepts an OTP only once.
  ['an OTP whose answer is lost', { path: 'adapter/v1/verifyotp', kind: 'lost' }],
] as const)('%s leads back to the password, and the next try succeeds', async (_, fault) => {
  const { bank, page } = await openLogin()
  bank.faults.play(fault)
  await logIn(page)
  await confirmAlert(page, 'Sorry, something went wrong. Please try again')
  expect(await page.getByLabel('Mobile number').inputValue()).toBe('09250000001')
  await letPass(page, LOCK)
  await logIn(page)
  await home(page).waitFor()
})

test('a device that has to be confirmed gets another OTP', async () => {
  const { bank, page } = await openLogin()
  bank.switches.deviceOtp = true
  await logIn(page)
  await expect.poll(() => countRequests(bank, 'adapter/v1/adddevicedetails')).toBe(1)
  await sendCode(page)
  await home(page).waitFor()
  expect([countRequests(bank, 'adapter/v1/verifyotp'), countRequests(bank, 'adapter/v1/adddevicedetails')]).toEqual([
    2, 2,
  ])
})

/** Asks for the phone number on a separate page, before the password. */
const askNumberFirst = (page: Page) =>
  page.route('**/default_layout_9CPSS', async (route) => {
    const response = await route.fetch()
    const body = await response.json()
    const [{ step_data: first }, code] = body.data.layout_data.stepData
    const [number, password, ...others] = first.page_field_configuration
    const button = others.at(-1)
    body.data.layout_data.stepData = [
      { step_data: { ...first, page_field_configuration: [number, button], page_submit_configuration: {} } },
      { step_data: { ...first, page_title: 'Welcome', page_field_configuration: [password, button] } },
      code,
    ]
    await route.fulfill({ response, json: body })
  })

test('a login page of three steps asks for both OTPs on the last one, and Back keeps the password', async () => {
  const { bank, page } = await openPage()
  bank.switches.deviceOtp = true
  await askNumberFirst(page)
  await passBanners(page)
  await page.getByLabel('Mobile number').fill('09250000001')
  await loginButton(page).click()
  await passwordField(page).fill('258025')
  await loginButton(page).click()

  await codePage(page).waitFor()
  await button(page, 'back').click()
  expect(await passwordField(page).inputValue()).toBe('258025')
  await letPass(page, LOCK)
  await loginButton(page).click()
  await sendCode(page)
  await expect.poll(() => countRequests(bank, 'adapter/v1/adddevicedetails')).toBe(1)
  await sendCode(page)
  await home(page).waitFor()
})

test('the user can request another OTP after a minute', async () => {
  const { bank, page } = await openLogin()
  await sendPassword(page)
  const resend = button(page, 'Resend OTP')
  await resend.waitFor()
  expect(await resend.isDisabled()).toBe(true)
  await letPass(page, MINUTE)
  await resend.click()
  await confirmAlert(page, 'We have sent a new code')
  expect(countRequests(bank, 'adapter/v1/resendotp')).toBe(1)
  await sendCode(page)
  await home(page).waitFor()
})

test('two quick taps log in once', async () => {
  const { bank, page } = await openLogin()
  const answer = bank.faults.hold('adapter/v1/login')
  await page.getByLabel('Mobile number').fill('09250000001')
  await passwordField(page).fill('258025')
  await loginButton(page).dblclick({ delay: 20 })
  answer()
  await codePage(page).waitFor()
  expect(countRequests(bank, 'adapter/v1/login')).toBe(1)
})

test('a login page that was opened offline can be loaded again', async () => {
  const { page } = await openPage()
  for (const name of ['Next', 'Next']) {
    await button(page, name).click()
    await pause(page)
  }
  await settle(page) // the bank's texts come last
  await page.context().setOffline(true)
  await button(page, 'Get Started').click()
  await page.getByText('You are offline.').waitFor()
  await page.context().setOffline(false)
  await button(page, 'Try Again').click()
  await page.getByLabel('Mobile number').waitFor()

  await page.context().setOffline(true)
  await sendPassword(page)
  await confirmAlert(page, 'You are offline. Please check your connection, and try again.')
  expect(await page.getByLabel('Mobile number').inputValue()).toBe('09250000001')
})

test('a link to the login page ends the login', async () => {
  const { page } = await openLogin()
  // A tile of the bank opens the login page.
  await page.route('**/cms/**', async (route) => {
    const response = await route.fetch()
    await route.fulfill({ response, body: (await response.text()).replaceAll('"SendMoney"', '"LoginScreen"') })
  })
  await logIn(page)
  await tile(page, 'Send').click()
  await page.getByText('Welcome Back Aye Chan').waitFor()
  await push(page, 'P1')
  await loginButton(page).waitFor()
  expect(await kitPage(page, 'P1').count()).toBe(0)
  await logIn(page)
  await kitPage(page, 'P1').waitFor()
})

test.each([
  ['partner', '09250000004'],
  ['csr', '09250000006'],
])('the %s build logs its own users in', async (flavour, phone) => {
  const { page } = await openLogin(flavour)
  await sendPassword(page, { phone })
  if (flavour === 'csr') await button(page, 'OK').click()
  await sendCode(page)
  await home(page).waitFor()
})
