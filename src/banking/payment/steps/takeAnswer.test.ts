import { expect, test } from 'vitest'
import { walletChange } from '../amounts'
import { transactionOf } from '../samples.testing'
import { takeAnswer } from './takeAnswer'

const foretold = { charges: { fees: '20', discount: '0' } }

test.each([
  ['a fee that the page had not asked for', {}, [['FEES', '20']], '120'],
  ['another fee than foretold', foretold, [['FEES', '50']], '150'],
  ['no charges, which stay as foretold', foretold, [['EMONEY', '100']], '120'],
  ['a mere sign in place of a fee', {}, [['FEES', ' - ']], '100'],
  ['a discount', foretold, [['DISCOUNT', '5']], '115'],
])('what a payment has cost, by an answer with %s', (_, known, lines, total) => {
  const details = lines.map(([unit, amount]) => ({ 'Transaction Unit': unit, 'Unit Amount': amount }))
  const answer = { statusCode: 200, responseCode: 0, data: { 'Summary of Transaction Details': details } }
  const transaction = takeAnswer(transactionOf(known), answer)
  expect(walletChange({ transaction, deductAmount: true })?.toFixed()).toBe(total)
})
