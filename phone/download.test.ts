import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

test.each([
  { system: 'android', folder: 'content://downloads/' },
  // Without the app's own native module, the user chooses the folder, as before Android 10.
  { system: 'android', isExpoGo: true, folder: 'content://chosen/' },
  { system: 'ios', folder: 'file:///documents/', isOpened: true },
] as const)('a table is saved on $system in $folder', async ({ system, folder, ...more }) => {
  const { isExpoGo, isOpened = false } = { isExpoGo: false, ...more }
  const phone = await openPhone({ system, isExpoGo, isInside: true })
  for (const name of ['Passbook', 'Download', 'CSV']) await phone.press(name)
  await phone.see('Succesfully exported')
  const [address = '', table] = [...phone.files].find(([uri]) => uri.endsWith('.csv')) ?? []
  expect(address.startsWith(folder)).toBe(true)
  expect(String(table)).toContain('Hla Hla')
  // No other copy remains.
  expect([...phone.files.keys()].filter((uri) => uri.endsWith('.csv'))).toEqual([address])
  expect(phone.calls.filter(({ name }) => name === 'view').map(({ args }) => args[0])).toEqual(
    isOpened ? [address] : [],
  )
})
