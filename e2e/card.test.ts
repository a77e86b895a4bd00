import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { BANK, move } from '../sandbox/ledger.ts'
import { countRequests, openInside, startSandbox } from './client.ts'
import { GUARD, letPass, LOCK, pause, settle } from './clock.ts'
import { findFaults } from './faults.ts'
import { closeAlert, tile } from './payments.ts'
import { button, sendCode, sendPassword } from './steps.ts'

const [LAYOUT, CARD, BALANCE] = [
  'cms/v1/default_layout_SAD6E',
  'adapter/v1/cardlist',
  'adapter/v1/cardbalance',
] as const

async function openCard(page: Page) {
  await button(page, 'Menu').click()
  await tile(page, 'My card').click()
}

test("the eye shows the card's balance, and all services of the card can be reached by keyboard", async () => {
  const { page } = await openInside()
  await openCard(page)
  await page.getByText('950012345601').waitFor()
  // In the middle, as the bank configures it.
  expect((await button(page, 'Show balance').boundingBox())!.x).toBeGreaterThan(80)
  await button(page, 'Show balance').click()
  await page.getByTestId('tvBalance').filter({ visible: true }).getByText('35,000.00').waitFor()

  await page.getByRole('tab', { name: 'Card services 1/2' }).focus()
  await page.keyboard.press('ArrowRight')
  await tile(page, 'Search').click()
  await page.getByRole('textbox').filter({ visible: true }).fill('state')
  await expect.poll(() => tile(page, 'Pay bill').filter({ visible: true }).count()).toBe(0)
  await tile(page, 'Statement').filter({ visible: true }).waitFor()
  await button(page, 'back').click()
  await pause(page)

  await page.getByRole('tab', { name: 'Card services 2/2' }).focus()
  await page.keyboard.press('ArrowLeft')
  await tile(page, 'Statement').click()
  await page.getByRole('heading', { name: 'Card statement' }).waitFor()
})

test('on a small phone large amounts fit, at home and in the list of card payments', async () => {
  const bank = await startSandbox()
  const user = '09250000001'
  const post = (service: string, legs: ReturnType<typeof move>) =>
    bank.ledger.post({ id: service, at: new Date(), service, remarks: '', legs })
  post('CASH_IN', move(BANK, user, 'EMONEY', 246_913_579_00))
  post('CARD_PAYMENT', move(user, BANK, 'EMONEY', 12_345_678_50))
  const { page } = await openInside({ bank, window: { width: 320, height: 640 } })
  await button(page, 'View balance').click()
  await button(page, 'Show balance').click()
  await page.getByTestId('tvBalance').getByText('234,817,900.50').waitFor()
  await settle(page)
  expect(await findFaults(page)).toEqual([])

  await openCard(page)
  await tile(page, 'Card payments').click()
  await button(page, 'Corner Store, 12,345,678.50 (Ks)').waitFor()
  await settle(page)
  expect(await findFaults(page)).toEqual([])
})

test("if the bank refuses a part of the card's page, the user can try again", async () => {
  const bank = await startSandbox()
  for (const path of [LAYOUT, CARD, BALANCE]) bank.faults.play({ path, kind: 'refuse' })
  const { page } = await openInside({ bank })
  await openCard(page)
  for (const path of [LAYOUT, CARD, BALANCE]) {
    await button(page, 'Try Again').waitFor()
    expect(countRequests(bank, path)).toBe(1)
    await pause(page)
    await button(page, 'Try Again').click()
  }
  await button(page, 'Try Again').waitFor({ state: 'detached' })
  await page.getByText('950012345601').waitFor()
})

/** Types the code that has come, and sends it. */
async function typeCode(page: Page, code: string) {
  await page.getByLabel('Enter OTP').first().click()
  await page.keyboard.type(code)
  await letPass(page, Math.max(LOCK, GUARD))
  await button(page, 'SUBMIT').click()
}

test('a user without a card adds one, and can still log in', async () => {
  const { page } = await openInside({ flavour: 'partner', phone: '09250000004' })
  await openCard(page)
  await button(page, 'Add my card').click()
  const number = page.getByLabel(/^Full card number/)
  await number.fill('950012345')
  await button(page, 'SUBMIT').click()
  await page.getByText(/between 10 to 15/i).waitFor()
  await number.fill('950012345602')
  await letPass(page, LOCK)
  await button(page, 'SUBMIT').click()
  await closeAlert(page, 'OTP sent successfully')

  await typeCode(page, '000000')
  await closeAlert(page, 'This code is not right. Please check it, or ask for a new one.')
  await button(page, 'Resend').click()
  await closeAlert(page, 'OTP sent successfully')
  await typeCode(page, '123456')
  await page.getByText('Successful').waitFor()
  await button(page, 'Back to home').click()
  await page.getByText('950012345602').waitFor()
  await page.reload()
  await sendPassword(page)
  await sendCode(page)
  await button(page, 'Menu').waitFor()
})

test("if the answer to a card's code is lost, the page below shows the card, and Back leaves it", async () => {
  const { bank, page } = await openInside({ flavour: 'partner', phone: '09250000004' })
  await openCard(page)
  await button(page, 'Add my card').click()
  await page.getByLabel(/^Full card number/).fill('950012345602')
  await button(page, 'SUBMIT').click()
  await closeAlert(page, 'OTP sent successfully')
  bank.faults.play({ path: 'adapter/v1/forgotpassword', kind: 'lost' })
  await typeCode(page, '123456')
  await closeAlert(page, /^Your change may have been made/)
  await page.getByText('950012345602').waitFor()
  await pause(page)
  await button(page, 'back').click()
  await tile(page, 'My card').waitFor()
})
