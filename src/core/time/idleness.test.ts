import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { watchIdleness } from './idleness'

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

const watch = (limit: number) => {
  const onIdle = vi.fn<() => void>()
  return { onIdle, ...watchIdleness(limit, onIdle) }
}

test('each touch starts the time again', () => {
  const { onIdle, touch } = watch(1000)
  vi.advanceTimersByTime(999)
  touch()
  vi.advanceTimersByTime(999)
  expect(onIdle).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  expect(onIdle).toHaveBeenCalledOnce()
})

test.each(['check', 'touch'] as const)('after a sleep without timers, the first %s notices the limit', (wake) => {
  const watched = watch(1000)
  vi.setSystemTime(Date.now() + 1000)
  watched[wake]()
  expect(watched.onIdle).toHaveBeenCalledOnce()
})

test('setting the clock back by a day gives the user no more time', () => {
  const { onIdle } = watch(1000)
  vi.setSystemTime(Date.now() - 24 * 60 * 60 * 1000)
  vi.advanceTimersByTime(2000)
  expect(onIdle).toHaveBeenCalledOnce()
})

test("a limit of many years doesn't wake the phone again and again", () => {
  const { onIdle } = watch(1e15)
  const start = Date.now()
  vi.advanceTimersToNextTimer()
  expect(Date.now() - start).toBeGreaterThan(24 * 60 * 60 * 1000)
  expect(onIdle).not.toHaveBeenCalled()
})

test.each([
  ['notices an idle hour by the true time', 0, 1],
  ['misses an idle hour if the true time was unknown at the last touch', NaN, 0],
])('with the clock set back to the last touch, the app %s', (_name, first, times) => {
  const onIdle = vi.fn<() => void>()
  let lag = first
  const { check, touch } = watchIdleness(60_000, onIdle, () => Date.now() + lag)
  touch()
  // An hour later
  lag = 60 * 60_000
  touch()
  expect(onIdle).toHaveBeenCalledTimes(times)
  check()
  expect(onIdle).toHaveBeenCalledTimes(2 * times)
})

test('an active user stays logged in when the phone corrects its clock', () => {
  const onIdle = vi.fn<() => void>()
  const HOUR = 60 * 60_000
  let lag = -HOUR
  const { check, touch } = watchIdleness(60_000, onIdle, () => Date.now() + lag)
  vi.setSystemTime(Date.now() - HOUR)
  check()
  touch()
  // The time servers have answered.
  lag = 0
  touch()
  check()
  expect(onIdle).not.toHaveBeenCalled()
  vi.advanceTimersByTime(60_000)
  expect(onIdle).toHaveBeenCalledOnce()
})
