import { expect, test } from 'vitest'
import { openInside } from './client.ts'
import { pause, settle } from './clock.ts'
import { confirm, fill, pin } from './payments.ts'
import { button, untilToast } from './steps.ts'

test('any service is found by a word, without a question to the bank', async () => {
  const { page, paths } = await openInside()
  await button(page, 'Search').first().click()
  const search = page.getByRole('textbox', { name: 'Search Here' })
  await button(page, 'Bus tickets').last().waitFor()
  const before = paths().length
  await search.fill('top')
  await button(page, 'Bus tickets').last().waitFor({ state: 'detached' })

  await search.fill('xyz')
  await page.getByText('No Activity.').waitFor()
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
  await button(page, 'Load').first().click()
  await untilToast(page, 'Temporary unavailable', () => button(page, 'Linked Bank Accounts').click())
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
