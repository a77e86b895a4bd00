import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { countRequests, openInside, startSandbox } from './client.ts'
import type { Bank } from './client.ts'
import { GUARD, inHaste, letPass, LOCK, MINUTE, pause, settle, withClockStopped } from './clock.ts'
import { balanceOf, closeAlert, confirm, fill, next, pin, SUMMARY, tile, toOtp, TRANSFER, typeOtp } from './payments.ts'
import { button, loginButton } from './steps.ts'

const PAGE = 'cms/v1/default_layout_OUOBX'
const TOP_UP = 'adapter/v1/buy'

/** The idempotency keys of the payments that were sent to this path. */
const keysOf = (bank: Bank, path: string) =>
  bank.requests
    .filter((request) => request.path === path)
    .map(({ body }) => (JSON.parse(body) as { data: { requestTransactionId: string } }).data.requestTransactionId)

const successful = (page: Page) => page.getByText('Successful', { exact: true })

/** Goes to the page whose "Confirm" pays at once. */
async function toTopUp(page: Page) {
  await tile(page, 'Top-up').click()
  await fill(page, { 'Mobile number': '09250000002', 'Amount (Ks)': '1000', ...pin })
  await next(page)
  await button(page, 'Confirm').waitFor()
}

test.each(['pending', 'lost', 'slow'] as const)(
  "a payment whose answer is %s is pending, and can't be repeated from there",
  async (kind) => {
    const { bank, page, paid } = await openInside()
    await toOtp(page)
    bank.faults.play({ path: TRANSFER, kind, ms: 600_000 })
    await typeOtp(page)
    await expect.poll(paid).toBe(1)
    if (kind === 'slow') await letPass(page, 150_000)
    await page.getByText('Send money Pending').waitFor()
    expect(await button(page, 'Try Again').count()).toBe(0)
    expect([paid(), balanceOf(bank, '09250000002')]).toEqual([1, 25_000])
  },
)

test('if a kept connection drops, the browser repeats the payment, and the bank recognises it', async () => {
  const { bank, page, paid } = await openInside()
  await toTopUp(page)
  bank.faults.play({ path: TOP_UP, kind: 'dropped' })
  await confirm(page)
  await successful(page).waitFor()
  expect([countRequests(bank, TOP_UP), paid()]).toEqual([2, 1])
})

test('after a receipt, the next payment on the same screen has a new idempotency key', async () => {
  const { bank, page, paid } = await openInside()
  await toTopUp(page)
  bank.faults.play({ path: TOP_UP, kind: 'refuse' })
  await confirm(page)
  await closeAlert(page, 'Sorry, something went wrong. Please try again')
  bank.faults.play({ path: TOP_UP, kind: 'status', status: 404 })
  await pause(page)
  await confirm(page)
  await button(page, 'Try Again').click()
  await fill(page, pin)
  await letPass(page, LOCK)
  await next(page)
  await confirm(page)
  await successful(page).waitFor()
  const [refused, failed, done] = keysOf(bank, TOP_UP)
  expect([paid(), failed === refused, done === refused]).toEqual([1, true, false])
})

test("a user who comes back from the card's page and changes the amount makes a new payment", async () => {
  const { bank, page } = await openInside()
  const card = page.frameLocator('iframe').getByRole('heading', { name: 'Card payment' })
  await tile(page, 'Load from card').click()
  for (const amount of ['1000', '5000']) {
    await fill(page, { 'Amount (Ks)': amount })
    await letPass(page, LOCK)
    await next(page)
    await card.waitFor()
    await page.goBack()
    await closeAlert(page, /^No answer yet/)
    await button(page, 'Next').waitFor()
  }
  const [first, second] = keysOf(bank, 'adapter/v1/cardload')
  expect([typeof first, second === first]).toEqual(['string', false])
})

test('a voucher whose answer was lost is a new payment once its amount has changed', async () => {
  const { bank, page } = await openInside()
  await tile(page, 'Voucher').click()
  await fill(page, { 'Amount (Ks)': '5000', ...pin })
  bank.faults.play({ path: 'adapter/v1/voucher', kind: 'lost' })
  await next(page)
  await closeAlert(page, /^No answer. If/)
  await fill(page, { 'Amount (Ks)': '1000' })
  await letPass(page, LOCK)
  await next(page)
  await page.getByRole('heading', { name: 'Verify Code' }).waitFor()
  const [first, second] = keysOf(bank, 'adapter/v1/voucher')
  expect([typeof first, second === first]).toEqual(['string', false])
})

test("a payment that couldn't be sent shows why, and can be repeated", async () => {
  const { page, paid } = await openInside()
  await toTopUp(page)
  await page.context().setOffline(true)
  await confirm(page)
  await closeAlert(page, /^You are offline/)
  await page.context().setOffline(false)
  await confirm(page)
  await successful(page).waitFor()
  expect(paid()).toBe(1)
})

