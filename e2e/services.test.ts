import { expect, test } from 'vitest'
import { openInside } from './client.ts'
import { pause, settle } from './clock.ts'
import { button } from './steps.ts'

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
