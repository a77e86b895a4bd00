import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

test.each(['android', 'ios'] as const)('on %s the card shows its balance, and a gift is shared', async (system) => {
  const phone = await openPhone({ system, isInside: true })
  for (const name of ['Menu', 'My card', 'Show balance']) await phone.press(name)
  await phone.see('35,000.00')
  await phone.press('back')

  for (const name of ['Red Packet', 'Create Red Packet']) await phone.press(name)
  await phone.type('Total amount (Ks)', '6000')
  await phone.type('Participants', '3')
  await phone.type('Wishes', 'Good luck')
  await phone.press('Next')
  await phone.type('Transaction PIN', '135790')
  await phone.press('Confirm')
  await phone.see('6,000 Ks')
  await phone.press('Share Packet Link')
  expect(JSON.stringify(phone.calls.filter(({ name }) => name === 'share'))).toContain('redpacket/?w=R29vZCBsdWNr&n=')
  await phone.press('Back to home')
  await phone.see('Pay and send')
})
