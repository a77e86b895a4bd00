import { expect, test } from 'vitest'
import { plainWords } from '@/core/text/markup'
import { getFormattedResponse } from '@/network/answer'
import { usualHeader } from './receiptHeader'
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
  ['of a success', note({ transaction: plain }), paid],
  ['of a success without settings', note({}), paid],
  [
    'of received money, minus the fee',
    note({}, 'success', {}, false),
    'Your wallet have been Credited with 99 Ks successfully. Send money completed through 09250000002. Thank you',
  ],
  ["with the bank's own text", note({ transaction: custom }, 'success', { currency: 'MMK' }), 'Paid 201 MMK, -'],
  ['of an order that costs nothing', note({ header: usualHeader, transaction: plain }, 'success', { amount: '' }), ''],
  ['of such an order without a header', note({}, 'success', { amount: '' }), 'Successful'],
  ['that the page leaves out', note({ transaction: { displayTransactionID: true } }), ''],
  ['beside a bought code, without a text', note({ transaction: token }), ''],
  ['beside a bought code', note({ transaction: token, note: { default: true } }), paid],
  [
    'of a pending payment',
    note({ transaction: custom }, 'pending'),
    'Your Transaction is pending for Send money service. Check the passbook before you pay again.',
  ],
  [
    'of a failure with a known error code',
    note({ transaction: custom }, 'failed', { errCode: '-120074' }),
    'OTP validation failed',
  ],
  [
    'of a failure with an unknown error code',
    note({}, 'failed', { errCode: 'unheard of', toUser: 'Min Thu' }),
    'Send money request for Mobile Number Min Thu has failed.Please try again',
  ],
  [
    'of a failure with the code of a success',
    note({}, 'failed', { errCode: '1' }),
    'Send money request for Mobile Number 09250000002 has failed.Please try again',
  ],
  [
    'of a failure, with a payee from a list',
    note({}, 'failed', { errCode: 'unheard of', toUser: 501, toUserLabel: 'Ma Su' }),
    'Send money request for Mobile Number Ma Su has failed.Please try again',
  ],
  [
    'of a failure, with markup in the name of the payee',
    note({}, 'failed', { errCode: 'unheard of', toUser: 'a<LineBreak>b' }),
    'Send money request for Mobile Number a<LineBreak>b has failed.Please try again',
  ],
])('the sentence %s', (_what, found, expected) => expect(plainWords(found)).toBe(expected))

test("for the national scheme, the sentence is the bank's message, unless the page configures one for a success", () => {
  const noteFor = (status: PaymentStatus, settings = {}, answer = {}) =>
    plainWords(
      receiptNote(settings, {
        status,
        isOfScheme: true,
        serviceName: 'Shop payment',
        deductAmount: true,
        transaction: { ...transaction, answer: { statusCode: 200, message: 'The shop is closed', ...answer } },
      }),
    )
  expect([noteFor('failed'), noteFor('pending', { transaction: plain }), noteFor('success')]).toEqual(
    Array(3).fill('The shop is closed'),
  )
  expect(noteFor('success', { transaction: custom })).toBe('Paid 201 -, -')
  expect(noteFor('pending', {}, getFormattedResponse({ kind: 'lost' }, true))).toMatch(/Check the passbook/)
  expect(noteFor('failed', {}, getFormattedResponse({ kind: 'offline' }))).toMatch(/^Not connected to internet/)
})
