import { expect, test } from 'vitest'
import { walletChange } from '../amounts'
import { transactionOf } from '../samples.testing'
import { recordAnswer } from './recordAnswer'

const expectedCharges = { charges: { fees: '20', discount: '0' } }

test.each([
  ['a fee that was not known before', {}, [['FEES', '20']], '120'],
  ['another fee than expected', expectedCharges, [['FEES', '50']], '150'],
  ['no charges, so the expected ones stay', expectedCharges, [['EMONEY', '100']], '120'],
  ['"-" as the fee', {}, [['FEES', ' - ']], '100'],
  ['a discount', expectedCharges, [['DISCOUNT', '5']], '115'],
])('the total of a payment after an answer with %s', (_, known, lines, total) => {
  const details = lines.map(([unit, amount]) => ({ 'Transaction Unit': unit, 'Unit Amount': amount }))
  const answer = { statusCode: 200, responseCode: 0, data: { 'Summary of Transaction Details': details } }
  const transaction = recordAnswer(transactionOf(known), answer)
  expect(walletChange({ transaction, deductAmount: true })?.toFixed()).toBe(total)
})
