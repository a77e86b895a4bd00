import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { Server } from 'socket.io'
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { configureLogger } from '@/core/log/logger'
import { get, post, put, withQuery } from './call'
import { send } from './client'
import { ActivitySocket } from './socket'
import { stubBank } from './stubBank.testing'

const bank = stubBank()
const server = createServer()
const sockets = new Server(server)
const records: [event: string, record: Record<string, unknown>][] = []
const changes: unknown[][] = []
const printed = vi.spyOn(console, 'log').mockImplementation(() => {})

/** On a busy machine, a connection needs more than the usual second. */
const waitUntil = (isTrue: () => boolean) => vi.waitUntil(isTrue, 10_000)

beforeAll(async () => {
  sockets.on('connection', (socket) => {
    socket.emit('onConnectEvent', { SocketURL: 'x' })
    socket.onAny((event, record) => records.push([event, record]))
  })
  await new Promise<void>((resolve) => void server.listen(0, '127.0.0.1', resolve))
  bank.settings.socketAddress = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
  configureLogger({ enabled: true, maskedFields: () => ['MSISDN'] })
  ActivitySocket.onChanges((...change) => changes.push(change))
  ActivitySocket.logUserActivity('too early')
  ActivitySocket.setGlobalSocket()
  await waitUntil(() => changes.length > 0)
})
beforeEach(() => {
  records.length = 0
  printed.mockClear()
})
afterAll(async () => {
  bank.settings.socketAddress = ''
  ActivitySocket.setGlobalSocket()
  await sockets.close()
})

/** Records arrive in order: when the last one is there, so are all others. */
async function arrived() {
  ActivitySocket.logUserActivity('last')
  await waitUntil(() => records.at(-1)?.[1].Event === 'last')
  return records.slice(0, -1)
}

test('changed configuration is reported, blank values are not', async () => {
  sockets.emit('notifyUpdation', 'theme', '')
  sockets.emit('notifyUpdation', '', '2')
  sockets.emit('notifyUpdation', 'theme', '2')
  await waitUntil(() => changes.length > 1)
  expect(changes).toEqual([
    [{ SocketURL: 'x' }, 'connect'],
    [{ theme: '2' }, 'push'],
  ])
})

test('steps and activities are logged with time, token and device', async () => {
  ActivitySocket.validateRouteStep({ cIndex: 0, pIndex: 0, oldTitle: 'a', newTitle: 'b' })
  ActivitySocket.validateRouteStep({ cIndex: 2, pIndex: 1, oldTitle: 'Old', screenName: 'ChangePINScreen' })
  ActivitySocket.logUserActivity('Sign Out', 'Bearer gone')
  const Timestamp = expect.stringMatching(/^\d{4}-\d\d-\d\d [01]\d:\d\d:\d\d [AP]M$/)
  const common = { Timestamp, device: expect.any(String) }
  expect(await arrived()).toEqual([
    ['AccessLog', { From: 'Old_1', To: 'ChangePINScreen_2', IsValid: true, token: 'Bearer user', ...common }],
    ['ActivityLog', { Event: 'Sign Out', token: 'Bearer gone', ...common }],
  ])
})

const secrets = {
  password: 's3cret-1',
  newTransactionPin: 's3cret-2',
  otp: 's3cret-3',
  access_token: 's3cret-4',
  MSISDN: 's3cret-5',
}
const fields = { ...secrets, inner: [{ pin: 's3cret-6' }], amount: 'seen' }
const cut = '{"responseCode":1,"data":{"amount":"seen","otp":"s3cret-7'

test.each([
  ['a POST', post('adapter/v1/login', fields)],
  ['a PUT', put('users/1', fields)],
  ['a query', get(withQuery('users/1', { ...secrets, amount: 'seen' }))],
])('no secret of %s or its answer is printed or reported', async (_, call) => {
  const outcomes: [unknown, ResponseInit?][] = [
    [{ responseCode: 1, data: fields }],
    [{ responseCode: 1, message: JSON.stringify(fields) }, { status: 500 }],
    [cut, { status: 400 }],
  ]
  for (const [body, init] of outcomes) {
    bank.answer(body, init)
    await send(call, 'Bearer s3cret-8')
  }
  bank.ask.mockRejectedValueOnce(new TypeError('no route to bank?otp=s3cret-9'))
  await send(call, 'Bearer s3cret-8')

  const reports = await arrived()
  expect(reports.map(([event]) => event)).toEqual(Array(4).fill('ErrorLog'))
  expect(reports.map(([, record]) => 'Response' in record)).toEqual([true, true, true, false])
  const lines = printed.mock.calls.flat()
  for (const text of [JSON.stringify(reports), lines.join('\n')]) {
    expect(text).toContain('seen')
    expect(text).not.toMatch(/s3cret|authorization/)
  }
  expect(lines.join('\n')).toContain('no route to bank')
  expect(lines.join('\n')).not.toContain('Bearer user')
})

test('no secret of a route or an activity is reported', async () => {
  ActivitySocket.validateRoute('LoginScreen', 'pay?otp=s3cret-1')
  ActivitySocket.logUserActivity('transactionPin: s3cret-2')
  const reports = JSON.stringify(await arrived())
  expect(reports).toContain('LoginScreen')
  expect(reports).not.toContain('s3cret')
})

test('a success is not reported', async () => {
  bank.answer({ responseCode: 0 })
  await send(get('a'))
  expect(await arrived()).toEqual([])
})
