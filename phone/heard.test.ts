import { expect, test } from 'vitest'
import { sampleCodes } from '../sandbox/qr/samples.ts'
import { sampleUsers } from '../sandbox/users.ts'
import { openPhone } from './phone.ts'

const { 'Golden Tea Shop': shop } = sampleCodes(sampleUsers)
const PIN = '135790'

test.each(['android', 'ios'] as const)(
  'on %s whoever sends money hears where they are, and what they pay',
  async (system) => {
    const phone = await openPhone({ system, isInside: true })
    expect(await phone.listen()).toContainEqual(expect.stringMatching(/^Good .* Aye Chan$/))
    await phone.press('Send money')
    // The cursor stands in the first field.
    expect(await phone.listen()).toEqual(['Mobile number', 'Send money'])
    await phone.press('Next')
    expect(await phone.listen()).toEqual(['Mobile number, This field is required'])
    await phone.type(/^Mobile number/, '09250000002')
    await phone.type(/^Amount/, '5000')
    await phone.type(/^Transaction PIN/, PIN)
    await phone.press('Next')
    await phone.see('Confirmation Details')
    expect(await phone.listen()).toEqual(['Send money', 'Confirm, To 09250000002, Name Min Thu, Total 5,020.00'])
    await phone.press('Confirm')
    await phone.type(/^OTP/, '123456')
    await phone.press('Submit')
    await phone.see('Successful')
    expect((await phone.listen()).at(-1)).toBe('Send money Successful')
  },
)

test.each(['android', 'ios'] as const)(
  'on %s whoever pays a shop by its code hears which, and how much',
  async (system) => {
    const phone = await openPhone({ system, isInside: true })
    await phone.press('Scan')
    expect((await phone.listen()).at(-1)).toMatch(/^Hold the phone in front of the code/)
    await phone.letPass(20_000)
    expect(await phone.listen()).toEqual([
      'You can also have a code read from a picture. You can also type whom you pay.',
    ])
    await phone.scan(shop!)
    await phone.letPass(1000)
    expect((await phone.listen()).at(-1)).toBe('Mobile number 09250000005, Name Golden Tea Shop')
    await phone.type(/^Amount/, '3000')
    await phone.type(/^Transaction PIN/, PIN)
    await phone.press('Next')
    await phone.see('Verify Code')
    expect((await phone.listen()).at(-1)).toBe(
      'Verify Code, Name Golden Tea Shop, Mobile number 09250000005, Amount (Ks) 3,000.00',
    )
  },
)
