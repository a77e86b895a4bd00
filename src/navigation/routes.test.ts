import { expect, test } from 'vitest'
import { paramsByMessage, readParams } from './routes'

const evil = { userIdentifier: 'other', amount: '90000' }

test.each([
  ['FormScreenNew', { page_id: 'BILLS', request: {}, ...evil, suggested: evil }, { page_id: 'BILLS' }],
  // Without this data, the payment would be half empty.
  ['FormScreenNew', { page_id: 'LOAN', request: { data: { loan: 'L-77' } } }, undefined],
  ['FormScreenNewMMQR', { page_id: 'LOAN', responseBindFromObject: { loan: 'L-77' } }, undefined],
  ['FormScreenNew', { response: { note: 'Rice' } }, { suggested: { note: 'Rice' } }],
  // The bank gives any schedule to whoever asks.
  ['FormScreenV2', { page_id: 'Z087H', scheduleId: 'S1' }, undefined],
  ['IntroBannerScreen', { screenName: 'FormScreenNew', screenParams: evil }, {}],
  ['SuccessFailureScreen', { message: 'U Ba has paid you 500,000 Ks' }, undefined],
  // Without a packet, it would lead home, and a half-filled form would be lost.
  ['RedPacketInfoScreen', {}, undefined],
  // They have no default page.
  ['ServiceScreenV2', { page_id: 'TICKETS', step: '2', savedData: evil, ...evil }, { page_id: 'TICKETS' }],
  ['PreCheckFormScreen', { page_id: 'BILLS', request: evil }, { page_id: 'BILLS' }],
  ['ManageUserScreen', { page_id: 'USERS', filter: evil }, { page_id: 'USERS' }],
  ['UserOnBoardScreen', { page_id: 'REGISTER', ...evil }, { page_id: 'REGISTER' }],
  // Both end the login.
  ['LoginScreen', {}, undefined],
  ['SplashScreen', {}, undefined],
  ['ActivateScreen', {}, undefined],
  ['PassbookScreen', { page_id: 'LIST', title: 'U Ba has paid you', request: { data: evil } }, { page_id: 'LIST' }],
  // Without a record, it would say that there is no such payment.
  ['TransactionDetailViewScreen', { response: evil, ...evil }, undefined],
  // The bank's answer is about the user, and the screens show nothing else.
  ['RedPacketDetailsScreen', { batchId: '1', userClaimedAmount: '500000' }, { batchId: '1' }],
  [
    'PassbookScreen',
    { page_id: 'LIST', request: { url: 'pay', request: { data: { ...evil, loan: 'L-77', note: 'Enter your PIN' } } } },
    { page_id: 'LIST', request: { request: { data: { amount: '90000', loan: 'L-77' } } } },
  ],
  [
    'TransactionDetailScreen',
    { page_id: 'PAYMENT', id: 17, responseBindFromObject: { id: 'a'.repeat(41), Service: 'U Ba has paid you' } },
    { page_id: 'PAYMENT', idsByMessage: { id: 17, responseBindFromObject: {} } },
  ],
  // These only choose the form.
  ['ProfileDetailScreen', { selfKYC: '1', allowFor: 'OPEN', ...evil }, { selfKYC: '1', allowFor: 'OPEN' }],
  ['OnBoardScreen', { page_id: 'CHILD', type: [2], mobile: '0925', ...evil }, { page_id: 'CHILD', type: '2' }],
  ['WebviewScreen', { page_id: 'https://elsewhere.example' }, undefined],
  ['constructor', evil, {}],
])('on %s, a push message sets no part of a request, and no text of the app', (screen, given, taken) => {
  expect(paramsByMessage(screen, given)).toEqual(taken)
})

test('a parameter of the wrong type counts as missing', () => {
  const record = { en: 'Bills' }
  expect(readParams('PassbookScreen', { page_id: 7, title: record, request: 'all', other: 1 })).toEqual({
    page_id: '7',
  })
  expect(readParams('SuccessFailureScreen', { message: record, onRefresh: 'go' })).toEqual({})
  expect(readParams('LoginScreen', undefined)).toEqual({})
})
