import { expect, test } from 'vitest'
import { lookOfCode, statusOf } from './statuses'

test.each([
  ['Success', 'IC_CHECKMARK', 'tone', 'common.successful', 1],
  ['Pending', 'IC_ALERT', 'late', 'passbook.pending', 0],
  ['PROCESSED', 'IC_ALERT', 'late', 'passbook.pending', 0],
  ['Refunded', 'IC_Refund', 'tone', 'passbook.Refunded', NaN],
  ['success', 'IC_ALERT', 'tone', 'passbook.success', NaN],
  ['constructor', 'IC_ALERT', 'tone', 'passbook.constructor', NaN],
  [1, 'IC_ALERT', 'tone', 'passbook.1', 1],
  [undefined, 'IC_ALERT', 'tone', 'passbook.', NaN],
])('%j is drawn as %s in %s and called "%s"', (word, icon, ink, text, detailed) => {
  expect(statusOf(word)).toMatchObject({ icon, ink, text, detailed })
})

test('codes are numbers or texts, and one that means nothing has no icon', () => {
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
