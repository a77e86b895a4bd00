import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { openInside } from './client.ts'
import { settle } from './clock.ts'
import { confirm, fill, next, pin, tile, toConfirmation, toMinThu, TRANSFER, typeOtp } from './payments.ts'
import { button } from './steps.ts'

/** Whether its middle is visible. */
const isSeen = (shown: Locator) =>
  shown.evaluate((element) => {
    const { left, top, width, height } = element.getBoundingClientRect()
    return element.contains(document.elementFromPoint(left + width / 2, top + height / 2))
  })

/** Whether it is visible from its upper edge to the lower one. */
const isWhole = (shown: Locator) =>
  shown.evaluate((element) => {
    const { left, top, width, bottom } = element.getBoundingClientRect()
    return [top + 1, bottom - 1].every((y) => element.contains(document.elementFromPoint(left + width / 2, y)))
  })

const windows = [
  { name: "a laptop's browser with a zoom of 200 %", window: { width: 640, height: 360 } },
  { name: 'a phone on its side', window: { width: 844, height: 390 } },
]

test.each(windows)('on $name, each service at home is visible when it has the focus', async ({ window }) => {
  const { page } = await openInside({ window })
  for (const name of ['Send money', 'Top-up', 'Bus tickets', 'Voucher']) {
    await tile(page, name).focus()
    expect([name, await isSeen(tile(page, name))]).toEqual([name, true])
  }
})

test.each(windows)("on $name, a shop's whole QR code is visible", async ({ window }) => {
  const { page } = await openInside({ window })
  await button(page, 'Menu').click()
  await button(page, 'Receive money').click()
  const code = page.getByRole('img', { name: 'QR Code' })
  await code.waitFor()
  await settle(page)
  await code.scrollIntoViewIfNeeded()
  expect(await isWhole(code)).toBe(true)
})

test("on a small phone, the user's whole QR code is visible, with the link for an amount below it", async () => {
  const { page } = await openInside({ window: { width: 320, height: 568 } })
  await button(page, 'My QR code').first().click()
  await button(page, 'Enter Amount').waitFor()
  await settle(page)
  for (const shown of [page.getByRole('img', { name: 'QR Code' }), button(page, 'Enter Amount')])
    expect(await isWhole(shown)).toBe(true)
})

test.each(windows)('on $name, the fields of a payment and its receiver are visible', async ({ window }) => {
  const { page, paid } = await openInside({ window })
  await tile(page, 'Send money').press('Enter')
  for (const label of ['Mobile number', 'Amount (Ks)']) {
    await page.getByText(label, { exact: true }).waitFor()
    expect(await isSeen(page.getByText(label, { exact: true }))).toBe(true)
  }
  await fill(page, toMinThu)
  await next(page)
  await button(page, 'Confirm').waitFor()
  await settle(page)
  expect(await isSeen(page.getByText('Min Thu', { exact: true }).last())).toBe(true)
  await button(page, 'Confirm').click()
  await typeOtp(page)
  await page.getByText('Successful', { exact: true }).waitFor()
  expect(paid()).toBe(1)
})

test.each([
  { width: 390, height: 844 },
  { width: 320, height: 568 },
])('on a phone of $width × $height, the button that repeats a failed payment is visible at once', async (window) => {
  const { bank, page } = await openInside({ window })
  await toConfirmation(page)
  bank.faults.play({ path: TRANSFER, kind: 'status', status: 404 })
  await confirm(page)
  await typeOtp(page)
  await page.getByRole('heading', { name: 'Failed' }).waitFor()
  await settle(page)
  expect(await isWhole(button(page, 'Try Again'))).toBe(true)
})

test('between the bars of a phone, a receipt shows its buttons, and why a payment has failed, without scrolling', async () => {
  // A phone of 390 × 844.
  const { bank, page } = await openInside({ window: { width: 390, height: 763 } })
  await tile(page, 'Top-up').click()
  await fill(page, { 'Mobile number': '09250000002', 'Amount (Ks)': '1000', ...pin })
  await next(page)
  await confirm(page)
  await page.getByText('Successful', { exact: true }).waitFor()
  await settle(page)
  expect(await isWhole(button(page, 'Share'))).toBe(true)
  await button(page, 'Back to home').click()

  await toConfirmation(page, { ...toMinThu, Note: 'Rice' })
  bank.faults.play({ path: TRANSFER, kind: 'status', status: 404 })
  await confirm(page)
  await typeOtp(page)
  const reason = page.getByText('No money has been moved. Please try again.')
  await reason.waitFor()
  await settle(page)
  expect(await isWhole(reason)).toBe(true)
})

test('on a small phone, the side menu has space for its entries, and ends with the logout', async () => {
  const { page } = await openInside({ window: { width: 360, height: 640 }, phone: '09250000002' })
  await button(page, 'Menu').click()
  await button(page, 'Spendings').waitFor()
  await settle(page)
  expect(await isWhole(button(page, 'Spendings'))).toBe(true)
  const logout = page.getByTestId('btnLogoutDrawer')
  await logout.scrollIntoViewIfNeeded()
  expect(await isWhole(logout)).toBe(true)
})
