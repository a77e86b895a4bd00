import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openPage } from './client.ts'
import { letPass, LOCK, settle } from './clock.ts'
import { closeAlert } from './payments.ts'
import { button, passBanners, passwordField, sendPassword } from './steps.ts'

const inSight = { visible: true }
const link = (page: Page, name: string) => page.getByText(name, { exact: true }).filter(inSight)
const press = (page: Page, name: string) => button(page, name).filter(inSight).click()

/** The step itself may have the same name. */
const field = (page: Page, name: string) => page.getByLabel(name, { exact: true }).filter(inSight).last()

async function send(page: Page, fields: Readonly<Record<string, string>>, by = 'Next') {
  for (const [name, value] of Object.entries(fields)) await field(page, name).fill(value)
  await letPass(page, LOCK)
  await press(page, by)
}

async function typeCode(page: Page, code = '123456', by = 'Next') {
  await page.getByLabel('OTP').first().click()
  await page.keyboard.type(code)
  await letPass(page, LOCK)
  await press(page, by)
}

const twice = (name: string, secret = '482913') => ({ [name]: secret, 'Once more': secret })

async function openLogin(flavour?: string) {
  const opened = await openPage({ flavour })
  await passBanners(opened.page)
  return opened
}

test('whoever has forgotten the password proves who they are, and is back in with a new one', async () => {
  const { bank, page } = await openLogin()
  const before = bank.requests.length
  const answers = ['cms/v1/default_layout_UTVPR', 'adapter/v1/login'].map((path) => bank.faults.hold(path))
  await link(page, 'Forgot password?').click()
  await expect.poll(() => bank.requests.length - before).toBe(2)
  answers.forEach((answer) => answer())

  await send(page, { 'Mobile number': '09250000001' })
  await typeCode(page)
  await send(page, twice('New password'), 'Save')
  await page.getByText('Password has been changed successfully').waitFor()
  expect(bank.requests.length - before).toBe(5)

  await button(page, 'Back to home').click()
  await passwordField(page).waitFor()
  await settle(page, LOCK)
  await sendPassword(page)
  await closeAlert(page, 'Wrong Credentials. Please try again')
  await letPass(page, LOCK)
  await sendPassword(page, { password: '482913' })
  await page.getByRole('heading', { name: 'Verify Code' }).waitFor()
  expect(page.errors).toEqual([])
})
