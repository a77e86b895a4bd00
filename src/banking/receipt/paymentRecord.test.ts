import { expect, test } from 'vitest'
import { getValueUsingKey } from '@/core/values/paths'
import { transactionOf } from '../payment/samples.testing'
import { paymentRecord } from './paymentRecord'

test('the table of a receipt has the same texts as the receipt', () => {
  const record = paymentRecord(
    transactionOf({
      request: { amount: '5000', bank: 'B1', bankLabel: 'First Bank', transactionId: 'OURS', pin: '1234' },
      answer: { statusCode: 200, responseCode: 0, data: { transactionId: 'T1', amount: '5020', pin: 'V-77' } },
    }),
  )
  const cells = ['bank', 'amount', 'transactionId', 'data.amount', 'pin'].map((path) => getValueUsingKey(path, record))
  expect(cells).toEqual(['First Bank', '5000', 'T1', '5020', 'V-77'])
})
