import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { welcome } from '../sandbox/welcome.ts'
import { openKit, openPage } from './client.ts'
import { resizeWindow, settle } from './clock.ts'
import { confirm, toConfirmation, typeOtp } from './payments.ts'
import { button, passBanners, sendCode, sendPassword } from './steps.ts'

const LAPTOP = { width: 1366, height: 768 }
const COLUMN = { width: 390, height: 768 }

/** The positions of all pictures, texts and controls, from the left edge of the app. */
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

/** Expects the same layout in a wide window and in a phone's, also after the window has changed. */
async function expectAsOnPhone(page: Page) {
  // The mark at the end of home appears four seconds after the rest.
  await settle(page, 4000)
  const wide = await layoutOf(page)
  await resizeWindow(page, COLUMN)
  expect(await layoutOf(page)).toEqual(wide)
  await resizeWindow(page, LAPTOP)
}

test('a new tester pays on a laptop with the values that "npm start" prints', async () => {
  const printed = (what: string) => new RegExp(`${what} +(\\d+)`).exec(welcome('consumer'))![1]!
  const { page } = await openPage({ window: LAPTOP })
  await button(page, 'Next').waitFor()
  await expectAsOnPhone(page)
  await passBanners(page)
  await sendPassword(page, { phone: printed('Log in as'), password: printed('Password') })
  await sendCode(page, printed('OTP.'))
  await button(page, 'Hla Hla Ks 1,500.00').waitFor()
  await expectAsOnPhone(page)

  const payment = {
    'Mobile number': printed('Send money to'),
    'Amount (Ks)': '5000',
    'Transaction PIN': printed('PIN'),
  }
  await toConfirmation(page, payment)
  await page.getByText('Min Thu').last().waitFor()
  await confirm(page)
  await typeOtp(page, printed('OTP.'))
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

test('a list opens at its field, also in a wide window', async () => {
  const { page } = await openKit('FLD02', { window: LAPTOP })
  const field = page.getByRole('combobox', { name: 'Region' })
  const { x } = (await field.boundingBox())!
  await field.click()
  const choice = (await page.getByRole('radio', { name: 'Yangon' }).boundingBox())!
  expect(Math.abs(choice.x - x)).toBeLessThan(10) // the list's own edge
})
