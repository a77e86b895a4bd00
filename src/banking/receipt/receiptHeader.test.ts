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
  ['a payment that went through', { title: titles }, 0, {}, 'Successful'],
  ['one that may have', { title: titles }, '2', {}, 'Send money Pending'],
  ['a code', { type: '3', title: titles }, undefined, {}, 'OTP'],
  ['a type that every record has', { type: 'constructor', title: titles }, 0, {}, 'Successful'],
  ['no title', {}, 2, {}, ''],
  [
    'a payment in doubt on a page that only tells of a success',
    { title: { onSuccess: own } },
    2,
    {},
    'Send money Pending',
  ],
  [
    'words of the bank',
    { title: { onPending: { default: false, custom: 'Wait for {amount}' } } },
    2,
    {},
    'Wait for 100',
  ],
  ['words that are missing', { title: { onPending: { default: false } } }, 2, {}, 'Send money Pending'],
  ['a bound number', { title: titles, statusBindFrom: 'state' }, 0, { state: '2' }, 'Send money Pending'],
  ['a bound word', { title: titles, statusBindFrom: 'state' }, 4, { state: 'SUCCESS' }, 'Successful'],
  ['a refusal', { title: titles, statusBindFrom: 'state' }, 4, { state: 'Failed' }, 'Failed'],
  ['what nobody knows', { title: titles, statusBindFrom: 'state' }, 4, { state: 'Odd' }, 'Send money Pending'],
  [
    'an accepted step of a service',
    bought,
    4,
    { 'response.3.1.responseCode': '0', 'response.3.1.data.status': 'Completed' },
    'Successful',
  ],
  [
    'a step whose answer got lost',
    bought,
    4,
    { 'response.3.1.responseCode': 2, 'response.3.1.data.status': 'Success' },
    'Send money Pending',
  ],
  ['a payment whose word nobody knows', { title: titles, statusBindFrom: 'state' }, 0, { state: 'Odd' }, 'Successful'],
  ['a payment without a word', { title: titles, statusBindFrom: 'state' }, 0, {}, 'Successful'],
  ['a payment told in two ways', { title: titles, statusBindFrom: 'state' }, 0, { state: 1 }, 'Send money Pending'],
  ['a refusal told in two ways', { title: titles, statusBindFrom: 'state' }, 1, { state: 0 }, 'Failed'],
  [
    'what the bank says of an error',
    { title: titles, errCodeBindFrom: 'code', showDirectMessage: message },
    2,
    { code: 'Error 18', said: 'Ask again at noon' },
    'Ask again at noon',
  ],
  [
    'the same in each language',
    { errCodeBindFrom: 'code', showDirectMessage: message },
    2,
    { code: 18, said: { en: 'Ask again at noon', mm: 'မွန်းတည့်တွင်' } },
    'Ask again at noon',
  ],
  ['a payment in doubt, without words of the bank', { showDirectMessage: message }, 2, {}, 'Send money Pending'],
  [
    'a success whatever the bank says',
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
])('the picture %j in state %s', (picture, status, name) => {
  expect(head({ image: { onSuccess: picture, onOTP: picture } }, status).picture).toBe(name)
})
