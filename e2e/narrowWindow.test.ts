import type { Locator } from 'playwright-core'
import { expect, test } from 'vitest'
import { openInside } from './client.ts'
import { settle } from './clock.ts'
import { tile } from './payments.ts'

const boxOf = async (shown: Locator) => (await shown.boundingBox())!

test("in the narrowest window, a record's icon doesn't cover its amount", async () => {
  const { page } = await openInside({ window: { width: 277, height: 600 } })
  await tile(page, 'My tickets').click()
  const amount = await boxOf(page.getByText(/^Ks 18,500/).first())
  const icon = await boxOf(page.getByRole('img', { name: 'Used' }).first())
  expect(icon.x + icon.width).toBeLessThanOrEqual(amount.x)
})

test("the bottom menu doesn't cover a tile of home that has the focus", async () => {
  const { page } = await openInside({ window: { width: 320, height: 440 } })
  const bar = await boxOf(page.getByRole('navigation'))
  await tile(page, 'Voucher').focus()
  await settle(page)
  const { y, height } = await boxOf(tile(page, 'Voucher'))
  expect(y + height).toBeLessThanOrEqual(bar.y)
})
