/*
 * Checks which line `foldLegs` takes as the base record and which charges it copies from the other
 * lines for the user 'me'. The table gives the input lines, the index of the expected base and the
 * four charges, where '' means that no charge concerns the user. A last test covers user ids of
 * other types and an empty list.
 */
import { expect, test } from 'vitest'
import { foldLegs } from './legs'

const leg = (
  FromUnit: string | undefined,
  FromAmountInMajor: unknown,
  from: unknown = 'me',
  to: unknown = 'other',
) => ({
  FromUnit,
  FromAmountInMajor,
  FromUserIdentifier: from,
  ToUserIdentifier: to,
})
const paid = leg('EMONEY', 100)
const received = leg('EMONEY', 100, 'other', 'me')

// A fee or discount counts by who pays it, a commission by who receives it, and cashback by who
// paid the base line.
test.each([
  [
    'what the user paid and got',
    [leg('FEES', 2), paid, leg('DISCOUNT', 5), leg('COMMISSION', 1, 'other', 'me')],
    1,
    [2, 5, 1, ''],
  ],
  ['what another user paid', [received, leg('FEES', 2, 'other'), leg('DISCOUNT', 5, 'other')], 0, ['', '', '', '']],
  ['commission of another user', [paid, leg('COMMISSION', 1)], 0, ['', '', '', '']],
  ['cashback of a payer', [paid, leg('CASHBACK', 3, 'bank')], 0, ['', '', '', 3]],
  ['cashback of a receiver', [received, leg('CASHBACK', 3, 'bank')], 0, ['', '', '', '']],
  ['two fees', [paid, leg('FEES', 2), leg('FEES', 3), leg('FEES', null)], 0, [3, '', '', '']],
  ['points with a fee', [leg('FEES', 2), leg('POINTS', 12.75)], 1, [2, '', '', '']],
  ['a fee by itself', [leg('FEES', 2)], 0, ['', '', '', '']],
  ['lines without a unit', [leg(undefined, 7)], 0, ['', '', '', '']],
])('%s', (_what, legs, base, [fee, discount, commission, cashback]) => {
  // `base` is an index into `legs`. Of the fees 2, 3 and null, the null is skipped and the last
  // remaining one, 3, is expected.
  expect(foldLegs(legs, 'me')).toEqual({ ...legs[base], fee, discount, commission, cashback })
})

test('a numeric user id matches the same digits as text, and a missing one matches no line', () => {
  expect(foldLegs([paid, leg('FEES', 2, 9250000001)], '9250000001')).toHaveProperty('fee', 2)
  expect(foldLegs([paid, leg('FEES', 2, undefined)], undefined)).toHaveProperty('fee', '')
  expect(foldLegs([], 'me')).toBeUndefined()
})
