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
])('a page at "%s" that says %s leads to %j', (origin, responseCode, expected, page = {}) => {
  const message = { action: 'PGUpdate', responseCode }
  const said = { message, origin, address: `${OWN}/pay?id=1` }
  expect(decideGateway(said, paymentPage(page as Record<string, unknown>), transactionOf())).toMatchObject(expected)
})

test('only the end of the payment is heard', () => {
  const heard = ['', 'ready', '[]', '{"action":"resize"}', '{"action":"PGUpdate"}'].map(
    (text) => !!readGatewayMessage(text),
  )
  expect(heard).toEqual([false, false, false, false, true])
})
