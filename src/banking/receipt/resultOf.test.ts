import { expect, test } from 'vitest'
import { resultOf } from './resultOf'

const custom = { default: false, custom: '{amount} for {serviceName}: {errCode}' }
const logo = { default: false, url: 'ic_logo' }
const header = { title: { onSuccess: custom, onFailure: { ...custom, default: true } }, image: { onSuccess: logo } }

test.each([
  ['success', header, '100 for Pay bill: 17', 'ic_logo'],
  ['failed', header, 'Pay bill Failed', undefined],
  ['pending', header, 'Pay bill Pending', undefined],
  ['success', undefined, 'Pay bill Successful', undefined],
] as const)('the result page for the status %j with %j', (status, options, message, image) => {
  const payment = { status, serviceName: 'Pay bill', errCode: 17, request: { amount: 100 } }
  expect(resultOf(options, payment)).toEqual({ status, message, image })
})
