import { beforeEach, expect, test } from 'vitest'
import { afterAnswer } from '@/banking/steps/afterAnswer'
import type { Sent } from '@/banking/steps/rules'
import { stepRequest } from '@/banking/steps/stepRequest'
import { createForm } from '@/forms/open/createForm'
import { field, pageOf } from '@/forms/open/samples.testing'
import { parseResponse } from '@/forms/page/parseResponse'
import { AppCache } from '@/store/preferences'
import { register } from './register'
import { signUp, signUpAtOnce } from './signUp'
import { updateCustomerKyc } from './updateCustomerKyc'

const passedValues = { label: 'given', type: 'given' }
const rows = {
  signUp,
  signUpAtOnce,
  register: register({}, 'KEY'),
  confirm: register(
    {
      client_credentials: 'false',
      makerCheckerEnable: true,
      buttonLabel: { locale: { en: 'Customer' } },
      responseBindFromObject: passedValues,
      firstForm: 'FIRST',
    },
    'KEY',
  ),
  updateCustomerKyc,
}
type Name = keyof typeof rows

const pageWith = (page_submit_configuration: object) => parseResponse({ page_submit_configuration })

beforeEach(() => AppCache.set({ LOGINUSERNAME: '0925' }))

const number: Sent = { request: { mpin: '0991' }, data: { transactionId: 660012300 } }
const otp: Sent = { request: { otp: '1234' }, data: { transactionId: 'T2' } }
const unanswered: Sent = { request: { more: 1 } }
const select = {
  input_type: 'select',
  isVisible: true,
  options: { name: 'region', selectedValue: { value: 'YGN', label: 'Yangon' } },
}

test.each<[Name, string, readonly Sent[], boolean, object | undefined]>([
  ['signUp', 'a', [number], false, { typed: 1, transactionId: 660012300 }],
  ['signUp', 'a', [number, otp], false, { typed: 1, transactionId: 660012300 }],
  ['signUp', 'a', [number, otp], true, { typed: 1, oldtransactionPin: '1234', userIdentifier: '0991' }],
  ['signUp', '', [number], false, undefined],
  [
    'signUpAtOnce',
    'a',
    [number, otp],
    true,
    { typed: 1, operatorValue: 'Yangon', oldtransactionPin: '1234', userIdentifier: '0991' },
  ],
  ['register', 'a', [], false, { typed: 1 }],
  ['register', 'a', [number, otp, unanswered], true, { typed: 1, transactionId: 'T2' }],
  ['register', 'a', [number, { request: {}, data: {} }], true, { typed: 1 }],
  ['register', '/', [number], true, undefined],
  ['updateCustomerKyc', 'a', [], false, { typed: 1, userIdentifier: '0925' }],
  ['updateCustomerKyc', 'a', [number], false, { typed: 1, transactionId: 660012300, userIdentifier: '0925' }],
  ['updateCustomerKyc', 'a', [number, otp], true, { typed: 1, userIdentifier: '0925' }],
  ['updateCustomerKyc', '/', [number, otp], true, undefined],
  ['signUp', '/', [number, otp], true, { typed: 1, oldtransactionPin: '1234', userIdentifier: '0991' }],
])('%s sends to "%s" after the steps %j (last step: %j) the data %j', (name, page_submit_url, before, isLast, data) => {
  const fields = [select] as never
  const step = { page: pageWith({ page_submit_url }), request: { typed: 1 }, isLast, before, fields }
  expect(stepRequest(rows[name], step)).toEqual(data && { url: page_submit_url, data })
})

test('a sign-up at once also sends the values of fields that a choice hides, but no secrets', () => {
  const withOther = { isDependent: true, dependency: [{ name: 'kind', value: 'other' }] }
  const page = pageOf([
    field('radio', 'kind', { options: [{ value: 'own' }, { value: 'other' }], defaultValue: 'own' }),
    field('text', 'town', { defaultValue: '' }),
    field('text', 'town', { defaultValue: 'Mandalay', ...withOther }),
    field('text', 'shop', { defaultValue: 'Tea', ...withOther }),
    field('text', 'empty', withOther),
    { input_type: 'image', options: { defaultValue: 'shop.png', ...withOther } },
    field('text', 'pin', { defaultValue: '1234', ...withOther }),
    field('text', 'newPassword', { defaultValue: '1234', type: 'password', ...withOther }),
  ])
  const fields = createForm(page).rows.flatMap(({ row }) => row)
  const step = { page: pageWith({ page_submit_url: 'a' }), request: { kind: 'own' }, isLast: true, before: [number] }
  const proven = { oldtransactionPin: '', userIdentifier: '0991' }
  expect(stepRequest(signUpAtOnce, { ...step, fields })?.data).toEqual({ kind: 'own', shop: 'Tea', ...proven })
  expect(stepRequest(signUp, { ...step, fields })?.data).toEqual({ kind: 'own', ...proven })
})

