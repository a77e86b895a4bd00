import { expect, test } from 'vitest'
import { openPhone } from './phone.ts'

test.each(['android', 'ios'] as const)(
  'on %s a long list is shared as a PDF, a receipt as a picture, and the end of the session deletes both',
  async (system) => {
    const phone = await openPhone({ system, isInside: true })
    for (const name of ['Menu', 'My tickets']) await phone.press(name)
    await phone.see('Rice and oil')
    await phone.press('Share')
    await phone.letPass(1000)
    const shared = () => String(phone.calls.findLast(({ name }) => name === 'share')?.args[0])
    expect(shared()).toMatch(/\d\.pdf$/)
    expect(Buffer.from(phone.files.get(shared()) ?? '').toString()).toBe('sheet '.repeat(20))
    await phone.press('Print')
    expect(phone.calls.some(({ name }) => name === 'print')).toBe(true)

    for (const name of ['back', 'Menu', 'Tools', 'Kit', 'Receipt', 'Share']) await phone.press(name)
    await phone.letPass(1000)
    expect(shared()).toMatch(/\d\.jpg$/)

    for (const name of ['back', 'End the session']) await phone.press(name)
    await phone.see('Your login has ended. Please log in again.')
    expect([...phone.files.keys()].filter((uri) => uri.startsWith('file:///cache/'))).toEqual([])
  },
)
