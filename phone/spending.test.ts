import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

test.each(['android', 'ios'] as const)(
  'on %s a figure leads to the payments behind it, and one of them to its page',
  async (system) => {
    const phone = await openPhone({ system, isInside: true })
    for (const name of ['Menu', 'Receive money']) await phone.press(name)
    await phone.hear('QR Code')
    for (const name of ['back', 'Spendings', 'DAILY', 'By service', /^Top-up, /, /^Top-up, - /]) await phone.press(name)
    await phone.see('Txn ID')
    expect(phone.calls).toEqual([])
  },
)
