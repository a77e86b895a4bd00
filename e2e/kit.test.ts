import { expect, test } from 'vitest'
import { openInside, openKit } from './client.ts'
import { settle } from './clock.ts'
import { findFaults } from './faults.ts'
import { button, kitPage, push } from './steps.ts'

test('in each language, theme and direction, controls have names and room, and texts fit', async () => {
  const { page } = await openKit('first')
  await kitPage(page, 'first').waitFor()
  const faults: Record<string, string[]> = {}
  for (const choice of ['Night', 'Burmese', 'Light', 'English']) {
    await button(page, choice).click()
    await settle(page)
    faults[choice] = await findFaults(page)
  }
  // Another direction takes a restart, which leads home.
  await Promise.all([page.waitForEvent('load'), button(page, 'Right to left').click()])
  await button(page, 'Menu').waitFor()
  await push(page, 'mirrored')
  await kitPage(page, 'mirrored').waitFor()
  await settle(page)
  faults.mirrored = await findFaults(page)
  expect(faults).toEqual({ Night: [], Burmese: [], Light: [], English: [], mirrored: [] })
  expect(page.errors).toEqual([])
})

test('on a small phone fingers have as much room', async () => {
  const { page } = await openInside({ window: { width: 320, height: 640 } })
  await settle(page)
  const faults = { home: await findFaults(page), form: [''], filter: [''] }
  await push(page, 'FLD01')
  await page.getByRole('radio').first().waitFor()
  faults.form = await findFaults(page)
  await button(page, 'back').last().click()
  await button(page, 'Passbook').click()
  await button(page, /^Filter/).click()
  await page.getByRole('checkbox').first().waitFor()
  faults.filter = await findFaults(page)
  expect(faults).toEqual({ home: [], form: [], filter: [] })
})

test('the side menu opens the kit, and its arrow leads back', async () => {
  const { page } = await openInside()
  await button(page, 'Menu').click()
  await button(page, 'Kit').click()
  await button(page, 'Night').waitFor()
  await button(page, 'back').first().click()
  await button(page, 'Logout').waitFor()
})
