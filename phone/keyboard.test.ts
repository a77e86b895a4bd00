import { expect, test } from 'vitest'
import { KEYBOARD_TOP, openPhone } from './phone.ts'
import { PLACE } from './views.ts'

test.each(['android', 'ios'] as const)(
  'on %s the keyboard covers neither the fields of a payment nor its button',
  async (system) => {
    const phone = await openPhone({ system, isInside: true })
    await phone.press('Send money')
    const measure = () => Promise.all(['Amount (Ks)', 'Next'].map(phone.roomBelow))
    const before = await measure()
    await phone.openKeyboard()
    const covered = PLACE.y + PLACE.height - KEYBOARD_TOP
    expect(await measure()).toEqual(before.map((room) => room + covered))
  },
)