test('two quick taps pay once, and back does nothing meanwhile', async () => {
  const { bank, page, paid } = await openInside()
  await toTopUp(page)
  const answer = bank.faults.hold(TOP_UP)
  await letPass(page, GUARD)
  await button(page, 'Confirm').dblclick({ delay: 20 })
  await page.getByText('One moment...').waitFor()
  await page.goBack()
  await page.keyboard.press('Escape')
  answer()
  await successful(page).waitFor()
  expect(paid()).toBe(1)
})

test.each([
  ['Top-up', { 'Mobile number': '09250000002' }],
  ['Pay bill', { 'Bill number': '77' }],
])("%s: a user who keeps tapping doesn't confirm what they haven't read", async (name, fields) => {
  const { page, paid } = await openInside({ hasMotion: true })
  await tile(page, name).click()
  await fill(page, { ...fields, 'Amount (Ks)': '1000', ...pin })
  await button(page, 'Next').hover() // after its screen has stopped moving
  const { x, y, width, height } = (await button(page, 'Next').boundingBox())!
  await letPass(page, GUARD)
  const tap = async () => {
    await inHaste(page, () => page.mouse.click(x + width * 0.8, y + height / 2))
    await letPass(page, 150)
  }
  await withClockStopped(page, async () => {
    while (!(await button(page, 'Confirm').isVisible())) await tap()
    for (let more = 0; more < 8; more++) await tap()
  })
  await settle(page)
  expect(paid()).toBe(0)
  await confirm(page)
  await page.getByRole('heading', { name: /successful$/i }).waitFor()
  expect(paid()).toBe(1)
})

test("quick taps don't confirm a payment, even if one of them hits the progress view that is closing", async () => {
  const { bank, page, paid } = await openInside({ hasMotion: true })
  await tile(page, 'Top-up').click()
  await fill(page, { 'Mobile number': '09250000002', 'Amount (Ks)': '1000', ...pin })
  // "Confirm" will appear at the position of "Next".
  const { x, y } = (await button(page, 'Next').boundingBox())!
  await letPass(page, GUARD)
  const tap = () => inHaste(page, () => page.mouse.click(x + 50, y + 30))
  const answer = bank.faults.hold(SUMMARY)
  await withClockStopped(page, async () => {
    await tap()
    await letPass(page, 300)
    answer()
    await button(page, 'Confirm').waitFor({ state: 'attached' })
    await letPass(page, 140)
    for (let taps = 0; taps < 4; taps++) {
      await tap()
      await letPass(page, 440)
    }
  })
  await settle(page)
  expect(paid()).toBe(0)
  await tap()
  await successful(page).waitFor()
  expect(paid()).toBe(1)
})

test('Enter and a tap pay once', async () => {
  const { bank, page, paid } = await openInside()
  await toOtp(page)
  const answer = bank.faults.hold(TRANSFER)
  await page.getByLabel('OTP').first().click()
  await page.keyboard.type('123456')
  const submit = await button(page, 'Submit').boundingBox()
  await page.keyboard.press('Enter')
  await inHaste(page, () => page.mouse.click(submit!.x + 50, submit!.y + 20))
  await page.getByText('Sending your money').waitFor()
  answer()
  await successful(page).waitFor()
  await settle(page, LOCK)
  expect(paid()).toBe(1)
})

test('an expired login leads to the login page, and shows no receipt', async () => {
  const { bank, page, paid } = await openInside()
  await toTopUp(page)
  bank.faults.play({ path: TOP_UP, kind: 'expired' })
  await confirm(page)
  await page.getByText('Your login has ended. Please log in again.').waitFor()
  await button(page, 'OK').click()
  await loginButton(page).waitFor()
  expect(paid()).toBe(0)
})

test.each([true, false])(
  'a user who is logged out while paying still sees the result; at once: %s',
  async (isAtOnce) => {
    const bank = await startSandbox()
    bank.switches.sessionTimeout = 120 // less than a request may take
    const { page, paid } = await openInside({ bank })
    await toTopUp(page)
    const answer = bank.faults.hold(TOP_UP)
    await confirm(page)
    await expect.poll(paid).toBe(1)
    await letPass(page, 2 * MINUTE)
    await page.getByText('Your login has ended. Please log in again.').waitFor()
    if (isAtOnce) {
      answer()
      await settle(page)
    }
    await button(page, 'OK').click()
    answer()
    await closeAlert(page, 'Top-up Successful')
    await loginButton(page).waitFor()
  },
)

test('a page that was refused or opened offline can be loaded again', async () => {
  const { bank, page } = await openInside()
  bank.faults.play({ path: PAGE, kind: 'refuse' })
  await tile(page, 'Send money').click()
  await button(page, 'Try Again').waitFor()
  await page.context().setOffline(true)
  await button(page, 'Try Again').click()
  await settle(page)
  await button(page, 'Try Again').waitFor()
  await page.context().setOffline(false)
  await button(page, 'Try Again').click()
  await page.getByLabel('Mobile number').waitFor()
})
