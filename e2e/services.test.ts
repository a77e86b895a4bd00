import { expect, test } from 'vitest'
import { openInside } from './client.ts'
import { pause, settle } from './clock.ts'
import { balanceOf, confirm, fill, pin, tile } from './payments.ts'
import { button, push, untilToast } from './steps.ts'

const CATEGORIES = 'cms/v1/default_evouchercategorymasters_getCategory'

test('a search finds any service, without a request to the bank', async () => {
  const { page, paths } = await openInside()
  await button(page, 'Search').first().click()
  const search = page.getByRole('textbox', { name: 'Search Here' })
  await button(page, 'Bus tickets').last().waitFor()
  const before = paths().length
  await search.fill('top')
  await button(page, 'Bus tickets').last().waitFor({ state: 'detached' })

  await search.fill('xyz')
  await page.getByText('Nothing to show').waitFor()
  await search.fill('')
  await pause(page)
  await button(page, 'Bus tickets').last().click()
  await page.getByRole('heading', { name: 'Choose a trip' }).waitFor()
  await settle(page)
  expect(
    paths()
      .slice(before)
      .filter((path) => path.includes('sitesetting')),
  ).toEqual([])
  expect(page.errors).toEqual([])
})

test('the buttons beside the balance offer the ways to send and to load money', async () => {
  const { page, paid } = await openInside()
  await push(page, '', 'LoadMoney')
  await untilToast(page, 'Not available at the moment', () => button(page, 'Linked Bank Accounts').click())
  await button(page, 'back').last().click()
  await pause(page)
  await button(page, 'Send').first().click()
  await button(page, 'Transfer to Unregistered User').click()
  await fill(page, { 'Mobile number': '09259999999', 'Amount (Ks)': '1000', ...pin })
  await button(page, 'Next').click()
  await confirm(page)
  await page.getByText('Successful', { exact: true }).first().waitFor()
  expect(paid()).toBe(1)
})

test('a voucher is found level by level and bought at its price, and the home icon closes all levels', async () => {
  const { bank, page, paid, paths } = await openInside()
  const openCatalogue = async () => {
    await pause(page)
    await button(page, 'Menu').click()
    await button(page, 'Gift vouchers').click()
    await button(page, 'Games').waitFor()
  }
  await openCatalogue()
  bank.faults.play({ path: CATEGORIES, kind: 'refuse', code: '-120012' })
  await button(page, 'Games').click()
  await button(page, 'Try Again').click()
  await button(page, 'Chinlone Star').click()
  await button(page, 'Coins').click()
  await button(page, '500 Ks').waitFor()
  const prices = page.getByRole('button', { name: / Ks$/ })
  expect(await prices.evaluateAll((all) => all.map((one) => one.ariaLabel))).toEqual([
    '500 Ks',
    '1,000 Ks',
    '10,000 Ks',
  ])

  const before = paths().length
  await tile(page, 'back').last().click()
  await button(page, 'Season pass').waitFor()
  await settle(page)
  expect(paths().slice(before)).toEqual([])

  await button(page, 'Coins').click()
  await page.getByRole('button', { name: '1,000 Ks', exact: true }).click()
  await page.getByLabel('Price (Ks)', { exact: true }).waitFor()
  expect(await page.getByLabel('Price (Ks)', { exact: true }).inputValue()).toBe('1000.00')
  expect(await page.getByLabel('With fee (Ks)', { exact: true }).inputValue()).toBe('1050.00')
  await fill(page, pin)
  await button(page, 'Next').click()
  await confirm(page)
  await page.getByText('Successful', { exact: true }).first().waitFor()
  expect([paid(), balanceOf(bank, '09250000001')]).toEqual([1, 248_950])
  await button(page, 'Back to home').last().click()

  await openCatalogue()
  await button(page, 'Games').click()
  await button(page, 'River Race').waitFor()
  await button(page, 'Back to home').last().click()
  await button(page, 'Send money').first().waitFor()
  await button(page, 'River Race').waitFor({ state: 'detached' })
  expect(page.errors).toEqual([])
})

test("a page shows the name of its tile while it loads, and the name doesn't move afterwards", async () => {
  const { bank, page } = await openInside()
  const answer = bank.faults.hold('cms/v1/default_layout_OUOBX')
  await tile(page, 'Send money').click()
  await page.getByText('One moment').waitFor()
  const title = page.getByRole('heading', { name: 'Send money' })
  const before = await title.boundingBox()
  answer()
  await page.getByLabel('Mobile number').waitFor()
  expect(await title.boundingBox()).toEqual(before)
})
