import { expect, test } from 'vitest'
import { toCsv } from '@/core/files/csv'
import { transactionOf } from '../payment/samples.testing'
import { paymentRecord } from './paymentRecord'

test('the table of a receipt tells what was paid, in the words of the receipt', () => {
  const transaction = transactionOf({
    request: { amount: '5000', bank: 'B1', bankLabel: 'First Bank', transactionId: 'OURS' },
    answer: { statusCode: 200, responseCode: 0, data: { transactionId: 'T1', amount: '5020' } },
  })
  const columns = ['bank', 'amount', 'transactionId', 'data.amount'].map((value) => ({ label: value, value }))
  expect(toCsv(columns, [paymentRecord(transaction)])).toBe(
    'bank,amount,transactionId,data.amount\n`First Bank,`5000,`T1,`5020\n',
  )
})
