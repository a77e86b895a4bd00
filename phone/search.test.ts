import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

test("the phone's back button first brings back the whole list, then leaves the search", async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await phone.press('Search')
  await phone.type('Search here...', 'xyz')
  await phone.see('No Activity.')
  await phone.pressBack()
  await phone.press('Pay and send')
  await phone.pressBack()
  await phone.press('Passbook')
  expect(phone.calls).toEqual([])
})
