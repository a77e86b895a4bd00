import { expect, test } from 'vitest'
import { createForwardRequest, generateRequest } from './customRequests'
import { dynamicFilter } from '../page/dynamicFilter'

const items = [{ kind: 'a', of: { size: 0 } }, { kind: 'B', of: { size: 1 } }, { kind: 'c' }]

test.each([
  [
    [
      { key: 'kind', value: 'A|x' },
      { key: 'kind', value: 'b' },
    ],
    'OR',
    [0, 1],
  ],
  [
    [
      { key: 'kind', value: 'a' },
      { key: 'of.size', value: '0' },
    ],
    'OR',
    [0],
  ],
  [
    [
      { key: 'kind', value: 'a|b' },
      { key: 'of.size', value: '1|' },
    ],
    'AND',
    [1],
  ],
  [[{ key: 'none', value: '|' }], 'OR', []],
] as const)('the conditions %j with %s keep the items %j', (conditions, mode, expected) => {
  expect(dynamicFilter(items, conditions, mode)).toEqual(expected.map((index) => items[index]))
})

test.each([
  [{ key: 'to', value: 'mobile' }, { to: '0925' }],
  [{ key: 'id', value: '0.id', isFromResponse: true, filter: [{ key: 'type', value: 'b' }] }, { id: 2 }],
  [{ key: 'id', value: '0.id', isFromResponse: true, filter: [{ key: 'type', value: 'c' }] }, { id: undefined }],
])('%j forwards %j', (item, expected) => {
  const response = {
    data: {
      list: [
        { id: 1, type: 'a' },
        { id: 2, type: 'b' },
      ],
    },
  }
  const config = { enabled: true, responseKey: 'data.list', request: [item] }
  expect(createForwardRequest(config, { data: { mobile: '0925' } }, response)).toEqual(expected)
  expect(createForwardRequest({ ...config, enabled: false }, {}, response)).toEqual({})
})

test.each([
  ['mobile', '0925'],
  ['data.mobile', '0925'],
  ['first|last', 'Aye Chan'],
  ['{kind}.number', '1234'],
  ['missing', undefined],
])('the value at "%s" of a request is forwarded as %s', (value, expected) => {
  const data = { mobile: '0925', first: 'Aye', last: 'Chan', kind: 'bank', bank: { number: '1234' } }
  const config = { enabled: true, request: [{ key: 'to', value }] }
  expect(createForwardRequest(config, { data })).toEqual({ to: expected })
})

test.each([
  [{ key: 'to.{kind}.number', value: 'mobile' }, { to: { bank: { number: '0925' } } }],
  [{ key: 'list[1]', value: 'mobile' }, { list: [undefined, '0925'] }],
  [{ key: 'who', bind_params: ['mobile', 'missing'] }, { who: { mobile: '0925' } }],
  [{ key: 'empty' }, { empty: {} }],
  [{ value: 'mobile' }, {}],
])('the placement %j gives %j', (item, expected) => {
  const request = { data: { mobile: '0925', kind: 'bank' } }
  expect(generateRequest({ config: { enabled: true, request: [item] }, request })).toEqual({ data: expected })
  expect(generateRequest({ config: { request: [item] }, request })).toEqual(request)
})
