import { expect, test } from 'vitest'
import { sampleCodes } from '../sandbox/qr/samples.ts'
import { sampleUsers } from '../sandbox/users.ts'
import { openPhone } from './phone.ts'
import type { Phone } from './phone.ts'
import { enter } from './steps.ts'

const { 'Golden Tea Shop': shop, 'Shwe Noodle House': noodles } = sampleCodes(sampleUsers)
const PIN = '135790'

test.each(['android', 'ios'] as const)(
  'on %s a screen reader reads the pages of a payment, the receiver and the amount',
  async (system) => {
    const phone = await openPhone({ system, isInside: true })
    expect(await phone.listen()).toEqual([expect.stringMatching(/^Good .* Aye Chan$/)])
    await phone.press('Send money')
    // The cursor is in the first field.
    expect(await phone.listen()).toEqual(['Mobile number', 'Send money'])
    await phone.press('Next')
    expect(await phone.listen()).toEqual(['Mobile number, This field is required'])
    await phone.type(/^Mobile number/, '09250000002')
    await phone.type(/^Amount/, '5000')
    await phone.type(/^Transaction PIN/, PIN)
    await phone.press('Next')
    await phone.see('Check before you confirm')
    expect(await phone.listen()).toEqual(['Send money', 'Confirm, To 09250000002, Name Min Thu, Total (Ks) 5,020.00'])
    await phone.press('Confirm')
    await phone.type(/^OTP/, '123456')
    await phone.press('Submit')
    await phone.see('Successful')
    expect((await phone.listen()).at(-1)).toBe('Send money successful')
  },
)

test.each(['android', 'ios'] as const)(
  'on %s a screen reader reads the name of a scanned shop, and the amount',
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
      'Verify Code, Mobile number 09250000005, Name Golden Tea Shop, Amount (Ks) 3,000.00',
    )
  },
)

type Act = string | RegExp | Readonly<{ type: RegExp; text: string }>
type Payment = Readonly<{
  name: string
  user?: string
  flavour?: string
  acts: readonly Act[]
  expected: string | RegExp
}>

test('a screen reader reads what a new schedule repeats, what is missing, and that it is saved', async () => {
  // By default, a new schedule ends on its first day.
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
  expect((await phone.listen()).at(-1)).toBe('The payment will be repeated')
  await phone.letPass(5000)
  await phone.see('Scheduled payments')
  await phone.seeLabel(/^Rent, 5000 \(Ks\), 09250000002/)
})

const amount = { type: /^(Total a|A)mount/, text: '3000' }
const pin = { type: /^Transaction PIN/, text: PIN }

const payments: readonly Payment[] = [
  {
    name: 'a bill, in a dialog',
    acts: ['Pay bill', { type: /^Bill number/, text: '123456' }, amount, pin, 'Next'],
    expected: 'Bill number 123456, Amount (Ks) 3,000.00',
  },
  {
    name: 'bus tickets',
    acts: ['Bus tickets', 'Yangon – Mandalay', 'Next', 'Seats, One more', 'Next'],
    expected: /^Check and pay, Trip Yangon – Mandalay, Leaves [^,]+, Traveller Aye Chan, Seats 2, Total 37,000.20 Ks$/,
  },
  {
    name: 'a request for money',
    acts: ['Menu', 'Requests for money', /^Request for money, Min Thu/, 'Approve'],
    expected: 'Pay the request, Asked by Min Thu, Amount Ks 3,000.00',
  },
  {
    name: 'cash for a customer',
    user: '09250000004',
    flavour: 'partner',
    acts: ['Cash in', { type: /^Mobile number/, text: '09250000001' }, amount, 'Next'],
    expected: 'Confirm, Customer Aye Chan, Mobile number 09250000001, Total 3,000.00 Ks',
  },
]

async function perform(phone: Phone, acts: readonly Act[]) {
  for (const act of acts)
    await (typeof act === 'object' && 'type' in act ? phone.type(act.type, act.text) : phone.press(act))
}

test.each(payments)(
  'a screen reader reads the details of $name before the user confirms',
  async ({ user, flavour, acts, expected }) => {
    const phone = await openPhone({ system: 'ios', isInside: true, user, settings: flavour ? { flavour } : {} })
    await perform(phone, acts)
    // The title of a page may be read by itself.
    expect((await phone.listen()).slice(-2).join(', ')).toMatch(expected)
  },
)

