import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { welcome } from '../sandbox/welcome.ts'
import { openKit, openPage } from './client.ts'
import { settle } from './clock.ts'
import { confirm, toConfirmation, typeCode } from './payments.ts'
import { button, passBanners, sendCode, sendPassword } from './steps.ts'

const LAPTOP = { width: 1366, height: 768 }
const COLUMN = { width: 390, height: 768 }

/** Where each picture, text and control stands, from the left edge of the app. */
const layoutOf = (page: Page) =>
  page.evaluate((appWidth) => {
    const margin = (innerWidth - appWidth) / 2
    return [...document.querySelectorAll('img, input, [dir=auto], [role]')]
      .filter((element) => element.checkVisibility())
      .map((element) => {
        const { x, y, width, height } = element.getBoundingClientRect()
        return [element.ariaLabel ?? element.tagName, ...[x - margin, y, width, height].map(Math.round)].join(' ')
      })
  }, COLUMN.width)

/** What shows is laid out in the wide window as in a phone's, and loses nothing when the window changes. */
async function expectAsOnPhone(page: Page) {
  await settle(page)
  const wide = await layoutOf(page)
  await page.setViewportSize(COLUMN)
  await settle(page)
  expect(await layoutOf(page)).toEqual(wide)
  await page.setViewportSize(LAPTOP)
}

test('a newcomer pays on a laptop, with nothing but what "npm start" has told', async () => {
  const told = (what: string) => new RegExp(`${what} +(\\d+)`).exec(welcome('consumer'))![1]!
  const { page } = await openPage({ window: LAPTOP })
  await button(page, 'Next').waitFor()
  await expectAsOnPhone(page)
  await passBanners(page)
  await sendPassword(page, { phone: told('Log in as'), password: told('Password') })
  await sendCode(page, told('OTP.'))
  await button(page, 'Send money Ks 1,500.00').waitFor()
  await expectAsOnPhone(page)

  const payment = { 'Mobile number': told('Send money to'), 'Amount (Ks)': '5000', 'Transaction PIN': told('PIN') }
  await toConfirmation(page, payment)
  await page.getByText('Min Thu').waitFor()
  await confirm(page)
  await typeCode(page, told('OTP.'))
  await page.getByText('Successful', { exact: true }).waitFor()
  await button(page, 'Download').click()
  await expectAsOnPhone(page)
  await page.keyboard.press('Escape')

  await button(page, 'Back to home').click()
  await button(page, 'Menu').click()
  await button(page, 'Logout').click()
  await page.getByRole('alertdialog').waitFor()
  await expectAsOnPhone(page)
  expect(page.errors).toEqual([])
})

test('a list opens at its field, wherever the app stands in the window', async () => {
  const { page } = await openKit('FLD02', { window: LAPTOP })
  const field = page.getByRole('combobox', { name: 'Region' })
  const { x } = (await field.boundingBox())!
  await field.click()
  const choice = (await page.getByRole('radio', { name: 'Yangon' }).boundingBox())!
  expect(Math.abs(choice.x - x)).toBeLessThan(10) // the list's own edge
})