const account = { UserAccountIdentifier: '0914', AccountStatus: '6', KycDetail: { ADDRESS: {} } }
const done = 'Registration process has been completed successfully'
const proof = { accessToken: 'T', userIdentifier: '0991' }
const own = { previousRoute: 'SignUpScreenV2' }

test.each<[Name, string | undefined, object]>([
  ['signUp', undefined, { to: 'result', route: 'LoginScreen', message: done }],
  ['signUpAtOnce', 'HomeScreen?page_id=1', { to: 'leave', route: 'HomeScreen?page_id=1', params: proof }],
  ['register', 'LoginScreen', { to: 'result', route: 'LoginScreen', message: done }],
  ['register', undefined, { to: 'registered', says: 'kyc.onBoardSuccessMessage' }],
  [
    'register',
    'OnBoardScreen?type=2',
    {
      to: 'open',
      route: 'OnBoardScreen',
      params: { ...own, type: '2', mobile: '0914', firstForm: 'KEY', requestObj: { mpin: '0991', otp: '1234' } },
    },
  ],
  [
    'confirm',
    'SignUpScreenV2?type=2',
    { to: 'open', route: 'SignUpScreenV2', params: { ...own, ...passedValues, firstForm: 'FIRST', requestObj: [] } },
  ],
  [
    'confirm',
    'SuccessFailureScreen',
    { to: 'registered', says: 'kyc.onBoardMakerCheckerMessage', next: { level: 'Customer', firstForm: 'FIRST' } },
  ],
  [
    'updateCustomerKyc',
    'OnBoardScreen',
    {
      to: 'open',
      params: {
        operatingEntityID: 'E',
        mobile: '0925',
        UserAccountIdentifier: '0914',
        type: '4',
        userDetails: { ADDRESS: {} },
      },
    },
  ],
])('%s with the route %j ends with %j', (name, page_submit_on_mobile_success_url, expected) => {
  const page = pageWith({ page_submit_on_mobile_success_url })
  const last: Sent = { request: { userIdentifier: '0914' }, data: { UserAccount: [account] } }
  const passed = { sent: [number, otp, last], accessToken: 'T', layout: { operatingEntityID: 'E' } }
  // A response code without a text of its own must not look like an error.
  expect(afterAnswer(rows[name], { page, isLast: true }, { errCode: '17' }, passed)).toMatchObject(expected)
})

test('a registration that leads to the login is called complete, whatever code the bank sends', () => {
  const step = { page: pageWith({ page_submit_on_mobile_success_url: 'LoginScreen' }), isLast: true }
  const passed = { sent: [otp], accessToken: 'T', layout: {} }
  const messageFor = (errCode?: string) => afterAnswer(rows.register, step, { errCode }, passed).message
  expect([messageFor(), messageFor('-150034')]).toEqual([done, done])
})

test('the number from the screen before is passed on, unless a step asks for another one', () => {
  const given = register({ responseBindFromObject: { mobile: '0926' } }, 'KEY')
  const end = (sent: readonly Sent[]) =>
    given.ends({ page_submit_on_mobile_success_url: 'OnBoardScreen?type=4' }, false, {
      sent,
      accessToken: '',
      layout: undefined,
    })
  expect(end([otp])).toMatchObject({ params: { mobile: '0926' } })
  expect(end([{ request: { userIdentifier: '0914' } }, otp])).toMatchObject({ params: { mobile: '0914' } })
})

test('the template of a new account loads only if the first page is sent', () => {
  const needs = (page_submit_url?: string) => rows.signUp.needs(pageWith({ page_submit_url }), 0)
  expect([needs('open'), needs('')]).toEqual([expect.any(Function), undefined])
})

test('a last page that sends nothing shows no success', () => {
  const passed = { sent: [number, unanswered], accessToken: 'T', layout: undefined }
  const end = (page_submit_on_mobile_success_url?: string) =>
    rows.register.ends({ page_submit_url: '/', page_submit_on_mobile_success_url }, false, passed)
  expect([end('LoginScreen'), end()]).toEqual([{ to: 'leave', route: 'LoginScreen' }, { to: 'stay' }])
})

test.each([
  [0, { twoFAEnable: '1' }, undefined],
  [0, {}, 'message.alreadyUpdatedKYC'],
  [1, { UserAccount: [account] }, undefined],
  [1, { UserAccount: [{ AccountStatus: 2 }] }, 'kyc.tempAccountMessage'],
  // Without a number, the form would be about the logged-in user.
  [1, { UserAccount: [{ AccountStatus: 6 }] }, 'kyc.tempAccountMessage'],
  [1, {}, 'kyc.tempAccountMessage'],
  [2, {}, undefined],
])('if the answer to step %i of a KYC update is %j, the user reads the error %s', (position, data, message) => {
  expect(updateCustomerKyc.stops?.(position, data)?.message).toBe(message)
})
