import { expect, test } from 'vitest'
import { openPage } from './client.ts'

test('testers change on a web page what the bank does', async () => {
  const { bank, page } = await openPage()
  await page.goto(`${bank.url}/switches`)
  await page.getByLabel('The notice of the day').selectOption('A picture')
  await page.getByLabel('A tour of the services for new users').selectOption('On')
  await expect.poll(() => bank.switches).toMatchObject({ notice: 'picture', walkthrough: true })
  await page.reload()
  expect(await page.locator('option:checked').allInnerTexts()).toContain('A picture')
})
