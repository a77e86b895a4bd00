import { expect, test } from 'vitest'
import { sampleCodes } from '../sandbox/qr/samples.ts'
import { sampleUsers } from '../sandbox/users.ts'
import { openPhone } from './phone.ts'
import type { Phone } from './phone.ts'

const { 'Golden Tea Shop': shop } = sampleCodes(sampleUsers)
const PIN = '135790'

test.each(['android', 'ios'] as const)(
  'on %s whoever sends money hears where they are, and what they pay',
  async (system) => {
    const phone = await openPhone({ system, isInside: true })
    expect(await phone.listen()).toEqual([expect.stringMatching(/^Good .* Aye Chan$/)])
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
    expect((await phone.listen()).at(-1)).toBe('Name Golden Tea Shop, Mobile number 09250000005')
    await phone.type(/^Amount/, '3000')
    await phone.type(/^Transaction PIN/, PIN)
    await phone.press('Next')
    await phone.see('Verify Code')
    expect((await phone.listen()).at(-1)).toBe(
      'Verify Code, Name Golden Tea Shop, Mobile number 09250000005, Amount (Ks) 3,000.00',
    )
  },
)

type Act = string | RegExp | Readonly<{ type: RegExp; text: string }>
type Way = Readonly<{ name: string; user?: string; flavour?: string; acts: readonly Act[]; says: string | RegExp }>

test('whoever has a payment repeated hears to whom and how much, what is missing, and that it is saved', async () => {
  // A new schedule ends on the day it starts.
  const phone = await openPhone({ system: 'android', isInside: true, time: new Date(2027, 0, 4, 9) })
  await phone.press('Send money')
  await phone.type(/^Mobile number/, '09250000002')
  await phone.type(/^Amount/, '5000')
  await phone.type(/^Transaction PIN/, PIN)
  for (const name of ['Next', 'Confirm']) await phone.press(name)
  await phone.type(/^OTP/, '123456')
  for (const name of ['Submit', 'Schedule']) await phone.press(name)
  expect((await phone.listen()).at(-1)).toBe('Schedule, Mobile number 09250000002, Amount 5000')
  await phone.type('Name', 'Rent')
  await phone.press('Save')
  expect(await phone.listen()).toEqual(['This field is required', 'Repeats', 'Select Time'])
  for (const name of ['9', 'PM', 'Save']) await phone.press(name)
  expect((await phone.listen()).at(-1)).toBe('Success! The payment will be repeated')
  await phone.press('OK')
  await phone.see('Scheduled payments')
  await phone.hear(/^Rent, 5000 \(Ks\), 09250000002/)
})

const amount = { type: /^(Total a|A)mount/, text: '3000' }
const pin = { type: /^Transaction PIN/, text: PIN }

const ways: readonly Way[] = [
  {
    name: 'a bill, after a question',
    acts: ['Pay bill', { type: /^Bill number/, text: '123456' }, amount, pin, 'Next'],
    says: 'Bill number 123456, Amount (Ks) 3,000.00',
  },
  {
    name: 'bus tickets',
    acts: ['Bus tickets', 'Yangon – Mandalay', 'Next', 'Seats, One more', 'Next'],
    says: /^Check and pay, Trip Yangon – Mandalay, Leaves [^,]+, Traveller Aye Chan, Seats 2, Total 37,000.20 Ks$/,
  },
  {
    name: 'a request for money',
    acts: ['Menu', 'Requests for money', /^Request for money, Min Thu/, 'Approve'],
    says: 'Pay the request, Asked by Min Thu, Amount Ks 3,000.00',
  },
  {
    name: "an agent's customer",
    user: '09250000004',
    flavour: 'partner',
    acts: ['Cash in', { type: /^Mobile number/, text: '09250000001' }, amount, 'Next'],
    says: 'Confirm, To Aye Chan, Mobile number 09250000001, Total 3,000.00 Ks',
  },
]

async function perform(phone: Phone, acts: readonly Act[]) {
  for (const act of acts)
    await (typeof act === 'object' && 'type' in act ? phone.type(act.type, act.text) : phone.press(act))
}

