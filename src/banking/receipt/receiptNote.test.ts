import { expect, test } from 'vitest'
import { plainWords } from '@/core/text/markup'
import { getFormattedResponse } from '@/network/answer'
import { receiptNote } from './receiptNote'
import type { PaymentStatus } from '../payment/types'

const plain = { transactionNote: { default: true } }
const custom = { transactionNote: { default: false, custom: 'Paid {amount} {currency}, {nothing}' } }
const token = { displayAsCode: { enabled: true, tokenMessage: { message: 'Your code is ###' } }, ...plain }

const transaction = {
  request: { amount: 100, quantity: 2, mobile: '09250000002' },
  hiddenRequest: {},
  isDelete: false,
  transactionId: '',
  walletId: '',
  charges: { fees: '1', discount: '' },
}

const note = (
  settings: Parameters<typeof receiptNote>[0],
  status: PaymentStatus = 'success',
  request: Record<string, unknown> = {},
  deductAmount = true,
) =>
  receiptNote(settings, {
    status,
    serviceName: 'Send money',
    deductAmount,
    transaction: {
      ...transaction,
      request: { ...transaction.request, ...request },
      answer: { statusCode: 200, errCode: request.errCode as string },
    },
  })

const paid =
  'Your wallet have been Debited with 201 Ks successfully. Send money completed through 09250000002. Thank you'

test.each([
  ['as usual', note({ transaction: plain }), paid],
  ['without any settings', note({}), paid],
  [
    'of money that came in, less the fee',
    note({}, 'success', {}, false),
    'Your wallet have been Credited with 99 Ks successfully. Send money completed through 09250000002. Thank you',
  ],
  ['in words of the bank', note({ transaction: custom }, 'success', { currency: 'MMK' }), 'Paid 201 MMK, -'],
  ['left out', note({ transaction: { displayTransactionID: true } }), ''],
  ['with a token, left out', note({ transaction: token }), ''],
  ['with a token', note({ transaction: token, note: { default: true } }), paid],
  [
    'pending',
    note({ transaction: custom }, 'pending'),
    'Your Transaction is pending for Send money service. Check the passbook before you pay again.',
  ],
  [
    'failed for a known reason',
    note({ transaction: custom }, 'failed', { errCode: '-120074' }),
    'OTP validation failed',
  ],
  [
    'failed',
    note({}, 'failed', { errCode: 'unheard of', toUser: 'Min Thu' }),
    'Send money request for Mobile Number Min Thu has failed.Please try again',
  ],
  [
    'failed with the code of a success',
    note({}, 'failed', { errCode: '1' }),
    'Send money request for Mobile Number 09250000002 has failed.Please try again',
  ],
  [
    'failed for somebody who was chosen from a list',
    note({}, 'failed', { errCode: 'unheard of', toUser: 501, toUserLabel: 'Ma Su' }),
    'Send money request for Mobile Number Ma Su has failed.Please try again',
  ],
  [
    'failed for somebody with an odd name',
    note({}, 'failed', { errCode: 'unheard of', toUser: 'a<LineBreak>b' }),
    'Send money request for Mobile Number a<LineBreak>b has failed.Please try again',
  ],
])('%s', (_what, found, expected) => expect(plainWords(found)).toBe(expected))

test('a shop of the scheme hears the bank in its own words, but for a success that the page words', () => {
  const tell = (status: PaymentStatus, settings = {}, answer = {}) =>
    plainWords(
      receiptNote(settings, {
        status,
        isOfScheme: true,
        serviceName: 'Shop payment',
        deductAmount: true,
        transaction: { ...transaction, answer: { statusCode: 200, message: 'The shop is closed', ...answer } },
      }),
    )
  expect([tell('failed'), tell('pending', { transaction: plain }), tell('success')]).toEqual(
    Array(3).fill('The shop is closed'),
  )
  expect(tell('success', { transaction: custom })).toBe('Paid 201 -, -')
  expect(tell('failed', {}, getFormattedResponse({ kind: 'offline' }))).toMatch(/^Not connected to internet/)
})
