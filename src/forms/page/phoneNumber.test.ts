import { expect, test } from 'vitest'
import { field, openForm } from '../open/samples.testing'
import { contactNumber } from './phoneNumber'

const prefix = (key: string) => ({ prefixConfig: { enabled: true, bindInRequest: true, key } })
/** The value that a field with these options sends, or undefined if it has an error. */
async function sent(number: string, options: object, isContact = false) {
  const { name = 'mobile', ...rest } = options as { name?: string }
  const { at, errorOf, form, optionsOf } = openForm([field('text', name, { minLength: '7', maxLength: '13', ...rest })])
  if (isContact) at(name).setContact(contactNumber(number, optionsOf(name)) ?? '')
  else at(name).set(number)
  await form.submit()
  return errorOf(name) === undefined ? form.getSubmitRequest()[name] : undefined
}

const flag = { maxLength: '11', prefixConfig: { enabled: true, key: '🇲🇲' } }
const fields = [{ maxLength: '11' }, flag, prefix('+959'), prefix('09'), prefix('+95'), prefix('+66')].map(
  (options) => ({ isAccessPhoneBook: true, ...options }),
)
const whole = ['09250000002', '09250000002', '+959250000002', '09250000002', '+959250000002']

test.each([
  ['+95 9 250 000 002', [...whole, undefined]],
  ['09-250 000 002', [...whole, '+6609250000002']],
  ['0095 9 250000002', [...whole, undefined]],
  ['(+95) 09 250 000 002', [...whole, undefined]],
  ['959250000002', [...whole, '+66959250000002']],
  ['(၀၉) ၂၅ဝ-ဝဝဝ-ဝဝ၂', [...whole, '+6609250000002']],
  ['09250000002 ext. 3', [...whole, '+6609250000002']],
  // Landlines of Pyay and Yangon. With "+959" before them, their digits would be a mobile number.
  ['+95 53 23456', ['955323456', '955323456', undefined, undefined, '+955323456', undefined]],
  ['95 1 234567', ['951234567', '951234567', undefined, undefined, '+95951234567', '+66951234567']],
  ['+66 81 234 5678', ['66812345678', '66812345678', undefined, undefined, undefined, '+66812345678']],
])('from the contact %s, fields with different prefixes send %j', async (number, expected) => {
  const requests = await Promise.all(fields.map((options) => sent(number, options, true)))
  expect(requests).toEqual(expected)
})

test.each([
  ['1500.50', { name: 'amount', ...prefix('Ks') }, 'Ks1500.50'],
  ['AB12345', { name: 'referral', ...prefix('REF-') }, 'REF-AB12345'],
  ['PAZATA(N)123456', { name: 'nrc', ...prefix('12/') }, '12/PAZATA(N)123456'],
  ['09250000001', { name: 'account', ...prefix('AC') }, 'AC09250000001'],
  ['09250000001', { name: 'owner', ...prefix('MM +95') }, 'MM +959250000001'],
  ['+95 9 250 000 002', { maxLength: '11', prefixConfig: { enabled: true, key: 'To' } }, '09250000002'],
  [
    '0943123456',
    { name: 'bill', type: 'tel', maxLength: '10', prefixConfig: { enabled: true, key: 'No.' } },
    '0943123456',
  ],
  ['ဝ၉၂၅ဝဝဝဝဝဝ၂', { type: 'tel' }, '09250000002'],
  ['09 250-000-002', {}, '09 250-000-002'],
  ['0712 000 111', { type: 'tel', maxLength: '10' }, '0712000111'],
  ['+254 712 000 111', { name: 'to', type: 'tel', ...prefix('254') }, '254712000111'],
  ['0912345678', { name: 'account', type: 'tel', ...prefix('2024') }, '20240912345678'],
  ['931234567', prefix('+959'), '+959931234567'],
  ['221771234567', { maxLength: '9', ...prefix('221') }, '221771234567'],
  ['2217712345678', { maxLength: '9', ...prefix('221') }, undefined],
  ['1234567', { name: 'homePhone', ...prefix('+95') }, '+951234567'],
  ['+95 53 23456', prefix('+959'), undefined],
  ['su@mail.mm', { name: 'to', isAccessPhoneBook: true }, 'su@mail.mm'],
  ['+66 81 234 5678', {}, '+66 81 234 5678'],
  ['YGN-1234567', { name: 'meter', type: 'tel' }, 'YGN-1234567'],
  ['၁၂၃၄၅၆၇၈', { name: 'billNumber', type: 'number' }, '12345678'],
  ['၁၂၃၄၅၆၇၈', { name: 'note' }, '၁၂၃၄၅၆၇၈'],
  ['၂၅၀၀၀၀၀၀၂', { name: 'to', ...prefix('+959') }, '+959250000002'],
  ['၀၉၂၅၀၀၀၀၀၀၂', { name: 'toMobileNo' }, '09250000002'],
])('with "%s" typed, a field with %j sends %s', async (number, options, expected) => {
  expect(await sent(number, { maxLength: '20', ...options })).toBe(expected)
})