test.each(ways)('whoever pays $name hears it before the last consent', async ({ user, flavour, acts, says }) => {
  const phone = await openPhone({ system: 'ios', isInside: true, user, settings: flavour ? { flavour } : {} })
  await perform(phone, acts)
  expect((await phone.listen()).at(-1)).toMatch(says)
})

type Passage = Readonly<{ name: string; acts: readonly Act[]; last: string; says: readonly string[] }>

const passages: readonly Passage[] = [
  {
    name: 'a list to one below it, which has the same title',
    acts: ['Menu', 'Gift vouchers'],
    last: 'Games',
    says: ['Gift vouchers', 'Games'],
  },
  {
    name: 'a question, after which the app is busy for a moment',
    acts: ['Pay bill', { type: /^Bill number/, text: '123456' }, amount, pin, 'Next'],
    last: 'Cancel',
    says: ['Next'],
  },
  {
    name: 'a later step, which is kept',
    acts: ['Bus tickets', 'Yangon – Mandalay', 'Next', 'Next', 'back'],
    last: 'back',
    says: ['Choose a trip'],
  },
  {
    name: 'the camera, with a photo for a field',
    acts: ['Menu', 'Kit', 'Send documents', 'ID card, front, Choose File'],
    last: 'Take Photo',
    says: ['Send documents', 'Photo added, ID card, front'],
  },
  {
    name: 'the camera, with a new photo of the user',
    acts: ['Menu', /^AYE CHAN/, 'Show all', 'Select Profile Picture', 'Take Photo'],
    last: 'Take Selfie',
    says: ['My profile', 'Photo added'],
  },
]

test.each(passages)('whoever comes from $name hears where they are', async ({ acts, last, says }) => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await perform(phone, acts)
  await phone.listen()
  await phone.press(last)
  expect(await phone.listen()).toEqual(says)
})

test('what was paid is heard alone, and not the page below it', async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  for (const name of ['Menu', 'Red Packet', 'Create Red Packet']) await phone.press(name)
  await phone.type('Total amount (Ks)', '6000')
  await phone.type('Participants', '3')
  await phone.type('Wishes', 'Good luck, Total 50.00')
  await phone.press('Next')
  expect((await phone.listen()).at(-1)).toBe(
    'Check and confirm, Participants 3, Wishes Good luck Total 50.00, Total 6,000.00 Ks',
  )
  await phone.type('Transaction PIN', PIN)
  await phone.press('Confirm')
  await phone.see('6,000 Ks')
  expect(await phone.listen()).toEqual(['Red Packet Created'])
})

test('on iPhones the balance is said once it is asked for, and not before', async () => {
  const phone = await openPhone({ system: 'ios', isInside: true })
  await phone.press('View Balance')
  expect((await phone.listen()).at(-1)).toBe('Show balance')
  await phone.press('Show balance')
  expect(await phone.listen()).toEqual(['250,000.00'])
  for (const name of ['Menu', 'FAQs', 'back']) await phone.press(name)
  expect((await phone.listen()).at(-1)).toBe('FAQs')
})

test('whoever resets the transaction PIN hears each question with its answer', async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await perform(phone, ['Menu', 'Reset transaction PIN'])
  expect((await phone.listen()).slice(-2)).toEqual([
    'Your first school?, First answer',
    'Reset transaction PIN, Step 1 of 2',
  ])
})

test('a mistake is heard once, also where the cursor is led to it', async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await perform(phone, ['Send money', { type: /^Mobile number/, text: '09250000002' }, { ...amount, type: /^Amount/ }])
  await phone.type(/^Transaction PIN/, '1357')
  await phone.listen()
  await phone.press('Next')
  expect(await phone.listen()).toEqual(['Transaction PIN, Please enter 6 digits'])
})

test('whoever has bought a ticket hears that it is paid, and nobody near by its number', async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await perform(phone, ['Bus tickets', 'Yangon – Mandalay', 'Next', 'Next', pin])
  await phone.listen()
  await phone.press('Pay')
  await phone.see('Your ticket')
  expect(await phone.listen()).toEqual(['Your ticket', 'Successful'])
})
