import { expect, test } from 'vitest'
import { KEYBOARD_TOP, openPhone } from './phone.ts'
import { logIn, toLogin } from './steps.ts'
import { PLACE, SCREEN } from './views.ts'

test.each([
  // On iPhones, the app has its own keys above the keyboard.
  { system: 'ios', keys: 48 },
  { system: 'android', keys: 0 },
] as const)(
  'on $system the keyboard covers neither the fields of a payment nor its button',
  async ({ system, keys }) => {
    const phone = await openPhone({ system, isInside: true })
    await phone.press('Send money')
    const measure = () => Promise.all(['Amount (Ks)', 'Next'].map(phone.roomBelow))
    const before = await measure()
    await phone.openKeyboard()
    const covered = PLACE.y + PLACE.height - KEYBOARD_TOP
    expect(await measure()).toEqual(before.map((room) => room + covered + keys))
  },
)

test('the keyboard may open while its page still slides up', async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await phone.press('Send money')
  const room = await phone.roomBelow('Next')
  await phone.openKeyboard({ isSliding: true })
  expect(await phone.roomBelow('Next')).toBe(room + SCREEN.height - KEYBOARD_TOP)
})

test.each(['android', 'ios'] as const)(
  'on %s the first tap on a tab counts while the keyboard is open',
  async (system) => {
    const phone = await openPhone({ system, isInside: true })
    for (const name of ['Menu', 'Tools', 'Kit', 'Every field']) await phone.press(name)
    await phone.tapInto('Name')
    await phone.press('Delivery')
    await phone.seeSelected('Delivery')
  },
)

test("keys above an iPhone's keyboard, with numbers or letters, move the cursor between the fields", async () => {
  const phone = await openPhone({ system: 'ios', isInside: true })
  await phone.press('Send money')
  await phone.openKeyboard()
  await phone.listen()
  await phone.press('Next, Amount (Ks)')
  expect(await phone.listen()).toEqual(['Amount (Ks)'])
  await phone.press('Previous, Mobile number')
  expect(await phone.listen()).toEqual(['Mobile number'])
  for (const name of ['Next, Amount (Ks)', 'Next, Note', 'Previous, Amount (Ks)']) await phone.press(name)
  expect(await phone.listen()).toEqual(['Amount (Ks)', 'Note', 'Amount (Ks)'])
})

test.each(['android', 'ios'] as const)(
  'on %s the cursor returns to a refused OTP as soon as the alert is closed',
  async (system) => {
    const phone = await openPhone({ system })
    await toLogin(phone)
    await logIn(phone)
    await phone.type(/^OTP/, '000000')
    await phone.press('Submit')
    await phone.see('This code is not right. Please check it, or ask for a new one.')
    await phone.listen()
    await phone.press('OK')
    expect(await phone.listen()).toEqual(['OTP'])
  },
)

test("a time that is typed into an iPhone's wheel waits for the button below", async () => {
  const phone = await openPhone({ system: 'ios', isInside: true })
  for (const name of ['Menu', 'Tools', 'Kit', 'Every field', 'Time']) await phone.press(name)
  await phone.typeIntoWheel('14:07')
  await phone.press('OK')
  await phone.see(/^14:07/)
})
