import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

test.each(['android', 'ios'] as const)(
  'on %s an amount on the spending page opens its payments, and a payment opens its own page',
  async (system) => {
    const phone = await openPhone({ system, isInside: true })
    for (const name of ['Menu', 'Receive money']) await phone.press(name)
    await phone.seeLabel('QR Code')
    for (const name of ['back', 'Spendings', 'DAILY', 'By service', /^Top-up, /, /^Top-up, - /]) await phone.press(name)
    await phone.see('Transaction ID')
    expect(phone.calls).toEqual([])
  },
)
