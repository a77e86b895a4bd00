import { expect, test } from 'vitest'
import { KEYBOARD_TOP, openPhone } from './phone.ts'
import { PLACE } from './views.ts'

test("the phone's back button first shows the whole list again, then closes the search", async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await phone.press('Search')
  await phone.type('Search here...', 'xyz')
  await phone.see('Nothing to show')
  await phone.pressBack()
  await phone.press('Pay and send')
  await phone.pressBack()
  await phone.press('Passbook')
  expect(phone.calls).toEqual([])
})

test("the keyboard, which opens with the search, doesn't cover the results", async () => {
  const phone = await openPhone({ system: 'ios', isInside: true })
  await phone.press('Search')
  const before = await phone.roomBelow('Pay and send')
  await phone.openKeyboard()
  expect(await phone.roomBelow('Pay and send')).toBe(before + PLACE.y + PLACE.height - KEYBOARD_TOP)
})
