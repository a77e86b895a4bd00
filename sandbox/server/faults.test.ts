/*
 * Plays faults on a running bank and asserts what the client receives and whether money has moved.
 * The difference matters because some kinds answer in place of the bank, while others let it do
 * the work and spoil only the answer. Faults are planted directly through `bank.faults`, or as
 * JSON through the sandbox's own path.
 */
import { expect, test } from 'vitest'
import type { Fault } from './faults.ts'
import { openBank, transfer } from '../testClient.ts'

const PATH = 'adapter/v1/p2ptransfer'
const SENT = 1_020_00 // with the fee

test.each<[Fault['kind'], Partial<Fault>, object, number]>([
  ['refuse', { code: '-120012' }, { status: 200, responseCode: 1, errCode: '-120012' }, 0],
  ['pending', {}, { status: 200, responseCode: '2' }, SENT],
  ['status', { status: 503 }, { status: 503, data: {} }, 0],
  ['expired', {}, { status: 401, data: {} }, 0],
  ['nonsense', {}, { status: 200, data: {} }, 0],
])(
  'the fault "%s" affects one request of its path, and the next one succeeds',
  async (kind, options, expected, moved) => {
    const { bank, post, logIn } = await openBank()
    const token = await logIn('09250000001')
    bank.faults.play({ path: PATH, kind, ...options })

    // A request of another path must not use up the waiting fault.
    expect(await post('adapter/v1/getBalance', {}, token)).toMatchObject({ responseCode: 0 })
    expect(await post(PATH, transfer, token)).toMatchObject(expected)
    // "pending" moves the money although the answer doesn't confirm it: 250_000_00 less 1_020_00
    // leaves 248_980_00.
    expect(bank.ledger.balance('09250000001', 'EMONEY')).toBe(250_000_00 - moved)
    expect(await post(PATH, transfer, token)).toMatchObject({ status: 200, responseCode: 0 })
  },
)

test.each([
  ['lost', 'terminated'],
  ['dropped', 'fetch failed'],
] as const)(
  'an answer that is %s fails after the bank has handled the request, also if it has refused it',
  async (kind, reason) => {
    const { bank, post, logIn } = await openBank()
    const token = await logIn('09250000001')
    // Two times, since the transfer and the refused one below each use up one.
    bank.faults.play({ path: PATH, kind, times: 2 })

    await expect(post(PATH, transfer, token)).rejects.toThrow(reason)
    await expect(post(PATH, { ...transfer, transactionPin: '000000' }, token)).rejects.toThrow(reason)

    // Only the first transfer has been booked. The one with the wrong PIN was handled, but moved
    // nothing.
    expect(bank.ledger.balance('09250000001', 'EMONEY')).toBe(250_000_00 - SENT)
  },
)

test("a slow answer doesn't delay others", async () => {
  const { bank, post, logIn } = await openBank()
  const token = await logIn('09250000001')
  bank.faults.play({ path: PATH, kind: 'slow', ms: 200 })
  const arrived: string[] = []

  await Promise.all([
    post(PATH, transfer, token).then(() => arrived.push('slow')),
    post('adapter/v1/getBalance', {}, token).then(() => arrived.push('other')),
  ])

  expect(arrived).toEqual(['other', 'slow'])
})

test('an invalid fault is refused at once', async () => {
  const { bank } = await openBank()
  const command = async (body: unknown) =>
    (await fetch(`${bank.url}/sandbox/faults`, { method: 'POST', body: JSON.stringify(body) })).text()

  expect(await command({ path: '', kind: 'expired' })).toBe('Done\n')
  for (const wrong of [
    null,
    {},
    { kind: 'lost' },
    { path: '', kind: 'constructor' },
    { path: '', kind: 'slow', ms: 'long' },
    { path: '', kind: 'status', status: 99 },
  ]) {
    expect(await command(wrong)).toContain('expected')
  }
  // The fault accepted first is still waiting, because commands don't use up faults. Its path ""
  // matches `/ip`, and it plays once, so the second request succeeds.
  const expired = await fetch(`${bank.url}/ip`)
  const well = await fetch(`${bank.url}/ip`)
  expect([expired.status, well.status]).toEqual([401, 200])
})
