import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openInside } from './client.ts'
import { letPass, LOCK, pause, settle } from './clock.ts'
import { closeAlert, next, tile } from './payments.ts'
import { button } from './steps.ts'

const MA_SANDAR = { phone: '09250000004', flavour: 'partner' }

async function openEntry(page: Page, name: string) {
  await pause(page)
  await button(page, 'Menu').click()
  await tile(page, name).click()
}

/** Back to the menu, and from there home. */
async function leave(page: Page) {
  await tile(page, 'back').last().click()
  await pause(page)
  await tile(page, 'back').last().click()
}

test('a bill is looked up before it is paid, and a wrong number can be corrected', async () => {
  const { page, paid } = await openInside()
  await openEntry(page, 'Pay a bill')
  const number = page.getByLabel('Bill number', { exact: true })
  await number.fill('5555')
  await next(page)
  await closeAlert(page, 'Nothing was found. Please check what you have entered.')
  expect(await number.inputValue()).toBe('5555')

  await number.fill('12345678')
  await letPass(page, LOCK)
  await next(page)
  await page.getByLabel('Amount (Ks)', { exact: true }).waitFor()
  expect(await page.getByLabel('Amount (Ks)', { exact: true }).inputValue()).toBe('12000')
  expect(await number.last().inputValue()).toBe('12345678')
  // Another number would be paid with the amount of this bill.
  expect(await number.last().isEditable()).toBe(false)
  expect(paid()).toBe(0)
  expect(page.errors).toEqual([])
})

test('an agent filters customers by their KYC level, and a refused list shows an error instead of an empty list', async () => {
  const { bank, page } = await openInside(MA_SANDAR)
  bank.faults.play({ path: 'adapter/v1/managedusers', kind: 'refuse', code: '-120012' })
  await openEntry(page, 'My customers')
  await button(page, 'Try Again').click()
  await button(page, /Aye Chan.*Verified/).waitFor()

  await button(page, 'Filter').click()
  await page.getByRole('combobox').click()
  await page.getByRole('radio', { name: 'Basic' }).click()
  await button(page, 'Submit').click()
  await button(page, /Aye Chan/).waitFor({ state: 'detached' })
  await button(page, /Min Thu.*Basic/).waitFor()
  for (const name of ['Filter', 'Clear']) {
    await pause(page)
    await button(page, name).click()
  }
  await button(page, /Aye Chan.*Verified/).waitFor()
  await leave(page)

  // The filter of another page opens the same list.
  await openEntry(page, "Pay a customer's bill")
  await button(page, 'Filter').click()
  await page.getByRole('combobox').click()
  await page.getByRole('radio', { name: 'Basic' }).click()
  await button(page, 'Submit').click()
  await button(page, /Min Thu.*Basic/).waitFor()
  await settle(page)
  expect(await button(page, /Aye Chan/).count()).toBe(0)
  expect(page.errors).toEqual([])
})

test('agents nearby are listed with their distance and open the map, once the phone knows its location', async () => {
  const { page } = await openInside(MA_SANDAR)
  await openEntry(page, 'Agents near by')
  await page.getByText("Please turn on your phone's location.").waitFor()

  await page.context().grantPermissions(['geolocation'])
  await page.context().setGeolocation({ latitude: 16.8, longitude: 96.15 })
  await page.evaluate(() => {
    window.open = (address) => {
      document.title = String(address)
      return null
    }
  })
  await button(page, 'Try Again').click()
  await button(page, /U Hla.*1\.50 km/).waitFor()
  await button(page, /Daw Hla.*850 m/).click()
  await expect.poll(() => page.title()).toMatch(/daddr=16\.80764\d*%2C96\.15$/)
  expect(page.errors).toEqual([])
})
