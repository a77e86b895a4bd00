import { expect, test } from 'vitest'
import { parseResponse } from '@/forms/page/parseResponse'
import type { ReadField } from '@/forms/page/types'
import { screenAfterPreCheck, preCheckRequest, preCheckTarget } from './preCheck'

const forward_request = {
  enabled: true,
  request: [
    { key: 'bill', value: 'bill' },
    { key: 'amount', value: 'data.due', isFromResponse: true },
  ],
}
const pageWith = (submit: object) =>
  parseResponse({ page_id: 'CHECK', page_field_configuration: [], page_submit_configuration: submit })
const field = (name: string, updatedValue: string): ReadField => ({
  input_type: 'text',
  options: { name, updatedValue },
})

test.each([
  [{ forward_request }, 'forward'],
  [{ page_submit_url: '/', forward_request }, 'forward'],
  [{ page_submit_url: '/' }, { url: '/' }],
  [{ page_submit_url: 'adapter/v1/check', forward_request }, { url: 'adapter/v1/check' }],
  [{}, undefined],
])('a page with %j is sent to %j', (submit, expected) => {
  expect(preCheckTarget(pageWith(submit))).toEqual(expected)
})

test('a bill inquiry sends the id of its service, and no field can replace the user', () => {
  const fields = [field('bill', '12'), field('serviceId', 'OTHER'), field('userIdentifier', '09')]
  const page = pageWith({ page_submit_url: 'adapter/v1/billinquiry' })
  expect(preCheckRequest(page, fields, 'me', { data: { channel: 'QR', bill: '1' }, more: true })).toEqual({
    more: true,
    data: {
      channel: 'QR',
      page_id: 'CHECK',
      bill: '12',
      serviceId: 'POSTPAID_BILL_ENQUIRY',
      productId: 'POSTPAID_BILL_ENQUIRY',
      userIdentifier: 'me',
    },
  })
})

test('the next screen gets only the values of request and answer that the page configures', () => {
  const page = pageWith({ page_submit_on_mobile_success_url: 'FormScreenNew?page_id=BILLS&step=2', forward_request })
  const request = { data: { bill: '12' } }
  const next = (amount?: string) => ({
    screenName: 'FormScreenNew',
    params: { page_id: 'BILLS', responseBindFromObject: { bill: '12', amount }, fromScreen: 'PreCheckFormScreen' },
  })
  expect(screenAfterPreCheck(page, request, { data: { due: '12000' } })).toEqual(next('12000'))
  expect(screenAfterPreCheck(page, request)).toEqual(next())
})
