import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

test.each(['android', 'ios'] as const)(
  'on %s a long list is shared as a PDF, which the end of the session deletes',
  async (system) => {
    const phone = await openPhone({ system, isInside: true })
    for (const name of ['Menu', 'My tickets']) await phone.press(name)
    await phone.see('Rice and oil')
    await phone.press('Share')
    await phone.letPass(1000)
    const shared = phone.calls.find(({ name }) => name === 'share')
    const [address, options] = shared?.args ?? []
    expect(options).toMatchObject({ mimeType: 'application/pdf' })
    expect(Buffer.from(phone.files.get(String(address)) ?? '').toString()).toBe('sheet '.repeat(20))
    await phone.press('Print')
    expect(phone.calls.some(({ name }) => name === 'print')).toBe(true)

    for (const name of ['back', 'Menu', 'Tools', 'Kit', 'End the session']) await phone.press(name)
    await phone.see('Your login has ended. Please log in again.')
    expect([...phone.files.keys()].filter((uri) => uri.startsWith('file:///cache/'))).toEqual([])
  },
)