type ScreenChange = Readonly<{ name: string; acts: readonly Act[]; last: string; expected: readonly string[] }>

const screenChanges: readonly ScreenChange[] = [
  {
    name: 'opening a list below another one with the same title',
    acts: ['Menu', 'Gift vouchers'],
    last: 'Games',
    expected: ['Gift vouchers', 'Games'],
  },
  {
    name: "opening an empty list with the bank's own words",
    acts: ['Menu'],
    last: 'Meters',
    expected: ['Meters', 'You have saved no meter yet'],
  },
  {
    name: 'a dialog, after which the app is busy for a moment',
    acts: ['Pay bill', { type: /^Bill number/, text: '123456' }, amount, pin, 'Next'],
    last: 'Cancel',
    expected: ['Next'],
  },
  {
    name: 'going back from a later step',
    acts: ['Bus tickets', 'Yangon – Mandalay', 'Next', 'Next', 'back'],
    last: 'back',
    expected: ['Choose a trip'],
  },
  {
    name: 'adding the first record of a list, whose button has moved',
    acts: [
      'Menu',
      'Meters',
      'Add a meter',
      { type: /^Meter number/, text: '777' },
      { type: /^Name/, text: 'Shop' },
      'Save',
    ],
    last: 'back',
    expected: ['Meters'],
  },
  {
    name: 'going home from a page that the side menu has opened',
    acts: ['Menu', 'Requests for money', /^Request for money, Min Thu/, 'Approve', pin, 'Pay'],
    last: 'Back to home',
    expected: ['Menu'],
  },
  {
    name: 'leaving a list with rows that can be swiped',
    acts: ['Menu', 'Remove saved payments'],
    last: 'back',
    expected: ['Remove saved payments'],
  },
  {
    name: 'taking a photo for a field',
    acts: ['Menu', 'Tools', 'Kit', 'Send documents', 'ID card, front, Choose File'],
    last: 'Take Photo',
    expected: ['Send documents', 'Photo added, ID card, front'],
  },
  {
    name: 'taking a new photo of the user',
    acts: ['Menu', /^AYE CHAN/, 'Show all', 'Select Profile Picture', 'Take Photo'],
    last: 'Take Selfie',
    expected: ['My profile', 'Photo added'],
  },
]

test.each(screenChanges)('after $name, a screen reader reads where the user is', async ({ acts, last, expected }) => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await perform(phone, acts)
  await phone.listen()
  await phone.press(last)
  expect(await phone.listen()).toEqual(expected)
})

test('after a payment, a screen reader reads only the result, not the page below', async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  for (const name of ['Menu', 'Red Packet', 'Create Red Packet']) await phone.press(name)
  await phone.type('Total amount (Ks)', '6000')
  await phone.type('Participants', '3')
  await phone.type('Wishes', 'Good luck, Total 50.00')
  await phone.press('Next')
  expect((await phone.listen()).slice(-2)).toEqual([
    'Check and confirm',
    'Participants 3, Wishes Good luck Total 50.00, Total 6,000.00 Ks',
  ])
  await phone.type('Transaction PIN', PIN)
  await phone.press('Confirm')
  await phone.see('6,000 Ks')
  expect(await phone.listen()).toEqual(['Red Packet Created'])
})

test('on iPhones a screen reader reads the balance only when the user asks for it', async () => {
  const phone = await openPhone({ system: 'ios', isInside: true })
  await phone.press('View Balance')
  expect((await phone.listen()).at(-1)).toBe('Show balance')
  await phone.press('Show balance')
  expect(await phone.listen()).toEqual(['250,000.00'])
  for (const name of ['Menu', 'Help', 'FAQs', 'back']) await phone.press(name)
  expect((await phone.listen()).at(-1)).toBe('FAQs')
})

test('a screen reader reads each security question with its field', async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await perform(phone, ['Menu', 'Settings', 'Reset transaction PIN'])
  expect((await phone.listen()).slice(-2)).toEqual([
    'Your first school?, First answer',
    'Reset transaction PIN, Step 1 of 2',
  ])
})

