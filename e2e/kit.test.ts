import { expect, test } from 'vitest'
import { openPage, startSandbox } from './client.ts'
import { findFaults } from './faults.ts'
import { button, enter, kitPage, push } from './steps.ts'

test('in each language, theme and direction, controls have names and room, and texts fit', async () => {
  const bank = await startSandbox()
  const page = await openPage({ bank: bank.url })
  await enter(page)
  await push(page, 'first')
  await kitPage(page, 'first').waitFor()
  const faults: Record<string, string[]> = {}
  for (const choice of ['Night', 'Burmese', 'Light', 'English']) {
    await button(page, choice).click()
    await page.waitForTimeout(300)
    faults[choice] = await findFaults(page)
  }
  // Another direction takes a restart, which leads home.
  await Promise.all([page.waitForEvent('load'), button(page, 'Right to left').click()])
  await button(page, 'Menu').waitFor()
  await push(page, 'mirrored')
  await kitPage(page, 'mirrored').waitFor()
  faults.mirrored = await findFaults(page)
  expect(faults).toEqual({ Night: [], Burmese: [], Light: [], English: [], mirrored: [] })
  expect(page.errors).toEqual([])
})
