import { expect, test } from 'vitest'
import { stubBank } from '@/network/stubBank.testing'
import { registrationStateOf, registerPayer } from './schemeRegistration'

const agreed = { MMQR_ACCEPT_CONSENT: 'Yes' }

test.each([
  ['terms', undefined],
  ['terms', { CUSTOMERREGISTRATIONSTATUS: 'Success' }],
  ['register', agreed],
  ['register', { ...agreed, CUSTOMERREGISTRATIONSTATUS: 'Failed' }],
  ['pending', { ...agreed, CUSTOMERREGISTRATIONSTATUS: 'In Progress' }],
  ['pay', { ...agreed, CUSTOMERREGISTRATIONSTATUS: 'Success' }],
] as const)('%s comes first for an account with %j', (expected, info) => {
  expect(registrationStateOf({ KycDetail: { MMQR_CUSTOMER_INFO: info } })).toBe(expected)
})

const bank = stubBank()
const coded = (VendorResponseCode: string) => ({ VendorResponse: { VendorResponseCode } })

test.each([
  ['may pay', { responseCode: 0, data: coded('00') }, 'nothing'],
  ['is known, though the answer refuses', { responseCode: 1, errCode: '1039', data: coded('03') }, 'nothing'],
  ['has to wait', { responseCode: 0, data: coded('09') }, 'registration is in progress'],
  ['is refused', { responseCode: 1, errCode: '-120008', data: {} }, 'sufficient balance'],
])('whoever agrees to the terms and %s is told so', async (_, answer, told) => {
  bank.answer(answer)
  const verdict = await registerPayer('0925')
  expect(verdict?.alert?.message ?? 'nothing').toContain(told)
})

test.each([
  ['they may pay', { ...agreed, CUSTOMERREGISTRATIONSTATUS: 'Success' }, 'nothing'],
  ['it takes its time', { ...agreed, CUSTOMERREGISTRATIONSTATUS: 'In Progress' }, 'registration is in progress'],
  ['it has not come about', {}, 'connection is slow'],
])('whoever loses the answer about a registration hears from their account that %s', async (_, info, told) => {
  bank.answer({ responseCode: 0, data: { UserAccount: [{ KycDetail: { MMQR_CUSTOMER_INFO: info } }] } })
  bank.ask.mockRejectedValueOnce(new Error('lost'))
  const verdict = await registerPayer('0925')
  expect(verdict?.alert?.message ?? 'nothing').toContain(told)
})
