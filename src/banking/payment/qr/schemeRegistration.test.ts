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
] as const)('the registration state is "%s" for an account with %j', (expected, info) => {
  expect(registrationStateOf({ KycDetail: { MMQR_CUSTOMER_INFO: info } })).toBe(expected)
})

const bank = stubBank()
const answerCode = (VendorResponseCode: string) => ({ VendorResponse: { VendorResponseCode } })

test.each([
  ['can pay now', { responseCode: 0, data: answerCode('00') }, 'nothing'],
  [
    'was registered before, though the answer is a refusal',
    { responseCode: 1, errCode: '1039', data: answerCode('03') },
    'nothing',
  ],
  ['has to wait', { responseCode: 0, data: answerCode('09') }, 'registration is in progress'],
  ['is refused', { responseCode: 1, errCode: '-120008', data: {} }, 'sufficient balance'],
])('a user who registers and %s sees the right message', async (_, answer, expected) => {
  bank.answer(answer)
  const verdict = await registerPayer('0925')
  expect(verdict?.alert?.message ?? 'nothing').toContain(expected)
})

test.each([
  ['succeeded', { ...agreed, CUSTOMERREGISTRATIONSTATUS: 'Success' }, 'nothing'],
  ['is still in progress', { ...agreed, CUSTOMERREGISTRATIONSTATUS: 'In Progress' }, 'registration is in progress'],
  ['did not arrive', {}, 'connection is slow'],
])('if the answer to a registration was lost, the account shows that it %s', async (_, info, expected) => {
  bank.answer({ responseCode: 0, data: { UserAccount: [{ KycDetail: { MMQR_CUSTOMER_INFO: info } }] } })
  bank.ask.mockRejectedValueOnce(new Error('lost'))
  const verdict = await registerPayer('0925')
  expect(verdict?.alert?.message ?? 'nothing').toContain(expected)
})
