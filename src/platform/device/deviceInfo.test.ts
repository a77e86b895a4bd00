import { expect, test, vi } from 'vitest'
import { SANDBOX } from '../../../settings/build'
import { buildNumber, getIPAddress } from './deviceInfo'

const ask = vi.fn<typeof fetch>()
vi.stubGlobal('fetch', ask)

test('in a browser, the build number comes from the build settings', () => {
  expect(buildNumber).toBe(SANDBOX.buildNumber)
})

test.each([
  ['203.0.113.7\n', 200, '203.0.113.7'],
  ['2001:db8::7', 200, '2001:db8::7'],
  ['2001:db8:0:0:0:0:0:7', 200, '2001:db8:0:0:0:0:0:7'],
  ['::ffff:203.0.113.7', 200, '::ffff:203.0.113.7'],
  ['0.0.0.0', 200, ''],
  ['203.0.113.256', 200, ''],
  ['12:30:45', 200, ''],
  ['<!doctype html><p>203.0.113.7', 200, ''],
  ['203.0.113.7', 503, ''],
])('%j with status %i is the address %j', async (text, status, expected) => {
  ask.mockResolvedValueOnce(new Response(text, { status }))
  expect(await getIPAddress()).toBe(expected)
})

test('the app waits at most 5 seconds for its public address', async () => {
  vi.useFakeTimers()
  ask.mockImplementation(
    (_, init) =>
      new Promise((_resolve, reject) => {
        init?.signal?.addEventListener('abort', () => reject(new Error('aborted')))
      }),
  )
  const address = getIPAddress()
  await vi.advanceTimersByTimeAsync(5000)
  expect(await address).toBe('')
  vi.useRealTimers()
})
