import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

test.each(['android', 'ios'] as const)('on %s bus tickets are bought step by step', async (system) => {
  const phone = await openPhone({ system, isInside: true })
  for (const name of ['Bus tickets', 'Yangon – Mandalay', 'Next', 'Seats, One more', 'Next']) await phone.press(name)
  await phone.type('Transaction PIN', '135790')
  await phone.press('Pay')
  await phone.see('Your ticket')
  expect(phone.bank.ledger.balance('09250000001', 'EMONEY')).toBe(212_999_80)
  await phone.press('Back to home')
  await phone.see('Pay and send')
})

test('a user who has put the phone away sees that their tickets are paid, even if the session has expired', async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  for (const name of ['Bus tickets', 'Yangon – Mandalay', 'Next', 'Next']) await phone.press(name)
  await phone.type('Transaction PIN', '135790')
  await phone.pressAndLeave('Pay', 301_000)
  await phone.see('Your login has ended. Please log in again.')
  await phone.press('OK')
  await phone.see('Bus tickets successful')
})
