import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openInside } from './client.ts'
import { letPass, LOCK, settle } from './clock.ts'
import { button, loginButton, passwordField, reopen, sendCode } from './steps.ts'

const fingerprint = (page: Page) => button(page, 'Login with Fingerprint')
const codePage = (page: Page) => page.getByRole('heading', { name: 'Verify Code' })

/** Answers the browser's dialogs for a fingerprint. `questions` returns their texts since its last call. */
function answerDialogs(page: Page) {
  const questions: string[] = []
  const finger = { isMatching: true }
  page.on('dialog', (dialog) => {
    questions.push(dialog.message())
    void (finger.isMatching ? dialog.accept() : dialog.dismiss())
  })
  return { finger, questions: () => questions.splice(0) }
}

test('a user who has switched it on logs in with a fingerprint', async () => {
  const { bank, page, paths } = await openInside()
  const { finger, questions } = answerDialogs(page)
  await button(page, 'Menu').click()
  await page.getByRole('tab', { name: 'Settings' }).click()
  await button(page, 'Permissions').click()
  finger.isMatching = false
  await page.getByRole('switch', { name: 'Biometric' }).click()
  await settle(page)
  await page.getByRole('switch', { name: 'Biometric', checked: false }).waitFor()
  expect(questions()).toEqual(['Confirm fingerprint'])

  finger.isMatching = true
  await page.getByRole('switch', { name: 'Biometric' }).click()
  await page.getByRole('switch', { name: 'Biometric', checked: true }).waitFor()
  expect(questions()).toEqual(['Confirm fingerprint'])

  // The login page asks by itself. If the user declines, nothing is sent.
  finger.isMatching = false
  await page.reload()
  await fingerprint(page).waitFor()
  await settle(page)
  expect(questions()).toEqual(['Confirm fingerprint'])
  expect(paths()).not.toContain('login')

  // After a refused login, the fingerprint can still be used.
  finger.isMatching = true
  bank.faults.play({ path: 'adapter/v1/login', kind: 'refuse' })
  await fingerprint(page).click()
  await button(page, 'OK').click()
  await letPass(page, LOCK)
  // A password that the user types is sent, and not the stored one.
  await passwordField(page).fill('111111')
  await loginButton(page).click()
  await page.getByText('The number or the password is not right. Please try again.').waitFor()
  await button(page, 'OK').click()
  await letPass(page, LOCK)
  await fingerprint(page).click()
  await codePage(page).waitFor()
  await sendCode(page)
  await button(page, 'Menu').waitFor()

  // If the password was changed elsewhere, the app sends the old one only once, or the bank would lock the account.
  bank.faults.play({ path: 'adapter/v1/login', kind: 'refuse', code: '-150033' })
  await reopen(page)
  await page.getByText('The number or the password is not right. Please try again.').waitFor()
  await button(page, 'OK').click()
  await fingerprint(page).waitFor({ state: 'detached' })

  await button(page, 'Not you?')
    .or(page.getByRole('link', { name: 'Not you?' }))
    .click()
  await page.getByLabel('Mobile number').waitFor()
  expect(await fingerprint(page).count()).toBe(0)
  expect(page.errors).toEqual([])
})
