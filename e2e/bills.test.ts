import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openInside } from './client.ts'
import { LOCK, letPass, pause, settle } from './clock.ts'
import { field, choose, press } from './pages.ts'
import { balanceOf, closeAlert, confirm, pin } from './payments.ts'
import { button, type } from './steps.ts'

const AYE_CHAN = '09250000001'
const SHOP = '09250000005'

const openForm = (page_id: string) => openInside({ screen: { screenName: 'FormScreenNew', params: { page_id } } })
const heading = (page: Page, name: string) => page.getByRole('heading', { name })

/** Types into a field, and leaves it with a press on the button. */
async function typeAndGoOn(page: Page, name: string, value: string, by = 'Next') {
  await type(field(page, name), value)
  await letPass(page, LOCK)
  await press(page, by)
}

test('the page that finds a pupil pays nothing: after Back, the user corrects the number, and pays for the right pupil', async () => {
  const { bank, page, paid } = await openForm('SCHLF')
  // The number has the right form, but the bank knows no such pupil.
  await typeAndGoOn(page, 'Number of the pupil', 'S10009')
  await page.getByText('This number was not found. Please check it.').first().waitFor()
  await settle(page)
  expect(await heading(page, 'Pay school fees').count()).toBe(0)

  await typeAndGoOn(page, 'Number of the pupil', 'S10001')
  await heading(page, 'Pay school fees').waitFor()
  await expect.poll(() => field(page, 'Pupil').inputValue()).toBe('Hnin Hnin')
  await pause(page)
  await button(page, 'back').filter({ visible: true }).click()
  await expect.poll(() => field(page, 'Number of the pupil').inputValue()).toBe('S10001')

  await typeAndGoOn(page, 'Number of the pupil', 'S10002')
  await heading(page, 'Pay school fees').waitFor()
  await typeAndGoOn(page, 'Transaction PIN', pin['Transaction PIN'])
  await page.getByText('Zaw Zaw').filter({ visible: true }).first().waitFor()
  await confirm(page)
  await heading(page, 'Receipt').waitFor()
  expect([paid(), balanceOf(bank, AYE_CHAN)]).toEqual([1, 237_500])
})

test('an invoice from a list is paid to the shop that has sent it', async () => {
  const { bank, page, paid } = await openInside({
    screen: { screenName: 'PassbookScreen', params: { page_id: 'INVOI' } },
  })
  const before = balanceOf(bank, SHOP)
  await button(page, /4,500/).click()
  await choose(page, 'Purpose', 'For home')
  await typeAndGoOn(page, 'Transaction PIN', pin['Transaction PIN'])
  await page.getByText('Golden Tea Shop').filter({ visible: true }).first().waitFor()
  await confirm(page)
  await heading(page, 'Receipt').waitFor()
  expect([paid(), balanceOf(bank, SHOP) - before]).toEqual([1, 4500])
})

test('if the answer to a payment with PIN and OTP is lost, a second press pays nothing more, and the next order is paid', async () => {
  const { bank, page, paid } = await openInside({
    screen: { screenName: 'ServiceScreenV2', params: { page_id: 'FLW06' } },
  })
  const typeOtp = async () => {
    await page.getByLabel('OTP').filter({ visible: true }).first().click()
    await page.keyboard.type('123456')
    await letPass(page, LOCK)
  }
  const toOtp = async () => {
    await typeAndGoOn(page, 'Policy number', '40001')
    await heading(page, 'Check and pay').waitFor()
    await typeAndGoOn(page, 'Transaction PIN', pin['Transaction PIN'])
    await heading(page, 'Verify Code').waitFor()
    await typeOtp()
  }
  // The bank only checks the policy and the PIN.
  await typeAndGoOn(page, 'Policy number', '40001')
  await heading(page, 'Check and pay').waitFor()
  await typeAndGoOn(page, 'Transaction PIN', '111111')
  await closeAlert(page, /This PIN is not right/)
  await pause(page)
  await button(page, 'back').filter({ visible: true }).click()

  await toOtp()
  bank.faults.play({ path: 'adapter/v1/payinsurance', kind: 'lost' })
  await press(page, 'Pay')
  await closeAlert(page, /check .*whether it went through/)
  await typeOtp()
  await press(page, 'Pay')
  await heading(page, 'Paid').waitFor()
  expect([paid(), balanceOf(bank, AYE_CHAN)]).toEqual([1, 232_000])
})
