import { expect, test } from 'vitest'
import { resultOf } from './resultOf'

const custom = { default: false, custom: '{amount} for {serviceName}: {errCode}' }
const logo = { default: false, url: 'ic_logo' }
const header = { title: { onSuccess: custom, onFailure: { ...custom, default: true } }, image: { onSuccess: logo } }

test.each([
  [0, header, 'success', '100 for Pay bill: 17', 'ic_logo'],
  ['1', header, 'failed', 'Pay bill Failed', undefined],
  [2, header, 'pending', 'Pay bill Pending', undefined],
  [0, undefined, 'success', 'Pay bill Successful', undefined],
  [undefined, undefined, 'failed', 'Pay bill Failed', undefined],
])('the outcome %j with %j', (code, options, status, message, image) => {
  const payment = { status: code, serviceName: 'Pay bill', errCode: 17, request: { amount: 100 } }
  expect(resultOf(options, payment)).toEqual({ status, message, image })
})
