import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

test.each(['android', 'ios'] as const)('on %s a meter is saved, and changed on its own form', async (system) => {
  const phone = await openPhone({ system, isInside: true })
  for (const name of ['Menu', 'Meters', 'Add a meter']) await phone.press(name)
  await phone.type('Meter number', '777')
  await phone.type('Name', 'Shop')
  await phone.press('Save')
  await phone.see('The meter has been added')
  await phone.letPass(1000)
  await phone.press('back')
  await phone.press(/^Name Shop/)
  await phone.press('Edit')
  await phone.type('Name', 'Store')
  await phone.press('Save')
  await phone.see('The meter has been changed')
  await phone.letPass(5000)
  await phone.press(/^Name Store/)
  expect(phone.calls).toEqual([])
})
