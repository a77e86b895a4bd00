import { expect, test } from 'vitest'
import { readOnLoadAPICall } from './onLoadCall'

const request = [{ key: 'number', value: 'meter' }]

test.each([
  ['its call', { enabled: true, config: { url: 'bill', request } }, { url: 'bill', request }],
  ['a call without a request', { enabled: true, config: { url: 'bill' } }, { url: 'bill' }],
  [
    'nothing, if the request can not be read',
    { enabled: true, config: { url: 'bill', request: { key: 'a' } } },
    undefined,
  ],
  ['nothing without an address', { enabled: true, config: { request } }, undefined],
  ['nothing, if the call is not enabled', { config: { url: 'bill', request } }, undefined],
])('a page that opens sends %s', (_, configured, call) => {
  expect(readOnLoadAPICall(configured)).toEqual(call)
})