test('a screen reader reads an error once, even if the cursor moves to it', async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await perform(phone, ['Send money', { type: /^Mobile number/, text: '09250000002' }, { ...amount, type: /^Amount/ }])
  await phone.type(/^Transaction PIN/, '1357')
  await phone.listen()
  await phone.press('Next')
  expect(await phone.listen()).toEqual(['Transaction PIN, Please enter 6 digits'])
})

test('a screen reader reads that a ticket is paid, but not its number, which others could hear', async () => {
  const phone = await openPhone({ system: 'android', isInside: true })
  await perform(phone, ['Bus tickets', 'Yangon – Mandalay', 'Next', 'Next', pin])
  await phone.listen()
  await phone.press('Pay')
  await phone.see('Your ticket')
  expect(await phone.listen()).toEqual(['Your ticket', 'Successful'])
})

test.each(['android', 'ios'] as const)('on %s a screen reader can press "Delete" below a row', async (system) => {
  const phone = await openPhone({ system, isInside: true })
  await perform(phone, ['Menu', 'Remove saved payments'])
  await phone.activate('Delete Top-up Bank')
  await phone.press('OK')
  await phone.see('The favourite has been deleted')
})

test.each([
  { code: 'of the user', user: '09250000001', acts: ['Menu', 'Receive money'] },
  { code: 'of a shop', user: '09250000005', flavour: 'partner', acts: ['Show my code'] },
])('a screen reader finds the QR code $code', async ({ user, flavour, acts }) => {
  const phone = await openPhone({ system: 'ios', isInside: true, user, settings: flavour ? { flavour } : {} })
  await perform(phone, acts)
  await phone.see(/^(09250000001|MMQR)$/)
  expect(await phone.readAll()).toContain('QR Code')
})

test('a screen reader reads whom a QR code pays, and how much, but not that anybody has paid', async () => {
  const phone = await openPhone({
    system: 'ios',
    isInside: true,
    user: '09250000005',
    settings: { flavour: 'partner' },
  })
  await perform(phone, ['Ask for an amount', amount])
  await phone.listen()
  await phone.press('Show the code')
  expect(await phone.listen()).toEqual(['Ask for an amount', 'Golden Tea Shop, 3,000.00 MMK'])
})

test('once a code is read, a screen reader no longer says how to hold the phone', async () => {
  const phone = await openPhone({ system: 'ios', isInside: true })
  await phone.press('Scan')
  await phone.listen()
  await phone.scan(noodles!)
  expect(await phone.listen()).toEqual(['Terms & Conditions'])
})

test('a screen reader reads that a payment to a shop is in progress, and not only the seconds', async () => {
  const phone = await openPhone({ system: 'ios', isInside: true })
  await phone.press('Scan')
  await phone.scan(noodles!)
  const url = `${phone.bank.url}/scheme/terms/en`
  await phone.emitPageEvent('Terms & Conditions', 'topLoadingFinish', { url, canGoBack: false })
  await perform(phone, ['Agree', pin, 'Next'])
  const answer = phone.hold('adapter/v1/c2mtransfermmqr')
  await phone.press('Confirm')
  expect((await phone.listen()).at(-1)).toBe('Payment in progress. Please wait. This can take a minute.')
  answer.send()
  await phone.see('Successful')
})

test('if the answer to a payment is lost, a screen reader reads that the user must check before they pay again', async () => {
  const phone = await openPhone({ system: 'ios', isInside: true })
  await perform(phone, ['Top-up', { type: /^Mobile number/, text: '09250000002' }, { ...amount, type: /^Amount/ }, pin])
  phone.bank.faults.play({ path: 'adapter/v1/buy', kind: 'lost' })
  await perform(phone, ['Next', 'Confirm'])
  expect((await phone.listen()).slice(-2)).toEqual(['Top-up pending', expect.stringMatching(/before you pay again\.$/)])
})

test('a screen reader reads each message of the walkthrough', async () => {
  const phone = await openPhone({ system: 'ios', switches: { walkthrough: true } })
  await enter(phone)
  await phone.see('Send money to any phone number.')
  await phone.listen()
  await phone.press('Next')
  expect(await phone.listen()).toEqual(['Buy air time for any phone.'])
})
