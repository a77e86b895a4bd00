import { expect, test } from 'vitest'
import { decideOutcome } from './decideOutcome'
import { refuseMerchant } from './refuseMerchant'
import { paymentPage, transactionOf } from './samples.testing'

const service = 'MMQR_MERCHANT_PAYMENT'
const page = paymentPage({ receipt_configuration: { displayTransactionQR: true } })
const refund = { ...page, page_id: '101Z8' }

test.each([
  ['a payment to a shop', page, { service }, { to: 'receipt', status: 'failed' }],
  ['a refund', refund, {}, { to: 'receipt', status: 'failed' }],
  ['a payment to a shop, with a reason', page, { service, additionalResponseCode: 1 }, { to: 'refused' }],
  ['anything else', page, { service: 'QR_CODE' }, { to: 'refused', backTo: 'previous' }],
])('after a refusal, the national scheme has its own outcome for %s', (_, onPage, data, expected) => {
  const outcome = decideOutcome({ statusCode: 200, responseCode: 1, data }, onPage, transactionOf({}), refuseMerchant)
  expect({ ...outcome, verdict: undefined }).toEqual({ ...expected, verdict: undefined })
})
