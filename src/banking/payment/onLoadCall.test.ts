import { expect, test } from 'vitest'
import { readOnLoadAPICall } from './onLoadCall'

const request = [{ key: 'number', value: 'meter' }]

test.each([
  ['as it is told', { enabled: true, config: { url: 'bill', request } }, { url: 'bill', request }],
  ['without anything to send', { enabled: true, config: { url: 'bill' } }, { url: 'bill' }],
  [
    'not with a request that nobody can read',
    { enabled: true, config: { url: 'bill', request: { key: 'a' } } },
    undefined,
  ],
  ['not without an address', { enabled: true, config: { request } }, undefined],
  ['not unless it is told to', { config: { url: 'bill', request } }, undefined],
])('a page asks %s', (_, configured, call) => {
  expect(readOnLoadAPICall(configured)).toEqual(call)
})
