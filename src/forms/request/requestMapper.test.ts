import { expect, test } from 'vitest'
import { getAuthorizationToken } from '@/platform/app/build'
import { createRequestObject } from './requestMapper'

const context = {
  classAlias: { state: { userIdentifier: '0925', step: 2 }, props: { title: 'Pay' } },
  currentRequest: {
    amount: '500',
    kind: 'topup',
    address: { state: 'Yangon', request: { floor: 3 } },
    evil: '__proto__.x',
  },
  requestObjStepWise: [undefined, { amount: '100' }],
  responseObjStepWise: [undefined, undefined, { 1: { data: { id: 'T1', response: { code: 8 } } } }],
  previousData: { page_id: 'AB12', token: 'T' },
  loadResponse: { data: { balance: 7 } },
}

test.each([
  [{ key: 'amount', value: 'amount' }, { amount: '500' }],
  [{ key: 'txn.items.0.amount', value: 'amount' }, { txn: { items: [{ amount: '500' }] } }],
  [{ key: '{kind}Amount', value: 'amount' }, { topupAmount: '500' }],
  [{ key: '{evil}', value: 'amount' }, Object.fromEntries([['__proto__.x', '500']])],
  [{ key: 'kind', value: 'fixed', useAsDefault: true }, { kind: 'fixed' }],
  [{ key: 'id', value: 'data.id', isFromResponse: true, stepIndex: '2', ruleIndex: '1' }, { id: 'T1' }],
  [{ key: 'id', value: 'data.id', isFromResponse: true, stepIndex: '2' }, {}],
  [{ key: 'id', value: 'response.2.1.data.id', isFromResponse: true }, { id: 'T1' }],
  [{ key: 'id', value: 'response.9.id', isFromResponse: true, useAsDefault: true }, { id: 'response.9.id' }],
  [{ key: 'code', value: 'data.response.code', isFromResponse: true, stepIndex: '2', ruleIndex: '1' }, { code: 8 }],
  [{ key: 'left', value: 'loadResponse.data.balance', isFromResponse: true }, { left: 7 }],
  [{ key: 'amount', value: 'amount', stepIndex: '1' }, { amount: '100' }],
  [{ key: 'amount', value: 'request.1.amount' }, { amount: '100' }],
  [{ key: 'page', value: 'previousData.page_id' }, { page: 'AB12' }],
  [{ key: 'userIdentifier' }, { userIdentifier: '0925' }],
  [{ key: 'step', value: 'state.step' }, { step: 2 }],
  [{ key: 'title', value: 'props.title' }, { title: 'Pay' }],
  [{ key: 'region', value: 'address.state' }, { region: 'Yangon' }],
  [{ key: 'floor', value: 'address.request.floor' }, { floor: 3 }],
  [{ key: 'authorization', value: 'previousData.token' }, { authorization: 'Bearer T' }],
  [{ key: 'authorization', value: 'x', useBasicToken: true }, { authorization: getAuthorizationToken('get') }],
  [{ key: 'secret', value: 'amount', encrypt: true }, { secret: expect.stringMatching(/^[\w+/]{22}==$/) }],
  [{ value: 'amount' }, {}],
])('the item %j gives %j', (item, expected) => {
  const { data } = createRequestObject({ ...context, requestList: [item] })
  expect(data).toEqual(expected)
  expect(Object.getPrototypeOf(data)).toBe(Object.prototype)
})
