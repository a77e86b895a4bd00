import { expect, test } from 'vitest'
import { openPage, startSandbox } from './client.ts'

const ENGLISH = 'Welcome Back'
const BURMESE = 'ပြန်လည်ကြိုဆိုပါသည်'

test.each([
  ['en-US', ENGLISH],
  ['my-MM', BURMESE],
  ['fr-FR', ENGLISH],
])('a browser in %s is greeted with "%s" and what the bank says of itself', async (locale, greeting) => {
  const bank = await startSandbox()
  const page = await openPage({ bank: bank.url, locale })
  await page.getByRole('heading', { name: greeting }).waitFor()
  for (const name of ['English', 'မြန်မာ', 'Ks']) await page.getByText(name, { exact: true }).waitFor()
  expect(page.errors).toEqual([])
})

test('without the bank the page offers another try, which works once the bank is back', async () => {
  const bank = await startSandbox()
  await bank.close()
  const page = await openPage({ bank: bank.url })
  await page.getByText('Sorry, something went wrong. Please try again').waitFor()

  const tryAgain = page.getByRole('button', { name: 'Try Again' })
  await tryAgain.click()
  await tryAgain.waitFor()

  await startSandbox({ port: Number(new URL(bank.url).port) })
  await tryAgain.click()
  await page.getByRole('heading', { name: ENGLISH }).waitFor()
})

test('a setting is in force at once and survives a reload', async () => {
  const bank = await startSandbox()
  const page = await openPage({ bank: bank.url })
  await page.getByRole('heading', { name: ENGLISH }).waitFor()
  bank.push('locale', 'mm')
  await page.getByRole('heading', { name: BURMESE }).waitFor()

  await bank.close()
  await startSandbox({ port: Number(new URL(bank.url).port) })
  await page.reload()
  await page.getByRole('heading', { name: BURMESE }).waitFor()
})
