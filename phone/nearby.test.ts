import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

test.each([
  { system: 'android', settings: { mapKeyAndroid: 'key' } },
  { system: 'ios', settings: { mapKeyIos: 'key' } },
  // Without a key the app draws a plain background.
  { system: 'ios', settings: { mapKeyAndroid: 'key' } },
] as const)("on $system with $settings, an agent on the map opens the phone's maps", async (options) => {
  const phone = await openPhone({ ...options, isInside: true })
  await phone.press('Menu')
  await phone.press('Near me')
  await phone.press('Ma Sandar, 5.34 km')
  await phone.press(/^Ma Sandar, 12 Inya Road/)
  expect(phone.calls).toEqual([{ name: 'openURL', args: [expect.stringMatching(/16\.804(,|%2C)96\.15$/)] }])
})
