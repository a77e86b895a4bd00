import { parseResponse } from '@/forms/page/parseResponse'
import { field } from '@/forms/open/samples.testing'
import { toPaymentPage } from './toPaymentPage'
import type { Transaction } from './types'

type Loose = Readonly<Record<string, unknown>>

/** A page of the bank's with an amount to fill in. */
export const paymentPage = (configured: Loose = {}) =>
  toPaymentPage(
    parseResponse({
      page_id: 'PAY00',
      page_title: 'Send money',
      page_field_configuration: [{ row: [field('text', 'amount')] }],
      ...configured,
    }),
  )

export const transactionOf = (known: Partial<Transaction> = {}): Transaction => ({
  request: { amount: '100' },
  hiddenRequest: {},
  transactionId: '',
  walletId: 'EMONEY',
  charges: { fees: '0', discount: '0' },
  ...known,
})
