/*
 * Pins down the look, text key and payment result that the bank's words and numbers lead to. The
 * meaning of a number depends on the function that reads it: 1 is a success for a record, pending
 * for a request to pay and failed as a response code. Unknown values are covered for each of these
 * readings.
 */
import { expect, test } from 'vitest'
import { lookOfCode, paymentStatusOf, statusOf, statusOfRequest } from './statuses'

// 'constructor' must get the neutral look and not a member that objects inherit. 9 is past the end
// of the record numbers, so it stays in `detailed`, while a word like 'Odd' parses to NaN.
test.each([
  ['Success', 'IC_CHECKMARK', 'accentText', 'common.successful', 1],
  ['Pending', 'IC_ALERT', 'pending', 'passbook.pending', 0],
  ['PROCESSED', 'IC_ALERT', 'pending', 'passbook.pending', 0],
  ['Refunded', 'IC_Refund', 'accentText', 'passbook.Refunded', NaN],
  ['SUCCESS', 'IC_CHECKMARK', 'accentText', 'common.successful', 1],
  ['Odd', 'IC_ALERT', 'accentText', 'passbook.Odd', NaN],
  ['constructor', 'IC_ALERT', 'accentText', 'passbook.constructor', NaN],
  [0, 'IC_ALERT', 'pending', 'passbook.pending', 0],
  ['1', 'IC_CHECKMARK', 'accentText', 'common.successful', 1],
  [9, 'IC_ALERT', 'accentText', 'passbook.9', 9],
  [undefined, 'IC_ALERT', 'accentText', 'passbook.', NaN],
])('%j is drawn as %s in %s and called "%s"', (word, icon, color, text, detailed) => {
  // `toMatchObject` compares just the listed members, so `iconColor` and `payment` aren't checked
  // here.
  expect(statusOf(word)).toMatchObject({ icon, color, text, detailed })
})

// Codes 0 to 2 share the looks of the record statuses; 3 is the extra search icon.
test('codes are numbers or texts, and an unknown one has no icon', () => {
  expect([0, '1', 2, '3', 4, 'length', undefined].map((code) => lookOfCode(code)?.icon)).toEqual([
    'IC_ALERT',
    'IC_CHECKMARK',
    'IC_CANCEL',
    'SEARCH_ICON',
    undefined,
    undefined,
    undefined,
  ])
})

test('a request to pay has status numbers of its own', () => {
  expect([1, '2', 3, 4, 'EXPIRED_REQUEST'].map((code) => statusOfRequest(code).text)).toEqual([
    'passbook.pending',
    'passbook.requestApprove',
    'passbook.requestReject',
    'passbook.4',
    'passbook.requestExpired',
  ])
})

// '00' becomes the number 0 and so a success. 2 is pending by its place in the list, but 7 and
// 'odd' are pending because they are unknown.
test.each([
  [0, 'success'],
  ['0', 'success'],
  ['00', 'success'],
  ['SUCCESS', 'success'],
  ['1', 'failed'],
  [2, 'pending'],
  [7, 'pending'],
  ['odd', 'pending'],
  [undefined, 'failed'],
])('a payment with the response code %j is shown as %s', (responseCode, status) => {
  expect(paymentStatusOf({ responseCode })).toBe(status)
})
