import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { askServerTime, medianOf, trueTime } from './serverTime'

test.each([
  [[3, 0, 4, 1], 2],
  [[9, 1, 5], 5],
  [[2, 1], 1.5],
  [[7], undefined],
  [[], undefined],
])('server times of %j give the time %s', (times, expected) => {
  expect(medianOf(times)).toBe(expected)
})

const TRUE = Date.UTC(2026, 2, 5, 10)
const MINUTE = 60_000

beforeEach(() => vi.useFakeTimers({ now: TRUE }))
afterEach(() => vi.useRealTimers())

test('a clock that is set back, a slow network or a sleep doesn’t change the true time', async () => {
  let [real, sleep] = [TRUE, 0]
  vi.stubGlobal('fetch', async () => {
    const headers = { date: new Date(real).toUTCString() }
    vi.setSystemTime(Date.now() + sleep)
    return new Response(null, { headers })
  })
  const ask = () => askServerTime(['https://one.test', 'https://two.test'])
  expect(trueTime()).toBeNaN()
  await ask()
  expect(trueTime()).toBe(TRUE)

  real += 4000
  await ask()
  expect(trueTime()).toBe(TRUE)
  sleep = 30 * MINUTE
  await ask()
  expect(trueTime()).toBe(Date.now())

  sleep = 0
  real = TRUE + 90 * MINUTE
  vi.setSystemTime(TRUE)
  await ask()
  expect(trueTime()).toBe(real)
})
