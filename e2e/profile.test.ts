import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openInside } from './client.ts'
import type { Bank } from './client.ts'
import { letPass, LOCK } from './clock.ts'
import { closeAlert } from './payments.ts'
import { button } from './steps.ts'

const inSight = { visible: true }
const press = async (page: Page, name: string | RegExp) => {
  await letPass(page, LOCK)
  await button(page, name).filter(inSight).first().click()
}
const field = (page: Page, name: string) => page.locator('input').and(page.getByLabel(name)).filter(inSight)
const userOf = ({ users }: Bank, number: string) => users.find(({ phone }) => phone === number)!

test('whoever corrects a street while no region can be had changes nothing else', async () => {
  const { bank, page } = await openInside()
  const user = userOf(bank, '09250000001')
  const before = structuredClone(user.details)
  await button(page, 'Menu').first().click()
  await button(page, /^AYE CHAN/).click()
  await page.getByRole('heading', { name: 'My profile' }).waitFor()
  await page.getByText('12 Inya Road').waitFor()
  await press(page, 'EDIT')
  await page.getByRole('tab', { name: 'Address' }).click()
  await page.getByText('Yangon').waitFor()

  bank.faults.play({ path: 'adapter/v1/regions', kind: 'refuse' })
  await press(page, 'EDIT')
  await field(page, 'Full name').waitFor()
  await press(page, 'Next')
  await field(page, 'Street').fill('5 Pansodan Road')
  await press(page, 'Next')
  await press(page, 'Update')
  await closeAlert(page, 'Profile updated successfully')
  await page.getByText('5 Pansodan Road').filter(inSight).waitFor()
  expect(user.details).toEqual({ ...before, ADDRESS: { ...before.ADDRESS, STREET: '5 Pansodan Road' } })
  expect(page.errors).toEqual([])
})
