import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

test.each(['android', 'ios'] as const)('on %s Aye Chan corrects her street, and sees it at once', async (system) => {
  const phone = await openPhone({ system, isInside: true })
  const user = phone.bank.users.find(({ name }) => name === 'Aye Chan')!
  await phone.press('Menu')
  await phone.press(/^AYE CHAN/)
  await phone.see('12 Inya Road')
  await phone.press('Show all')
  await phone.see('07.May.1995')
  await phone.press('EDIT')
  await phone.press('Next')
  await phone.type('Street', '5 Pansodan Road')
  await phone.press('Next')
  await phone.press('Update')
  await phone.see('The changes have been saved')
  await phone.press('OK')
  await phone.press('Address')
  await phone.see('5 Pansodan Road')
  expect(user.details.ADDRESS).toEqual({ REGION: 'YGN', TOWNSHIP: 'KMY', STREET: '5 Pansodan Road' })
  expect(phone.calls).toEqual([])
})
