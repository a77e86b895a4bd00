import { expect, test } from 'vitest'
import { stubBank } from '@/network/stubBank.testing'
import { decideGateway, readGatewayMessage } from './gateway'
import { paymentPage, transactionOf } from './samples.testing'

stubBank()

const screen = { page_submit_configuration: { page_submit_on_mobile_success_url: 'PassbookScreen' } }
const OWN = 'https://card.test:8443'

test.each<[origin: string, responseCode: unknown, expected: object, page?: object]>([
  [OWN, 0, { to: 'result', status: 'success' }],
  [OWN, 0, { to: 'screen' }, screen],
  ['https://bank.test', '0', { to: 'result', status: 'success' }],
  [OWN, 1, { to: 'result', status: 'failed' }, screen],
  [OWN, 2, { to: 'result', status: 'pending' }, screen],
  [OWN, undefined, { to: 'result', status: 'pending' }],
  ['https://evil.test', 0, { to: 'result', status: 'pending' }],
  ['https://card.test', 0, { to: 'result', status: 'pending' }],
  ['null', 0, { to: 'result', status: 'pending' }],
  ['', 0, { to: 'result', status: 'pending' }],
])(
  'a payment page at "%s" that sends the response code %s leads to %j',
  (origin, responseCode, expected, page = {}) => {
    const message = { action: 'PGUpdate', responseCode }
    const reply = { message, origin, address: `${OWN}/pay?id=1` }
    expect(decideGateway(reply, paymentPage(page as Record<string, unknown>), transactionOf())).toMatchObject(expected)
  },
)

test('only the message about the end of the payment is read', () => {
  const isRead = ['', 'ready', '[]', '{"action":"resize"}', '{"action":"PGUpdate"}'].map(
    (text) => !!readGatewayMessage(text),
  )
  expect(isRead).toEqual([false, false, false, false, true])
})

test('the number of a payment keeps its last digit for the next screen', () => {
  expect(readGatewayMessage('{"action":"PGUpdate","id":12345678901234567}')?.id).toBe('12345678901234567')
})
