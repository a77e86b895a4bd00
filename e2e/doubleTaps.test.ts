import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { field as described, texts } from '../sandbox/data/fields.ts'
import { paymentPages } from '../sandbox/pages/paymentPages.ts'
import { openInside } from './client.ts'
import { inHaste, letPass, LOCK, settle } from './clock.ts'
import { field, press, send } from './pages.ts'
import { confirm, fill, next, pin, tile } from './payments.ts'
import { button } from './steps.ts'

// Users tap twice, and press Enter twice. The second press must not reach a control that the first one has uncovered.

const SMALL = { width: 360, height: 640 }
const topUp = { 'Mobile number': '09250000002', 'Amount (Ks)': '1000', ...pin }
const choices = (...names: string[]) => names.map((value) => ({ value, label: value }))

const pageOf = (id: string) =>
  paymentPages.find(({ page_id }) => page_id === id)! as { page_field_configuration: object[] }

async function twice(page: Page, act: () => Promise<void>) {
  await settle(page, LOCK)
  await inHaste(page, async () => {
    await act()
    await letPass(page, 250)
    await act()
  })
  await settle(page)
}

async function tapTwice(page: Page, control: Locator) {
  const { x, y, width, height } = (await control.boundingBox())!
  await twice(page, () => page.mouse.click(x + width / 2, y + height / 2))
}

test.each([
  ['taps', (page: Page) => tapTwice(page, button(page, 'OK'))],
  [
    'presses of Enter',
    async (page: Page) => {
      await button(page, 'OK').focus()
      await twice(page, () => page.keyboard.press('Enter'))
    },
  ],
])("closing an error with two %s doesn't repeat the order, but the user can", async (_ways, close) => {
  const { bank, page, paid } = await openInside({ window: SMALL })
  await tile(page, 'Top-up').click()
  await fill(page, topUp)
  await next(page)
  bank.faults.play({ path: 'adapter/v1/buy', kind: 'refuse' })
  await confirm(page)
  await button(page, 'OK').waitFor()
  await close(page)
  expect([await button(page, 'OK').count(), paid()]).toEqual([0, 0])
  await page.keyboard.press('Enter') // the focus is on the same button again
  await page.getByRole('heading', { name: /successful$/i }).waitFor()
  expect(paid()).toBe(1)
})

test("holding Enter for too long doesn't close the message that it has opened", async () => {
  const { bank, page } = await openInside()
  await tile(page, 'Top-up').click()
  await fill(page, topUp)
  await next(page)
  bank.faults.play({ path: 'adapter/v1/buy', kind: 'refuse' })
  await button(page, 'Confirm').focus()
  await letPass(page, LOCK)
  await page.keyboard.down('Enter')
  await button(page, 'OK').waitFor()
  await settle(page)
  await page.keyboard.down('Enter') // repeats itself
  await page.keyboard.up('Enter')
  await settle(page)
  expect(await button(page, 'OK').isVisible()).toBe(true)
})

/** Taps one place every 400 ms, which is a usual pace, until something is done. Returns how many taps that took. */
async function tapAway(page: Page, control: Locator, isDone: () => Promise<boolean>) {
  const { x, y, width, height } = (await control.boundingBox())!
  let taps = 0
  await inHaste(page, async () => {
    for (; taps < 10 && !(await isDone()); taps++) {
      await page.mouse.click(x + width / 2, y + height / 2)
      await letPass(page, 400)
    }
  })
  return taps
}

test('a user who taps again and again can go back, but pays nothing unread', async () => {
  const { page, paid } = await openInside()
  await tile(page, 'Top-up').click()
  await fill(page, topUp)
  await settle(page, LOCK)
  expect(await tapAway(page, button(page, 'Next'), async () => paid() > 0)).toBe(10)
  await button(page, 'Confirm').waitFor()
  const next = button(page, 'Next')
  expect(await tapAway(page, button(page, 'back').last(), () => next.isVisible())).toBeLessThan(4)
})

test('a second tap on an item of a list changes nothing behind it', async () => {
  const company = described('select', 'company', texts('Company'), {
    required: true,
    options: choices('Water', 'Light', 'Phone', 'Gas', 'Rubbish', 'School'),
  })
  const whose = described('radio', 'whose', texts('Whose bill'), {
    required: true,
    defaultValue: 'Mine',
    options: choices('Mine', 'My shop', 'My brother'),
  })
  pageOf('BILLS').page_field_configuration.splice(1, 0, { row: [company] }, { row: [whose] })
  const { page } = await openInside({ window: SMALL })
  await tile(page, 'Pay bill').click()
  const list = page.getByRole('combobox', { name: 'Company' })
  await list.scrollIntoViewIfNeeded()
  const { x, y, height } = (await page.getByRole('radio', { name: 'My brother' }).boundingBox())!
  await list.click()
  await page.getByRole('radio', { name: 'Water' }).waitFor()
  await twice(page, () => page.mouse.click(x + 20, y + height / 2))
  expect(await list.innerText()).not.toContain('Please choose')
  expect(await page.getByRole('radio', { name: 'Mine' }).getAttribute('aria-checked')).toBe('true')
})

test('a second tap on "Submit" of several choices doesn\'t pay', async () => {
  const page_field_configuration = pageOf('TOPUP').page_field_configuration
  const options = choices('Data', 'Calls', 'Messages')
  page_field_configuration.unshift({ row: [described('multiselect', 'for', texts('For'), { options })] })
  Object.assign(pageOf('TOPUP'), { flow_configuration: {} })
  const { page, paid } = await openInside({ window: SMALL })
  await tile(page, 'Top-up').click()
  await fill(page, topUp)
  await page.getByRole('combobox', { name: 'For' }).click()
  await page.getByRole('checkbox', { name: 'Data' }).click()
  await tapTwice(page, button(page, 'Submit').filter({ visible: true }))
  await page.getByText('Data', { exact: true }).waitFor()
  expect(paid()).toBe(0)
})

test("a second tap on the shutter doesn't submit the profile", async () => {
  const { page, paths } = await openInside({ permissions: ['camera'], window: SMALL })
  await button(page, 'Menu').first().click()
  await button(page, /^AYE CHAN/).click()
  await press(page, 'Show all')
  await press(page, 'EDIT')
  await field(page, 'Full name').waitFor()
  await send(page, {})
  await field(page, 'Street').waitFor()
  await send(page, {})
  await button(page, /^Photo of the face, /)
    .filter({ visible: true })
    .click()
  const shutter = button(page, 'Take Selfie').and(page.getByTestId('btnCapture'))
  await settle(page, LOCK)
  const { x, y, width, height } = (await shutter.boundingBox())!
  await shutter.click()
  // The photo is uploaded behind "One moment", which takes a moment.
  await button(page, 'View, Photo of the face').waitFor()
  await letPass(page, 100)
  await inHaste(page, () => page.mouse.click(x + width / 2, y + height / 2))
  await settle(page)
  expect(paths()).not.toContain('updateProfile')
})
