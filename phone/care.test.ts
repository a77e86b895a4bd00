import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

test('a bill is looked up on a phone, and Back leads to the filled page', async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await phone.press('Menu')
  await phone.press('Pay a bill')
  await phone.type('Bill number', '12345678')
  await phone.press('Next')
  await phone.seeLabel('Amount (Ks)')
  await phone.pressBack()
  await phone.see('Find a bill')
  await phone.letPass(2500)
  await phone.press('Next')
  await phone.seeLabel('Amount (Ks)')
  expect(phone.calls).toEqual([])
})

test('both ways to send money open on a phone, and Back leads to the choice between them', async () => {
  const phone = await openPhone({ system: 'ios', isInside: true })
  await phone.press('Send')
  await phone.press('Transfer to Registered User')
  await phone.seeLabel('Amount (Ks)')
  await phone.press('back')
  await phone.press('Transfer to Unregistered User')
  await phone.seeLabel('Amount (Ks)')
  expect(phone.calls).toEqual([])
})

test.each(['android', 'ios'] as const)('on %s an agent finds customers, and agents nearby', async (system) => {
  const phone = await openPhone({ system, isInside: true, user: '09250000004', settings: { flavour: 'partner' } })
  await phone.press('Menu')
  await phone.press('My customers')
  await phone.press(/^Name Min Thu/)
  await phone.see('Date of birth')
  await phone.press('back')
  await phone.see('My customers')
  await phone.press('back')
  await phone.press('Agents near by')
  await phone.press(/^Name Daw Hla, Distance 850 m/)
  expect(phone.calls).toEqual([{ name: 'openURL', args: [expect.stringContaining('daddr=16.8')] }])
})
