import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { openInside } from './client.ts'
import { settle } from './clock.ts'
import { fill, next, tile, toMinThu, typeCode } from './payments.ts'
import { button } from './steps.ts'

/** Whether nothing lies over it, and no edge cuts it off. */
const isSeen = (shown: Locator) =>
  shown.evaluate((element) => {
    const { left, top, width, height } = element.getBoundingClientRect()
    return element.contains(document.elementFromPoint(left + width / 2, top + height / 2))
  })

test.each([
  { name: "a laptop's browser that enlarges everything twice", window: { width: 640, height: 360 } },
  { name: 'a phone on its side', window: { width: 844, height: 390 } },
])('on $name one sees what to fill in, and whom one pays', async ({ window }) => {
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
  expect(await isSeen(page.getByText('Min Thu', { exact: true }))).toBe(true)
  await button(page, 'Confirm').click()
  await typeCode(page)
  await page.getByText('Successful', { exact: true }).waitFor()
  expect(paid()).toBe(1)
})
