import { expect, test } from 'vitest'
import { readOwn } from '@/core/values/objects'
import { receiptHeader } from './receiptHeader'

const own = { default: true }
const message = { enabled: true, errorCode: '17|18', messageBindFrom: 'said' }
const titles = { onSuccess: own, onFailure: own, onPending: own, onOTP: own, onConfirm: own, onCustom: own }
const bought = { title: titles, statusBindFrom: 'response.3.1.data.status' }
const head = (options: Parameters<typeof receiptHeader>[0], status: unknown, savedData = {}) =>
  receiptHeader(options, {
    status,
    serviceName: 'Send money',
    read: (path) => readOwn(savedData, path),
    request: { amount: 100 },
  })

test.each([
  ['a successful payment', { title: titles }, 0, {}, 'Successful'],
  ['a pending payment', { title: titles }, '2', {}, 'Send money Pending'],
  ['a page for the OTP', { type: '3', title: titles }, undefined, {}, 'OTP'],
  ['a page with an unknown type', { type: 'constructor', title: titles }, 0, {}, 'Successful'],
  ['a page without one', {}, 2, {}, ''],
  [
    'a pending payment on a page that only configures a success',
    { title: { onSuccess: own } },
    2,
    {},
    'Send money Pending',
  ],
  [
    "a page with the bank's own title",
    { title: { onPending: { default: false, custom: 'Wait for {amount}' } } },
    2,
    {},
    'Wait for 100',
  ],
  ['a page whose own title is missing', { title: { onPending: { default: false } } }, 2, {}, 'Send money Pending'],
  [
    'a payment whose answer has a number as status',
    { title: titles, statusBindFrom: 'state' },
    0,
    { state: '2' },
    'Send money Pending',
  ],
  [
    'a page whose data has a success',
    { title: titles, statusBindFrom: 'state' },
    4,
    { state: 'SUCCESS' },
    'Successful',
  ],
  ['a page whose data has a failure', { title: titles, statusBindFrom: 'state' }, 4, { state: 'Failed' }, 'Failed'],
  [
    'a page whose data has an unknown status',
    { title: titles, statusBindFrom: 'state' },
    4,
    { state: 'Odd' },
    'Send money Pending',
  ],
  [
    'an accepted step of a service',
    bought,
    4,
    { 'response.3.1.responseCode': '0', 'response.3.1.data.status': 'Completed' },
    'Successful',
  ],
  [
    'a step of a service whose answer was lost',
    bought,
    4,
    { 'response.3.1.responseCode': 2, 'response.3.1.data.status': 'Success' },
    'Send money Pending',
  ],
  [
    'a successful payment with an unknown status in its answer',
    { title: titles, statusBindFrom: 'state' },
    0,
    { state: 'Odd' },
    'Successful',
  ],
  [
    'a successful payment without a status in its answer',
    { title: titles, statusBindFrom: 'state' },
    0,
    {},
    'Successful',
  ],
  [
    'a successful payment with a failure in its answer',
    { title: titles, statusBindFrom: 'state' },
    0,
    { state: 1 },
    'Send money Pending',
  ],
  [
    'a failed payment with a success in its answer',
    { title: titles, statusBindFrom: 'state' },
    1,
    { state: 0 },
    'Failed',
  ],
  [
    "an error with the bank's message",
    { title: titles, errCodeBindFrom: 'code', showDirectMessage: message },
    2,
    { code: 'Error 18', said: 'Ask again at noon' },
    'Ask again at noon',
  ],
  [
    "an error with the bank's message in several languages",
    { errCodeBindFrom: 'code', showDirectMessage: message },
    2,
    { code: 18, said: { en: 'Ask again at noon', mm: 'မွန်းတည့်တွင်' } },
    'Ask again at noon',
  ],
  ['a pending payment without a message of the bank', { showDirectMessage: message }, 2, {}, 'Send money Pending'],
  [
    'a success, also with an error code',
    { errCodeBindFrom: 'code', showDirectMessage: message },
    0,
    { code: 17 },
    'Successful',
  ],
])('the title of %s', (_what, options, status, savedData, title) => {
  expect(head(options, status, savedData).title).toBe(title)
})

test.each([
  [own, 0, 'IC_NewSuccess'],
  [{ default: false, url: 'https://bank.example/paid.png' }, 0, 'https://bank.example/paid.png'],
  [{ default: false }, 0, undefined],
  [undefined, 0, undefined],
  [own, 4, undefined],
  [own, 2, 'IC_NewPending'],
  [undefined, 2, undefined],
])('with the picture %j, the header for status %s has the right one', (picture, status, name) => {
  expect(head({ image: { onSuccess: picture, onOTP: picture } }, status).picture).toBe(name)
})
